import { act, render } from '@testing-library/react';

import type { ControlEvent } from '@/definition/controlRecords';
import type { AppStateAction } from '@/shell/appState/state';

import { prepareApp, type Definition, type Surroundings } from './prepareApp';

/** A record that writes a word into the trace. */
export const noting = (value: string) => ({
  function: 'note',
  entryVars: { value: { source: 'self', value } },
});

/** An event that runs these records. */
export const on = (type: string, ...process: string[]): ControlEvent<any> => ({
  id: `evn_${type}`,
  type,
  process,
});

/** Lets runs that wait for nothing but promises come to their end. */
const settle = () => act(async () => void (await new Promise((done) => setTimeout(done))));

/** Draws a definition written in the test. */
export async function renderPages(definition: Definition, surroundings: Surroundings = {}) {
  const app = await prepareApp(definition, surroundings);
  const drawn = render(<app.Pages />);
  const send = async (action: AppStateAction) => {
    act(() => void app.store.dispatch(action));
    await settle();
  };
  await settle();
  return { ...drawn, ...app, settle, send };
}
