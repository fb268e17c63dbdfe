import type { DataSnapshot } from 'firebase/database';
import type { UnknownAction } from 'redux';

import type { ControlRecord } from '@/definition/controlRecords';
import type { ApiRecord, EntryVar, FunctionIds, FunctionRecord } from '@/definition/types';
import type { DatabaseCore } from '@/processor/database/types';
import type { AppStateStore, ControlInfo, KeyValueStorage } from '@/shell/appState/state';
import type {
  AlertContext,
  ApplicationStateSlice,
  ConfirmAlertContext,
  ImageViewerContext,
  InputDialogContext,
  InterstitialContext,
} from '@/shell/applicationStore/types';
import type { FirebaseServices } from '@/shell/platform/firebase';

/** The last output of each function record of a run, by record id. */
export interface Outputs {
  get(functionId: string): unknown;
  set(functionId: string, output: unknown): unknown;
}

/** A function record with the built-in function that implements it. */
export interface Step {
  readonly record: FunctionRecord;
  readonly callable: Callable;
  readonly functionsDefinitions: FunctionsDefinitions;
  readonly extraFunctionDefinitions?: FunctionsDefinitions;
}

export type ExecuteProcesses = (
  functionId?: string,
  steps?: readonly Step[],
  output?: unknown,
) => Promise<void>;

export interface CallableArgs {
  functionId: string;
  entryVars: Record<string, unknown>;
  callbacks: Record<string, readonly Step[] | undefined>;
  callbacksDefinition?: Record<string, FunctionIds>;
  executeProcesses: ExecuteProcesses;
  processor: Processor;
  store: AppStateStore;
  lastFunctionsOutputs: Outputs;
  controlCallerId?: string;
  eventOutputs?: unknown;
  moduleDefinition?: FunctionRecord['moduleDefinition'];
  extraFunctionDefinitions?: FunctionsDefinitions;
}

export type Callable = (args: CallableArgs) => unknown;

/** Built-in functions by name. Has no prototype, so that it has no function named "constructor". */
export type FunctionsDefinitions = Readonly<Record<string, Callable | undefined>>;

export interface RunContext {
  controlCallerId?: string;
  lastFunctionsOutputs: Outputs;
  eventOutputs?: unknown;
  /** Called for each step that fails. The run itself goes on and never rejects. */
  onFailedStep?: (error: unknown) => void;
}

/** Returns a promise only if the value is asynchronous. Errors come as rejected promises. */
export type EvaluateEntryVar = (entryVar: EntryVar | readonly EntryVar[]) => unknown;

export interface Processor {
  id: string;
  root: RootProcessor;
  requestDevEnvVariableFromNetwork: () => Promise<unknown>;
  /** The inputs of the app process that this processor runs. Undefined if it runs a page. */
  ovewritedPageParams?: Record<string, unknown>;
  copyProcessorWithContext(ovewritedPageParams: Record<string, unknown>): Processor;
  evaluateVarFactory(context: RunContext): EvaluateEntryVar;
  destroy(): void;
}

export interface UserInfo {
  name: string | null;
  email: string | null;
  phone: string | number | null;
  photoURL: string | null;
  customData?: Record<string, unknown>;
}

export type ChangeUserInfo = (userInfo: UserInfo) => UserInfo;

/** The data of a list item, and the processor that runs the steps of the controls in the item. */
export interface ControlRunContext {
  processor?: Processor;
  itemContext?: { id: string; data: unknown };
}

export interface Cancelable {
  cancel(): void;
}

export interface AlertButton {
  text: string;
  onPress?: () => void;
}

export type ShowAlert = (title: string, message?: string, buttons?: AlertButton[]) => void;

type CloudCall = (data: Record<string, unknown>) => Promise<unknown>;

export interface CloudCalls {
  rendererLogIn: CloudCall;
  rendererSignIn: CloudCall;
  rendererUpdateCloudMessageToken: CloudCall;
  saveMemberData: CloudCall;
  rendererChangeMyPassword: CloudCall;
  executeAppProcessCloud: CloudCall;
  renderForgetPassword: CloudCall;
}

