import type { ApplicationStoreState } from './store';

type State = ApplicationStoreState;

export const selectCurrentRendererUser = ({ auth }: State) => auth.rendererCurrentUser;

export const selectPreloadedSplashScreenById = ({ previewer }: State) =>
  previewer.lastApplicationOpenedId
    ? previewer.preloadedSplashScreens[previewer.lastApplicationOpenedId]
    : null;
export const selectApplicationIsAppNotUpdatedOpened = ({ previewer }: State) =>
  previewer.isAppNotUpdatedOpened;

export const selectApplicationSideMenuContext = ({ appState }: State) => appState.sideMenuContext;
export const selectApplicationBottomMenuContext = ({ appState }: State) =>
  appState.bottomMenuFlagsByPage;
export const selectApplicationInputDialogContext = ({ appState }: State) =>
  appState.openInputDialog;
export const selectApplicationAlertContext = ({ appState }: State) => appState.openAlert;
export const selectApplicationConfirmAlertContext = ({ appState }: State) =>
  appState.openConfirmAlert;
export const selectApplicationAdMobInterstitialAdsContext = ({ appState }: State) =>
  appState.openAdMobInterstitialAds;
export const selectApplicationImageViewer = ({ appState }: State) => appState.openImageViewer;
export const selectApplicationCustomFontName = ({ appState }: State) => appState.customFontName;
