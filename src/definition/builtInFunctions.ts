import type { BuiltInFunction } from '@/processor/definitionKeys';

import { step, type MemberKey, type Steps, type Value } from './dsl';

/** The words of a text, as a union type. */
type Names<T extends string> = T extends ''
  ? never
  : T extends `${infer First} ${infer Rest}`
    ? First | Names<Rest>
    : T;

interface FunctionSignature {
  inputs: readonly string[];
  /** The callbacks for the ways in which the function can end. Each run calls exactly one. */
  outcomes: readonly string[];
  /** Callbacks that can run in addition to an outcome, such as `onEnd` or `onIteration`. */
  otherCallbacks: readonly string[];
}

/** The inputs and callbacks of each function. `check/names.ts` reports steps that use others. */
export const FUNCTION_SIGNATURES: Record<string, FunctionSignature> = {};

const split = (names: string) => names.split(' ').filter(Boolean);

/** Describes a built-in function, and returns a function that creates steps for it. */
function builtIn<I extends string = '', E extends string = '', M extends string = ''>(
  key: BuiltInFunction | 'analyticsLogEvent',
  name: string,
  inputs = '' as I,
  outcomes = '' as E,
  otherCallbacks = '' as M,
) {
  FUNCTION_SIGNATURES[key] = {
    inputs: split(inputs),
    outcomes: split(outcomes),
    otherCallbacks: split(otherCallbacks),
  };
  return (
    values: Partial<Record<Names<I>, Value>> = {},
    callbacks: Partial<Record<Names<E> | Names<M>, Steps>> = {},
  ) => step({ function: key, name, inputs: values, callbacks });
}

// ---------- decisions and loops

export const conditional = builtIn(
  'conditional',
  'Conditional',
  'a b operator',
  'successProcess errorProcess',
);
export const isUndefined = builtIn(
  'isUndefined',
  'Value is invalid',
  'valueToTest',
  'successProcess errorProcess',
);
/**
 * `onIteration` reads each element as `result('item')` and `result('key')`. With `sync: 'sync'`
 * each element waits for the `returnValue` of the previous one.
 */
export const forEach = builtIn(
  'forEach',
  'forEach',
  'collection sync',
  'onDone onError onNonIterableCollection',
  'onIteration',
);
export const iterateChildren = builtIn(
  'iterateChildren',
  'Iterate children',
  'parent tags',
  '',
  'onIteration',
);
export const regexTest = builtIn(
  'regexTest',
  'Regex Test',
  'stringToEvalue regex basicRegex',
  'isTrue isFalse onError',
);
export const regexTest2 = builtIn(
  'regexTest2',
  'Regex Test',
  'stringToEvalue regex',
  'isTrue isFalse onError',
);
export const debounce = builtIn('debounce', 'debounce', 'timeMilliSeconds', 'onActivated onError');
/**
 * Acquires a lock that `endAlone` releases. Runs `onTaken` if another tab holds it, and nothing if
 * this tab does.
 */
export const startAlone = builtIn('startAlone', 'Start alone', 'name', 'onAlone onTaken');
export const endAlone = builtIn('endAlone', 'End alone', 'name');
export const setTimeOut = builtIn('setTimeOut', 'setTimeOut', 'delay', 'onDone');
export const basedOnCurrentOs = builtIn(
  'basedOnCurrentOs',
  'Based on current OS',
  '',
  'onAndroid onIos onWeb',
);

// ---------- values; these also return their result, so that the next step can read it with `last`

export const arithmetic = builtIn(
  'arithmetic',
  'Arithmetic operation',
  'a b c operator moreOperators',
  'onResult',
);
export const concat = builtIn('concat', 'Concat', 'value1 value2 value3 valueDynamic');
export const globalFormatter = builtIn(
  'globalFormatter',
  'Global Formater',
  'originData originType originTypeDetail targetType targetTypeDetail locale',
  'success error',
);
export const uuidV1 = builtIn('uuidV1', 'Generate uuid v1');
export const randomNumber = builtIn(
  'randomNumber',
  'Generate Random Number',
  'min max',
  'success onError',
);

// ---------- database and local data