export interface RootProcessorArgs {
  store: AppStateStore;
  /** Dispatches to the global `applicationStore`, not to `store`. */
  dispatch: (action: UnknownAction) => unknown;
  alert: ShowAlert;
  /** Set in preview builds (see `isRenderer` in the build settings), but not by `npm start`. */
  isInDevelopment: boolean;
  getApplicationState: () => ApplicationStateSlice;
  firebase: FirebaseServices;
  platformOS: string;
  getLanguageLocale: () => string;
  environment?: unknown;
  onClearListeners?: () => void;
  /** Called after the member has signed out or another member has signed in. */
  onAccountLeft?: () => void;
  /** Stores the member's data for the next start. */
  memberStorage?: KeyValueStorage;
  startProcess?: (appProcessId: string) => void;
}

export interface ProcessorArgs extends RootProcessorArgs {
  requestDevEnvVariableFromNetwork: () => Promise<unknown>;
}

type TimerHandle = ReturnType<typeof setInterval>;

/** Services, shared values, and the timers and listeners that are running. */
export interface RootProcessor extends Omit<
  RootProcessorArgs,
  'store' | 'onClearListeners' | 'onAccountLeft' | 'memberStorage' | 'startProcess'
> {
  userInfo?: UserInfo;
  databaseCore: DatabaseCore;
  cloud: CloudCalls;
  userUid?: string;
  arrayIntervals: TimerHandle[];
  arrayOfTimeouts: string[];
  appParams: Record<string, unknown>;
  controlsExtraData: Record<string, unknown>;
  setAppParam(name: string, value: unknown): void;
  setControlExtraData(change: { controlId: string; path?: string; data: unknown }): void;
  createFunctionLogger(functionId: string): Promise<unknown>;
  openInputDialog(context: InputDialogContext): void;
  openAlert(context: AlertContext): void;
  openConfirmAlert(context: ConfirmAlertContext): void;
  openAdMobInterstitialAds(context: InterstitialContext): void;
  openImageViewer(context: ImageViewerContext): void;
  setUserUid(id: string): void;
  setUserInfo(userInfo?: UserInfo): void;
  getIsBottomMenuOpened(): boolean;
  getAPIInformationById(apiId: string): ApiRecord | undefined;
  getControlInfoById(controlId: string): ControlInfo | undefined;
  getControlById(controlId: string): ControlRecord | null;
  setIsSideMenuOpened(isOpened?: boolean): void;
  setTransitionSideMenu(transition: { type?: string; speed?: string }): void;
  setIsBottomMenuOpened(flag: boolean): void;
  /** Whether the side menu is open. Set by the menu itself and by the function that opens it. */
  isSideMenuOpened?: boolean;
  cleanListeners(): void;
  controlListUpdatersById: Record<string, Cancelable | undefined>;
  registerListUpdater(controlId: string, updater: Cancelable): void;
  cleanAllListUpdaters(): void;
  geoFireListeners: GeoFireListener[];
  registerGeoFireListener(entry: GeoFireListener): void;
  cleanGeoFireListeners(): void;
  geoQuerySubscriptions: Cancelable[];
  cancelGeoQuery(): void;
  registerGeoQuery(subscriptions: Cancelable[]): void;
  arrayTimers: TimerHandle[];
  registerTimer(entry: { timer: TimerHandle }): void;
  clearTimers(): void;
  controlsRunContext: Record<string, ControlRunContext | undefined>;
  getControlRunContext(controlId?: string): ControlRunContext | undefined;
  setControlRunContext(controlId: string, context: ControlRunContext): void;
  /** Removes the contexts of controls that no longer exist. */
  dropRunContexts(): void;
  destroy(): void;
  registerInterval(operation: () => void, milliseconds: number): TimerHandle;
  registerTimeout(operation: () => void, milliseconds: number): void;
  clearIntervals(): void;
  stopInterval(handle: TimerHandle): void;
  loadFirebaseUserInfo(): Promise<void>;
  /** Applies a change that this member has just saved, without reading it back. */
  changeUserInfo(uid: string, change: ChangeUserInfo): void;
  /** Checks in the background whether the member's data has changed on another device. */
  askForMemberNews(): void;
  /** Deletes the shopper's data from memory (pages, app values, cache) and her stored profile. */
  forgetShopper(): void;
}

export interface GeoFireListener {
  path: string;
  listener: (snapshot: DataSnapshot) => void;
}
