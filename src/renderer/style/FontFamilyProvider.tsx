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

/** Subscribes to the app's font family once for all texts. */
export function FontFamilyProvider({ children }: PropsWithChildren) {
  const named = useAppStateSelector(appStateSelectBOFontFamily);
  const customFontUrl = useAppStateSelector(appStateSelectBOCustonFontUrl);
  const customFontName = useSelector(selectApplicationCustomFontName);
  // "CustomFont" is a placeholder for the font whose name is in `customFontName`.
  const custom = (customFontUrl && customFontName) || FAMILY_WITHOUT_CUSTOM_FONT;
  const family = named === CUSTOM_FONT_NAME ? custom : named && String(named);
  return <FontFamilyContext.Provider value={family}>{children}</FontFamilyContext.Provider>;
}
