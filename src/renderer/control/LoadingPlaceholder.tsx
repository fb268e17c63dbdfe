import { useContext, useMemo } from 'react';

import { CORNERS, MARGINS, PADDINGS, pick } from '@/components/atoms/ControlView/styleParts';
import type { AtomStyle } from '@/components/atoms/ControlView/viewStyle';
import type { ControlRecord, ControlStyle, FlatList } from '@/definition/controlRecords';
import { defaultRendererContext } from '@/renderer/context';
import { useAppAtomStyleFromControlStyle } from '@/renderer/style/styleHooks';
import { ControlTag } from '@/shell/appState/controlTag';
import { valueIsRecord } from '@/shell/values';

const FRAME = [
  ...['width', 'height', 'position', 'top', 'right', 'bottom', 'left'],
  ...[...MARGINS, ...PADDINGS, ...CORNERS],
];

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
  const box = { flexShrink: 0, ...gap, ...pick(item, ['width', 'height', ...PADDINGS]) };
  return ITEMS.map((place) => (
    <Render.View key={place} style={box}>
      <Render.View style={CARD}>
        <Render.SkeletonContent />
      </Render.View>
    </Render.View>
  ));
}

/** What grows with its text has about the height that it gives. */
const withHeight = (style: unknown) => ({ ...(style as ControlStyle), heightAuto: false });

/** Takes the control's place until its data is there. */
export function LoadingPlaceholder({ control }: { control: ControlRecord }) {
  const { Render } = useContext(defaultRendererContext);
  const convert = useAppAtomStyleFromControlStyle();
  const style = useMemo(() => convert(withHeight(control.style)), [convert, control.style]);
  const [first] = control.tag === ControlTag.flatList ? (control.controls ?? []) : [];
  const item = valueIsRecord(first) ? convert(withHeight(first.style)) : undefined;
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
