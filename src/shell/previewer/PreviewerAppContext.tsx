import { useMemo, type PropsWithChildren } from 'react';
import { Animated, Dimensions, StatusBar, useWindowDimensions } from 'react-native';

import { getI18nLocale, loadPlatformAccount, setRendererCurrentUser } from '@/shell/auth/session';
import { signInToFirebaseWithFacebook } from '@/shell/auth/signInToFirebaseWithFacebook';
import { signInToFirebaseWithGoogle } from '@/shell/auth/signInToFirebaseWithGoogle';
import { showAlert } from '@/shell/platform/alert';
import { firebaseServices } from '@/shell/platform/firebase';
import { platformOS } from '@/shell/platform/platformOS';
import { googleKit } from '@/shell/platform/signInKits';
import { deviceStorage } from '@/shell/storage';

import { PreviewerContext, inertRouting, type PreviewerContextValue } from './PreviewerContext';
import { buildPreviewerAuthentication } from './authentication';
import { previewerComponents } from './components';
import { corvaneLoading } from './corvaneLoading';
import { mapfontFamilyToFontName } from './fontNames';
import { navigation } from './navigationRef';
import { PreviewerTheme } from './theme';

const buildAuthentication = () =>
  buildPreviewerAuthentication({
    storage: deviceStorage,
    functions: firebaseServices.functions,
    auth: firebaseServices.auth,
    setAuthUser: async (account) => (await loadPlatformAccount()).authUserCreate()(account),
    setAuthUserLocale: async () =>
      (await loadPlatformAccount()).setAuthUserLocale()({ locale: getI18nLocale() }),
    setRendererCurrentUser,
    signInToFirebaseWithGoogle,
    signInToFirebaseWithFacebook,
    getI18nLocale,
    async googleSignOut() {
      await googleKit.revokeAccess();
      await googleKit.signOut();
    },
  });

const constantValues = {
  mapfontFamilyToFontName,
  theme: PreviewerTheme,
  imageSources: {
    corvaneLogo: require('@/assets/images/previewer/logo.png'),
    blockApp: require('@/assets/images/previewer/block.png'),
    backgroundlist: require('@/assets/images/previewer/background.png'),
    emoji: require('@/assets/images/previewer/emoji.png'),
    robot: require('@/assets/images/previewer/robot.png'),
  },
  lottieSources: { corvaneLoading },
  Render: previewerComponents,
  Animated,
  routing: inertRouting,
  firebase: { auth: firebaseServices.auth },
  navigation,
  alert: showAlert,
  platform: platformOS,
};

export function PreviewerAppContext({ children }: PropsWithChildren) {
  const { width, height } = useWindowDimensions();
  const screen = Dimensions.get('screen');
  const value = useMemo<PreviewerContextValue>(
    () => ({
      ...constantValues,
      auth: buildAuthentication(),
      dimentions: {
        window: { width, height },
        screen: { width: screen.width, height: screen.height },
        statusBarHeight: StatusBar.currentHeight,
      },
    }),
    [width, height, screen.width, screen.height],
  );
  return <PreviewerContext.Provider value={value}>{children}</PreviewerContext.Provider>;
}
