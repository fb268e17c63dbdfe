// These three come first: other modules need storage, gestures and random ids while they load.
import './platform/browserStorage';
import './platform/gestures';
import 'react-native-get-random-values';
import '@expo/metro-runtime';

import { registerRootComponent } from 'expo';

import { App } from './App';
import { backgroundMessageHandler } from './notifications/background';
import { localNotificationsGetInitial } from './notifications/local';
import { firebaseServices } from './platform/firebase';
import { loadFonts } from './platform/fonts';
import './previewer/corvaneOpenRemote';

// Loads the fonts in parallel with the member's data: the first page waits for both.
void loadFonts();
void localNotificationsGetInitial();
registerRootComponent(App);
firebaseServices.messaging().setBackgroundMessageHandler(backgroundMessageHandler);
