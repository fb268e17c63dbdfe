import type { AppStateStoreState } from './state';

type State = AppStateStoreState;

export const appStateSelectAppId = (state: State) => state.appId;
export const appStateSelectProjectId = (state: State) => state.projectId;
export const appStateSelectNeedsToRestart = (state: State) => state.needsToRestart;

// The app definition

export const appStateSelectBO = (state: State) => state.buildOrders;
export const appStateSelectBOPages = (state: State) => state.buildOrders.pages;
export const appStateSelectBOHasPages = (state: State) =>
  Object.keys(state.buildOrders.pages ?? {}).length > 0;
export const appStateSelectBOInitialPageId = (state: State) =>
  Object.values(state.buildOrders.pages ?? {}).find((page) => page?.initialPage)?.id;
export const appStateSelectBOPageById = (pageId: string) => (state: State) =>
  state.buildOrders.pages?.[pageId];
export const appStateSelectBOPalette = (state: State) => state.buildOrders.palette;
export const appStateSelectBOPaletteShadeBases = (state: State) =>
  state.buildOrders.palette?.shadeBases;
export const appStateSelectBOSideMenu = (state: State) => state.buildOrders.menus?.sideMenu;
export const appStateSelectBOGoogleApiKey = (state: State) =>
  state.buildOrders.googleApis?.googleApiKey;
export const appStateSelectBOFontFamily = (state: State) => state.buildOrders.fontFamily;
export const appStateSelectBOFontSize = (state: State) => state.buildOrders.fontSize;
export const appStateSelectBOCustonFontUrl = (state: State) =>
  state.buildOrders.configurations?.customFontUrl;

// Controls and functions

export const appStateSelectFC = (state: State) => state.flattedControls;
export const appStateSelectControlParentById = (controlId: string) => (state: State) => {
  const parentId = state.flattedControls.get(controlId)?.parentId;
  return parentId ? state.flattedControls.get(parentId)?.control : undefined;
};
export const appStateSelectFunctionsAreEnabled = (state: State) => state.functions.areEnabled;
export const appStateSelectFunctionsDefinitions = (state: State) => state.functions.definitions;

// Routing

export const appStateSelectRoutingStack = (state: State) => state.routing.stack;
export const appStateSelectRoutingStackCurrentRoute = ({ routing: { stack } }: State) =>
  stack[stack.length - 1];
export const appStateSelectRoutingStackCurrentRouteKey = (state: State) =>
  appStateSelectRoutingStackCurrentRoute(state)?.key;
export const appStateSelectRoutingStackCurrentPageId = (state: State) =>
  appStateSelectRoutingStackCurrentRoute(state)?.pageId;
export const appStateSelectRoutingStackCurrentRouteTransition = (state: State) =>
  appStateSelectRoutingStackCurrentRoute(state)?.transition;

// Saved data

export const appStateSelectLocalStorageData = (state: State) => state.localStorage.data;
export const appStateSelectFirebaseRealtimeDatabaseCache = (state: State) =>
  state.firebaseRealtimeDatabase.cache;

// Overlays

export const appStateSelectLoadingPage = (state: State) => state.loadingPage;
export const appStateSelectLoadingPageIsOpened = (state: State) => state.loadingPage.isOpened;
export const appStateSelectFullScreenCameraIsOpened = (state: State) =>
  state.fullScreenCamera.isOpened;
export const appStateSelectFullScreenCameraOnBarCodeRead = (state: State) =>
  state.fullScreenCamera.onBarCodeRead;
export const appStateSelectFullScreenCameraOnQRCodeRead = (state: State) =>
  state.fullScreenCamera.onQRCodeRead;
export const appStateSelectFullScreenCameraOnTakePicture = (state: State) =>
  state.fullScreenCamera.onTakePicture;
export const appStateSelectFullScreenCameraOnStartRecord = (state: State) =>
  state.fullScreenCamera.onStartRecord;
export const appStateSelectFullScreenCameraOnStopRecord = (state: State) =>
  state.fullScreenCamera.onStopRecord;
export const appStateSelectFullScreenCameraOnRejectedPermissions = (state: State) =>
  state.fullScreenCamera.onRejectedPermissions;
export const appStateSelectFullScreenCameraOnClose = (state: State) =>
  state.fullScreenCamera.onClose;
