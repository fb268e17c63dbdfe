import type { BuiltInKind } from '@/processor/definitionKeys';

import { step, type MemberKey, type Steps, type Value } from './author';

/** The words of a text, as a union type. */
type Names<T extends string> = T extends ''
  ? never
  : T extends `${infer First} ${infer Rest}`
    ? First | Names<Rest>
    : T;

interface KindNames {
  inputs: readonly string[];
  /** Callbacks of which each run calls exactly one. */
  ends: readonly string[];
  /** Callbacks that may run as well, such as `onEnd` or `onIteration`. */
  more: readonly string[];
}

/** The inputs and callbacks of each kind, for the check. */
export const KINDS: Record<string, KindNames> = {};

const split = (names: string) => names.split(' ').filter(Boolean);

/** Describes a built-in function (a "kind") and returns the function that creates steps for it. */
function kind<I extends string = '', E extends string = '', M extends string = ''>(
  key: BuiltInKind | 'analyticsLogEvent',
  name: string,
  inputs = '' as I,
  ends = '' as E,
  more = '' as M,
) {
  KINDS[key] = { inputs: split(inputs), ends: split(ends), more: split(more) };
  return (
    given: Partial<Record<Names<I>, Value>> = {},
    lists: Partial<Record<Names<E> | Names<M>, Steps>> = {},
  ) => step({ kind: key, name, inputs: given, lists });
}

// ---------- decisions and loops

export const conditional = kind(
  'conditional',
  'Conditional',
  'a b operator',
  'successProcess errorProcess',
);
export const isUndefined = kind(
  'isUndefined',
  'Value is invalid',
  'valueToTest',
  'successProcess errorProcess',
);
/**
 * `onIteration` reads each element as `result('item')` and `result('key')`. With `sync: 'sync'`
 * each element waits for the `give` of the previous one.
 */
export const forEach = kind(
  'forEach',
  'forEach',
  'collection sync',
  'onDone onError onNonIterableCollection',
  'onIteration',
);
export const iterateChildren = kind(
  'iterateChildren',
  'Iterate children',
  'parent tags',
  '',
  'onIteration',
);
export const regexTest = kind(
  'regexTest',
  'Regex Test',
  'stringToEvalue regex basicRegex',
  'isTrue isFalse onError',
);
export const regexTest2 = kind(
  'regexTest2',
  'Regex Test',
  'stringToEvalue regex',
  'isTrue isFalse onError',
);
export const debounce = kind('debounce', 'debounce', 'timeMilliSeconds', 'onActivated onError');
/**
 * Acquires a lock that `endAlone` releases. Runs `onTaken` if another tab holds it, and nothing if
 * this tab does.
 */
export const startAlone = kind('startAlone', 'Start alone', 'name', 'onAlone onTaken');
export const endAlone = kind('endAlone', 'End alone', 'name');
export const setTimeOut = kind('setTimeOut', 'setTimeOut', 'delay', 'onDone');
export const basedOnCurrentOs = kind(
  'basedOnCurrentOs',
  'Based on current OS',
  '',
  'onAndroid onIos onWeb',
);

// ---------- values; these also return their result, so that the next step can read it with `last`

export const arithmetic = kind(
  'arithmetic',
  'Arithmetic operation',
  'a b c operator moreOperators',
  'onResult',
);
export const concat = kind('concat', 'Concat', 'value1 value2 value3 valueDynamic');
export const globalFormatter = kind(
  'globalFormatter',
  'Global Formater',
  'originData originType originTypeDetail targetType targetTypeDetail locale',
  'success error',
);
export const uuidV1 = kind('uuidV1', 'Generate uuid v1');
export const randomNumber = kind(
  'randomNumber',
  'Generate Random Number',
  'min max',
  'success onError',
);

// ---------- database and local data

