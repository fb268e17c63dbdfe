import { PixelRatio } from 'react-native';

import type { AtomStyle } from '../ControlView/viewStyle';

/** The font scale that is set on the phone; 1 is normal. */
export const letterScale = () => PixelRatio.getFontScale();

/** Nothing to do on phones, which enlarge text themselves. */
export const enlarge = <Style extends AtomStyle>(style: Style) => style;
