/**
 * All that differs from build to build. The defaults point at the local cloud; a build lays its
 * own values over them through the variable EXPO_PUBLIC_SETTINGS (JSON), a web page through
 * `globalThis.BUILD_SETTINGS`. Keys of real services never stand in this file.
 */
const LOCAL_CLOUD = '127.0.0.1:4400';

const defaults = {
  appId: 'app_5YcPd3uJrgyZqRSWzKq8T1',
  projectId: 'proj_7NbXw2mVtfhEkCLQaJs9D4',
  /** A build for the platform's previewer keeps its data apart and signs members up elsewhere. */
  isRenderer: false,
  environment: 'PRODUCTION' as 'DEVELOPMENT' | 'STAGING' | 'PRODUCTION',
  buildNumber: '1',
  /** A browser has no store to ask: a text here makes it find an update. */
  newestBuildNumber: '',
  /** The number of the app's page in Apple's store, where an iPhone looks for updates. */
  appStoreId: '',
  /** Android's one channel of notifications: its id and, in the phone's settings, its name. */
  notificationChannelId: '4QmZ7xRcTnVfK2pWbYs9Ha',
  /** A font that all texts draw with, in place of the definition's own. */
  customFontName: '',
  /** Tests name a browser "android" or "ios" to see what phones show. */
  platformOS: '',
  /** Tests give a browser the larger letters of a phone, at most 1.2 times theirs. */
  letterScale: 1,
  /** Tests find each control by an element that carries its id. */
  marksControls: false,
  /** The local cloud; settings that begin with "/" lie on it. */
  cloud: `http://${LOCAL_CLOUD}`,
  /** Each "host:port" of a local service; all empty for a real project. */
  hosts: {
    auth: LOCAL_CLOUD,
    database: LOCAL_CLOUD,
    functions: LOCAL_CLOUD,
    storage: LOCAL_CLOUD,
  },
  firebase: {
    apiKey: 'local',
    projectId: 'velmora-local',
    storageBucket: 'velmora-local',
    databaseURL: '',
    authDomain: '',
    appId: '',
    messagingSenderId: '',
  },
  /** Base addresses of the outside services; a text that begins with "/" lies on the local cloud. */
  services: {
    algolia: '/algolia',
    twilio: '/twilio/v2/Services',
    resizer: '/resizer/v1',
    sheetson: '/sheetson/v2',
    mailjet: '/mailjet/v3.1',
    voice: '/voice/2010-04-01/Accounts',
    conekta: '/conekta-api',
    infocode: '/infocode',
    google: '/google',
    platform: '/platform',
    clubCard: '/club',
  },
  credentials: {
    algoliaAdminKey: 'local',
    algoliaApplicationId: 'LOCALSHOP1',
    algoliaSearchKey: 'local',
    twilioServiceSid: 'VA00000000000000000000000000000000',
    twilioBasic: 'Basic local',
    resizerKey: 'local',
    sheetsonKey: 'local',
    sheetsonSpreadsheet: 'local',
    mailjetBasic: 'Basic local',
    conektaKey: 'local',
    googleKey: 'local',
    googleClientId: '',
    facebookAppId: '',
    facebookClientToken: '',
    cardPublishableKey: '',
    uxCam: '',
    backgroundGeolocation: '',
  },
  /** The page that turns a card into a token; it must share the app's origin in a browser. */
  tokenisingPage: '/conekta',
  /** The public key that the page tokenises with. */
  tokenisingKey: 'key_LocalLocalLocalLocalLoc',
  productIndex: 'PRODUCTOS',
  /** The store's own number, digits only, for help by message. */
  storePhone: '525500007120',
  senderEmail: 'hola@velmora.test',
  pictures: {
    base: '/pictures',
    placeholder: '/pictures/producto.png',
    clubCard: '/pictures/tarjeta-club.png',
    /** A product's code follows, then a size; the storage asks for the token. */
    products: '/pictures/producto-',
    token: 'local',
    /** The key of a picture that the resizing service keeps follows. */
    resized: '/resizer/v1/',
  },
  /** What stands in the place of maps while there is no Google key. */
  missingKey: {
    ground: '/pictures/mapa.png',
    sign: '/pictures/bloqueado.svg',
    helpPage: 'https://developers.google.com/maps/get-started',
  },
  /** What a browser's map shows: tiles ("https://…/{z}/{x}/{y}.png"); without them streets of ours. */
  map: { tiles: '', credit: '' },
  /** The other apps of the project that receive this app's messages. */
  otherApps: {
    store: 'app_3TfKq9vLsxhWnDJRbMg6Y2',
    driver: 'app_8HzVc4yNpwkEjCQUaXt5B7',
    administration: 'app_6RmGs7dFrbuZoLKSiPv3A9',
  },
  /** The processes of those apps that a press on such a message starts. */
  otherProcesses: {
    storeOrder: 'appp_BC71HAnGJAX5xoqqizobbi',
    storeChat: 'appp_1g4XN9okfbX5Yf6uXFHA17',
    driverChat: 'appp_RrLuBe59zFhZGEE74T5ix7',
  },
};

export type BuildSettings = typeof defaults;
type Overrides = { [K in keyof BuildSettings]?: Partial<BuildSettings[K]> | BuildSettings[K] };

const lay = (settings: BuildSettings, over: Overrides): BuildSettings => {
  const merged: Record<string, unknown> = { ...settings };
  for (const [name, value] of Object.entries(over)) {
    const base = merged[name];
    merged[name] = base && typeof base === 'object' ? { ...base, ...(value as object) } : value;
  }
  return merged as BuildSettings;
};

const page = globalThis as { BUILD_SETTINGS?: Overrides };

export const buildSettings = lay(
  lay(defaults, JSON.parse(process.env.EXPO_PUBLIC_SETTINGS || '{}') as Overrides),
  page.BUILD_SETTINGS ?? {},
);

/** The full address of a setting that may lie on the local cloud. */
export const addressOf = (setting: string) =>
  setting.startsWith('/') ? buildSettings.cloud + setting : setting;

export const getRenderConfig = () => ({ isRenderer: buildSettings.isRenderer });
