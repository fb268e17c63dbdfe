import { createContext, useContext } from 'react';
import { Platform } from 'react-native';

import type { AtomStyle } from '../ControlView/viewStyle';

import { perStyle } from './perStyle';

export const CUSTOM_FONT_NAME = 'CustomFont';

/** The app's own font. */
export const FontFamilyContext = createContext<string | undefined>(undefined);

/** On Android, each face of a font family is a separate font, such as `Lato-Bold`. */
const androidFace = ({ fontStyle, fontWeight }: AtomStyle) => {
  const face = (fontWeight === 'bold' ? 'Bold' : '') + (fontStyle === 'italic' ? 'Italic' : '');
  return face || 'Regular';
};

const fontOf = perStyle((style, family): [style: AtomStyle, family: string | undefined] => {
  if (Platform.OS !== 'android' || !family) return [style, family];
  if (family === CUSTOM_FONT_NAME) {
    const { fontStyle, fontWeight, ...plain } = style;
    return [plain, family];
  }
  return [style, `${family.replace(/ /g, '')}-${androidFace(style)}`];
});

const NO_STYLE: AtomStyle = {};

/** Returns the text's style and the name of the app's font in the matching weight and slant. */
export const useGlobalFontFamily = (style = NO_STYLE) =>
  fontOf(style, useContext(FontFamilyContext));
