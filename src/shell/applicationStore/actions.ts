import type {
  AlertContext,
  ConfirmAlertContext,
  ImageViewerContext,
  InputDialogContext,
  InterstitialContext,
} from './types';

/** Action types of the `auth` and `previewer` slices. */
export enum ApplicationStoreActionTypes {
  SET_RENDERER_CURRENT_USER = 0,
  UPDATE_APPLICATION_PRELOADED_SPLASH_SCREENS = 1,
  SET_APPLICATION_IS_APP_NOT_UPDATED = 2,
}

/** Action types of the `appState` slice, which holds the dialogs, menus and viewers above pages. */
export const ApplicationStateActionTypes = {
  RESET: '1_aps_',
  UPDATE_CONTROL_BY_ID: '2_aps_',
  UPDATE_DB_CACHE: '5_aps_',
  OVERWRITE_DB_CACHE: '6_aps_',
  UPDATE_INPUTDIALOG_CONTEXT: 'd_aps_',
  UPDATE_ALERT_CONTEXT: 'e_aps_',
  UPDATE_CONFIRM_ALERT_CONTEXT: 'f_aps_',
  UPDATE_ADMOB_INTERSTITIAL_CONTEXT: 'g_aps_',
  SET_IS_BOTTOM_MENU_OPENED: 'h_aps_',
  SET_IS_LOADING_PAGE_OPENED: 'i_aps_',
  SET_IS_SIDE_MENU_OPENED: 'j_aps_',
  UPDATE_CONTROL_PROP_BY_PATH_IF_EXIST: 'k_aps_',
  UPDATE_CONTROL_TO_LIST: 'l_aps_',
  UPDATE_SWIPER_CONTENT: 'm_aps_',
  ADD_ITEMS_TO_FLAT_LIST: 'n_aps_',
  SET_CUSTOM_FONT_NAME: 'o_aps_',
  SET_TRANSITION_SIDE_MENU: 'q_aps_',
  OPEN_IMAGE_VIEWER: 'r_aps_',
} as const;

const Types = ApplicationStateActionTypes;

const buildAction =
  <Payload>(type: string) =>
  (payload: Payload) => ({ type, payload });

export const buildAppResetAction = () => ({ type: Types.RESET, payload: undefined });
export const buildAppSetCustomFontNameAction = buildAction<string | undefined>(
  Types.SET_CUSTOM_FONT_NAME,
);
export const buildAppUpdateAdmobInterstitialContextAction = buildAction<InterstitialContext>(
  Types.UPDATE_ADMOB_INTERSTITIAL_CONTEXT,
);
export const buildAppOpenImageViewer = buildAction<ImageViewerContext>(Types.OPEN_IMAGE_VIEWER);
export const buildAppUpdateInputdialogContextAction = buildAction<InputDialogContext>(
  Types.UPDATE_INPUTDIALOG_CONTEXT,
);
export const buildAppUpdateAlertContextAction = buildAction<AlertContext>(
  Types.UPDATE_ALERT_CONTEXT,
);
export const buildAppUpdateConfirmAlertContextAction = buildAction<ConfirmAlertContext>(
  Types.UPDATE_CONFIRM_ALERT_CONTEXT,
);
export const buildAppSetIsBottomMenuOpenedAction = buildAction<{ flag: boolean; pageId: string }>(
  Types.SET_IS_BOTTOM_MENU_OPENED,
);
/** Toggles the side menu if there is no payload. */
export const buildAppSetIsSideMenuOpenedAction = buildAction<boolean | undefined>(
  Types.SET_IS_SIDE_MENU_OPENED,
);
export const buildAppSetTransitionSideMenuAction = buildAction<{ type?: string; speed?: string }>(
  Types.SET_TRANSITION_SIDE_MENU,
);
