// These three first: storage, gestures and random ids are needed while the other modules load.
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

// Pages wait for them, as for the member's data: they travel together.
void loadFonts();
void localNotificationsGetInitial();
registerRootComponent(App);
firebaseServices.messaging().setBackgroundMessageHandler(backgroundMessageHandler);
