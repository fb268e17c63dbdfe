import { buildCallableFirebaseRealtimeDatabaseSet } from '@/functions/data/firebaseRealtimeDatabaseSet';
import { firebaseRealtimeDbDeleteDirectCallable } from '@/functions/data/firebaseRealtimeDbDeleteDirect';
import { firebaseRealtimeDbGetDirectCallable } from '@/functions/data/firebaseRealtimeDbGetDirect';
import { callableLocalStorageDbGetDirect } from '@/functions/data/localStorageDbGetDirect';
import { localStorageSetDataDirect } from '@/functions/data/localStorageSetDataDirect';
import { setDataDbDirect } from '@/functions/data/setDataDbDirect';
import { callableAndroidCheckDeveloperOptionsAreEnabled } from '@/functions/device/androidCheckDeveloperOptionsAreEnabled';
import { avoidSuspension } from '@/functions/device/avoidSuspension';
import { biometricAuth } from '@/functions/device/biometricAuth';
import { buildCallableCopyClipboard } from '@/functions/device/copyClipboard';
import { buildCallableDebugLog } from '@/functions/device/debugLog';
import { getConnectionType } from '@/functions/device/getConnectionType';
import { buildCallableMakeCall } from '@/functions/device/makeCall';
import { openCalendar } from '@/functions/device/openCalendar';
import { openURL as openPhoneSettings } from '@/functions/device/openPhoneSettings';
import { buildCallablePrintRemotePDF } from '@/functions/device/printRemotePDF';
import { pushNotificationsCancelAll } from '@/functions/device/pushNotificationsCancelAll';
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
import { callableGenerateSwiperContent } from '@/functions/interface/generateSwiperContent';
import { callableInputDialog } from '@/functions/interface/inputDialog';
import { interstitialAds } from '@/functions/interface/interstitialAds';
import { callableSetPaletteColors } from '@/functions/interface/setPaletteColors';
import { callableArrayFilter } from '@/functions/logic/arrayFilter';
import { arrayFromObjectBuilder } from '@/functions/logic/arrayFromObject';
import { chronometerBuilder } from '@/functions/logic/chronometer';
import { jsonStringifyBuilder } from '@/functions/logic/jsonStringify';
import { callableObjectConcat } from '@/functions/logic/objectConcat';
import { callableObjectDelete } from '@/functions/logic/objectDelete';
import { callableObjectFilter } from '@/functions/logic/objectFilter';
import { objectKeysBuilder } from '@/functions/logic/objectKeys';
import { callableObjectSet } from '@/functions/logic/objectSet';
import { rangeIteratorBuilder } from '@/functions/logic/rangeIterator';
import { searchInObjectBuilder } from '@/functions/logic/searchInObject';
import { callableSetInterval } from '@/functions/logic/setInterval';
import { callableStopSetInterval } from '@/functions/logic/stopSetInterval';
import { callableUnknownToJsonString } from '@/functions/logic/unknownToJsonString';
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
import { getDataFromOtherUserBuilder } from '@/functions/members/getDataFromOtherUser';
import { callableGetUserOtherApp } from '@/functions/members/getUserOtherApp';
import { callableSetOtherUserCustomData } from '@/functions/members/setOtherUserCustomData';
import { callableUpdateDataFromOtherUser } from '@/functions/members/updateDataFromOtherUser';
import { createFormDataCallable } from '@/functions/processes/createFormData';
import { buildCallableOpenRemote } from '@/functions/processes/openRemote';
import { triggerAppProcess } from '@/functions/processes/triggerAppProcess';
import { callableChangeMyPassword } from '@/functions/signIn/changeMyPassword';
import { buildCallableFirebaseAuthGetIdToken } from '@/functions/signIn/firebaseAuthGetIdToken';
import { buildCallableIsCurrentUserEmailVerified } from '@/functions/signIn/isCurrentUserEmailVerified';
import { buildCallableSendEmailVerification } from '@/functions/signIn/sendEmailVerification';
import { clientConfig } from '@/shell/backend/clientConfig';
import { getRenderConfig } from '@/shell/buildSettings';
import { httpClient } from '@/shell/httpClient';
import { copyText } from '@/shell/platform/clipboard';
import { printDocument } from '@/shell/platform/print';

import {
  checkIfIsLoggedIn,
  checkInHostIfAuthUserEmailIsValidated,
  checkInLocalIfUserEmailVerified,
  requestToken,
  sendEmailToValidateEmail,
} from './adapters/accounts';
import { sendCloudMessage, setFirebaseDatabase } from './adapters/cloud';
import { checkPermissions, onDownloadFile } from './adapters/downloads';
import { openGeoMap, openUrl } from './adapters/openers';
import { resizeImage } from './adapters/resizeImage';
import { BUILT_IN_FUNCTIONS as F } from './definitionKeys';
import type { LazyFunction } from './functionDefinitions';
import type { Callable } from './types';

