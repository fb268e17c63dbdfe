import { useContext } from 'react';

import type { ShadeBases } from '@/definition/types';

import { AppLookContext } from './AppLookProvider';

/** These hooks re-render the component when the palette or the font size changes. */
export const useAppGetColorFromSpecification = () => useContext(AppLookContext).getColor;
export const useAppGetFontSizeFromSpecification = () => useContext(AppLookContext).getFontSize;
export const useAppAtomStyleFromControlStyle = () => useContext(AppLookContext).convertStyle;

/** Returns a function that reads a colour from the palette, for example for a dialog. */
export function usePaletteColor() {
  const getColor = useAppGetColorFromSpecification();
  return (base: keyof ShadeBases, shade: number, alpha?: number) =>
    getColor({ type: 'palette', value: { base, shade, alpha } });
}

/** The shadow of dialogs, sheets and toasts. */
export const useOverlayShadow = () => ({
  boxShadow: `0 8px 24px ${usePaletteColor()('black', 900, 0.18)}`,
});
