import { fireEvent, screen } from '@testing-library/react';

import { buildBackPage } from '@/functions/interface/backPage';
import { callableConfirmationAlert } from '@/functions/interface/confirmationAlert';
import { modifyControl } from '@/functions/interface/modifyControl';
import { callableOpenSideMenu } from '@/functions/interface/openSideMenu';
import { pushPage } from '@/functions/interface/pushPage';
import { callableToggleBottomMenu } from '@/functions/interface/toggleBottomMenu';
import { callableTogglePageLoader } from '@/functions/interface/togglePageLoader';

import { demoDefinition } from '../../../test/fixtures/demoDefinition';
import { renderPages } from '../../../test/renderPages';

const callables = {
  modifyDOM: modifyControl,
  pushWindow: pushPage,
  backSreen: buildBackPage,
  openSideMenu: callableOpenSideMenu,
  toggleBottomMenu: callableToggleBottomMenu,
  togglePageLoader: callableTogglePageLoader,
  confirmationAlert: callableConfirmationAlert,
};

test('the demo app changes texts, opens sheets and dialogs, and moves its loader to the next page', async () => {
  const { store, settle } = await renderPages(demoDefinition, { callables });
  const press = async (name: string) => {
    fireEvent.click(screen.getByText(name));
    await settle();
  };
  const isShown = (text: string) => screen.queryByText(text) !== null;

  await press('Cambiar el saludo');
  expect([isShown('Hola'), isShown('Buenas tardes')]).toEqual([false, true]);

  await press('Hoja');
  expect(isShown('Búsquedas recientes')).toBe(true);
  await press('Hoja');
  expect(isShown('Búsquedas recientes')).toBe(false);

  await press('Preguntar');
  await press('No');
  expect(isShown('¿Deseas cambiar de sucursal?')).toBe(false);

  await press('Cargar');
  expect(screen.getAllByLabelText('Cargando')).toHaveLength(1);

  await press('Abrir el carrito');
  expect(isShown('Aún no hay productos')).toBe(true);
  expect(store.getState().routing.stack).toHaveLength(2);
  // The loader moves to the page on top.
  expect(screen.getAllByLabelText('Cargando')).toHaveLength(1);
});
