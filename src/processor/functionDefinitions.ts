import { deleteDataDBBuilder } from '@/functions/data/deleteDataDB';
import { buildCallableFirebaseRealtimeDatabaseSet } from '@/functions/data/firebaseRealtimeDatabaseSet';
import { firebaseRealtimeDbDeleteDirectCallable } from '@/functions/data/firebaseRealtimeDbDeleteDirect';
import { firebaseRealtimeDbGetDirectCallable } from '@/functions/data/firebaseRealtimeDbGetDirect';
import { getDataDB } from '@/functions/data/getDataDB';
import { callableLocalStorageDbGetDirect } from '@/functions/data/localStorageDbGetDirect';
import { localStorageDelete } from '@/functions/data/localStorageDelete';
import { localStorageDeleteAllData } from '@/functions/data/localStorageDeleteAllData';
import { localStorageGetData } from '@/functions/data/localStorageGetData';
import { localStorageSetData } from '@/functions/data/localStorageSetData';
import { localStorageSetDataDirect } from '@/functions/data/localStorageSetDataDirect';
import { setDataDBBuilder } from '@/functions/data/setDataDB';
import { setDataDbDirect } from '@/functions/data/setDataDbDirect';
import { callableAndroidCheckDeveloperOptionsAreEnabled } from '@/functions/device/androidCheckDeveloperOptionsAreEnabled';
import { avoidSuspension } from '@/functions/device/avoidSuspension';
import { callableBasedOnCurrentOs } from '@/functions/device/basedOnCurrentOs';
import { biometricAuth } from '@/functions/device/biometricAuth';
import { buildCallableCopyClipboard } from '@/functions/device/copyClipboard';
import { buildCallableDebugLog } from '@/functions/device/debugLog';
import { callableFirebaseMessagingCheckPermission } from '@/functions/device/firebaseMessagingCheckPermission';
import { getConnectionType } from '@/functions/device/getConnectionType';
import { buildCallableGetDeviceInfo } from '@/functions/device/getDeviceInfo';
import { launchAppReview } from '@/functions/device/launchAppReview';
import { launchAppUpdate } from '@/functions/device/launchAppUpdate';
import { buildCallableMakeCall } from '@/functions/device/makeCall';
import { openCalendar } from '@/functions/device/openCalendar';
import { openURL as openPhoneSettings } from '@/functions/device/openPhoneSettings';
import { buildCollableOpenUrl } from '@/functions/device/openURL';
import { buildCollableOpenWhatsApp } from '@/functions/device/openWhatsApp';
import { buildCallablePrintRemotePDF } from '@/functions/device/printRemotePDF';
import { buildCallablePushNotificationRequestPermission } from '@/functions/device/pushNotificationRequestPermission';
import { pushNotificationsCancelAll } from '@/functions/device/pushNotificationsCancelAll';
import { readSMSAndroid } from '@/functions/device/readSMSAndroid';
import { share } from '@/functions/device/share';
import { callableShowFileBrowser } from '@/functions/device/showFileBrowser';
import { callableStripeCreateCardToken } from '@/functions/device/stripeCreateCardToken';
import { vibration } from '@/functions/device/vibration';
import { callableGeoFireGetBuilder } from '@/functions/geoIndex/geoFireGet';
import { callableGeoFireGetAllBuilder } from '@/functions/geoIndex/geoFireGetAll';
import { callableGeoFireListenItemBuilder } from '@/functions/geoIndex/geoFireListenItem';
import { callableGeoFireQueryBuilder } from '@/functions/geoIndex/geoFireQuery';
import { callableGeoFireQueryAllBuilder } from '@/functions/geoIndex/geoFireQueryAll';
import { callableGeoFireRemoveBuilder } from '@/functions/geoIndex/geoFireRemove';
import { callableGeoFireSetBuilder } from '@/functions/geoIndex/geoFireSet';
import { callableGeoFireSetMultipleBuilder } from '@/functions/geoIndex/geoFireSetMultiple';
import { buildCallableGeocoding } from '@/functions/geography/geocoding';
import { getLocation as onGetLocation } from '@/functions/geography/geolocation';
import { buildCallableGetDistance } from '@/functions/geography/getDistance';
import { getGoogleDistanceMatrix } from '@/functions/geography/getGoogleDistanceMatrix';
import { buildCallableGetLocation } from '@/functions/geography/getLocation';
import { callableIsCoordinateInsidePoligon } from '@/functions/geography/isCoordinateInsidePoligon';
import { buildCallableOpenGeoMap } from '@/functions/geography/openGeoMap';
import { watchLocationCallable } from '@/functions/geography/watchLocation';
import { buildBackPage } from '@/functions/interface/backPage';
import { callableConfirmationAlert } from '@/functions/interface/confirmationAlert';
import { dismissKeyboard } from '@/functions/interface/dismissKeyboard';
import { callableGenerateSwiperContent } from '@/functions/interface/generateSwiperContent';
import { getScreenDimentionsBuilder } from '@/functions/interface/getScreenDimentions';
import { callableInputDialog } from '@/functions/interface/inputDialog';
import { interstitialAds } from '@/functions/interface/interstitialAds';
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
import { callableSetPaletteColors } from '@/functions/interface/setPaletteColors';
import { toastNotification } from '@/functions/interface/toastNotification';
import { callableToggleBottomMenu } from '@/functions/interface/toggleBottomMenu';
import { callableTogglePageLoader } from '@/functions/interface/togglePageLoader';
import { callableTriggerEvent } from '@/functions/interface/triggerEvent';
import { arithmeticOperation } from '@/functions/logic/arithmetic';
import { callableArrayFilter } from '@/functions/logic/arrayFilter';
import { arrayFromObjectBuilder } from '@/functions/logic/arrayFromObject';
import { chronometerBuilder } from '@/functions/logic/chronometer';
import { buildCallableCollectionFilter } from '@/functions/logic/collectionFilter';
import { concatBuilder } from '@/functions/logic/concat';
import { conditionalBuilder } from '@/functions/logic/conditional';
import { debounceBuilder } from '@/functions/logic/debounce';
import { forEachBuilder } from '@/functions/logic/forEach';
import { callableGlobalFormatterBuilder } from '@/functions/logic/globalFormatter';
import { isUndefinedBuilder } from '@/functions/logic/isUndefined';
import { callableIterateChildren } from '@/functions/logic/iterateChildren';
import { jsonStringifyBuilder } from '@/functions/logic/jsonStringify';
import { callableObjectBuild } from '@/functions/logic/objectBuild';
import { callableObjectConcat } from '@/functions/logic/objectConcat';
import { callableObjectDelete } from '@/functions/logic/objectDelete';
import { callableObjectFilter } from '@/functions/logic/objectFilter';
import { objectKeysBuilder } from '@/functions/logic/objectKeys';
import { callableObjectSet } from '@/functions/logic/objectSet';
import { randomNumberBuilder } from '@/functions/logic/randomNumber';
import { rangeIteratorBuilder } from '@/functions/logic/rangeIterator';
import { regexTestBuilder } from '@/functions/logic/regexTest';
import { searchInObjectBuilder } from '@/functions/logic/searchInObject';
import { callableSetInterval } from '@/functions/logic/setInterval';
import { setTimeOutBuilder } from '@/functions/logic/setTimeOut';
import { callableStopSetInterval } from '@/functions/logic/stopSetInterval';
import { callableStringInterpolation } from '@/functions/logic/stringInterpolation';
import { switchBuilder } from '@/functions/logic/switch';
import { callableUnknownToJsonString } from '@/functions/logic/unknownToJsonString';
import { uuidV1Builder } from '@/functions/logic/uuidV1';
import { audioGetTrackList } from '@/functions/media/audioGetTrackList';
import { audioStackPushCallable } from '@/functions/media/audioStackPush';
import { buildCallableDownloadFile } from '@/functions/media/downloadFile';
import { fileGetInfo } from '@/functions/media/fileGetInfo';
import { fileSystemDownloadFromUrlToTemporalCallable } from '@/functions/media/fileSystemDownloadFromUrlToTemporal';
import { imageGetSizeByUriCallable } from '@/functions/media/imageGetSizeByUri';
import { imageResizerCallable } from '@/functions/media/imageResizer';
import { isAudioPlaying } from '@/functions/media/isAudioPlaying';
import { pausePlayingAudio } from '@/functions/media/pausePlayingAudio';
import { callableReadBarCode } from '@/functions/media/readBarCode';
import { callableReadQRCode } from '@/functions/media/readQRCode';
import { buildCallableResizeImage } from '@/functions/media/resizeImage';
import { setAudioTime } from '@/functions/media/setAudioTime';
import { startPlayingAudio } from '@/functions/media/startPlayingAudio';
import { stopPlayingAudio } from '@/functions/media/stopPlayingAudio';
import { callableTakePhoto } from '@/functions/media/takePhoto';
import { callableTakeVideo } from '@/functions/media/takeVideo';
import { buildCallableUploadFile } from '@/functions/media/uploadFile';
import { callableGetAllUsers } from '@/functions/members/getAllUsers';
import { callableGetAppUsers } from '@/functions/members/getAppUsers';
import { getDataFromOtherUserBuilder } from '@/functions/members/getDataFromOtherUser';
import { callableGetUserOtherApp } from '@/functions/members/getUserOtherApp';
import { callableSetOtherUserCustomData } from '@/functions/members/setOtherUserCustomData';
import { callableSetUserCustomData } from '@/functions/members/setUserCustomData';
import { callableUpdateDataFromOtherUser } from '@/functions/members/updateDataFromOtherUser';
import { getApiBaseInputs, setApiBaseInputs } from '@/functions/processes/apiBaseInputs';
import { apiModuleBuilder } from '@/functions/processes/apiModule';
import { appProcessBuilder } from '@/functions/processes/appProcess';
import { createFormDataCallable } from '@/functions/processes/createFormData';
import { buildCallableHttpRequest } from '@/functions/processes/httpRequest';
import { buildCallableOpenRemote } from '@/functions/processes/openRemote';
import { buildCallableSendPush } from '@/functions/processes/sendPush';
import { triggerAppProcess } from '@/functions/processes/triggerAppProcess';
import { callableChangeMyPassword } from '@/functions/signIn/changeMyPassword';
import { buildCallableFirebaseAuthGetIdToken } from '@/functions/signIn/firebaseAuthGetIdToken';
import { callableForgetPassword } from '@/functions/signIn/forgetPassword';
import { buildCallableIsCurrentUserEmailVerified } from '@/functions/signIn/isCurrentUserEmailVerified';
import { isLoggedIn } from '@/functions/signIn/isLoggedIn';
import { buildAppLogin } from '@/functions/signIn/login';
import { loginWithApple } from '@/functions/signIn/loginWithApple';
import { buildLoginWithFacebook } from '@/functions/signIn/loginWithFacebook';
import { buildCallableLoginWithGoogle } from '@/functions/signIn/loginWithGoogle';
import { buildCallableLogout } from '@/functions/signIn/logout';
import { buildCallableSendEmailVerification } from '@/functions/signIn/sendEmailVerification';
import { buildCallableSignIn } from '@/functions/signIn/signIn';
import { signInToFirebaseWithFacebook } from '@/functions/signIn/signInToFirebaseWithFacebook';
import { updateAuthInfoBuilder } from '@/functions/signIn/updateAuthInfo';
import { callableBuildCodeCompute } from '@/processor/codeCompute/callableBuildCodeCompute';
import { saveClientAppTokenInPreviewer } from '@/shell/auth/session';
import { signInToFirebaseWithGoogle } from '@/shell/auth/signInToFirebaseWithGoogle';
import { clientConfig } from '@/shell/backend/clientConfig';
import { getRenderConfig } from '@/shell/buildSettings';
import { httpClient } from '@/shell/httpClient';
import { asyncStorageGet, asyncStorageSet } from '@/shell/storage';

