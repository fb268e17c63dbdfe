import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { SafeAreaRoot } from '@/components/atoms/ControlSafeAreaView/SafeAreaRoot';
import { AppLookProvider } from '@/renderer/style/AppLookProvider';
import { FontFamilyProvider } from '@/renderer/style/FontFamilyProvider';
import {
  selectApplicationAdMobInterstitialAdsContext,
  selectApplicationAlertContext,
  selectApplicationBottomMenuContext,
  selectApplicationConfirmAlertContext,
  selectApplicationImageViewer,
  selectApplicationInputDialogContext,
  selectApplicationSideMenuContext,
} from '@/shell/applicationStore/selectors';

import { AppRenderer } from './AppRenderer';

/** Reads the state of dialogs, menus and other overlays from the global store. */
export function ApplicationRunner({ onRequestRestart }: { onRequestRestart?: () => void }) {
  const contexts = {
    sideMenuContext: useSelector(selectApplicationSideMenuContext),
    bottomMenuContext: useSelector(selectApplicationBottomMenuContext),
    inputDialogContext: useSelector(selectApplicationInputDialogContext),
    alertContext: useSelector(selectApplicationAlertContext),
    confirmAlertContext: useSelector(selectApplicationConfirmAlertContext),
    adMobInterstitialAdsContext: useSelector(selectApplicationAdMobInterstitialAdsContext),
    imageViewerContext: useSelector(selectApplicationImageViewer),
  };
  return (
    <View style={applicationRunnerStyles.flame}>
      <View style={applicationRunnerStyles.rendererWrapper}>
        <SafeAreaRoot>
          <AppLookProvider>
            <FontFamilyProvider>
              <AppRenderer {...contexts} onRequestRestart={onRequestRestart} />
            </FontFamilyProvider>
          </AppLookProvider>
        </SafeAreaRoot>
      </View>
    </View>
  );
}

const applicationRunnerStyles = StyleSheet.create({
  flame: { width: '100%', height: '100%' },
  rendererWrapper: { flex: 1, width: '100%' },
});
