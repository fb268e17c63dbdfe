import { runFunction } from '../../../test/runFunction';

import { endAlone, startAlone } from './alone';

/** A fake of the browser's Web Locks: a name is locked until the callback has finished. */
function browserLocks() {
  const held = new Set<string>();
  const request = async (name: string, _: object, hold: (lock: object | null) => unknown) => {
    if (held.has(name)) return hold(null);
    held.add(name);
    await hold({});
    return held.delete(name);
  };
  return { held, request };
}

test('a lock is released even if the member has signed out in the meantime', async () => {
  const locks = browserLocks();
  Object.assign(navigator, { locks });
  const appParams: Record<string, unknown> = {};
  const setAppParam = (name: string, value: unknown) => void (appParams[name] = value);
  const surroundings = { processor: { root: { appParams, setAppParam } } };
  const run = async (kind: typeof startAlone | typeof endAlone) =>
    (await runFunction(kind, { name: 'order' }, surroundings)).ran;

  expect(await run(startAlone)).toEqual([['onAlone']]);
  expect(await run(startAlone)).toEqual([]);
  // Deletes the app values, as signing out does. `endAlone` has to release the lock without them.
  for (const name of Object.keys(appParams)) delete appParams[name];
  await run(endAlone);
  expect(await run(startAlone)).toEqual([['onAlone']]);
  await run(endAlone);

  locks.held.add('order'); // by another tab
  expect(await run(startAlone)).toEqual([['onTaken']]);
  locks.held.delete('order');
  expect(await run(startAlone)).toEqual([['onAlone']]);
});
