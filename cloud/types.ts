import type { Account, Accounts } from './accounts';
import type { Database } from './database';
import type { Tree } from './databaseTree';
import type { Faults } from './faults';
import type { FileContents, StoredFile } from './files';
import type { Answer, Call } from './http';
import type { Log } from './log';
import type { Devices } from './push';
import type { CardCustomer, CardOrder } from './services/cards';
import type { SizeLimit } from './sizeLimit';

/** Everything that is saved and survives a restart. */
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

/** The parts, state and settings that all services share. */
export interface Cloud {
  /** "http://host:port", without a trailing slash. */
  address: string;
  projectId: string;
  now: () => number;
  state: CloudState;
  /** Schedules a save. Must be called after every change of `state`. */
  scheduleSave: () => void;
  sizeLimit: SizeLimit;
  database: Database;
  accounts: Accounts;
  devices: Devices;
  fileContents: FileContents;
  /** Pending SMS codes by phone number: messages sent, attempts made, and when the code expires. */
  openCodes: Map<string, { sent: number; tried: number; until: number }>;
  /** Token that gives the cloud's own processes full access to the database. New at each start. */
  ownerKey: string;
  /** Runs a process that the app definition marks for the cloud. */
  runProcess: (request: Record<string, unknown>, caller?: Account) => Promise<unknown>;
  log: Log;
  faults: Faults;
}

export type Service = (call: Call, cloud: Cloud) => Answer | Promise<Answer>;
