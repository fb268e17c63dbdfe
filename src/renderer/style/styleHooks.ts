import { useContext } from 'react';

import type { ShadeBases } from '@/definition/types';

import { AppLookContext } from './AppLookProvider';

/** These draw the component again, and give a new function, when what they resolve with changes. */
export const useAppGetColorFromSpecification = () => useContext(AppLookContext).getColor;
export const useAppGetFontSizeFromSpecification = () => useContext(AppLookContext).getFontSize;
export const useAppAtomStyleFromControlStyle = () => useContext(AppLookContext).convertStyle;

/** For the parts of the app's own look that no control record describes. */
export function usePaletteColor() {
  const getColor = useAppGetColorFromSpecification();
  return (base: keyof ShadeBases, shade: number, alpha?: number) =>
    getColor({ type: 'palette', value: { base, shade, alpha } });
}

/** The shadow of what lies over a page. */
export const useOverlayShadow = () => ({
  boxShadow: `0 8px 24px ${usePaletteColor()('black', 900, 0.18)}`,
});
