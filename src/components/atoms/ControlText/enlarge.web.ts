import { buildSettings } from '@/shell/buildSettings';

import type { AtomStyle } from '../ControlView/viewStyle';

export const letterScale = () => buildSettings.letterScale;

/** Imitates a phone's larger text in tests. Shoppers zoom in their browser instead. */
export function enlarge<Style extends AtomStyle>(style: Style): Style {
  const { fontSize, lineHeight } = style;
  const scale = letterScale();
  if (scale === 1 || !fontSize) return style;
  return {
    ...style,
    fontSize: fontSize * scale,
    ...(lineHeight && { lineHeight: lineHeight * scale }),
  };
}
