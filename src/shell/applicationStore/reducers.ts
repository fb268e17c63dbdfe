import type { User } from 'firebase/auth';

import { ApplicationStateActionTypes, ApplicationStoreActionTypes } from './actions';
import type { ApplicationStateSlice } from './types';

export interface AuthSlice {
  /** The developer who uses the previewer, never a shopper. */
  rendererCurrentUser: User | null;
}

export interface PreviewerSlice {
  lastApplicationOpenedId: string;
  preloadedSplashScreens: Record<string, string | undefined>;
  isAppNotUpdatedOpened: boolean;
}

interface AnyAction {
  type: string | number;
  payload?: unknown;
}

/** Builds a reducer from `changes`, which has a function for each action type. */
const buildReducer =
  <Slice>(initial: Slice, changes: Record<string, (slice: Slice, payload: never) => Slice>) =>
  (slice: Slice = initial, { type, payload }: AnyAction): Slice =>
    changes[type]?.(slice, payload as never) ?? slice;

export const authReducer = buildReducer<AuthSlice>(
  { rendererCurrentUser: null },
  {
    [ApplicationStoreActionTypes.SET_RENDERER_CURRENT_USER]: (_, rendererCurrentUser) => ({
      rendererCurrentUser,
    }),
  },
);

export const buildPreviewerReducer = (appId: string) =>
  buildReducer<PreviewerSlice>(
    { lastApplicationOpenedId: appId, preloadedSplashScreens: {}, isAppNotUpdatedOpened: false },
    {
      [ApplicationStateActionTypes.RESET]: (slice) => ({ ...slice, isAppNotUpdatedOpened: false }),
      [ApplicationStoreActionTypes.UPDATE_APPLICATION_PRELOADED_SPLASH_SCREENS]: (
        slice,
        screens: Record<string, { splashScreenUrl: string }>,
      ) => {
        const preloadedSplashScreens = { ...slice.preloadedSplashScreens };
        for (const [id, { splashScreenUrl }] of Object.entries(screens)) {
          preloadedSplashScreens[id] = splashScreenUrl;
        }
        return { ...slice, preloadedSplashScreens };
      },
      [ApplicationStoreActionTypes.SET_APPLICATION_IS_APP_NOT_UPDATED]: (slice) => ({
        ...slice,
        isAppNotUpdatedOpened: true,
      }),
    },
  );

const closed = { isOpened: false };

/** Builds a change that replaces one member of the slice, such as the context of a dialog. */
const replace =
  <Name extends keyof ApplicationStateSlice>(name: Name) =>
  (slice: ApplicationStateSlice, value: ApplicationStateSlice[Name]): ApplicationStateSlice => ({
    ...slice,
    [name]: value,
  });

export function applicationStateBuildReducer({ customFontName }: { customFontName?: string }) {
  const initial: ApplicationStateSlice = {
    openInputDialog: closed,
    openAlert: closed,
    openConfirmAlert: closed,
    openAdMobInterstitialAds: closed,
    openImageViewer: closed,
    sideMenuContext: closed,
    bottomMenuFlagsByPage: {},
    customFontName: customFontName || undefined,
  };
  const Types = ApplicationStateActionTypes;
  return buildReducer(initial, {
    [Types.RESET]: (slice) => ({ ...initial, customFontName: slice.customFontName }),
    [Types.UPDATE_INPUTDIALOG_CONTEXT]: replace('openInputDialog'),
    [Types.UPDATE_ALERT_CONTEXT]: replace('openAlert'),
    [Types.UPDATE_CONFIRM_ALERT_CONTEXT]: replace('openConfirmAlert'),
    [Types.UPDATE_ADMOB_INTERSTITIAL_CONTEXT]: replace('openAdMobInterstitialAds'),
    [Types.OPEN_IMAGE_VIEWER]: replace('openImageViewer'),
    [Types.SET_CUSTOM_FONT_NAME]: replace('customFontName'),
    [Types.SET_IS_BOTTOM_MENU_OPENED]: (slice, change: { flag: boolean; pageId: string }) => ({
      ...slice,
      bottomMenuFlagsByPage: { ...slice.bottomMenuFlagsByPage, [change.pageId]: change.flag },
    }),
    [Types.SET_IS_SIDE_MENU_OPENED]: (slice, isOpened = !slice.sideMenuContext.isOpened) => ({
      ...slice,
      sideMenuContext: { ...slice.sideMenuContext, isOpened },
    }),
    [Types.SET_TRANSITION_SIDE_MENU]: (slice, change: { type?: string; speed?: string }) => ({
      ...slice,
      sideMenuContext: {
        ...slice.sideMenuContext,
        transition: change.type,
        speed: change.speed,
      },
    }),
  });
}
