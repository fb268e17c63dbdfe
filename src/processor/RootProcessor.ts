import type { UnknownAction } from 'redux';

import {
  appStateSelectAppId,
  appStateSelectBO,
  appStateSelectBOPageById,
  appStateSelectFC,
  appStateSelectFirebaseRealtimeDatabaseCache,
  appStateSelectRoutingStackCurrentPageId,
  appStateSelectRoutingStackCurrentRouteKey,
} from '@/shell/appState/selectors';
import {
  buildAppOpenImageViewer,
  buildAppSetIsBottomMenuOpenedAction,
  buildAppSetIsSideMenuOpenedAction,
  buildAppSetTransitionSideMenuAction,
  buildAppUpdateAdmobInterstitialContextAction,
  buildAppUpdateAlertContextAction,
  buildAppUpdateConfirmAlertContextAction,
  buildAppUpdateInputdialogContextAction,
} from '@/shell/applicationStore/actions';
import { shortId } from '@/shell/shortId';
import { getValueByPathFromUnknown, setObjectPropByPath } from '@/shell/values';

import {
  executeAppProcessCloud,
  rendererChangeMyPassword,
  rendererLogIn,
  rendererSignIn,
  rendererUpdateCloudMessageToken,
  renderForgetPassword,
  saveMemberData,
} from './cloudFunctions';
import { databaseCore } from './database/databaseCore';
import { createFunctionLogger } from './database/functionLogger';
import { buildMemberNews } from './memberNews';
import { buildPageResources } from './pageResources';
import { buildPageRestorer } from './restorePages';
import { buildRunContexts } from './runContexts';
import type { CloudCalls, RootProcessor as Root, RootProcessorArgs } from './types';
import { buildUserInfoKeeper } from './userInfo';

type Openers = Pick<
  Root,
  | 'openInputDialog'
  | 'openAlert'
  | 'openConfirmAlert'
  | 'openAdMobInterstitialAds'
  | 'openImageViewer'
  | 'setIsSideMenuOpened'
  | 'setTransitionSideMenu'
>;

function buildOpeners(dispatch: Root['dispatch']): Openers {
  const sending =
    <Context>(buildAction: (context: Context) => UnknownAction) =>
    (context: Context) =>
      void dispatch(buildAction(context));
  return {
    openInputDialog: sending(buildAppUpdateInputdialogContextAction),
    openAlert: sending(buildAppUpdateAlertContextAction),
    openConfirmAlert: sending(buildAppUpdateConfirmAlertContextAction),
    openAdMobInterstitialAds: sending(buildAppUpdateAdmobInterstitialContextAction),
    openImageViewer: sending(buildAppOpenImageViewer),
    setIsSideMenuOpened: sending(buildAppSetIsSideMenuOpenedAction),
    setTransitionSideMenu: sending(buildAppSetTransitionSideMenuAction),
  };
}

function buildCloud(firebase: Root['firebase']): CloudCalls {
  const calling =
    (call: typeof rendererLogIn): CloudCalls[keyof CloudCalls] =>
    (data) =>
      call(firebase.functions())(data);
  return {
    rendererLogIn: calling(rendererLogIn),
    rendererSignIn: calling(rendererSignIn),
    rendererUpdateCloudMessageToken: calling(rendererUpdateCloudMessageToken),
    saveMemberData: calling(saveMemberData),
    rendererChangeMyPassword: calling(rendererChangeMyPassword),
    executeAppProcessCloud: calling(executeAppProcessCloud),
    renderForgetPassword: calling(renderForgetPassword),
  };
}

type Lookups = Pick<Root, 'getAPIInformationById' | 'getControlInfoById' | 'getControlById'>;

/** Finds external services in the app definition, and the current state of controls. */
function buildLookups({ getState }: RootProcessorArgs['store']): Lookups {
  const getControlInfoById = (controlId: string) => appStateSelectFC(getState()).get(controlId);
  return {
    getAPIInformationById: (apiId) =>
      getValueByPathFromUnknown(appStateSelectBO(getState()), ['apis', apiId]) as ReturnType<
        Root['getAPIInformationById']
      >,
    getControlInfoById,
    getControlById: (controlId) => getControlInfoById(controlId)?.control ?? null,
  };
}

