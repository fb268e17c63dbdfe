import type { PropsWithChildren } from 'react';
import { useSelector } from 'react-redux';

import { CUSTOM_FONT_NAME, FontFamilyContext } from '@/components/atoms/ControlText/fontFamily';
import { useAppStateSelector } from '@/renderer/events/appStateHooks';
import {
  appStateSelectBOCustonFontUrl,
  appStateSelectBOFontFamily,
} from '@/shell/appState/selectors';
import { selectApplicationCustomFontName } from '@/shell/applicationStore/selectors';

const FAMILY_WITHOUT_CUSTOM_FONT = 'Arial';

/** Follows the app's font family for all texts at once. */
export function FontFamilyProvider({ children }: PropsWithChildren) {
  const named = useAppStateSelector(appStateSelectBOFontFamily);
  const customFontUrl = useAppStateSelector(appStateSelectBOCustonFontUrl);
  const customFontName = useSelector(selectApplicationCustomFontName);
  // "CustomFont" stands for the font that the app has loaded from its own address.
  const custom = (customFontUrl && customFontName) || FAMILY_WITHOUT_CUSTOM_FONT;
  const family = named === CUSTOM_FONT_NAME ? custom : named && String(named);
  return <FontFamilyContext.Provider value={family}>{children}</FontFamilyContext.Provider>;
}
