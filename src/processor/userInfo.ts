import { ref } from 'firebase/database';

import { AppStateConstants } from '@/shell/appState/constants';
import { appStateSelectAppId, appStateSelectProjectId } from '@/shell/appState/selectors';
import type { AppStateStore, KeyValueStorage } from '@/shell/appState/state';

import { extractProcessorInfoFromFirebaseRef, flatAppUser, memberPath } from './appUser';
import { buildLatestResponse } from './latestResponse';
import type { buildMemberNews } from './memberNews';
import type { ChangeUserInfo, RootProcessor, UserInfo } from './types';
import { buildUserInfoStorage } from './userInfoStorage';

const NOBODY: UserInfo = { name: null, email: null, phone: null, photoURL: null };

interface UserInfoServices {
  root: RootProcessor;
  store: AppStateStore;
  memberStorage?: KeyValueStorage;
  news: ReturnType<typeof buildMemberNews>;
  onAccountLeft: () => void;
}

async function readUserInfo(
  { firebase }: RootProcessor,
  store: AppStateStore,
  uid: string,
): Promise<UserInfo> {
  const { projectId, appId } = store.getState();
  const read = (path: string) =>
    extractProcessorInfoFromFirebaseRef(ref(firebase.database(), path));
  const [member, profile] = await Promise.all([
    read(memberPath(projectId, appId, uid)),
    read(`users/${uid}`),
  ]);
  const account = flatAppUser(firebase.auth().currentUser ?? {});
  return {
    name: member.name || profile.name || account.displayName || null,
    phone: member.phone || profile.phone || account.phoneNumber || null,
    photoURL: member.photoURL || profile.photoURL || account.photoURL || null,
    email: member.email || account.email || null,
    customData: member.customData,
  };
}

function leavePages({ root, news, onAccountLeft }: UserInfoServices) {
  news.forget();
  root.databaseCore.cleanListeners(); // otherwise pages would report permission errors
  onAccountLeft();
}

/** Deletes the shopper's data from memory, so that the next shopper does not see it. */
function forgetAll(services: UserInfoServices) {
  const { root, store } = services;
  root.userInfo = undefined;
  root.controlsExtraData = {};
  for (const name of Object.keys(root.appParams)) delete root.appParams[name];
  store.dispatch({ type: AppStateConstants.FIREBASE_REALTIME_DATABASE_SET_CACHE, payload: [] });
  leavePages(services);
}

/** Loads the data of the signed-in member and keeps it in `root.userInfo`. */
export function buildUserInfoKeeper(services: UserInfoServices) {
  const { root, store, news } = services;
  const storage = buildUserInfoStorage(
    services.memberStorage,
    appStateSelectAppId(store.getState()),
  );
  const latestResponse = buildLatestResponse<UserInfo>();
  /** The member whose data is shown on the pages. */
  let member: string | undefined;
  /** The member whose data is on the device, even if her session has expired since. */
  let owner: string | undefined;
  let keptAtStart: ReturnType<typeof storage.find> | undefined = storage.find().then((found) => {
    owner = found?.uid;
    return found;
  });

  const currentUid = () => root.firebase.auth().currentUser?.uid;

  /**
   * The id of a member for whom the pages need not be rebuilt, because she signed in from this tab
   * or the pages already show her data.
   */
  let handledSignIn: string | undefined;
  const stopWatchingSignIns = root.firebase.auth().beforeAuthStateChanged((user) => {
    handledSignIn = user?.uid;
  });

  const show = (uid: string, userInfo: UserInfo) => {
    member = uid;
    root.userInfo = userInfo;
    storage.keep({ uid, userInfo });
  };

  const forgetShopper = () => {
    latestResponse.forget(); // otherwise pending responses would bring the shopper's data back
    storage.forget();
    member = undefined;
    owner = undefined;
    forgetAll(services);
  };

  /**
   * Runs after a logout in another tab or a password change. Keeps branch and cart, because the
   * same member may sign in again.
   */
  const endSession = () => {
    if (owner) storage.keep({ uid: owner });
    member = undefined;
    leavePages(services);
    news.rebuildPages();
  };

  /**
   * Loads the member's data. Shows changes at once if `isAwaited`, otherwise when they do not
   * disturb her.
   */
  const load = async (uid: string, isAwaited: boolean) => {
    const isSignedIn = () => currentUid() === uid;
    const read = await latestResponse.request(() => readUserInfo(root, store, uid), isSignedIn);
    if (!read) return;
    const showAll = (userInfo: UserInfo) => show(uid, userInfo);
    news.forget();
    if (isAwaited || !root.userInfo) showAll(read());
    else news.receive(root.userInfo, read, showAll);
  };
  // Ignores errors: the next load tries again.
  const loadBehindPages = (uid: string) => void load(uid, false).catch(() => undefined);

  /**
   * Loads the data of the signed-in member. At the start of the app, it shows the profile that is
   * stored on the device, and loads newer data in the background.
   */
  const loadFirebaseUserInfo = async () => {
    if (!appStateSelectProjectId(store.getState()) || !appStateSelectAppId(store.getState()))
      return;
    const found = keptAtStart && (await keptAtStart);
    keptAtStart = undefined;
    const uid = currentUid();
    if (!uid) {
      handledSignIn = undefined;
      root.userInfo = { ...NOBODY };
      if (member) endSession();
      return;
    }
    if (owner && owner !== uid) forgetShopper();
    owner = uid;
    if (found?.uid === uid && found.userInfo) {
      handledSignIn = uid;
      show(uid, found.userInfo);
      loadBehindPages(uid);
      return;
    }
    await load(uid, true);
    // After a sign-in in this tab, the pages need no rebuild: the sign-in flow opens the next page.
    if (handledSignIn === uid || currentUid() !== uid) return;
    handledSignIn = uid;
    news.rebuildPages();
  };

  return {
    stopWatchingSignIns,
    forgetShopper,
    loadFirebaseUserInfo,
    changeUserInfo: (uid: string, change: ChangeUserInfo) => {
      if (uid !== currentUid()) return;
      latestResponse.recordChange(change);
      show(uid, change(root.userInfo ?? NOBODY));
    },
    /** Loads changes from another phone, or all data if loading has failed at sign-in. */
    askForMemberNews: () => {
      if (member) loadBehindPages(member);
      else if (currentUid()) void loadFirebaseUserInfo().catch(() => undefined);
    },
  };
}
