import type { Processor } from '@/processor/types';
import { AppStateConstants } from '@/shell/appState/constants';
import type { AppStateStore } from '@/shell/appState/state';

import { goBack } from './goBack';

test('back waits for the loader, closes what lies over the page, then all pages but one', () => {
  const left: string[] = [];
  let stack = [{ pageId: 'home' }, { pageId: 'product' }];
  const overlays = { openImageViewer: { isOpened: true }, sideMenuContext: { isOpened: false } };
  let isSheetOpened = true;
  const loadingPage = { isOpened: true };
  const root = {
    getApplicationState: () => overlays,
    openImageViewer({ isOpened }: { isOpened: boolean }) {
      overlays.openImageViewer.isOpened = isOpened;
      left.push('viewer');
    },
    getIsBottomMenuOpened: () => isSheetOpened,
    setIsBottomMenuOpened(isOpened: boolean) {
      isSheetOpened = isOpened;
      left.push('sheet');
    },
  };
  const store = {
    getState: () => ({ buildOrders: { pages: {} }, loadingPage, routing: { stack } }),
    dispatch({ type }: { type: AppStateConstants }) {
      left.push(AppStateConstants[type]);
      stack = stack.slice(0, -1);
    },
  };
  const press = () => goBack(store as unknown as AppStateStore, { root } as unknown as Processor);

  expect([press(), left]).toEqual([true, []]);
  loadingPage.isOpened = false;
  expect([press(), press(), press(), press()]).toEqual([true, true, true, false]);
  expect(left).toEqual(['viewer', 'sheet', 'ROUTING_GO_BACK']);
});
