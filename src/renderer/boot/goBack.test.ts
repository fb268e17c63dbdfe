import { act } from '@testing-library/react';

import type { Page } from '@/definition/controlRecords';
import { AppStateConstants } from '@/shell/appState/constants';

import { renderPages } from '../../../test/renderPages';

import { goBack } from './goBack';

const sheet = { id: 'sheet', tag: 'bottomMenuSheet', active: true } as const;
const pages: Record<string, Page> = {
  home: { id: 'home', tag: 'page', initialPage: true },
  product: { id: 'product', tag: 'page', bottomMenuSheet: sheet },
};

test('the back button is ignored under the loader, and closes overlays before pages', async () => {
  const { store, processor, send } = await renderPages({ pages });
  const { root } = processor;
  const left: string[] = [];
  const leave = (name: string) => () => void left.push(name);
  await send({ type: AppStateConstants.ROUTING_PUSH, payload: { pageId: 'product' } });
  act(() => {
    root.setIsBottomMenuOpened(true);
    root.openInputDialog({ isOpened: true, onClose: leave('input') });
    root.openAlert({ isOpened: true, onOk: leave('alert') });
    root.openConfirmAlert({ isOpened: true, onCancel: leave('question') });
    root.openImageViewer({ isOpened: true });
  });
  const camera = { onClose: leave('camera') };
  await send({ type: AppStateConstants.FULL_SCREEN_CAMERA_REQUEST_OPEN, payload: camera });
  const press = () => {
    let wasTaken = false;
    act(() => void (wasTaken = goBack(store, processor)));
    return wasTaken;
  };

  await send({ type: AppStateConstants.LOADING_PAGE_REQUEST_OPEN, payload: {} });
  expect([press(), left]).toEqual([true, []]);
  await send({ type: AppStateConstants.LOADING_PAGE_REQUEST_CLOSE });

  for (let layer = 0; layer < 5; layer += 1) expect(press()).toBe(true);
  expect(left).toEqual(['camera', 'question', 'alert', 'input']);
  expect(root.getIsBottomMenuOpened()).toBe(true);
  press();
  expect([root.getIsBottomMenuOpened(), store.getState().routing.stack.length]).toEqual([false, 2]);
  expect([press(), press()]).toEqual([true, false]);
});
