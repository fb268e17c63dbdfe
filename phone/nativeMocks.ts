/**
 * Mocks the native modules, which only exist on phones; everything else is the app as it ships.
 * Tests set the return values with `jest.mocked`.
 */
const mockAnswer = (value?: unknown) => jest.fn(async () => value);

jest.mock('expo', () => ({
  ...jest.requireActual<object>('expo'),
  registerRootComponent: jest.fn(),
}));
jest.mock('@expo/metro-runtime', () => ({}));
jest.mock('@react-native-async-storage/async-storage', () =>
  jest.requireActual('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);
jest.mock('react-native-device-info', () =>
  jest.requireActual('react-native-device-info/jest/react-native-device-info-mock'),
);
jest.mock('react-native-notify-kit', () => jest.requireActual('react-native-notify-kit/jest-mock'));
jest.mock(
  'react-native-safe-area-context',
  () =>
    jest.requireActual<{ default: unknown }>('react-native-safe-area-context/jest/mock').default,
);

jest.mock('@react-native-firebase/app', () => ({ getApps: () => ['the project'] }));
jest.mock('@react-native-firebase/messaging', () => ({
  getMessaging: jest.fn(),
  getToken: mockAnswer('phone'),
  deleteToken: mockAnswer(),
  hasPermission: mockAnswer(1),
  requestPermission: mockAnswer(1),
  registerDeviceForRemoteMessages: mockAnswer(),
  onMessage: jest.fn(() => () => undefined),
  setBackgroundMessageHandler: jest.fn(),
}));

jest.mock('@invertase/react-native-apple-authentication', () => ({
  appleAuth: { Operation: {}, Scope: {}, State: {}, performRequest: jest.fn() },
}));
jest.mock('@react-native-google-signin/google-signin', () => ({
  statusCodes: {
    SIGN_IN_CANCELLED: 'cancelled',
    IN_PROGRESS: 'in progress',
    PLAY_SERVICES_NOT_AVAILABLE: 'no services',
  },
  GoogleSignin: {
    configure: jest.fn(),
    hasPlayServices: mockAnswer(true),
    hasPreviousSignIn: () => false,
    signIn: jest.fn(),
    signOut: mockAnswer(),
  },
}));
jest.mock('react-native-fbsdk-next', () => ({
  AccessToken: { getCurrentAccessToken: mockAnswer(null) },
  AuthenticationToken: { getAuthenticationTokenIOS: mockAnswer(null) },
  LoginManager: { logInWithPermissions: jest.fn(), logOut: jest.fn() },
}));

jest.mock('react-native-blob-util', () => ({
  fs: { dirs: { CacheDir: '/cache', DocumentDir: '/documents' } },
}));
jest.mock('jail-monkey', () => ({ isDevelopmentSettingsMode: mockAnswer(false) }));
jest.mock('expo-in-app-updates', () => ({ checkForUpdate: mockAnswer({}) }));

jest.mock('react-native-maps', () => ({
  __esModule: true,
  default: 'MapView',
  Marker: 'Marker',
  Polyline: 'Polyline',
  Polygon: 'Polygon',
  Circle: 'Circle',
}));
jest.mock('react-native-webview', () => ({ WebView: 'WebView' }));
jest.mock('lottie-react-native', () => ({ __esModule: true, default: 'Animation' }));
jest.mock('@react-native-community/datetimepicker', () => 'DatePicker');
jest.mock('@react-native-community/slider', () => 'Slider');
jest.mock('expo-image', () => ({ Image: 'Picture' }));
jest.mock('expo-video', () => ({ VideoView: 'Video', useVideoPlayer: jest.fn() }));
