import { randomUUID } from 'node:crypto';
import { join } from 'node:path';

import { Accounts } from './accounts';
import { Database } from './database';
import { Faults } from './faults';
import { FileContents } from './files';
import { Log } from './log';
import { Devices } from './push';
import { buildNotices } from './seed/notices';
import { noticesPath, seed } from './seed/seed';
import { SizeLimit } from './sizeLimit';
import { StateFile } from './state';
import type { Cloud } from './types';

type AppProcesses = typeof import('./appProcesses');

export interface StateOptions {
  /** If absent, the state is only kept in memory. */
  stateFolder?: string;
  /** The Firebase project id in the ID tokens. */
  projectId?: string;
  now?: () => number;
}

/** Creates all parts of a cloud that is served at `address`. */
export function openCloud(
  address: string,
  { stateFolder, projectId, now = Date.now }: StateOptions,
) {
  const file = stateFolder ? new StateFile(stateFolder, address) : undefined;
  // A state saved by an older version may lack some parts. They start with the demo data.
  const state = { ...seed(address, now()), ...file?.load() };
  const changed = () => file?.saveSoon(state);
  let runner: ReturnType<AppProcesses['openProcessRunner']> | undefined;
  const cloud: Cloud = {
    address,
    projectId: projectId ?? 'velmora-local',
    now,
    state,
    scheduleSave: changed,
    sizeLimit: new SizeLimit(state),
    database: new Database(state, now, changed),
    accounts: new Accounts(state, changed),
    devices: new Devices(state, changed),
    fileContents: new FileContents(stateFolder && join(stateFolder, 'uploads')),
    openCodes: new Map(),
    ownerKey: randomUUID(),
    runProcess: async (request, caller) => {
      // The app's runtime is large, so it is loaded when it is first needed.
      // eslint-disable-next-line @typescript-eslint/no-require-imports
      runner ??= (require('./appProcesses') as AppProcesses).openProcessRunner(cloud);
      return runner.run(request, caller);
    },
    log: new Log(now),
    faults: new Faults(),
  };
  // The app only shows today's notices, so the demo ones get today's date at each start.
  cloud.database.set(noticesPath, buildNotices(now()));
  const end = async () => {
    await runner?.close();
    file?.save(state);
  };
  return { cloud, end };
}