export const getDataDB = builtIn(
  'getDataDB',
  'Get database data',
  'pathOnDb isRealTime timeToRefresh filter orderBy startAt endAt limitToFirst limitToLast',
  'successProcess onNoData errorProcess',
  'onEnd',
);
export const setDataDB = builtIn(
  'setDataDB',
  'Save data in DB',
  'updates shouldUpdateDbCache',
  'sucessProcess errorProcess',
  'onEnd',
);
export const deleteDataDB = builtIn(
  'deleteDataDB',
  'Delete database data',
  'updates shouldUpdateDbCache',
  'sucessProcess errorProcess',
);
export const getDataLocal = builtIn(
  'getDataLocal',
  'Get local storage data',
  'pathOnLS isRealTime',
  'successProcess onNoData errorProcess',
  'onEnd',
);
export const setDataLocal = builtIn(
  'setDataLocal',
  'Save local storage data',
  'updates',
  'successProcess errorProcess',
);
export const deleteDataLocal = builtIn(
  'deleteDataLocal',
  'Delete local storage data',
  'updates',
  'successProcess errorProcess',
);
export const deleteAllDataLocal = builtIn(
  'deleteAllDataLocal',
  'Delete All Local Data',
  '',
  'success',
);

// ---------- pages and controls

export const modifyDOM = builtIn('modifyDOM', 'Modify control', 'element property data');
export const pushCollectionDOM = builtIn(
  'pushCollectionDOM',
  'Add collections to UI',
  'listData listInstructions listReverse isHorizontal scrollInverted',
  'onDone',
);
export const setPageValue = builtIn('setPageValue', 'Set Page Value', 'key value');
export const setAppValue = builtIn('setAppValue', 'Set app value', 'key value');
export const togglePageLoader = builtIn(
  'togglePageLoader',
  'Toggle page loading',
  'onlyDisable lottie',
);
export const toggleBottomMenu = builtIn(
  'toggleBottomMenu',
  'Toggle bottom menu sheet',
  'close',
  'successProcess',
);
export const getScreenDimention = builtIn(
  'getScreenDimention',
  'Get screen dimention',
  '',
  'success',
);
export const openSideMenu = builtIn(
  'openSideMenu',
  'Open side menu',
  'animationSpeed',
  'successProcess errorProcess',
);
export const triggerEvent = builtIn(
  'triggerEvent',
  'Trigger Event',
  'control eventName',
  'success error',
);
export const dismissKeyboard = builtIn('dismissKeyboard', 'dismissKeyboard');
export const pushWindow = builtIn(
  'pushWindow',
  'Push Screen',
  'pageTransition transition transitionSpeed',
);
export const replaceWindow = builtIn(
  'replaceWindow',
  'Replace screen',
  'pageTransition transition transitionSpeed',
);
export const replaceTopPage = builtIn(
  'replaceTopPage',
  'replaceTopPage',
  'pageTransition transition transitionSpeed',
);
export const backSreen = builtIn(
  'backSreen',
  'Return to last Screen',
  'transition transitionSpeed',
);

// ---------- messages

export const sendAlert = builtIn('sendAlert', 'Send Alert', 'title subtitle imageSrc');
export const toastNotification = builtIn(
  'toastNotification',
  'Toast notification',
  'message duration gravity',
);
export const confirmationAlert = builtIn(
  'confirmationAlert',
  'Confirmation alert',
  'title subtitle acceptText cancelText',
  'onAccept onCancel',
);
export const showImageViewer = builtIn(
  'showImageViewer',
  'Show image viewer',
  'urls',
  '',
  'onError',
);
export const sendPush = builtIn(
  'sendPush',
  'Send Push',
  'targetAppId targetUserEmail targetUserUid title body sendToAll androidVisibility largeIconUrl bigPictureUrl usesChronometer vibrate',
  'onSuccess onError',
);

// ---------- accounts

