import { buildSettings } from '@/shell/buildSettings';

import type { AtomStyle } from '../ControlView/viewStyle';

const { letterScale } = buildSettings;

/** Browsers enlarge whole pages; only a setting shows in them what a phone's larger letters do. */
export function enlarge<Style extends AtomStyle>(style: Style): Style {
  const { fontSize, lineHeight } = style;
  if (letterScale === 1 || !fontSize) return style;
  return {
    ...style,
    fontSize: fontSize * letterScale,
    ...(lineHeight && { lineHeight: lineHeight * letterScale }),
  };
}
