import { useContext, type PropsWithChildren } from 'react';
import { Platform, StyleSheet, View } from 'react-native';

import type { Page } from '@/definition/controlRecords';
import { ApplicationMenusContext, ApplicationOverlaysContext } from '@/renderer/app/contexts';
import { useAppStateSelector } from '@/renderer/events/appStateHooks';
import {
  appStateSelectFullScreenCameraIsOpened,
  appStateSelectLoadingPageIsOpened,
} from '@/shell/appState/selectors';

import { outOfReach } from './PageLayer';
import { PageIsCoveredContext, useControlPageIsFocused } from './focus';
import { usePageFocus } from './useLayerFocus';

function useIsCovered({ sideMenu }: Page) {
  const { coverPage } = useContext(ApplicationOverlaysContext);
  const { sideMenuContext } = useContext(ApplicationMenusContext);
  const isCameraOpened = useAppStateSelector(appStateSelectFullScreenCameraIsOpened);
  return coverPage || isCameraOpened || Boolean(sideMenu && sideMenuContext?.isOpened);
}

/** What the page itself shows; nobody reads or reaches it beneath a menu, a question or photos. */
export function PageContent({ page, children }: PropsWithChildren<{ page: Page }>) {
  const isOnTop = useControlPageIsFocused();
  const isCovered = useIsCovered(page);
  const isLoading = useAppStateSelector(appStateSelectLoadingPageIsOpened);
  const view = usePageFocus({ name: page.label, isOnTop, isCovered });
  // In browsers the loader leaves the fields to shoppers who type on; phones let them anyway.
  const isOutOfReach = isCovered || (isLoading && Platform.OS !== 'web');
  return (
    <View {...view} {...outOfReach(isOutOfReach)} style={styles.content}>
      <PageIsCoveredContext.Provider value={isCovered}>{children}</PageIsCoveredContext.Provider>
    </View>
  );
}

const styles = StyleSheet.create({ content: { flex: 1, width: '100%' } });
