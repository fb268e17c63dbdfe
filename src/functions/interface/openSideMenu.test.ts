import { runFunction } from '../../../test/runFunction';

import { callableOpenSideMenu } from './openSideMenu';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('the side menu and isSideMenuOpened stay in sync during quick presses', async () => {
  const menu: { isOpened?: boolean; type?: string } = {};
  const root = {
    isSideMenuOpened: undefined as boolean | undefined,
    setIsSideMenuOpened: (isOpened: boolean) => (menu.isOpened = isOpened),
    setTransitionSideMenu: ({ type }: { type?: string }) => (menu.type = type),
  };
  const press = (animationSpeed?: string) =>
    runFunction(callableOpenSideMenu, { animationSpeed }, { processor: { root } });

  await press('Fast');
  expect([menu, root.isSideMenuOpened]).toEqual([{ isOpened: true, type: 'SlideRight' }, true]);
  await press('Fast');
  await press('Fast');
  expect([menu, root.isSideMenuOpened]).toEqual([{ isOpened: true, type: 'SlideRightOut' }, true]);
  await jest.advanceTimersByTimeAsync(200);
  expect([menu.isOpened, root.isSideMenuOpened]).toEqual([false, false]);

  const { ran } = await press();
  expect([menu, ran]).toEqual([{ isOpened: true, type: undefined }, [['successProcess']]]);
  await press();
  expect([menu.isOpened, root.isSideMenuOpened]).toEqual([false, false]);
});
