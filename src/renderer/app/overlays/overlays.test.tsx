import { act, fireEvent, screen } from '@testing-library/react';

import { AppStateConstants } from '@/shell/appState/constants';
import { showToast } from '@/shell/platform/toast';

import { onePage, renderPages } from '../../../../test/renderPages';

const pages = onePage();
const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));

test('a dialog closes before its answer is handled, so that the handler can open another one', async () => {
  const { processor } = await renderPages({ pages });
  const { root } = processor;
  act(() =>
    root.openConfirmAlert({
      isOpened: true,
      title: '¿Deseas cambiar de sucursal?',
      onOkText: 'Si',
      onCancelText: 'No',
      onOk: () => root.openConfirmAlert({ isOpened: true, title: '¿Vaciar el carrito?' }),
    }),
  );
  press('Si');
  expect(screen.queryByText('¿Deseas cambiar de sucursal?')).toBeNull();
  expect(screen.queryByText('¿Vaciar el carrito?')).not.toBeNull();
  press('Cancelar');
  expect(screen.queryByRole('dialog')).toBeNull();
});

test('an input dialog keeps its text when the page changes, and the next dialog starts empty', async () => {
  const start = onePage({ id: 'name', tag: 'text', text: 'Cargando' });
  const { processor, update, send } = await renderPages({
    pages: { ...start, next: { id: 'next', tag: 'page' } },
  });
  const onSubmit = jest.fn();
  const onEmpty = jest.fn();
  const ask = (title: string) =>
    act(() => processor.root.openInputDialog({ isOpened: true, title, onSubmit, onEmpty }));
  const field = () => screen.getByRole<HTMLInputElement>('textbox');

  ask('¿Cupón?');
  fireEvent.change(field(), { target: { value: 'ENVIO15' } });
  await update('name', { text: 'Ana' });
  expect(field().value).toBe('ENVIO15');
  await send({ type: AppStateConstants.ROUTING_PUSH, payload: { pageId: 'next' } });
  expect(field().value).toBe('ENVIO15');
  ask('¿Tarjeta?');
  expect(field().value).toBe('');
  press('Aceptar');
  expect([onSubmit.mock.calls, onEmpty.mock.calls]).toEqual([[], [[]]]);
});

test('an ad that is not available reports one error and closes', async () => {
  const { processor, applicationStore } = await renderPages({ pages });
  const onError = jest.fn();
  const onLoaded = jest.fn();
  act(() => processor.root.openAdMobInterstitialAds({ isOpened: true, onError, onLoaded }));
  expect(onError).toHaveBeenCalledTimes(1);
  expect(onLoaded).not.toHaveBeenCalled();
  expect(applicationStore.getState().appState.openAdMobInterstitialAds.isOpened).toBe(false);
});

test('a toast disappears by itself, and a new one shows for its full time', async () => {
  await renderPages({ pages });
  jest.useFakeTimers();
  const toast = (message: string, drawnAfter = 0) =>
    act(() => {
      showToast({ message, duration: 'short', gravity: 'bottom' });
      jest.advanceTimersByTime(drawnAfter);
    });
  toast('Agregado al carrito');
  act(() => jest.advanceTimersByTime(1500));
  toast('Sin stock');
  act(() => jest.advanceTimersByTime(1500));
  expect(screen.getByRole('status').textContent).toBe('Sin stock');
  toast('Sucursal cerrada', 1000); // the time of the previous toast ends before this one is drawn
  expect(screen.getByRole('status').textContent).toBe('Sucursal cerrada');
  act(() => jest.advanceTimersByTime(2000));
  expect(screen.getByRole('status').textContent).toBe('');
  jest.useRealTimers();
});