export const login = builtIn(
  'login',
  'Login',
  'email password',
  'successProcess invalidCredentials errorProcess',
);
export const signIn = builtIn(
  'signIn',
  'Sign Up',
  'email name password phone',
  'sucessProcess userAlreadySignedIn errorProcess',
);
export const loginWithGoogle = builtIn(
  'loginWithGoogle',
  'Login with google',
  '',
  'successProcess signInCancelled inProgress playServicesNotAvailable errorProcess',
);
export const loginWithFacebook = builtIn(
  'loginWithFacebook',
  'Login with facebook',
  '',
  'successProcess signInCancelled errorProcess',
);
export const loginWithApple = builtIn(
  'loginWithApple',
  'Login with apple',
  '',
  'onSuccess onError',
);
export const forgetPassword = builtIn(
  'forgetPassword',
  'Forget Password',
  'email',
  'successProcess noEmailFound errorProcess',
);
export const isLoggedIn = builtIn('isLoggedIn', 'Is Logged In?', '', 'isLoggedIn isNotLoggedIn');
export const logout = builtIn('logout', 'Logout', '', 'successProcess errorProcess');
export const setUserCustomData: (
  inputs: { key: MemberKey; value?: Value } | { values: Value; onlyMissing?: boolean },
  callbacks?: Partial<Record<'then' | 'error' | 'notLoggedIn', Steps>>,
) => ReturnType<typeof step> = builtIn(
  'setUserCustomData',
  'Set user custom data',
  'key value values onlyMissing',
  'then error notLoggedIn',
);
export const updateAuthInfo = builtIn(
  'updateAuthInfo',
  'Update AuthInfo',
  'key value',
  'then error notLoggedIn',
  'finally',
);
export const getDataFromOtherUser = builtIn(
  'getDataFromOtherUser',
  'Get data from other user',
  'userId',
  'successProcess errorProcess',
);
export const getAppUsers = builtIn(
  'getAppUsers',
  'Get App Users',
  'targetAppId',
  'successProcess errorProcess',
);

// ---------- the device

export const openURL = builtIn('openURL', 'Open Url', 'url');
export const openWhatsApp = builtIn(
  'openWhatsApp',
  'Open WhatsApp',
  'number message',
  '',
  'onError',
);
export const takePhoto = builtIn(
  'takePhoto',
  'Take photo',
  '',
  'onTake onCancel onRejectedPermissions',
);
export const uploadFile = builtIn(
  'uploadFile',
  'Upload File',
  'uri permissionRequestTile permissionRequestMessage maxFileSize',
  'successProcess errorProcess',
);
export const getDeviceInfo = builtIn(
  'getDeviceInfo',
  'getDeviceInfo',
  'propName',
  'onComputed onError',
);
export const pushNotificationRequestPermission = builtIn(
  'pushNotificationRequestPermission',
  'Request push notification permission',
  '',
  'success error',
);
/** `ae` runs if notifications are allowed, `af` if they are only delivered silently. */
export const checkMessagePermission = builtIn(
  'p',
  'firebaseMessagingCheckPermission',
  '',
  '',
  'ac ad ae af ag ah',
);
export const launchAppReview = builtIn(
  'launchAppReview',
  'Launch App Review',
  '',
  'onLaunched onError',
);
export const launchAppUpdate = builtIn(
  'launchAppUpdate',
  'Launch App Update',
  '',
  'onUpdateAvailable onNoUpdateAvailable onError',
);
export const readSMSAndroid = builtIn(
  'readSMSAndroid',
  'Read SMS (Android)',
  '',
  '',
  'incomingMessage',
);
export const getLocation = builtIn(
  'getLocation',
  'Get geolocation',
  'desiredAccuracy permissionRequestTile permissionRequestMessage',
  'geoSuccess geoError',
);
export const geocoding = builtIn('geocoding', 'Geocoding', 'latitude longitude', 'success error');
export const getDistance = builtIn(
  'getDistance',
  'Get distance',
  'mode latitudeOrigin longitudeOrigin latitudeDestination longitudeDestination',
  'success error',
);
export const isCoordinateInsidePoligon = builtIn(
  'isCoordinateInsidePoligon',
  'Coordinate Inside Poligon',
  'latitude longitude polygon',
  'onInside onOutOf onError',
);

/** The app does not have this function yet, so it skips these steps. */
export const analyticsLogEvent = builtIn('analyticsLogEvent', 'Log Event', 'eventName payload');

// ---------- functions with single-letter names; `steps.ts` has readable forms of them

export const objectBuild = builtIn('a', 'objectBuild', 'k');
export const stringInterpolation = builtIn('b', 'stringInterpolation', 'j');
export const httpRequest = builtIn('c', 'httpRequest', 'm n r s u', 'q l');

// ---------- functions whose callbacks differ from step to step

FUNCTION_SIGNATURES.apiModule = { inputs: [], outcomes: ['success', 'error'], otherCallbacks: [] };
FUNCTION_SIGNATURES.switch = { inputs: ['case', 'value'], outcomes: [], otherCallbacks: [] };
FUNCTION_SIGNATURES.l = { inputs: ['O', 'P'], outcomes: [], otherCallbacks: [] };
