import { act, screen } from '@testing-library/react';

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

test('under the loader no button can be reached, but shoppers type on', async () => {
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

test('a field that is asked for behind a message has the focus once that is answered', async () => {
  const { processor, focused, field } = await drawPage();
  act(() => processor.root.openAlert({ isOpened: true, title: 'Revisa tu correo' }));
  act(() => field.focus());
  expect(focused()).toBe('dialog');
  act(() => screen.getByText('Ok').click());
  expect(focused()).toBe(field);
});
