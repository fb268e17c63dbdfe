import { useContext } from 'react';
import { Platform } from 'react-native';

import type { NativeStyle } from '../ControlView/viewStyle';

import { CUSTOM_FONT_NAME, FontFamilyContext } from './FontFamilyProvider';
import { perStyle } from './perStyle';

/** Android knows each face of a family as a font of its own. */
const androidFace = ({ fontStyle, fontWeight }: NativeStyle) => {
  const face = (fontWeight === 'bold' ? 'Bold' : '') + (fontStyle === 'italic' ? 'Italic' : '');
  return face || 'Regular';
};

const fontOf = perStyle((style, family): [style: NativeStyle, family: string | undefined] => {
  if (Platform.OS !== 'android' || !family) return [style, family];
  if (family === CUSTOM_FONT_NAME) {
    const { fontStyle, fontWeight, ...plain } = style;
    return [plain, family];
  }
  return [style, `${family.replace(/ /g, '')}-${androidFace(style)}`];
});

/** The style to draw a text with, and the font of the app for it. */
export const useGlobalFontFamily = (style: NativeStyle) =>
  fontOf(style, useContext(FontFamilyContext));
