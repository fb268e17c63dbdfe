import { makeMemoryStorage } from '../../../test/memoryStorage';

import { AppStateConstants } from './constants';
import { appStateCreateStore } from './createStore';
import { followOtherTabs } from './otherTabs';

const DATA = 'dbLocalStorage:app';

test('a cart that another tab has ordered is gone here too', async () => {
  const { storage } = makeMemoryStorage({ [DATA]: '{"CARRITO":{"a":1},"recent":1}' });
  const store = await appStateCreateStore({
    appId: 'app',
    projectId: 'project',
    buildOrders: {},
    functions: { areEnabled: true, definitions: {} },
    localStorage: storage,
  });
  const end = followOtherTabs(store);
  const heard: unknown[] = [];
  store.dispatch({
    type: AppStateConstants.LOCAL_STORAGE_ADD_LISTENER,
    payload: { path: 'CARRITO', listener: (cart: unknown) => heard.push(cart) },
  });
  const write = (key: string, text: string) => {
    localStorage.setItem(key, text);
    dispatchEvent(new StorageEvent('storage', { key }));
  };
  write('other', '{}');
  write(DATA, '{"CARRITO":{"a":1},"recent":2}');
  write(DATA, '{"recent":2}');
  expect(heard).toEqual([undefined]);
  expect(store.getState().localStorage.data).toEqual({ recent: 2 });
  end?.();
});
