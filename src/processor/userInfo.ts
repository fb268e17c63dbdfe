import { ref } from 'firebase/database';

import { AppStateConstants } from '@/shell/appState/constants';
import { appStateSelectAppId, appStateSelectProjectId } from '@/shell/appState/selectors';
import type { AppStateStore, KeyValueStorage } from '@/shell/appState/state';

import { extractProcessorInfoFromFirebaseRef, flatAppUser, memberPath } from './appUser';
import { buildKeptUserInfo } from './keptUserInfo';
import type { buildMemberNews } from './memberNews';
import { buildNewestAnswer } from './newestAnswer';
import type { ChangeUserInfo, RootProcessor, UserInfo } from './types';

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
  root.databaseCore.cleanListeners(); // or pages would report that they are now refused
  onAccountLeft();
}

/** Nothing of a shopper stays for the next one. */
function forgetAll(services: UserInfoServices) {
  const { root, store } = services;
  root.userInfo = undefined;
  root.controlsExtraData = {};
  for (const name of Object.keys(root.appParams)) delete root.appParams[name];
  store.dispatch({ type: AppStateConstants.FIREBASE_REALTIME_DATABASE_SET_CACHE, payload: [] });
  leavePages(services);
}

/** Keeps the data of the signed-in shopper, and only of that one, in the root processor. */
export function buildUserInfoKeeper(services: UserInfoServices) {
  const { root, store, news } = services;
  const kept = buildKeptUserInfo(services.memberStorage, appStateSelectAppId(store.getState()));
  const newest = buildNewestAnswer<UserInfo>();
  /** Whose data pages show. */
  let member: string | undefined;
  /** Whose data the phone holds: a session that ends by itself leaves it there. */
  let owner: string | undefined;
  let keptAtStart: ReturnType<typeof kept.find> | undefined = kept.find().then((found) => {
    owner = found?.uid;
    return found;
  });

  const currentUid = () => root.firebase.auth().currentUser?.uid;

  /** Of whose sign-in this tab knows: it is not told of what others do. */
  let known: string | undefined;
  const stopWatchingSignIns = root.firebase.auth().beforeAuthStateChanged((user) => {
    known = user?.uid;
  });

  const show = (uid: string, userInfo: UserInfo) => {
    member = uid;
    root.userInfo = userInfo;
    kept.keep({ uid, userInfo });
  };

  const forgetShopper = () => {
    newest.forget(); // or answers that are under way would bring the shopper back
    kept.forget();
    member = undefined;
    owner = undefined;
    forgetAll(services);
  };

  /** Logged out in another tab, or by a changed password: branch and cart wait for the member. */
  const endSession = () => {
    if (owner) kept.keep({ uid: owner });
    member = undefined;
    leavePages(services);
    news.startAnew();
  };

  /** What nobody waits for takes effect only where it suits the shopper. */
  const load = async (uid: string, isAwaited: boolean) => {
    const isSignedIn = () => currentUid() === uid;
    const read = await newest.ask(() => readUserInfo(root, store, uid), isSignedIn);
    if (!read) return;
    const showAll = (userInfo: UserInfo) => show(uid, userInfo);
    news.forget();
    if (isAwaited || !root.userInfo) showAll(read());
    else news.receive(root.userInfo, read, showAll);
  };
  const loadBehindPages = (uid: string) => void load(uid, false).catch(() => undefined); // the next load tries again

  /** Ends once there is something to show: at a start what the phone has kept, else the answer. */
  const loadFirebaseUserInfo = async () => {
    if (!appStateSelectProjectId(store.getState()) || !appStateSelectAppId(store.getState()))
      return;
    const found = keptAtStart && (await keptAtStart);
    keptAtStart = undefined;
    const uid = currentUid();
    if (!uid) {
      known = undefined;
      root.userInfo = { ...NOBODY };
      if (member) endSession();
      return;
    }
    if (owner && owner !== uid) forgetShopper();
    owner = uid;
    if (found?.uid === uid && found.userInfo) {
      known = uid;
      show(uid, found.userInfo);
      loadBehindPages(uid);
      return;
    }
    await load(uid, true);
    if (known === uid || currentUid() !== uid) return; // a sign-in of this tab leads on by itself
    known = uid;
    news.startAnew();
  };

  return {
    stopWatchingSignIns,
    forgetShopper,
    loadFirebaseUserInfo,
    /** The member has written this: it holds at once, and nobody is asked. */
    changeUserInfo: (uid: string, change: ChangeUserInfo) => {
      if (uid !== currentUid()) return;
      newest.change(change);
      show(uid, change(root.userInfo ?? NOBODY));
    },
    /** Her other phone may have changed something, or her data have not come when she signed in. */
    askForMemberNews: () => {
      if (member) loadBehindPages(member);
      else if (currentUid()) void loadFirebaseUserInfo().catch(() => undefined);
    },
  };
}
