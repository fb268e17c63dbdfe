import { act, screen, waitFor } from '@testing-library/react';

import type { Control } from '@/definition/controlRecords';
import { AppStateConstants } from '@/shell/appState/constants';

import { on, onePage, renderPages } from '../../../test/renderPages';

const controls: Control[] = [
  { id: 'order', tag: 'button', text: 'Pedir', events: [on('onPress', 'order')] },
  { id: 'field', tag: 'ionitem', placeHolder: 'Correo' },
];

async function drawPage() {
  const app = await renderPages({ pages: onePage(...controls) });
  const focused = () => document.activeElement?.getAttribute('role') ?? document.activeElement;
  const order = screen.getByRole('button', { name: 'Pedir' });
  const field = screen.getByPlaceholderText('Correo');
  return { ...app, focused, order, field };
}

test('under the loader, buttons cannot be focused but text fields can', async () => {
  const { send, focused, order, field } = await drawPage();
  act(() => order.focus());
  await send({ type: AppStateConstants.LOADING_PAGE_REQUEST_OPEN, payload: {} });
  expect(focused()).toBe('progressbar');
  act(() => order.focus());
  expect(focused()).toBe('progressbar');
  act(() => field.focus());
  expect(focused()).toBe(field);
  act(() => order.focus());
  await send({ type: AppStateConstants.LOADING_PAGE_REQUEST_CLOSE });
  expect(document.activeElement).toBe(order);
});

test('a field that should get the focus behind a dialog gets it when the dialog closes', async () => {
  const { processor, update, focused, field } = await drawPage();
  act(() => processor.root.openAlert({ isOpened: true, title: 'Revisa tu correo' }));
  await update('field', { focus: true });
  expect(focused()).toBe('dialog');
  act(() => screen.getByText('Ok').click());
  await waitFor(() => expect(focused()).toBe(field));
});

test('a new page gets the focus; going back or closing a dialog restores the previous focus', async () => {
  const pages = onePage(...controls);
  pages.page!.label = 'Inicio';
  pages.next = { id: 'next', tag: 'page', label: 'Carrito', controls: [] };
  const { send, processor } = await renderPages({ pages });
  const focused = () => document.activeElement?.getAttribute('aria-label');
  const order = screen.getByRole('button', { name: 'Pedir' });
  expect(focused()).toBe('Inicio');
  act(() => order.focus());
  await send({ type: AppStateConstants.ROUTING_PUSH, payload: { pageId: 'next' } });
  expect(focused()).toBe('Carrito');
  await send({ type: AppStateConstants.ROUTING_GO_BACK });
  expect(document.activeElement).toBe(order);

  // after two dialogs in a row the focus returns to the page
  const ask = (title: string, onOk?: () => void) =>
    processor.root.openConfirmAlert({ isOpened: true, title, onOk });
  act(() => ask('¿Vaciar?', () => ask('¿De verdad?')));
  expect(order.closest('[inert]')).not.toBeNull();
  for (const title of ['¿Vaciar?', '¿De verdad?']) {
    expect(focused()).toBe(title);
    act(() => screen.getByText('Aceptar').click());
  }
  expect(order.closest('[inert]')).toBeNull();
  expect(document.activeElement).toBe(order);
});
