import { useContext } from 'react';

import type { ControlRecord, ControlStyle, FlatList } from '@/definition/controlRecords';
import { defaultRendererContext } from '@/renderer/context';
import type { AtomStyle } from '@/renderer/style/atomStyle';
import { useAppAtomStyleFromControlStyle } from '@/renderer/style/styleHooks';
import { ControlTag } from '@/shell/appState/controlTag';
import { valueIsRecord } from '@/shell/values';

type StyleName = keyof ControlStyle;
const PADDING: StyleName[] = ['paddingTop', 'paddingRight', 'paddingBottom', 'paddingLeft'];
const FRAME: StyleName[] = [
  ...(['width', 'height', 'position', 'top', 'right', 'bottom', 'left'] as const),
  ...(['marginTop', 'marginRight', 'marginBottom', 'marginLeft'] as const),
  ...(['borderTopLeftRadius', 'borderTopRightRadius'] as const),
  ...(['borderBottomLeftRadius', 'borderBottomRightRadius'] as const),
  ...PADDING,
];

const pick = (style: AtomStyle, names: StyleName[]): AtomStyle =>
  Object.fromEntries(names.flatMap((name) => (name in style ? [[name, style[name]]] : [])));

/** Without a height the skeleton would fill a parent that has none. */
const leastOf = ({ top, bottom }: AtomStyle) =>
  top === undefined || bottom === undefined ? { height: 40, width: '100%' } : {};

/** Whole pages wait at once: their grey stays in the background. */
const QUIET = { overflow: 'hidden', opacity: 0.25 };

const ITEMS = [...Array(8).keys()];
const CARD = { width: '100%', height: '100%', borderRadius: 16, overflow: 'hidden' };

/** As many boxes as fill the list, each in the place of an item. */
function Items({ item, isHorizontal }: { item: AtomStyle; isHorizontal: boolean }) {
  const { Render } = useContext(defaultRendererContext);
  const gap = isHorizontal ? { paddingRight: 8 } : { paddingBottom: 8 };
  const box = { flexShrink: 0, ...gap, ...pick(item, ['width', 'height', ...PADDING]) };
  return ITEMS.map((place) => (
    <Render.View key={place} style={box}>
      <Render.View style={CARD}>
        <Render.SkeletonContent />
      </Render.View>
    </Render.View>
  ));
}

/** Takes the control's place until its data is there. */
export function LoadingPlaceholder({ control }: { control: ControlRecord }) {
  const { Render } = useContext(defaultRendererContext);
  const convert = useAppAtomStyleFromControlStyle();
  const style = convert(control.style);
  const [first] = control.tag === ControlTag.flatList ? (control.controls ?? []) : [];
  const item = valueIsRecord(first) ? convert(first.style as ControlStyle) : undefined;
  const isHorizontal = Boolean((control as FlatList).isHorizontal);
  const flexDirection = isHorizontal ? 'row' : 'column';
  return (
    <Render.View style={{ ...leastOf(style), ...QUIET, ...pick(style, FRAME), flexDirection }}>
      {item?.height ? (
        <Items item={item} isHorizontal={isHorizontal} />
      ) : (
        <Render.SkeletonContent />
      )}
    </Render.View>
  );
}
