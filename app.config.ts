import type { ExpoConfig } from 'expo/config';

const config: ExpoConfig = {
  name: 'Super Velmora',
  slug: 'super-velmora',
  version: '1.0.0',
  orientation: 'default',
  userInterfaceStyle: 'light',
  icon: './src/assets/images/app/icon.png',
  android: {
    package: 'mx.brisel.velmora',
    versionCode: 1,
    adaptiveIcon: {
      foregroundImage: './src/assets/images/app/adaptive-foreground.png',
      backgroundColor: '#0A5F3F',
    },
  },
  ios: { bundleIdentifier: 'mx.brisel.velmora' },
  web: { bundler: 'metro', output: 'single', favicon: './src/assets/images/app/favicon.png' },
};

export default config;