export const getDataDB = kind(
  'getDataDB',
  'Get database data',
  'pathOnDb isRealTime timeToRefresh filter orderBy startAt endAt limitToFirst limitToLast',
  'successProcess onNoData errorProcess',
  'onEnd',
);
export const setDataDB = kind(
  'setDataDB',
  'Save data in DB',
  'updates shouldUpdateDbCache',
  'sucessProcess errorProcess',
  'onEnd',
);
export const deleteDataDB = kind(
  'deleteDataDB',
  'Delete database data',
  'updates shouldUpdateDbCache',
  'sucessProcess errorProcess',
);
export const getDataLocal = kind(
  'getDataLocal',
  'Get local storage data',
  'pathOnLS isRealTime',
  'successProcess onNoData errorProcess',
  'onEnd',
);
export const setDataLocal = kind(
  'setDataLocal',
  'Save local storage data',
  'updates',
  'successProcess errorProcess',
);
export const deleteDataLocal = kind(
  'deleteDataLocal',
  'Delete local storage data',
  'updates',
  'successProcess errorProcess',
);
export const deleteAllDataLocal = kind(
  'deleteAllDataLocal',
  'Delete All Local Data',
  '',
  'success',
);

// ---------- pages and controls

export const modifyDOM = kind('modifyDOM', 'Modify control', 'element property data');
export const pushCollectionDOM = kind(
  'pushCollectionDOM',
  'Add collections to UI',
  'listData listInstructions listReverse isHorizontal scrollInverted',
  'onDone',
);
export const setPageValue = kind('setPageValue', 'Set Page Value', 'key value');
export const setAppValue = kind('setAppValue', 'Set app value', 'key value');
export const togglePageLoader = kind(
  'togglePageLoader',
  'Toggle page loading',
  'onlyDisable lottie',
);
export const toggleBottomMenu = kind(
  'toggleBottomMenu',
  'Toggle bottom menu sheet',
  'close',
  'successProcess',
);
export const getScreenDimention = kind('getScreenDimention', 'Get screen dimention', '', 'success');
export const openSideMenu = kind(
  'openSideMenu',
  'Open side menu',
  'animationSpeed',
  'successProcess errorProcess',
);
export const triggerEvent = kind(
  'triggerEvent',
  'Trigger Event',
  'control eventName',
  'success error',
);
export const dismissKeyboard = kind('dismissKeyboard', 'dismissKeyboard');
export const pushWindow = kind(
  'pushWindow',
  'Push Screen',
  'pageTransition transition transitionSpeed',
);
export const replaceWindow = kind(
  'replaceWindow',
  'Replace screen',
  'pageTransition transition transitionSpeed',
);
export const replaceTopPage = kind(
  'replaceTopPage',
  'replaceTopPage',
  'pageTransition transition transitionSpeed',
);
export const backSreen = kind('backSreen', 'Return to last Screen', 'transition transitionSpeed');

// ---------- messages

export const sendAlert = kind('sendAlert', 'Send Alert', 'title subtitle imageSrc');
export const toastNotification = kind(
  'toastNotification',
  'Toast notification',
  'message duration gravity',
);
export const confirmationAlert = kind(
  'confirmationAlert',
  'Confirmation alert',
  'title subtitle acceptText cancelText',
  'onAccept onCancel',
);
export const showImageViewer = kind('showImageViewer', 'Show image viewer', 'urls', '', 'onError');
export const sendPush = kind(
  'sendPush',
  'Send Push',
  'targetAppId targetUserEmail targetUserUid title body sendToAll androidVisibility largeIconUrl bigPictureUrl usesChronometer vibrate',
  'onSuccess onError',
);

// ---------- accounts

