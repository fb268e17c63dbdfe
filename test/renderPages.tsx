import { act, render } from '@testing-library/react';
import type { ReactNode } from 'react';

import type { Control, ControlEvent, Page } from '@/definition/controlRecords';
import { AppStateConstants } from '@/shell/appState/constants';
import type { AppStateAction } from '@/shell/appState/state';

import { prepareApp, type Definition, type Surroundings } from './prepareApp';
import { note, self } from './records';

/** A record that writes a word into the trace. */
export const noting = (value: string) => note(self(value));

/** An event that runs these records. */
export const on = <Type extends string>(type: Type, ...process: string[]): ControlEvent<Type> => ({
  id: `evn_${type}`,
  type,
  process,
});

/** The pages of an app that has only one, with these controls. */
export const onePage = (...controls: Control[]): Record<string, Page> => ({
  page: { id: 'page', tag: 'page', initialPage: true, controls },
});

/** A component in place of a real one, and a way to see what it was handed last. */
export function makeProbe(draw: (props: any) => ReactNode = () => null) {
  let handed: any = {};
  const Probe: any = (props: any) => {
    handed = props;
    return draw(props);
  };
  return { Probe, handed: () => handed };
}

/** Lets runs that wait for nothing but promises, or for a frame, come to their end. */
const settle = () =>
  act(async () => {
    await new Promise(requestAnimationFrame);
    await new Promise((done) => setTimeout(done, 1));
  });

/** Draws a definition written in the test. */
export async function renderPages(definition: Definition, surroundings: Surroundings = {}) {
  const app = await prepareApp(definition, surroundings);
  const drawn = render(<app.Pages />);
  const send = async (action: AppStateAction) => {
    act(() => void app.store.dispatch(action));
    await settle();
  };
  const update = (id: string, dataToUpdate: object) => {
    const payload = { control: { id }, dataToUpdate };
    return send({ type: AppStateConstants.BO_UPDATE_CONTROL_BY_ID, payload });
  };
  /** The control as the store now holds it. */
  const stored = (id: string) =>
    app.store.getState().flattedControls.get(id)!.control as Record<string, any>;
  await settle();
  return { ...drawn, ...app, settle, send, update, stored };
}
