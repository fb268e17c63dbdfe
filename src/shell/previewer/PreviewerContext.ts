import type { Auth } from 'firebase/auth';
import { createContext, type ComponentType } from 'react';
import type { Animated, ImageSourcePropType } from 'react-native';

import type { ShowAlert } from '@/processor/types';

import { PreviewerTheme } from './theme';

const RENDER_KINDS = [
  'SafeAreaView',
  'StatusBar',
  'Text',
  'TouchableOpacity',
  'View',
  'Image',
  'ImageBackground',
  'Lottie',
  'AnimatedFlatList',
  'ScrollView',
  'TextInput',
  'KeyboardAvoidingView',
  'AnimatedView',
  'FlatList',
  'Modal',
  'InterstitialAd',
] as const;

interface Size {
  width: number;
  height: number;
}

type Operation = (...args: never[]) => unknown;

export interface PreviewerAuthentication {
  saveClientAppTokenInPreviewer(app: { appId: string }): Promise<void>;
  removeAppToken(appId: string): Promise<void>;
  loadMainAuthSession(): Promise<unknown>;
  loadApplicationSession(appId: string): Promise<void>;
  rendererGoogleLogin(): Promise<unknown>;
  rendererFacebookLogin(): Promise<unknown>;
  rendererEmailLogin(email: string, password: string): Promise<unknown>;
  renderForgotPassword(email: string): Promise<void>;
  rendererEmailSignUp(
    member: Record<'name' | 'email' | 'password' | 'phone', string>,
  ): Promise<unknown>;
  rendererLogOut(): Promise<void>;
}

export interface PreviewerContextValue {
  mapfontFamilyToFontName: (family: string) => string;
  theme: typeof PreviewerTheme;
  imageSources: Record<
    'corvaneLogo' | 'blockApp' | 'backgroundlist' | 'emoji' | 'robot',
    ImageSourcePropType
  >;
  lottieSources: { corvaneLoading?: unknown };
  // Uses `any`, because each component has different properties.
  Render: Record<(typeof RENDER_KINDS)[number], ComponentType<any>>;
  dimentions: { window: Size; screen: Size; statusBarHeight?: number };
  Animated: Partial<typeof Animated>;
  routing: Record<string, Operation>;
  firebase: { auth: () => Pick<Auth, 'currentUser' | 'onAuthStateChanged' | 'signOut'> };
  navigation: Record<'push' | 'replace' | 'goBack', Operation>;
  auth: PreviewerAuthentication;
  alert: ShowAlert;
  platform?: string;
}

const giveNull = () => null;
const giveNothing = () => undefined;
const settle = async () => undefined;
const settleWithNull = async () => null;
const noSize = { width: 0, height: 0 };
const noPicture = { uri: '' };

/** A placeholder that does nothing, because the pages of a shop use the routing in `appState`. */
export const inertRouting: PreviewerContextValue['routing'] = {
  goBack: giveNull,
  push: giveNull,
  cleanPreviousAfterReplace: giveNull,
  replaceTop: giveNull,
  subscribe: giveNull,
  boot: giveNull,
  getCurrentParams: giveNothing,
  getCurrentPageId: giveNothing,
  dangerouslySetCurrentPageParam: giveNull,
  updateTransitionCurrentPage: giveNull,
  isContainsPrevious: () => false,
};

const inertAuthService = {
  currentUser: null,
  signInWithCustomToken: settle,
  signInWithEmailAndPassword: settle,
  createUserWithEmailAndPassword: settle,
  sendPasswordResetEmail: settle,
  signOut: settle,
  onAuthStateChanged: (listener: unknown) => {
    (listener as () => void)();
    return giveNothing;
  },
};

export const initialPreviewerContext: PreviewerContextValue = {
  mapfontFamilyToFontName: () => '',
  theme: PreviewerTheme,
  imageSources: {
    corvaneLogo: noPicture,
    blockApp: noPicture,
    backgroundlist: noPicture,
    emoji: noPicture,
    robot: noPicture,
  },
  lottieSources: {},
  Render: Object.fromEntries(
    RENDER_KINDS.map((kind) => [kind, giveNull]),
  ) as unknown as PreviewerContextValue['Render'],
  dimentions: { window: noSize, screen: noSize, statusBarHeight: 0 },
  Animated: {},
  routing: inertRouting,
  firebase: { auth: () => inertAuthService },
  navigation: { push: giveNull, replace: giveNull, goBack: giveNull },
  auth: {
    saveClientAppTokenInPreviewer: settle,
    removeAppToken: settle,
    loadMainAuthSession: settleWithNull,
    loadApplicationSession: settle,
    rendererGoogleLogin: settleWithNull,
    rendererFacebookLogin: settleWithNull,
    rendererEmailLogin: settleWithNull,
    renderForgotPassword: settle,
    rendererEmailSignUp: settleWithNull,
    rendererLogOut: settle,
  },
  alert: giveNothing,
};

/**
 * Components and services for the splash screen, and for all screens of the previewer, an app in
 * which developers try out shops.
 */
export const PreviewerContext = createContext(initialPreviewerContext);
