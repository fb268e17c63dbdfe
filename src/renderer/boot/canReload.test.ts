import { trackWrite } from '@/processor/database/connection';
import type { Processor } from '@/processor/types';
import type { AppStateStore } from '@/shell/appState/state';

import { canReload } from './canReload';

const canReloadWith = ({ loader = false, question = false }) => {
  const store = { getState: () => ({ loadingPage: { isOpened: loader } }) };
  const dialogs = ['openAlert', 'openConfirmAlert', 'openInputDialog'];
  const state = Object.fromEntries(dialogs.map((name) => [name, { isOpened: question }]));
  const processor = { root: { getApplicationState: () => state } };
  return canReload(store as AppStateStore, processor as unknown as Processor);
};

test('the shop may not reload while a loader or dialog is open or a write is pending', async () => {
  expect(canReloadWith({})).toBe(true);
  expect(canReloadWith({ loader: true })).toBe(false);
  expect(canReloadWith({ question: true })).toBe(false);
  let answer = () => {};
  const write = trackWrite(new Promise<void>((resolve) => (answer = resolve)));
  expect(canReloadWith({})).toBe(false);
  answer();
  await write;
  expect(canReloadWith({})).toBe(true);
});