type BottomMenu = Pick<Root, 'getIsBottomMenuOpened' | 'setIsBottomMenuOpened'>;

/** Opens and closes the bottom menu of the current page. */
function buildBottomMenu(args: RootProcessorArgs): BottomMenu {
  const { store, dispatch, getApplicationState } = args;
  const currentPageId = () => appStateSelectRoutingStackCurrentPageId(store.getState());
  return {
    getIsBottomMenuOpened: () => {
      const pageId = currentPageId();
      const page = pageId && appStateSelectBOPageById(pageId)(store.getState());
      if (!page) return false;
      const isFlagged = getApplicationState().bottomMenuFlagsByPage[pageId] === true;
      return isFlagged && page.bottomMenuSheet?.active === true;
    },
    setIsBottomMenuOpened: (flag) => {
      const pageId = currentPageId();
      if (pageId) dispatch(buildAppSetIsBottomMenuOpenedAction({ flag, pageId }));
    },
  };
}

/** Builds the services and state that all functions running on one processor share. */
export function RootProcessor(args: RootProcessorArgs): Root {
  const { store, memberStorage, startProcess, onClearListeners, onAccountLeft, ...services } = args;
  const { dispatch, firebase } = services;
  const lookups = buildLookups(store);
  const pages = buildPageRestorer(store);
  const news = buildMemberNews({ store, startProcess });

  const root: Root = {
    ...services,
    ...buildOpeners(dispatch),
    ...buildPageResources(firebase),
    ...buildRunContexts((id) => lookups.getControlInfoById(id) !== undefined),
    ...lookups,
    ...buildBottomMenu(args),
    cloud: buildCloud(firebase),
    databaseCore: databaseCore({
      database: firebase.database(),
      getDatabaseCache: () => appStateSelectFirebaseRealtimeDatabaseCache(store.getState()),
    }),
    appParams: Object.create(null) as Root['appParams'],
    controlsExtraData: {},

    setAppParam: (name, value) => {
      root.appParams[name] = value;
    },
    setControlExtraData: ({ controlId, path, data }) => {
      const key = path ? `${controlId}.${path}` : controlId;
      root.controlsExtraData = setObjectPropByPath(root.controlsExtraData, key.split('.'), data);
    },
    setUserUid: (id) => {
      root.userUid = id;
    },
    setUserInfo: (userInfo) => {
      root.userInfo = userInfo;
    },
    loadFirebaseUserInfo: () => userInfoKeeper.loadFirebaseUserInfo(),
    changeUserInfo: (uid, change) => userInfoKeeper.changeUserInfo(uid, change),
    askForMemberNews: () => userInfoKeeper.askForMemberNews(),
    forgetShopper: () => userInfoKeeper.forgetShopper(),

    createFunctionLogger: async (functionId) => {
      const appId = appStateSelectAppId(store.getState());
      if (!appId) throw new Error('To build a funciton logger an app id is required');
      return createFunctionLogger({
        appId,
        database: firebase.database(),
        functionId,
        generateId: shortId,
        getTimestamp: Date.now,
      });
    },

    cleanListeners: () => {
      root.cleanAllListUpdaters();
      root.databaseCore.cleanListeners();
      root.cancelGeoQuery();
      root.clearTimers();
      root.cleanGeoFireListeners();
      root.clearIntervals();
      onClearListeners?.();
    },
    destroy: () => {
      root.arrayOfTimeouts.length = 0;
      root.cleanListeners();
      stopWatchingRoutes();
      userInfoKeeper.stopWatchingSignIns();
    },
  };
  const userInfoKeeper = buildUserInfoKeeper({
    root,
    store,
    memberStorage,
    news,
    onAccountLeft: () => {
      pages.restoreAll();
      onAccountLeft?.();
    },
  });

  let routeKey = appStateSelectRoutingStackCurrentRouteKey(store.getState());
  const stopWatchingRoutes = store.subscribe(() => {
    pages.restoreClosed();
    news.applyWaiting();
    const key = appStateSelectRoutingStackCurrentRouteKey(store.getState());
    if (key === routeKey) return;
    routeKey = key;
    root.cleanListeners();
  });
  return root;
}