import {
  checkIfIsLoggedIn,
  checkInHostIfAuthUserEmailIsValidated,
  checkInLocalIfUserEmailVerified,
  requestToken,
  sendEmailToValidateEmail,
} from './adapters/accounts';
import { sendCloudMessage, setFirebaseDatabase } from './adapters/cloud';
import {
  deviceGetters,
  getScreenDimentions,
  onCopy,
  openPdfToPrint,
  resizeImage,
} from './adapters/device';
import { checkPermissions, onDownloadFile } from './adapters/downloads';
import { getToken, requestPermission } from './adapters/notifications';
import { onLoggedOut } from './adapters/onLoggedOut';
import { openGeoMap, openOnPlatform, openUrl, openWhatsApp } from './adapters/openers';
import { identifyError, identifyState } from './adapters/signInKits';
import { FUNCTION_IDS as F } from './definitionKeys';
import type { Callable, FunctionsDefinitions } from './types';

/** Without a prototype: "constructor" is no kind. */
const catalogue: Record<string, Callable> = Object.create(null);

const build = { isDevelopment: getRenderConfig().isRenderer };
const apiBaseInputs = {
  getApiBaseInputs: getApiBaseInputs(asyncStorageGet),
  setApiBaseInputs: setApiBaseInputs(asyncStorageSet),
};
const session = { onUserLoggedInDevelopment: saveClientAppTokenInPreviewer };