export const login = kind(
  'login',
  'Login',
  'email password',
  'successProcess invalidCredentials errorProcess',
);
export const signIn = kind(
  'signIn',
  'Sign Up',
  'email name password phone',
  'sucessProcess userAlreadySignedIn errorProcess',
);
export const loginWithGoogle = kind(
  'loginWithGoogle',
  'Login with google',
  '',
  'successProcess signInCancelled inProgress playServicesNotAvailable errorProcess',
);
export const loginWithFacebook = kind(
  'loginWithFacebook',
  'Login with facebook',
  '',
  'successProcess signInCancelled errorProcess',
);
export const loginWithApple = kind('loginWithApple', 'Login with apple', '', 'onSuccess onError');
export const forgetPassword = kind(
  'forgetPassword',
  'Forget Password',
  'email',
  'successProcess noEmailFound errorProcess',
);
export const isLoggedIn = kind('isLoggedIn', 'Is Logged In?', '', 'isLoggedIn isNotLoggedIn');
export const logout = kind('logout', 'Logout', '', 'successProcess errorProcess');
export const setUserCustomData: (
  inputs: { key: MemberKey; value?: Value } | { values: Value; onlyMissing?: boolean },
  lists?: Partial<Record<'then' | 'error' | 'notLoggedIn', Steps>>,
) => ReturnType<typeof step> = kind(
  'setUserCustomData',
  'Set user custom data',
  'key value values onlyMissing',
  'then error notLoggedIn',
);
export const updateAuthInfo = kind(
  'updateAuthInfo',
  'Update AuthInfo',
  'key value',
  'then error notLoggedIn',
  'finally',
);
export const getDataFromOtherUser = kind(
  'getDataFromOtherUser',
  'Get data from other user',
  'userId',
  'successProcess errorProcess',
);
export const getAppUsers = kind(
  'getAppUsers',
  'Get App Users',
  'targetAppId',
  'successProcess errorProcess',
);

// ---------- the device

export const openURL = kind('openURL', 'Open Url', 'url');
export const openWhatsApp = kind('openWhatsApp', 'Open WhatsApp', 'number message', '', 'onError');
export const takePhoto = kind(
  'takePhoto',
  'Take photo',
  '',
  'onTake onCancel onRejectedPermissions',
);
export const uploadFile = kind(
  'uploadFile',
  'Upload File',
  'uri permissionRequestTile permissionRequestMessage maxFileSize',
  'successProcess errorProcess',
);
export const getDeviceInfo = kind(
  'getDeviceInfo',
  'getDeviceInfo',
  'propName',
  'onComputed onError',
);
export const pushNotificationRequestPermission = kind(
  'pushNotificationRequestPermission',
  'Request push notification permission',
  '',
  'success error',
);
/** `ae` runs if notifications are allowed, `af` if they are only delivered silently. */
export const checkMessagePermission = kind(
  'p',
  'firebaseMessagingCheckPermission',
  '',
  '',
  'ac ad ae af ag ah',
);
export const launchAppReview = kind(
  'launchAppReview',
  'Launch App Review',
  '',
  'onLaunched onError',
);
export const launchAppUpdate = kind(
  'launchAppUpdate',
  'Launch App Update',
  '',
  'onUpdateAvailable onNoUpdateAvailable onError',
);
export const readSMSAndroid = kind(
  'readSMSAndroid',
  'Read SMS (Android)',
  '',
  '',
  'incomingMessage',
);
export const getLocation = kind(
  'getLocation',
  'Get geolocation',
  'desiredAccuracy permissionRequestTile permissionRequestMessage',
  'geoSuccess geoError',
);
export const geocoding = kind('geocoding', 'Geocoding', 'latitude longitude', 'success error');
export const getDistance = kind(
  'getDistance',
  'Get distance',
  'mode latitudeOrigin longitudeOrigin latitudeDestination longitudeDestination',
  'success error',
);
export const isCoordinateInsidePoligon = kind(
  'isCoordinateInsidePoligon',
  'Coordinate Inside Poligon',
  'latitude longitude polygon',
  'onInside onOutOf onError',
);

/** The app does not have this function yet, so it skips these steps. */
export const analyticsLogEvent = kind('analyticsLogEvent', 'Log Event', 'eventName payload');

// ---------- kinds with single-letter names; `steps.ts` has readable forms of them

export const objectBuild = kind('a', 'objectBuild', 'k');
export const stringInterpolation = kind('b', 'stringInterpolation', 'j');
export const httpRequest = kind('c', 'httpRequest', 'm n r s u', 'q l');

// ---------- kinds whose callbacks differ from step to step

KINDS.apiModule = { inputs: [], ends: ['success', 'error'], more: [] };
KINDS.switch = { inputs: ['case', 'value'], ends: [], more: [] };
KINDS.l = { inputs: ['O', 'P'], ends: [], more: [] };
