import { useMemo } from 'react';

import {
  BORDERS,
  CORNERS,
  MARGINS,
  PADDINGS,
  pick,
} from '@/components/atoms/ControlView/styleParts';
import type {
  ColorSpec,
  Container,
  ControlRecord,
  ControlStyle,
} from '@/definition/controlRecords';
import type { ScrollSetting } from '@/renderer/style/ViewWithImageBackground';
import { ControlTag } from '@/shell/appState/controlTag';
import { getNumberFromUnknownOrDefault, valueIsRecord } from '@/shell/values';

type Parent = ControlRecord | null | undefined;

export interface ContainerStyle extends Omit<ControlStyle, 'background'> {
  backgroundColor?: ColorSpec;
}

/** Limits the `zIndex` of controls within a page. The layers above a page use `overlayZIndexes`. */
const HIGHEST_Z_INDEX = 10;

const SHADOWS = [
  'shadowColor',
  'shadowOffset',
  'shadowOpacity',
  'shadowRadius',
  'elevation',
] as const;
const AS_GIVEN = [
  ...['justifyContent', 'alignItems', ...PADDINGS, ...MARGINS, ...CORNERS, ...SHADOWS],
  ...['borderColor', 'width', 'height', 'heightAuto', 'borderStyle', 'flexShrink'],
  ...['top', 'left', 'right', 'bottom'],
];

const isWrapper = (control: Parent, tag: string): control is Container =>
  control?.tag === tag && (control as Container).containerType === 'wrapper';

const START = new Map<unknown, ControlStyle['justifyContent']>([
  ['column', 'flex-start'],
  ['column-reverse', 'flex-end'],
  ['row', 'flex-start'],
  ['row-reverse', 'flex-end'],
]);

function followWrapper(style: ContainerStyle, wrapper: Container) {
  for (const name of ['flexDirection', 'alignItems', 'justifyContent'] as const) {
    if (wrapper.style?.[name]) Object.assign(style, { [name]: wrapper.style[name] });
  }
  // Aligns scrolling content to its start: if centred, its beginning could not be reached.
  const isRow = style.flexDirection?.startsWith('row');
  if (isRow ? wrapper.scroll?.horizontal : wrapper.scroll?.vertical) {
    style.justifyContent = START.get(style.flexDirection) ?? style.justifyContent;
  }
  const background = style.backgroundColor;
  if (!background || (background.type === 'custom' && background.value === 'transparent')) {
    for (const name of SHADOWS) delete style[name];
  }
}

export function computeContainerStyle(own?: ControlStyle, parent?: Parent): ContainerStyle {
  const given: ControlStyle = valueIsRecord(own) ? own : {};
  const zIndex = getNumberFromUnknownOrDefault(given.zIndex, 0);
  const style: ContainerStyle = {
    ...pick(given, AS_GIVEN),
    flexDirection: given.flexDirection || 'column',
    backgroundColor: given.background,
    position: given.position ?? 'relative',
    zIndex: zIndex ? Math.min(zIndex, HIGHEST_Z_INDEX) : undefined,
  };
  for (const name of BORDERS) style[name] = given[name] || 0;
  if (isWrapper(parent, ControlTag.View)) followWrapper(style, parent);
  if (isWrapper(parent, ControlTag.Swiper) && parent.style?.flexDirection) {
    style.flexDirection = parent.style.flexDirection;
  }
  return style;
}

/**
 * Returns the container's style in the definition's format, cached until style or parent change.
 */
export const useContainerStyle = (style?: ControlStyle, parent?: Parent) =>
  useMemo(() => computeContainerStyle(style, parent), [style, parent]);

const NOT_SCROLLING: ScrollSetting = { isScroll: false };

/** Whether a View scrolls depends on the `scroll` setting of its parent View. */
export function isContainerViewScroll(container: ControlRecord, parent?: Parent): ScrollSetting {
  if (parent?.tag !== ControlTag.View || container.tag !== ControlTag.View) return NOT_SCROLLING;
  const { scroll } = parent as Container;
  return scroll?.vertical || scroll?.horizontal ? { isScroll: true, scroll } : NOT_SCROLLING;
}