Object.assign(catalogue, {
  appProcess: appProcessBuilder({ ...apiBaseInputs, functionDefinitions: catalogue }),
  apiModule: apiModuleBuilder({ httpClient, ...apiBaseInputs }),
  [F.HTTP_REQUEST]: buildCallableHttpRequest(httpClient),
  [F.CREATE_FORM_DATA]: createFormDataCallable,
  [F.SEND_PUSH]: buildCallableSendPush(build.isDevelopment, sendCloudMessage),
  [F.OPEN_REMOTE]: buildCallableOpenRemote(sendCloudMessage),
  [F.TRIGGER_APP_PROCESS]: triggerAppProcess,

  [F.GET_DATA_DB]: getDataDB(build),
  [F.SET_DATA_DB]: setDataDBBuilder(build),
  [F.DELETE_DATA_DB]: deleteDataDBBuilder(build),
  [F.SET_DATA_DB_DIRECT]: setDataDbDirect(build),
  [F.SET_DATA_LOCAL]: localStorageSetData,
  [F.SET_DATA_DB_LOCAL_DIRECT]: localStorageSetDataDirect,
  [F.GET_DATA_LOCAL]: localStorageGetData,
  [F.DELETE_DATA_LOCAL]: localStorageDelete,
  [F.DELETE_ALL_DATA_LOCAL]: localStorageDeleteAllData,
  [F.LOCAL_STORAGE_DB_GET_DIRECT]: callableLocalStorageDbGetDirect,
  [F.FIREBASE_REALTIME_DATABASE_SET]: buildCallableFirebaseRealtimeDatabaseSet({
    setFirebaseDatabase,
  }),
  [F.FIREBASE_REALTIME_DB_GET_DIRECT]: firebaseRealtimeDbGetDirectCallable,
  [F.FIREBASE_REALTIME_DB_DELETE_DIRECT]: firebaseRealtimeDbDeleteDirectCallable,

  [F.MODIFY_DOM]: modifyControl,
  [F.PUSH_COLLECTION_DOM]: callablePushCollectionDOM,
  [F.GENERATE_SWIPER_CONTENT]: callableGenerateSwiperContent,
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
  [F.SET_PALETTE_COLORS]: callableSetPaletteColors,
  [F.GET_SCREEN_DIMENTION]: getScreenDimentionsBuilder({ getScreenDimentions }),
  [F.SEND_ALERT]: callableSendAlert,
  [F.INPUT_DIALOG]: callableInputDialog,
  [F.CONFIRMATION_ALERT]: callableConfirmationAlert,
  [F.SHOW_IMAGE_VIEWER]: callableOpenImageViewer,
  [F.INTERESTITIAL_ADS]: interstitialAds,
  [F.DISMISS_KEYBOARD]: dismissKeyboard,
  [F.TOAST_NOTIFICATION]: toastNotification,

  [F.CONDITIONAL]: conditionalBuilder(),
  [F.IS_UNDEFINED]: isUndefinedBuilder(),
  [F.SWITCH]: switchBuilder(),
  [F.ARITHMETIC]: arithmeticOperation,
  [F.OBJECT_SET]: callableObjectSet,
  [F.OBJECT_CONCAT]: callableObjectConcat,
  [F.UNKNOWN_TO_JSON_STRING]: callableUnknownToJsonString,
  [F.OBJECT_BUILD]: callableObjectBuild,
  [F.STRING_INTERPOLATION]: callableStringInterpolation,
  [F.CONCAT]: concatBuilder(),
  [F.JSON_STRINGIFY]: jsonStringifyBuilder(),
  [F.OBJECT_KEYS]: objectKeysBuilder(),
  [F.RANDOM_NUMBER]: randomNumberBuilder(),
  [F.UUID_V1]: uuidV1Builder(),
  [F.ARRAY_FROM_OBJECT]: arrayFromObjectBuilder,
  [F.FOR_EACH]: forEachBuilder(catalogue),
  [F.ITERATE_CHILDREN]: callableIterateChildren,
  [F.RANGE_ITERATOR]: rangeIteratorBuilder(),
  [F.COLLECTION_FILTER]: buildCallableCollectionFilter(catalogue),
  [F.OBJECT_FILTER]: callableObjectFilter,
  [F.OBJECT_DELETE]: callableObjectDelete,
  [F.SEARCH_IN_OBJECT]: searchInObjectBuilder(),
  [F.ARRAY_FILTER]: callableArrayFilter,
  [F.SET_TIMEOUT]: setTimeOutBuilder,
  [F.SET_INTERVAL]: callableSetInterval,
  [F.STOP_SET_INTERVAL]: callableStopSetInterval,
  [F.CHRONOMETER]: chronometerBuilder(),
  [F.DEBOUNCE]: debounceBuilder(),
  [F.GLOBAL_FORMATER]: callableGlobalFormatterBuilder(),
  [F.REGEX_TEST]: regexTestBuilder(true),
  [F.REGEX_TEST_2]: regexTestBuilder(),

  [F.PUSH_NOTIFICATION_REQUEST_PERMISION]: buildCallablePushNotificationRequestPermission({
    requestPermission,
    getToken,
  }),
  [F.OPEN_URL]: buildCollableOpenUrl({ openOnPlatform }),
  [F.MAKE_CALL]: buildCallableMakeCall({ openUrl }),
  [F.OPEN_WHATSAPP]: buildCollableOpenWhatsApp({ openWhatsApp }),
  [F.OPEN_CALENDAR]: openCalendar,
  [F.OPEN_PHONE_SETTINGS]: openPhoneSettings,
  [F.SHARE]: share,
  [F.PRINT_REMOTE_PDF]: buildCallablePrintRemotePDF({ openPdfToPrint }),
  [F.COPY_CLIPBOARD]: buildCallableCopyClipboard({ onCopy }),
  [F.GET_DEVICE_INFO]: buildCallableGetDeviceInfo(deviceGetters),
  [F.BASED_ON_CURRENT_OS]: callableBasedOnCurrentOs,
  [F.GET_CONNECTION_TYPE]: getConnectionType,
  [F.VIBRATION]: vibration,
  [F.PUSH_NOTIFICATION_CANCEL_ALL]: pushNotificationsCancelAll,
  [F.LAUNCH_APP_REVIEW]: launchAppReview,
  [F.LAUNCH_APP_UPDATE]: launchAppUpdate,
  [F.FIREBASE_MESSAGING_CHECK_PERMISSION]: callableFirebaseMessagingCheckPermission,
  [F.ANDROID_CHECK_DEVELOPER_OPTIONS_ARE_ENABLED]: callableAndroidCheckDeveloperOptionsAreEnabled,
  [F.DEBUG_LOG]: buildCallableDebugLog({
    httpClient,
    hostname: clientConfig.getServicesUrls().graphql,
  }),
  [F.READ_SMS_ANDROID]: readSMSAndroid,
  [F.AVOID_SUSPENSION]: avoidSuspension,
  [F.BIOMETRIC_AUTH]: biometricAuth,
  [F.STRIPE_CREATE_CARD_TOKEN]: callableStripeCreateCardToken,
  [F.SHOW_FILE_BROWSER]: callableShowFileBrowser,

  [F.TAKE_PHOTO]: callableTakePhoto,
  [F.TAKE_VIDEO]: callableTakeVideo,
  [F.READ_QR_CODE]: callableReadQRCode,
  [F.READ_BARCODE]: callableReadBarCode,
  [F.UPLOAD_FILE]: buildCallableUploadFile({ checkPermissions, getFileInfo: fileGetInfo }),
  [F.FILE_SYSTEM_DOWNLOAD_FROM_URL_TO_TEMPORAL]: fileSystemDownloadFromUrlToTemporalCallable,
  [F.DOWNLOAD_FILE]: buildCallableDownloadFile({ onDownloadFile }),
  [F.RESIZE_IMAGE]: buildCallableResizeImage({ resizeImage }),
  [F.IMAGE_RESIZER]: imageResizerCallable,
  [F.IMAGE_GET_SIZE]: imageGetSizeByUriCallable,
  [F.START_PLAYING_AUDIO]: startPlayingAudio,
  [F.PAUSE_PLAYING_AUDIO]: pausePlayingAudio,
  [F.STOP_PLAYING_AUDIO]: stopPlayingAudio,
  [F.SET_AUDIO_TIME]: setAudioTime,
  [F.IS_AUDIO_PLAYING]: isAudioPlaying,
  [F.AUDIO_STACK_PUSH]: audioStackPushCallable(),
  [F.AUDIO_GET_TRACK_LIST]: audioGetTrackList(),

  [F.LOGIN]: buildAppLogin(session),
  [F.SIGN_IN]: buildCallableSignIn(session),
  [F.FORGET_PASSWORD]: callableForgetPassword,
  [F.CHANGE_MY_PASSWORD]: callableChangeMyPassword,
  [F.LOGOUT]: buildCallableLogout({ onLoggedOut }),
  [F.IS_LOGGED_IN]: isLoggedIn,
  [F.FIREBASE_AUTH_GET_ID_TOKEN]: buildCallableFirebaseAuthGetIdToken({
    checkIfIsLoggedIn,
    requestToken,
  }),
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
  [F.SEND_EMAIL_VERIFICATION]: buildCallableSendEmailVerification({
    sendEmailToValidateEmail,
    checkInLocalIfUserEmailVerified,
    checkInHostIfAuthUserEmailIsValidated,
  }),
  [F.IS_CURRENT_USER_EMAIL_VERIFIED]: buildCallableIsCurrentUserEmailVerified({
    checkInLocalIfUserEmailVerified,
    checkInHostIfAuthUserEmailIsValidated,
  }),

  [F.GET_ALL_USERS]: callableGetAllUsers,
  [F.GET_APP_USERS]: callableGetAppUsers,
  [F.GET_DATA_FROM_OTHER_USER]: getDataFromOtherUserBuilder,
  [F.GET_USER_OTHER_APP]: callableGetUserOtherApp,
  [F.SET_USER_CUSTOM_DATA]: callableSetUserCustomData,
  [F.SET_OTHER_USER_CUSTOM_DATA]: callableSetOtherUserCustomData,
  [F.UDPATE_DATA_FROM_OTHER_USER]: callableUpdateDataFromOtherUser,

  [F.IS_COORDINATE_INSIDE_POLIGON]: callableIsCoordinateInsidePoligon,
  [F.GET_DISTANCE]: buildCallableGetDistance({
    getGoogleDistanceMatrix: getGoogleDistanceMatrix(httpClient),
  }),
  [F.GEOCODING]: buildCallableGeocoding(httpClient),
  [F.OPEN_GEOMAP]: buildCallableOpenGeoMap({ openGeoMap }),
  [F.GET_LOCATION]: buildCallableGetLocation({ onGetLocation }),
  [F.WATCH_LOCATION]: watchLocationCallable,

  [F.GEOFIRE_SET]: callableGeoFireSetBuilder,
  [F.GEOFIRE_SET_MULTIPLE]: callableGeoFireSetMultipleBuilder,
  [F.GEOFIRE_GET]: callableGeoFireGetBuilder,
  [F.GEOFIRE_REMOVE]: callableGeoFireRemoveBuilder,
  [F.GEOFIRE_LISTEN_ITEM]: callableGeoFireListenItemBuilder,
  [F.GEOFIRE_QUERY]: callableGeoFireQueryBuilder,
  [F.GEOFIRE_QUERY_ALL]: callableGeoFireQueryAllBuilder,
  [F.GEOFIRE_GET_ALL]: callableGeoFireGetAllBuilder,

  [F.CODE_COMPUTE]: callableBuildCodeCompute(),
} satisfies Record<string, Callable>);

/** The built-in functions by kind. */
export const functionDefinitions: FunctionsDefinitions = catalogue;
