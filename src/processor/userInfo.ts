import { ref } from 'firebase/database';

import { AppStateConstants } from '@/shell/appState/constants';
import { appStateSelectAppId, appStateSelectProjectId } from '@/shell/appState/selectors';
import type { AppStateStore, KeyValueStorage } from '@/shell/appState/state';
import { settlesWithin } from '@/shell/async';

import { extractProcessorInfoFromFirebaseRef, flatAppUser, memberPath } from './appUser';
import { buildKeptUserInfo } from './keptUserInfo';
import type { RootProcessor, UserInfo } from './types';

const NOBODY: UserInfo = { name: null, email: null, phone: null, photoURL: null };
const LONGEST_WAIT = 3_000;

interface UserInfoServices {
  root: RootProcessor;
  store: AppStateStore;
  memberStorage?: KeyValueStorage;
  onAccountLeft: () => void;
}

/** Keeps the data of the signed-in shopper, and only of that one, in the root processor. */
export function buildUserInfoKeeper(services: UserInfoServices) {
  const { root, store, onAccountLeft } = services;
  const kept = buildKeptUserInfo(services.memberStorage, appStateSelectAppId(store.getState()));
  let startedLoads = 0;
  let appliedLoad = 0;
  let accountInMemory: string | undefined;

  const currentUser = () => root.firebase.auth().currentUser ?? undefined;

  const forgetShopper = () => {
    accountInMemory = undefined;
    kept.keep();
    root.databaseCore.cleanListeners(); // or pages would report that they are now refused
    root.userInfo = undefined;
    root.controlsExtraData = {};
    for (const name of Object.keys(root.appParams)) delete root.appParams[name];
    store.dispatch({ type: AppStateConstants.FIREBASE_REALTIME_DATABASE_SET_CACHE, payload: [] });
    onAccountLeft();
  };

  const readInfo = async (uid: string, projectId: string, appId: string): Promise<UserInfo> => {
    const database = root.firebase.database();
    const read = (path: string) => extractProcessorInfoFromFirebaseRef(ref(database, path));
    const member = await read(memberPath(projectId, appId, uid));
    const profile = await read(`users/${uid}`);
    const account = flatAppUser(currentUser() ?? {});
    return {
      name: member.name || profile.name || account.displayName || null,
      phone: member.phone || profile.phone || account.phoneNumber || null,
      photoURL: member.photoURL || profile.photoURL || account.photoURL || null,
      email: member.email || account.email || null,
      customData: member.customData,
    };
  };

  const apply = (load: number, uid: string | undefined, userInfo: UserInfo) => {
    appliedLoad = load;
    root.userInfo = userInfo;
    kept.keep(uid, userInfo);
  };

  const load = async (uid: string | undefined, projectId: string, appId: string) => {
    const started = ++startedLoads;
    const userInfo = uid ? await readInfo(uid, projectId, appId) : { ...NOBODY };
    const isOutdated = started < appliedLoad || currentUser()?.uid !== uid;
    if (isOutdated) return;
    apply(started, uid, userInfo);
  };

  /** Goes on with what was last known of the member, if anything was. */
  const restore = async (uid: string) => {
    const userInfo = await kept.find(uid);
    if (userInfo && currentUser()?.uid === uid) root.userInfo ??= userInfo;
    return !!root.userInfo;
  };

  return {
    setUserInfo: (userInfo?: UserInfo) => {
      if (!userInfo && accountInMemory) forgetShopper();
      root.userInfo = userInfo;
    },
    loadFirebaseUserInfo: async (written?: (userInfo: UserInfo) => UserInfo) => {
      const state = store.getState();
      const projectId = appStateSelectProjectId(state);
      const appId = appStateSelectAppId(state);
      if (!projectId || !appId) return;

      const uid = currentUser()?.uid;
      if (accountInMemory && accountInMemory !== uid) forgetShopper();
      accountInMemory = uid;
      // answers to earlier questions may lack what was written meanwhile
      if (written && uid) apply(++startedLoads, uid, written(root.userInfo ?? NOBODY));
      const loading = load(uid, projectId, appId);
      if (written) return void loading.catch(() => undefined); // the next load reads it
      // Without a connection no answer ever comes; when it does, it takes effect all the same.
      const isSlow = uid && !root.userInfo && !(await settlesWithin(LONGEST_WAIT, loading));
      if (isSlow && (await restore(uid))) return;
      await loading;
    },
  };
}
