import { act, render } from '@testing-library/react';
import type { ReactNode } from 'react';

import type { Control, ControlEvent, Page } from '@/definition/controlRecords';
import { AppStateConstants } from '@/shell/appState/constants';
import type { AppStateAction } from '@/shell/appState/state';

import { prepareApp, type Definition, type Surroundings } from './prepareApp';
import { note, self } from './records';

export const noting = (value: string) => note(self(value));

/** An event that runs the function records with these ids. */
export const on = <Type extends string>(type: Type, ...process: string[]): ControlEvent<Type> => ({
  id: `evn_${type}`,
  type,
  process,
});

/** The `pages` of a definition with a single page, which has these controls. */
export const onePage = (...controls: Control[]): Record<string, Page> => ({
  page: { id: 'page', tag: 'page', initialPage: true, controls },
});

/** Returns a component that replaces a real one, and a function that returns its latest props. */
export function makeProbe(draw: (props: any) => ReactNode = () => null) {
  let handed: any = {};
  const Probe: any = (props: any) => {
    handed = props;
    return draw(props);
  };
  return { Probe, handed: () => handed };
}

/** Waits for steps that depend only on promises or on an animation frame. */
const settle = () =>
  act(async () => {
    await new Promise(requestAnimationFrame);
    await new Promise((done) => setTimeout(done, 1));
  });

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
  /** Returns the control's current record in the store. */
  const stored = (id: string) =>
    app.store.getState().flattedControls.get(id)!.control as Record<string, any>;
  await settle();
  return { ...drawn, ...app, settle, send, update, stored };
}
