import { useContext, type PropsWithChildren } from 'react';
import { Platform, StyleSheet, View } from 'react-native';

import type { Page } from '@/definition/controlRecords';
import { ApplicationMenusContext, ApplicationOverlaysContext } from '@/renderer/app/contexts';
import { useAppStateSelector } from '@/renderer/events/appStateHooks';
import {
  appStateSelectFullScreenCameraIsOpened,
  appStateSelectLoadingPageIsOpened,
} from '@/shell/appState/selectors';

import { inertProps } from './PageLayer';
import { PageIsCoveredContext, useControlPageIsFocused } from './focus';
import { usePageFocus } from './useLayerFocus';

function useIsCovered({ sideMenu }: Page) {
  const { isPageCovered } = useContext(ApplicationOverlaysContext);
  const { sideMenuContext } = useContext(ApplicationMenusContext);
  const isCameraOpened = useAppStateSelector(appStateSelectFullScreenCameraIsOpened);
  return isPageCovered || isCameraOpened || Boolean(sideMenu && sideMenuContext?.isOpened);
}

/** The page's own content, out of reach for keyboards and screen readers while it is covered. */
export function PageContent({ page, children }: PropsWithChildren<{ page: Page }>) {
  const isOnTop = useControlPageIsFocused();
  const isCovered = useIsCovered(page);
  const isLoading = useAppStateSelector(appStateSelectLoadingPageIsOpened);
  const view = usePageFocus({ name: page.label, isOnTop, isCovered });
  // The loader makes the page inert only on phones. In browsers, shoppers can go on typing in a
  // field while the loader is shown.
  const isOutOfReach = isCovered || (isLoading && Platform.OS !== 'web');
  return (
    <View {...view} {...inertProps(isOutOfReach)} style={styles.content}>
      <PageIsCoveredContext.Provider value={isCovered}>{children}</PageIsCoveredContext.Provider>
    </View>
  );
}

const styles = StyleSheet.create({ content: { flex: 1, width: '100%' } });
