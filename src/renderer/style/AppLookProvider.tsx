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

/** Makes a missing palette easy to notice. */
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

/** Subscribes to palette and font size once for all controls: a page has hundreds of them. */
export function AppLookProvider({ children }: PropsWithChildren) {
  const shadeBases = useAppStateSelector(appStateSelectBOPaletteShadeBases);
  const globalFontSize = useAppStateSelector(appStateSelectBOFontSize);
  const getColor = useMemo(() => buildGetColor(shadeBases), [shadeBases]);
  const getFontSize = useMemo(() => buildGetFontSize(globalFontSize), [globalFontSize]);
  const look = useMemo(() => buildLook(getColor, getFontSize), [getColor, getFontSize]);
  return <AppLookContext.Provider value={look}>{children}</AppLookContext.Provider>;
}
