import { deleteDataDBBuilder } from '@/functions/data/deleteDataDB';
import { getDataDB } from '@/functions/data/getDataDB';
import { localStorageDelete } from '@/functions/data/localStorageDelete';
import { localStorageDeleteAllData } from '@/functions/data/localStorageDeleteAllData';
import { localStorageGetData } from '@/functions/data/localStorageGetData';
import { localStorageSetData } from '@/functions/data/localStorageSetData';
import { setDataDBBuilder } from '@/functions/data/setDataDB';
import { callableBasedOnCurrentOs } from '@/functions/device/basedOnCurrentOs';
import { callableFirebaseMessagingCheckPermission } from '@/functions/device/firebaseMessagingCheckPermission';
import { buildCallableGetDeviceInfo } from '@/functions/device/getDeviceInfo';
import { launchAppReview } from '@/functions/device/launchAppReview';
import { launchAppUpdate } from '@/functions/device/launchAppUpdate';
import { buildCollableOpenUrl } from '@/functions/device/openURL';
import { buildCollableOpenWhatsApp } from '@/functions/device/openWhatsApp';
import { buildCallablePushNotificationRequestPermission } from '@/functions/device/pushNotificationRequestPermission';
import { readSMSAndroid } from '@/functions/device/readSMSAndroid';
import { buildBackPage } from '@/functions/interface/backPage';
import { callableConfirmationAlert } from '@/functions/interface/confirmationAlert';
import { dismissKeyboard } from '@/functions/interface/dismissKeyboard';
import { getScreenDimentionsBuilder } from '@/functions/interface/getScreenDimentions';
import { modifyControl } from '@/functions/interface/modifyControl';
import { callableOpenImageViewer } from '@/functions/interface/openImageViewer';
import { callableOpenSideMenu } from '@/functions/interface/openSideMenu';
import { callablePushCollectionDOM } from '@/functions/interface/pushCollectionDOM';
import { pushPage } from '@/functions/interface/pushPage';
import { replacePage } from '@/functions/interface/replacePage';
import { replaceTopPage } from '@/functions/interface/replaceTopPage';
import { callableSendAlert } from '@/functions/interface/sendAlert';
import { callableSetAppValue } from '@/functions/interface/setAppValue';
import { setPageValue } from '@/functions/interface/setPageValue';
import { toastNotification } from '@/functions/interface/toastNotification';
import { callableToggleBottomMenu } from '@/functions/interface/toggleBottomMenu';
import { callableTogglePageLoader } from '@/functions/interface/togglePageLoader';
import { callableTriggerEvent } from '@/functions/interface/triggerEvent';
import { endAlone, startAlone } from '@/functions/logic/alone';
import { arithmeticOperation } from '@/functions/logic/arithmetic';
import { buildCallableCollectionFilter } from '@/functions/logic/collectionFilter';
import { concatBuilder } from '@/functions/logic/concat';
import { conditionalBuilder } from '@/functions/logic/conditional';
import { debounceBuilder } from '@/functions/logic/debounce';
import { forEachBuilder } from '@/functions/logic/forEach';
import { callableGlobalFormatterBuilder } from '@/functions/logic/globalFormatter';
import { isUndefinedBuilder } from '@/functions/logic/isUndefined';
import { callableIterateChildren } from '@/functions/logic/iterateChildren';
import { callableObjectBuild } from '@/functions/logic/objectBuild';
import { randomNumberBuilder } from '@/functions/logic/randomNumber';
import { regexTestBuilder } from '@/functions/logic/regexTest';
import { setTimeOutBuilder } from '@/functions/logic/setTimeOut';
import { callableStringInterpolation } from '@/functions/logic/stringInterpolation';
import { switchBuilder } from '@/functions/logic/switch';
import { uuidV1Builder } from '@/functions/logic/uuidV1';
import { callableGetAppUsers } from '@/functions/members/getAppUsers';
import { callableSetUserCustomData } from '@/functions/members/setUserCustomData';
import { getApiBaseInputs, setApiBaseInputs } from '@/functions/processes/apiBaseInputs';
import { apiModuleBuilder } from '@/functions/processes/apiModule';
import { appProcessBuilder } from '@/functions/processes/appProcess';
import { buildCallableHttpRequest } from '@/functions/processes/httpRequest';
import { buildCallableSendPush } from '@/functions/processes/sendPush';
import { callableForgetPassword } from '@/functions/signIn/forgetPassword';
import { isLoggedIn } from '@/functions/signIn/isLoggedIn';
import { buildAppLogin } from '@/functions/signIn/login';
import { loginWithApple } from '@/functions/signIn/loginWithApple';
import { buildLoginWithFacebook } from '@/functions/signIn/loginWithFacebook';
import { buildCallableLoginWithGoogle } from '@/functions/signIn/loginWithGoogle';
import { buildCallableLogout } from '@/functions/signIn/logout';
import { buildCallableSignIn } from '@/functions/signIn/signIn';
import { updateAuthInfoBuilder } from '@/functions/signIn/updateAuthInfo';
import { callableBuildCodeCompute } from '@/processor/codeCompute/callableBuildCodeCompute';
import { saveClientAppTokenInPreviewer } from '@/shell/auth/session';
import { signInToFirebaseWithFacebook } from '@/shell/auth/signInToFirebaseWithFacebook';
import { signInToFirebaseWithGoogle } from '@/shell/auth/signInToFirebaseWithGoogle';
import { getRenderConfig } from '@/shell/buildSettings';
import { httpClient } from '@/shell/httpClient';
import { getWindowSize } from '@/shell/platform/windowSize';
import { asyncStorageGet, asyncStorageSet } from '@/shell/storage';

