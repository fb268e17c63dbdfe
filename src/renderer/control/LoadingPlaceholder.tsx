import { useContext } from 'react';

import type { ControlRecord, ControlStyle } from '@/definition/controlRecords';
import { defaultRendererContext } from '@/renderer/context';
import { useAppAtomStyleFromControlStyle } from '@/renderer/style/styleHooks';

const FRAME: (keyof ControlStyle)[] = [
  ...(['width', 'height', 'position', 'top', 'right', 'bottom', 'left'] as const),
  ...(['marginTop', 'marginRight', 'marginBottom', 'marginLeft'] as const),
  ...(['borderTopLeftRadius', 'borderTopRightRadius'] as const),
  ...(['borderBottomLeftRadius', 'borderBottomRightRadius'] as const),
];

/**
 * The skeleton alone would fill a parent that has no height. Whole pages wait at once: its grey
 * stays in the background.
 */
const LEAST = { height: 40, width: '100%', overflow: 'hidden', opacity: 0.25 };

/** Takes the control's place until its data is there. */
export function LoadingPlaceholder({ control }: { control: ControlRecord }) {
  const { Render } = useContext(defaultRendererContext);
  const style = useAppAtomStyleFromControlStyle()(control.style);
  const own = FRAME.flatMap((name) => (style[name] ? [[name, style[name]]] : []));
  return (
    <Render.View style={{ ...LEAST, ...Object.fromEntries(own) }}>
      <Render.SkeletonContent />
    </Render.View>
  );
}
