// These two first: gestures and random ids are needed while the other modules load.
import './platform/gestures';
import 'react-native-get-random-values';
import '@expo/metro-runtime';

import { registerRootComponent } from 'expo';

import { App } from './App';
import { backgroundMessageHandler } from './notifications/background';
import { localNotificationsGetInitial } from './notifications/local';
import { firebaseServices } from './platform/firebase';
import './previewer/corvaneOpenRemote';

void localNotificationsGetInitial();
registerRootComponent(App);
firebaseServices.messaging().setBackgroundMessageHandler(backgroundMessageHandler);