import { sendCloudMessage } from './adapters/cloud';
import { deviceGetters } from './adapters/device';
import { getToken, requestPermission } from './adapters/notifications';
import { onLoggedOut } from './adapters/onLoggedOut';
import { openOnPlatform, openWhatsApp } from './adapters/openers';
import { identifyError, identifyState } from './adapters/signInKits';
import { BUILT_IN_FUNCTIONS as F, type BuiltInFunction } from './definitionKeys';
import { dateText, loadOnFirstCall } from './loadOnFirstCall';
import type { Callable, FunctionsDefinitions } from './types';

/** Has no prototype, so that "constructor" is not taken for a function. */
const catalogue: Record<string, Callable> = Object.create(null);

const build = { isDevelopment: getRenderConfig().isRenderer };
const apiBaseInputs = {
  getApiBaseInputs: getApiBaseInputs(asyncStorageGet),
  setApiBaseInputs: setApiBaseInputs(asyncStorageSet),
};
const session = { onUserLoggedInDevelopment: saveClientAppTokenInPreviewer };

const eagerFunctions = {
  appProcess: appProcessBuilder({ ...apiBaseInputs, functionDefinitions: catalogue }),
  apiModule: apiModuleBuilder({ httpClient, ...apiBaseInputs }),
  [F.HTTP_REQUEST]: buildCallableHttpRequest(httpClient),
  [F.SEND_PUSH]: buildCallableSendPush(build.isDevelopment, sendCloudMessage),

  [F.GET_DATA_DB]: getDataDB(build),
  [F.SET_DATA_DB]: setDataDBBuilder(build),
  [F.DELETE_DATA_DB]: deleteDataDBBuilder(build),
  [F.SET_DATA_LOCAL]: localStorageSetData,
  [F.GET_DATA_LOCAL]: localStorageGetData,
  [F.DELETE_DATA_LOCAL]: localStorageDelete,
  [F.DELETE_ALL_DATA_LOCAL]: localStorageDeleteAllData,

  [F.MODIFY_DOM]: modifyControl,
  [F.PUSH_COLLECTION_DOM]: callablePushCollectionDOM,
  [F.PUSH_WINDOW]: pushPage,
  [F.REPLACE_WINDOW]: replacePage,
  [F.REPLACE_TOP_PAGE]: replaceTopPage,
  [F.BACK_SCREEN]: buildBackPage,
  [F.SET_PAGE_VALUE]: setPageValue,
  [F.SET_APP_VALUE]: callableSetAppValue,
  [F.TRIGGER_EVENT]: callableTriggerEvent,
  [F.TOGGLE_BOTTOM_MENU]: callableToggleBottomMenu,
  [F.OPEN_SIDE_MENU]: callableOpenSideMenu,
  [F.TOGGLE_PAGE_LOADER]: callableTogglePageLoader,
  [F.SEND_ALERT]: callableSendAlert,
  [F.CONFIRMATION_ALERT]: callableConfirmationAlert,
  [F.SHOW_IMAGE_VIEWER]: callableOpenImageViewer,
  [F.DISMISS_KEYBOARD]: dismissKeyboard,
  [F.GET_SCREEN_DIMENTION]: getScreenDimentionsBuilder({ getScreenDimentions: getWindowSize }),
  [F.TOAST_NOTIFICATION]: toastNotification,

  [F.CONDITIONAL]: conditionalBuilder(),
  [F.IS_UNDEFINED]: isUndefinedBuilder(),
  [F.SWITCH]: switchBuilder(),
  [F.ARITHMETIC]: arithmeticOperation,
  [F.OBJECT_BUILD]: callableObjectBuild,
  [F.STRING_INTERPOLATION]: callableStringInterpolation,
  [F.CONCAT]: concatBuilder(),
  [F.RANDOM_NUMBER]: randomNumberBuilder(),
  [F.UUID_V1]: uuidV1Builder(),
  [F.FOR_EACH]: forEachBuilder(catalogue),
  [F.ITERATE_CHILDREN]: callableIterateChildren,
  [F.COLLECTION_FILTER]: buildCallableCollectionFilter(catalogue),
  [F.SET_TIMEOUT]: setTimeOutBuilder,
  [F.DEBOUNCE]: debounceBuilder(),
  [F.START_ALONE]: startAlone,
  [F.END_ALONE]: endAlone,
  [F.GLOBAL_FORMATER]: callableGlobalFormatterBuilder(dateText),
  [F.REGEX_TEST]: regexTestBuilder(true),
  [F.REGEX_TEST_2]: regexTestBuilder(),

  [F.FIREBASE_MESSAGING_CHECK_PERMISSION]: callableFirebaseMessagingCheckPermission,
  [F.PUSH_NOTIFICATION_REQUEST_PERMISION]: buildCallablePushNotificationRequestPermission({
    requestPermission,
    getToken,
  }),
  [F.OPEN_URL]: buildCollableOpenUrl({ openOnPlatform }),
  [F.OPEN_WHATSAPP]: buildCollableOpenWhatsApp({ openWhatsApp }),
  [F.GET_DEVICE_INFO]: buildCallableGetDeviceInfo(deviceGetters),
  [F.BASED_ON_CURRENT_OS]: callableBasedOnCurrentOs,
  [F.LAUNCH_APP_REVIEW]: launchAppReview,
  [F.LAUNCH_APP_UPDATE]: launchAppUpdate,
  [F.READ_SMS_ANDROID]: readSMSAndroid,

  [F.LOGIN]: buildAppLogin(session),
  [F.SIGN_IN]: buildCallableSignIn(session),
  [F.FORGET_PASSWORD]: callableForgetPassword,
  [F.LOGOUT]: buildCallableLogout({ onLoggedOut }),
  [F.IS_LOGGED_IN]: isLoggedIn,
  [F.UPDATE_AUTH_INFO]: updateAuthInfoBuilder,
  [F.LOGIN_WITH_GOOGLE]: buildCallableLoginWithGoogle({
    ...session,
    localLoginWithGoogle: signInToFirebaseWithGoogle,
    identifyState,
  }),
  [F.LOGIN_WITH_FACEBOOK]: buildLoginWithFacebook({
    ...session,
    localLoginWithFacebook: signInToFirebaseWithFacebook,
    identifyError,
  }),
  [F.LOGIN_WITH_APPLE]: loginWithApple,

  [F.GET_APP_USERS]: callableGetAppUsers,
  [F.SET_USER_CUSTOM_DATA]: callableSetUserCustomData,

  [F.CODE_COMPUTE]: callableBuildCodeCompute(),
} satisfies Partial<Record<BuiltInFunction, Callable>>;

/** The functions that are loaded lazily. The compiler checks that `lazyFunctions` has them all. */
export type LazyFunction = Exclude<BuiltInFunction, keyof typeof eagerFunctions>;

Object.assign(catalogue, eagerFunctions);
for (const name of Object.values(F)) catalogue[name] ??= loadOnFirstCall(name as LazyFunction);

export const functionDefinitions: FunctionsDefinitions = catalogue;
