/** @jest-environment node */
import { signInWithEmailAndPassword } from 'firebase/auth';

import { startCloudAndClient } from '../../../test/cloudClient';

import { createFunctionLogger } from './functionLogger';

let client: Awaited<ReturnType<typeof startCloudAndClient>>;
beforeAll(async () => {
  client = await startCloudAndClient();
  await signInWithEmailAndPassword(client.firebase.auth(), 'adm-root@velmora.test', 'velmora1');
});
afterAll(() => client.close());

test('the last ten runs are stored, even if they run at the same time', async () => {
  let ids = 0;
  const args = {
    appId: 'app',
    database: client.firebase.database(),
    functionId: 'func',
    generateId: () => `run${(ids += 1)}`,
    getTimestamp: () => 5,
  };
  const first = await createFunctionLogger(args);
  const cyclic: Record<string, unknown> = { price: 1 };
  cyclic.self = cyclic;
  await first.updateArgs(cyclic);
  const others = await Promise.all(Array.from({ length: 9 }, () => createFunctionLogger(args)));
  await Promise.all([first.updateCallback('onEnd'), others[0]?.updateReturn([1])]);

  const runs = () => Object.values(client.cloud.database.read('functionLogsByApp/app/func') ?? {});
  expect(runs()).toHaveLength(10);
  expect(runs()).toEqual(
    expect.arrayContaining([
      {
        id: 'run1',
        timestamp: 5,
        args: '{"price":1,"self":"[recursive]"}',
        callbacks: { onEnd: { args: 'null', timestamp: 5 } },
      },
      { id: 'run2', timestamp: 5, returnValue: '[1]' },
    ]),
  );

  await createFunctionLogger(args);
  await first.updateReturn('too late');
  expect(runs().map((run) => (run as { id: string }).id)).not.toContain('run1');
});
