import type { ExpoConfig } from 'expo/config';

import androidIcon from './src/definition/androidIcon.json';
import type { BuildSettings } from './src/shell/buildSettings';

/** The same settings that the app itself reads; see `src/shell/buildSettings.ts`. */
const settings = JSON.parse(process.env.EXPO_PUBLIC_SETTINGS || '{}') as Partial<BuildSettings>;
const { appStoreId = '', buildNumber = '1', credentials, hosts } = settings;
const isLocal = !hosts || Object.values(hosts).some(Boolean);

/** Paths of the Firebase project's config files. Builds without them get no push messages. */
const androidFirebase = process.env.GOOGLE_SERVICES_JSON;
const iosFirebase = process.env.GOOGLE_SERVICES_PLIST;

const name = 'Super Velmora';
const GREEN = '#0A5F3F';
const LOCATION = 'Con tu ubicación encontramos tu sucursal y tu dirección de entrega.';
const PHOTOS = 'Para elegir o guardar la foto de tu tarjeta.';

const firebase: ExpoConfig['plugins'] = [
  '@react-native-firebase/app',
  ['@react-native-firebase/messaging', { android: { notificationIcon: 'notification_icon' } }],
];

// Placeholders for missing keys: without one, the Facebook and Google Maps SDKs crash at startup.
const facebookId = credentials?.facebookAppId || '0';
const mapsKey = credentials?.googleKey || 'local';

const plugins: ExpoConfig['plugins'] = [
  'expo-system-ui',
  [
    'expo-splash-screen',
    { image: './src/assets/images/app/splash.png', imageWidth: 250, backgroundColor: GREEN },
  ],
  [
    'expo-build-properties',
    {
      android: { usesCleartextTraffic: isLocal },
      ios: {
        // iOS 27 terminates apps without scene support at launch.
        enableSceneSupport: true,
        // Firebase needs dynamic frameworks, Google Maps and its libraries need static linking.
        useFrameworks: 'dynamic',
        forceStaticLinking: ['react-native-maps', 'Google-Maps-iOS-Utils'],
      },
    },
  ],
  ...(androidFirebase || iosFirebase ? firebase : []),
  ['@react-native-google-signin/google-signin', { iosDependencyManager: 'spm' }],
  [
    'react-native-fbsdk-next',
    {
      appID: facebookId,
      clientToken: credentials?.facebookClientToken || 'local',
      displayName: name,
      scheme: `fb${facebookId}`,
    },
  ],
  ['react-native-maps', { androidGoogleMapsApiKey: mapsKey, iosGoogleMapsApiKey: mapsKey }],
  [
    'react-native-notify-kit',
    {
      android: {
        icons: [
          {
            name: 'notification_icon',
            path: './src/assets/images/app/notification.png',
            type: 'small',
          },
        ],
      },
    },
  ],
  [
    'expo-camera',
    {
      cameraPermission: 'Con la cámara lees códigos y tomas la foto de tu tarjeta.',
      microphonePermission: 'El micrófono graba el sonido de tus videos.',
    },
  ],
  [
    'expo-location',
    {
      locationWhenInUsePermission: LOCATION,
      locationAlwaysPermission: LOCATION,
      locationAlwaysAndWhenInUsePermission: LOCATION,
      motionUsagePermission: LOCATION,
    },
  ],
  ['expo-secure-store', { faceIDPermission: 'Para proteger los datos de tu cuenta.' }],
  ['expo-localization', { supportedLocales: { ios: ['es'] } }],
  './scripts/withNotificationSound',
];

const config: ExpoConfig = {
  name,
  slug: 'super-velmora',
  version: '1.0.0',
  orientation: 'default',
  userInterfaceStyle: 'light',
  icon: './src/assets/images/app/icon.png',
  primaryColor: GREEN,
  plugins,
  android: {
    package: 'mx.brisel.velmora',
    versionCode: Number(buildNumber),
    googleServicesFile: androidFirebase,
    adaptiveIcon: {
      foregroundImage: './src/assets/images/app/adaptive-foreground.png',
      backgroundColor: androidIcon.backgroundColor.hex,
    },
    // Libraries request these permissions, but the app does not need them.
    blockedPermissions: [
      'android.permission.SYSTEM_ALERT_WINDOW',
      'android.permission.SCHEDULE_EXACT_ALARM',
      'android.permission.ACCESS_NOTIFICATION_POLICY',
      'com.google.android.gms.permission.AD_ID',
    ],
  },
  ios: {
    bundleIdentifier: 'mx.brisel.velmora',
    buildNumber,
    googleServicesFile: iosFirebase,
    entitlements: {
      'aps-environment': isLocal ? 'development' : 'production',
      'com.apple.developer.applesignin': ['Default'],
    },
    infoPlist: {
      AppStoreID: appStoreId,
      AppStoreCountry: 'mx',
      CFBundleDevelopmentRegion: 'es',
      NSPhotoLibraryUsageDescription: PHOTOS,
      NSPhotoLibraryAddUsageDescription: PHOTOS,
      UIBackgroundModes: ['remote-notification'],
    },
  },
  web: {
    bundler: 'metro',
    output: 'single',
    lang: 'es',
    favicon: './src/assets/images/app/favicon.png',
  },
};

export default config;
