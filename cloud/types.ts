import type { Account, Accounts } from './accounts';
import type { Database } from './database';
import type { Tree } from './databaseTree';
import type { Faults } from './faults';
import type { FileContents, StoredFile } from './files';
import type { Answer, Call } from './http';
import type { Log } from './log';
import type { Devices } from './push';
import type { Room } from './room';
import type { CardCustomer, CardOrder } from './services/cards';

/** All that outlives a restart. */
export interface CloudState {
  data: Tree;
  accounts: Record<string, Account>;
  /** Messaging tokens of phones and browsers, each with the member who uses it. */
  devices: Record<string, { appId: string; uid: string }>;
  files: Record<string, StoredFile>;
  cardCustomers: Record<string, CardCustomer>;
  cardOrders: Record<string, CardOrder>;
  usedCardTokens: string[];
}

/** What the services share. */
export interface Cloud {
  /** "http://host:port", without a slash at the end. */
  address: string;
  projectId: string;
  now: () => number;
  state: CloudState;
  /** To be called after every change of `state`. */
  changed: () => void;
  room: Room;
  database: Database;
  accounts: Accounts;
  devices: Devices;
  contents: FileContents;
  /** By phone the SMS codes that have been sent, and not been taken yet; `until` is a time. */
  openCodes: Map<string, { sent: number; tried: number; until: number }>;
  /** Opens the whole database to the cloud's own processes; new at each start. */
  ownerKey: string;
  /** Runs one of the definition's processes that are meant for the cloud. */
  runProcess: (request: Record<string, unknown>, caller?: Account) => Promise<unknown>;
  log: Log;
  faults: Faults;
}

export type Service = (call: Call, cloud: Cloud) => Answer | Promise<Answer>;
