import { act, fireEvent, screen, waitFor } from '@testing-library/react';

import type { Control } from '@/definition/controlRecords';
import { AppStateConstants } from '@/shell/appState/constants';

import { noting, on, onePage, renderPages } from '../../test/renderPages';

import { delay } from './async';
import { isGuarding, isIgnoringTaps, reportLayer } from './taps';

const row = (id: string): Control => ({ id, tag: 'View', style: { height: { value: 50 } } });

async function drawPage() {
  const pay = { id: 'pay', tag: 'button', text: 'Pagar', isGuarded: true } as const;
  const app = await renderPages({
    pages: {
      ...onePage(
        { ...pay, events: [on('onPress', 'pay')] },
        { id: 'list', tag: 'flatList', controls: [row('bread'), row('milk')] },
      ),
      next: { id: 'next', tag: 'page' },
    },
    functions: { pay: noting('paid') },
  });
  const { root } = app.processor;
  const send = (type: AppStateConstants, payload?: object) => app.send({ type, payload });
  return {
    ...app,
    changes: {
      'another page closes': async () => {
        await send(AppStateConstants.ROUTING_PUSH, { pageId: 'next' });
        await send(AppStateConstants.ROUTING_GO_BACK);
      },
      'a dialog closes': () => {
        act(() => root.openAlert({ isOpened: true, title: 'Sin conexión' }));
        act(() => root.openAlert({ isOpened: false }));
      },
      'the loader closes': async () => {
        await send(AppStateConstants.LOADING_PAGE_REQUEST_OPEN, {});
        await send(AppStateConstants.LOADING_PAGE_REQUEST_CLOSE);
      },
      'a row is removed from a list': () => app.update('list', { controls: [row('milk')] }),
    },
  };
}

test.each([
  'another page closes',
  'a dialog closes',
  'the loader closes',
  'a row is removed from a list',
] as const)('when %s, a guarded button ignores taps for a second, but no keys', async (change) => {
  // only `setInterval` is faked, which counts the time after a change
  jest.useFakeTimers({
    doNotFake: ['Date', 'requestAnimationFrame', 'setImmediate', 'setTimeout'],
  });
  const { changes, trace, settle } = await drawPage();
  const pass = (time: number) => act(() => void jest.advanceTimersByTime(time));
  const press = async (detail: number) => {
    fireEvent.click(screen.getByText('Pagar'), { detail });
    await settle();
    return trace.splice(0);
  };
  pass(1000);
  expect(await press(1)).toEqual(['paid']);
  await changes[change]();
  pass(950);
  expect(await press(1)).toEqual([]);
  expect(await press(0)).toEqual(['paid']);
  pass(50);
  expect(await press(1)).toEqual(['paid']);
  jest.useRealTimers();
});

test('a double tap does not answer the next question, too', async () => {
  const { processor } = await drawPage();
  const ask = (title: string, onOk: () => void) =>
    processor.root.openConfirmAlert({ isOpened: true, title, onOk });
  const deleteAccount = jest.fn();
  act(() => ask('¿Eliminar tu cuenta?', () => ask('¿De verdad?', deleteAccount)));
  await waitFor(() => expect(isGuarding()).toBe(false), { timeout: 3000 });
  for (let taps = 0; taps < 2; taps += 1)
    fireEvent.click(screen.getByText('Aceptar'), { detail: 1 });
  screen.getByText('¿De verdad?');
  expect(deleteAccount).not.toHaveBeenCalled();
});

test('a dialog can be answered although the list beneath it keeps growing', async () => {
  jest.useFakeTimers({
    doNotFake: ['Date', 'requestAnimationFrame', 'setImmediate', 'setTimeout'],
  });
  const { processor, update } = await drawPage();
  const onOk = jest.fn();
  act(() => processor.root.openAlert({ isOpened: true, title: 'Sin conexión', onOk }));
  act(() => void jest.advanceTimersByTime(500));
  await update('list', { controls: ['bread', 'milk', 'rice'].map(row) });
  act(() => void jest.advanceTimersByTime(500));
  fireEvent.click(screen.getByText('Ok'), { detail: 1 });
  expect(onOk).toHaveBeenCalled();
  jest.useRealTimers();
});

test('the time in which taps are ignored does not pass while the phone is busy', async () => {
  reportLayer();
  const busyUntil = Date.now() + 500;
  while (Date.now() < busyUntil);
  await delay(1);
  expect(isIgnoringTaps()).toBe(true);
  await waitFor(() => expect(isIgnoringTaps()).toBe(false));
});
