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

/**
 * The default size of the box, because the skeleton only fills it. Not needed if `top` and `bottom`
 * are set, because they already stretch the box.
 */
const defaultSizeOf = ({ top, bottom }: AtomStyle) =>
  top === undefined || bottom === undefined ? { height: 40, width: '100%' } : {};

/** Faint, because a whole page of placeholders often shows at once. */
const QUIET = { overflow: 'hidden', opacity: 0.25 };

const ITEMS = [...Array(8).keys()];
const CARD = { width: '100%', height: '100%', borderRadius: 16, overflow: 'hidden' };

/** Draws placeholders as large as the list's items. Those that do not fit are cut off. */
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

/** Ignores `heightAuto`, because the height in the style is close to the height after loading. */
const withHeight = (style: unknown) => ({ ...(style as ControlStyle), heightAuto: false });

/** Takes the control's place until its data has loaded. */
export function LoadingPlaceholder({ control }: { control: ControlRecord }) {
  const { Render } = useContext(defaultRendererContext);
  const convert = useAppAtomStyleFromControlStyle();
  const style = useMemo(() => convert(withHeight(control.style)), [convert, control.style]);
  const [first] = control.tag === ControlTag.flatList ? (control.controls ?? []) : [];
  const item = valueIsRecord(first) ? convert(withHeight(first.style)) : undefined;
  const isHorizontal = Boolean((control as FlatList).isHorizontal);
  const flexDirection = isHorizontal ? 'row' : 'column';
  return (
    <Render.View
      style={{ ...defaultSizeOf(style), ...QUIET, ...pick(style, FRAME), flexDirection }}
    >
      {item?.height ? (
        <Items item={item} isHorizontal={isHorizontal} />
      ) : (
        <Render.SkeletonContent />
      )}
    </Render.View>
  );
}