/** Built-in functions that the first page does not need. They are loaded lazily. */
export const lazyFunctions = {
  [F.CREATE_FORM_DATA]: createFormDataCallable,
  [F.OPEN_REMOTE]: buildCallableOpenRemote(sendCloudMessage),
  [F.TRIGGER_APP_PROCESS]: triggerAppProcess,

  [F.SET_DATA_DB_DIRECT]: setDataDbDirect({ isDevelopment: getRenderConfig().isRenderer }),
  [F.SET_DATA_DB_LOCAL_DIRECT]: localStorageSetDataDirect,
  [F.LOCAL_STORAGE_DB_GET_DIRECT]: callableLocalStorageDbGetDirect,
  [F.FIREBASE_REALTIME_DATABASE_SET]: buildCallableFirebaseRealtimeDatabaseSet({
    setFirebaseDatabase,
  }),
  [F.FIREBASE_REALTIME_DB_GET_DIRECT]: firebaseRealtimeDbGetDirectCallable,
  [F.FIREBASE_REALTIME_DB_DELETE_DIRECT]: firebaseRealtimeDbDeleteDirectCallable,

  [F.GENERATE_SWIPER_CONTENT]: callableGenerateSwiperContent,
  [F.SET_PALETTE_COLORS]: callableSetPaletteColors,
  [F.INPUT_DIALOG]: callableInputDialog,
  [F.INTERESTITIAL_ADS]: interstitialAds,

  [F.OBJECT_SET]: callableObjectSet,
  [F.OBJECT_CONCAT]: callableObjectConcat,
  [F.UNKNOWN_TO_JSON_STRING]: callableUnknownToJsonString,
  [F.JSON_STRINGIFY]: jsonStringifyBuilder(),
  [F.OBJECT_KEYS]: objectKeysBuilder(),
  [F.ARRAY_FROM_OBJECT]: arrayFromObjectBuilder,
  [F.RANGE_ITERATOR]: rangeIteratorBuilder(),
  [F.OBJECT_FILTER]: callableObjectFilter,
  [F.OBJECT_DELETE]: callableObjectDelete,
  [F.SEARCH_IN_OBJECT]: searchInObjectBuilder(),
  [F.ARRAY_FILTER]: callableArrayFilter,
  [F.SET_INTERVAL]: callableSetInterval,
  [F.STOP_SET_INTERVAL]: callableStopSetInterval,
  [F.CHRONOMETER]: chronometerBuilder(),

  [F.MAKE_CALL]: buildCallableMakeCall({ openUrl }),
  [F.OPEN_CALENDAR]: openCalendar,
  [F.OPEN_PHONE_SETTINGS]: openPhoneSettings,
  [F.SHARE]: share,
  [F.PRINT_REMOTE_PDF]: buildCallablePrintRemotePDF({ openPdfToPrint: printDocument }),
  [F.COPY_CLIPBOARD]: buildCallableCopyClipboard({ onCopy: copyText }),
  [F.GET_CONNECTION_TYPE]: getConnectionType,
  [F.VIBRATION]: vibration,
  [F.PUSH_NOTIFICATION_CANCEL_ALL]: pushNotificationsCancelAll,
  [F.ANDROID_CHECK_DEVELOPER_OPTIONS_ARE_ENABLED]: callableAndroidCheckDeveloperOptionsAreEnabled,
  [F.DEBUG_LOG]: buildCallableDebugLog({
    httpClient,
    hostname: clientConfig.getServicesUrls().graphql,
  }),
  [F.AVOID_SUSPENSION]: avoidSuspension,
  [F.BIOMETRIC_AUTH]: biometricAuth,
  [F.STRIPE_CREATE_CARD_TOKEN]: callableStripeCreateCardToken,
  [F.SHOW_FILE_BROWSER]: callableShowFileBrowser,

  [F.TAKE_PHOTO]: callableTakePhoto,
  [F.UPLOAD_FILE]: buildCallableUploadFile({ checkPermissions, getFileInfo: fileGetInfo }),
  [F.TAKE_VIDEO]: callableTakeVideo,
  [F.READ_QR_CODE]: callableReadQRCode,
  [F.READ_BARCODE]: callableReadBarCode,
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

  [F.CHANGE_MY_PASSWORD]: callableChangeMyPassword,
  [F.FIREBASE_AUTH_GET_ID_TOKEN]: buildCallableFirebaseAuthGetIdToken({
    checkIfIsLoggedIn,
    requestToken,
  }),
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
  [F.GET_DATA_FROM_OTHER_USER]: getDataFromOtherUserBuilder,
  [F.GET_USER_OTHER_APP]: callableGetUserOtherApp,
  [F.SET_OTHER_USER_CUSTOM_DATA]: callableSetOtherUserCustomData,
  [F.UDPATE_DATA_FROM_OTHER_USER]: callableUpdateDataFromOtherUser,

  [F.IS_COORDINATE_INSIDE_POLIGON]: callableIsCoordinateInsidePoligon,
  [F.GET_DISTANCE]: buildCallableGetDistance({
    getGoogleDistanceMatrix: getGoogleDistanceMatrix(httpClient),
  }),
  [F.GEOCODING]: buildCallableGeocoding(httpClient),
  [F.GET_LOCATION]: buildCallableGetLocation({ onGetLocation }),
  [F.OPEN_GEOMAP]: buildCallableOpenGeoMap({ openGeoMap }),
  [F.WATCH_LOCATION]: watchLocationCallable,

  [F.GEOFIRE_SET]: callableGeoFireSetBuilder,
  [F.GEOFIRE_SET_MULTIPLE]: callableGeoFireSetMultipleBuilder,
  [F.GEOFIRE_GET]: callableGeoFireGetBuilder,
  [F.GEOFIRE_REMOVE]: callableGeoFireRemoveBuilder,
  [F.GEOFIRE_LISTEN_ITEM]: callableGeoFireListenItemBuilder,
  [F.GEOFIRE_QUERY]: callableGeoFireQueryBuilder,
  [F.GEOFIRE_QUERY_ALL]: callableGeoFireQueryAllBuilder,
  [F.GEOFIRE_GET_ALL]: callableGeoFireGetAllBuilder,
} satisfies Record<LazyFunction, Callable>;
