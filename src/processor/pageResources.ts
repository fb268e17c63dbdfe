import { off, ref } from 'firebase/database';

import type { FirebaseServices } from '@/shell/platform/firebase';
import { shortId } from '@/shell/shortId';

import type { RootProcessor } from './types';

type PageResources = Pick<
  RootProcessor,
  | 'arrayIntervals'
  | 'arrayOfTimeouts'
  | 'arrayTimers'
  | 'controlListUpdatersById'
  | 'geoFireListeners'
  | 'geoQuerySubscriptions'
  | 'cancelGeoQuery'
  | 'cleanAllListUpdaters'
  | 'cleanGeoFireListeners'
  | 'clearIntervals'
  | 'clearTimers'
  | 'registerGeoFireListener'
  | 'registerGeoQuery'
  | 'registerInterval'
  | 'registerListUpdater'
  | 'registerTimeout'
  | 'registerTimer'
  | 'stopInterval'
>;

/**
 * Timers and listeners of pages. All but the timeouts end when the shopper leaves the page. The
 * arrays are emptied in place because the root processor shares them.
 */
export function buildPageResources(firebase: FirebaseServices): PageResources {
  const started: PageResources = {
    arrayIntervals: [],
    arrayOfTimeouts: [],
    arrayTimers: [],
    controlListUpdatersById: {},
    geoFireListeners: [],
    geoQuerySubscriptions: [],

    registerListUpdater: (controlId, updater) => {
      started.controlListUpdatersById[controlId] = updater;
    },
    cleanAllListUpdaters: () => {
      const updaters = started.controlListUpdatersById;
      for (const controlId of Object.keys(updaters)) {
        updaters[controlId]?.cancel();
        delete updaters[controlId];
      }
    },

    registerGeoFireListener: (entry) => void started.geoFireListeners.push(entry),
    cleanGeoFireListeners: () => {
      for (const { path, listener } of started.geoFireListeners.splice(0)) {
        off(ref(firebase.database(), path), 'value', listener);
      }
    },
    registerGeoQuery: (subscriptions) => void started.geoQuerySubscriptions.push(...subscriptions),
    cancelGeoQuery: () => {
      for (const subscription of started.geoQuerySubscriptions.splice(0)) subscription.cancel();
    },

    registerTimer: ({ timer }) => void started.arrayTimers.push(timer),
    clearTimers: () => started.arrayTimers.splice(0).forEach(clearInterval),

    registerInterval: (operation, milliseconds) => {
      const handle = setInterval(operation, milliseconds);
      started.arrayIntervals.push(handle);
      return handle;
    },
    stopInterval: (handle) => {
      clearInterval(handle);
      const position = started.arrayIntervals.indexOf(handle);
      if (position >= 0) started.arrayIntervals.splice(position, 1);
    },
    clearIntervals: () => started.arrayIntervals.splice(0).forEach(clearInterval),

    registerTimeout: (operation, milliseconds) => {
      const id = shortId();
      started.arrayOfTimeouts.push(id);
      setTimeout(() => {
        if (started.arrayOfTimeouts.includes(id)) operation();
      }, milliseconds);
    },
  };
  return started;
}
