import { createContext, useMemo, type PropsWithChildren } from 'react';

import { useAppStateSelector } from '@/renderer/events/appStateHooks';
import {
  appStateSelectBOFontSize,
  appStateSelectBOPaletteShadeBases,
} from '@/shell/appState/selectors';

import {
  controlFontSizeCompute,
  controlStyleToAtomStyle,
  type FontSizeResolver,
} from './atomStyle';
import { controlColorGetValueFromSpecification, type ColorResolver } from './colors';

/** A missing palette shows on the screen. */
const withoutPalette: ColorResolver = () => 'magenta';

const buildGetColor = (shadeBases?: object) =>
  shadeBases ? controlColorGetValueFromSpecification(shadeBases) : withoutPalette;

const buildGetFontSize =
  (globalFontSize?: number): FontSizeResolver =>
  (fontSize) =>
    controlFontSizeCompute({ globalFontSize, fontSize });

const buildLook = (getColor: ColorResolver, getFontSize: FontSizeResolver) => ({
  getColor,
  getFontSize,
  convertStyle: controlStyleToAtomStyle({ getColor, getFontSize }),
});

export const AppLookContext = createContext(buildLook(withoutPalette, buildGetFontSize()));

/** Follows palette and font size for all controls at once: a page holds hundreds of them. */
export function AppLookProvider({ children }: PropsWithChildren) {
  const shadeBases = useAppStateSelector(appStateSelectBOPaletteShadeBases);
  const globalFontSize = useAppStateSelector(appStateSelectBOFontSize);
  const getColor = useMemo(() => buildGetColor(shadeBases), [shadeBases]);
  const getFontSize = useMemo(() => buildGetFontSize(globalFontSize), [globalFontSize]);
  const look = useMemo(() => buildLook(getColor, getFontSize), [getColor, getFontSize]);
  return <AppLookContext.Provider value={look}>{children}</AppLookContext.Provider>;
}
