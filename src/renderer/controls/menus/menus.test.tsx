import { act, fireEvent, screen } from '@testing-library/react';

import type { Page, SideMenu } from '@/definition/controlRecords';
import { callableOpenSideMenu } from '@/functions/interface/openSideMenu';
import { goBack } from '@/renderer/boot/goBack';

import { passTime } from '../../../../test/passTime';
import { on, renderPages } from '../../../../test/renderPages';

const page: Page = {
  id: 'page',
  tag: 'page',
  initialPage: true,
  sideMenu: true,
  controls: [{ id: 'open', tag: 'button', text: 'Menú', events: [on('onPress', 'open')] }],
  bottomMenuSheet: {
    id: 'sheet',
    tag: 'bottomMenuSheet',
    active: true,
    controls: [{ id: 'recent', tag: 'text', text: 'Búsquedas recientes' }],
  },
};
const sideMenu: SideMenu = {
  id: 'menu',
  tag: 'sideMenu',
  style: { width: { value: 296 } },
  controls: [{ id: 'home', tag: 'text', text: 'Inicio' }],
};

const draw = (animationSpeed?: string) =>
  renderPages(
    {
      pages: { page },
      menus: { sideMenu },
      functions: {
        open: {
          function: 'openSideMenu',
          entryVars: { animationSpeed: { source: 'self', value: animationSpeed } },
        },
      },
    },
    { callables: { openSideMenu: callableOpenSideMenu } },
  );

const isOpen = () => screen.queryByText('Inicio') !== null;
const pressBeside = () => fireEvent.click(screen.getByRole('button', { name: 'Cerrar el menú' }));

test('two quick presses beside the side menu close it once, and it can be opened again', async () => {
  const { processor } = await draw('Fast');
  jest.useFakeTimers();
  const open = async () => {
    fireEvent.click(screen.getByRole('button', { name: 'Menú' }));
    await passTime(0);
  };
  await open();
  pressBeside();
  pressBeside();
  expect(processor.root.isSideMenuOpened).toBe(false);
  await passTime(199);
  expect(isOpen()).toBe(true);
  await passTime(1);
  expect(isOpen()).toBe(false);
  await open();
  await passTime(200);
  expect(isOpen()).toBe(true);
  jest.useRealTimers();
});

test('the back button closes an open side menu before it leaves the page', async () => {
  const { store, processor, settle } = await draw();
  await act(async () => fireEvent.click(screen.getByRole('button', { name: 'Menú' })));
  await settle();
  expect(isOpen()).toBe(true);
  act(() => expect(goBack(store, processor)).toBe(true));
  expect(isOpen()).toBe(false);
  expect(goBack(store, processor)).toBe(false);
});

test('a bottom sheet shows only while it is both open and active', async () => {
  const { processor, update } = await draw();
  const isShown = () => screen.queryByText('Búsquedas recientes') !== null;
  act(() => processor.root.setIsBottomMenuOpened(true));
  expect(isShown()).toBe(true);
  await update('sheet', { active: false });
  expect(isShown()).toBe(false);
});
