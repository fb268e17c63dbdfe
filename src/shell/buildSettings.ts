/**
 * Settings that differ between builds. The defaults are for the local cloud. The environment
 * variable EXPO_PUBLIC_SETTINGS (JSON) overrides them for a build, and `globalThis.BUILD_SETTINGS`
 * for a web page. Never put keys of real services in this file.
 */
const LOCAL_CLOUD = '127.0.0.1:4400';

const defaults = {
  appId: 'app_5YcPd3uJrgyZqRSWzKq8T1',
  projectId: 'proj_7NbXw2mVtfhEkCLQaJs9D4',
  /**
   * True in the previewer, an app in which developers try out the shops that they build. It has its
   * own data, accounts and backend.
   */
  isRenderer: false,
  environment: 'PRODUCTION' as 'DEVELOPMENT' | 'STAGING' | 'PRODUCTION',
  buildNumber: '1',
  /** For browsers, which have no app store: any text here makes the app report an update. */
  newestBuildNumber: '',
  /** The app's id in Apple's App Store. iPhones need it to look for updates. */
  appStoreId: '',
  /** Id of the only notification channel on Android. The phone's settings show it as the name. */
  notificationChannelId: '4QmZ7xRcTnVfK2pWbYs9Ha',
  /** Name of the font to use where the definition asks for "CustomFont". */
  customFontName: '',
  /** Set to "android" or "ios" by tests, so that a browser shows what phones show. */
  platformOS: '',
  /** Set by tests to imitate a phone's larger text. On phones, the app limits the factor to 1.2. */
  letterScale: 1,
  /** Set by tests, to wrap each control in an element that has its id. */
  marksControls: false,
  /** Address of the local cloud. Settings that begin with "/" are relative to it. */
  cloud: `http://${LOCAL_CLOUD}`,
  /** "host:port" of each local Firebase service. All empty for a real project. */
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
  /** Base URLs of outside services. Those that begin with "/" are on the local cloud. */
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
  /** The card service's public key, with which `tokenisingPage` creates tokens. */
  tokenisingKey: 'key_LocalLocalLocalLocalLoc',
  productIndex: 'PRODUCTOS',
  /** The store's phone and WhatsApp number, digits only. */
  storePhone: '525500007120',
  senderEmail: 'hola@velmora.test',
  pictures: {
    base: '/pictures',
    placeholder: '/pictures/producto.png',
    clubCard: '/pictures/tarjeta-club.png',
    /** Base URL of product pictures. The app appends the product's code, a size and `token`. */
    products: '/pictures/producto-',
    token: 'local',
    /** Base URL of pictures at the resizing service, followed by the picture's key. */
    resized: '/resizer/v1/',
  },
  /** Shown in place of maps if there is no Google key. */
  missingKey: {
    ground: '/pictures/mapa.png',
    sign: '/pictures/bloqueado.svg',
    helpPage: 'https://developers.google.com/maps/get-started',
  },
  /**
   * URL of map tiles for browsers, such as "https://…/{z}/{x}/{y}.png". If it is empty, maps show a
   * made-up town.
   */
  map: { tiles: '', credit: '' },
  /** The other apps of the project that receive this app's messages. */
  otherApps: {
    store: 'app_3TfKq9vLsxhWnDJRbMg6Y2',
    driver: 'app_8HzVc4yNpwkEjCQUaXt5B7',
    administration: 'app_6RmGs7dFrbuZoLKSiPv3A9',
  },
  /** Processes that `otherApps` run when a push message from this app is tapped. */
  otherProcesses: {
    storeOrder: 'appp_BC71HAnGJAX5xoqqizobbi',
    storeChat: 'appp_1g4XN9okfbX5Yf6uXFHA17',
    driverChat: 'appp_RrLuBe59zFhZGEE74T5ix7',
  },
};

export type BuildSettings = typeof defaults;
type Overrides = { [K in keyof BuildSettings]?: Partial<BuildSettings[K]> | BuildSettings[K] };

const override = (settings: BuildSettings, changes: Overrides): BuildSettings => {
  const merged: Record<string, unknown> = { ...settings };
  for (const [name, value] of Object.entries(changes)) {
    const base = merged[name];
    merged[name] = base && typeof base === 'object' ? { ...base, ...(value as object) } : value;
  }
  return merged as BuildSettings;
};

const page = globalThis as { BUILD_SETTINGS?: Overrides };

export const buildSettings = override(
  override(defaults, JSON.parse(process.env.EXPO_PUBLIC_SETTINGS || '{}') as Overrides),
  page.BUILD_SETTINGS ?? {},
);

/** Returns the full URL of a setting that may be relative to the local cloud. */
export const addressOf = (setting: string) =>
  setting.startsWith('/') ? buildSettings.cloud + setting : setting;

export const getRenderConfig = () => ({ isRenderer: buildSettings.isRenderer });
