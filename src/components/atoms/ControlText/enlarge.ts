import { PixelRatio } from 'react-native';

import type { AtomStyle } from '../ControlView/viewStyle';

/** How large the phone's owner wants letters, as a share of the usual size. */
export const letterScale = () => PixelRatio.getFontScale();

/** Phones enlarge letters themselves. */
export const enlarge = <Style extends AtomStyle>(style: Style) => style;
