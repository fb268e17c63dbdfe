import { appStateBuildReducer } from '@/shell/appState/reducer';

import { prepareDefinition } from '../../../test/runDefinition';

import { modifyControl } from './modifyControl';
import { callableTriggerEvent } from './triggerEvent';

const price = { id: 'price', tag: 'text', text: '$0', style: { width: 10 } };
const view = { id: 'view', tag: 'View', isDynamicLoadingEnabled: true, controls: [price] };
const map = {
  id: 'map',
  tag: 'map',
  region: { isFromCallback: true },
  markers: [{}, { image: 'x' }],
};
const page = { id: 'page', tag: 'page', initialPage: true, controls: [view, map] };

function preparePage() {
  const reducer = appStateBuildReducer({ buildOrders: { pages: { page } } } as never);
  const extraData: unknown[] = [];
  const app = prepareDefinition(undefined, {
    state: reducer(undefined, { type: -1 }),
    reduce: reducer,
    root: { isInDevelopment: true, setControlExtraData: (change) => void extraData.push(change) },
  });
  return {
    ...app,
    extraData,
    modify: (element: unknown, property: unknown, data?: unknown) =>
      modifyControl({ ...app, entryVars: { element, property, data } } as never),
    read: (id: string) => app.store.getState().flattedControls.get(id)?.control,
  };
}

test('changing a control keeps the earlier changes of its children', () => {
  const { modify, read, store } = preparePage();
  modify('price', 'text', '$5');
  modify(read('view'), 'isHidden', true);
  modify('view', 'isHidden', false);
  expect(read('view')).toMatchObject({
    isHidden: false,
    isDynamicLoadingEnabled: false,
    controls: [{ text: '$5' }],
  });
  expect(store.getState().buildOrders.pages?.page?.controls?.[0]).toBe(read('view'));
});

test('colours in a style are converted to objects, other values are not', () => {
  const { modify, read } = preparePage();
  modify('price', 'style.background', 'palette:primary:500');
  modify('price', 'style.textDecoration', 'line-through');
  modify('price', 'text', 'custom:red');
  expect(read('price')).toMatchObject({
    text: 'custom:red',
    style: {
      width: 10,
      textDecoration: 'line-through',
      background: { type: 'palette', value: { base: 'primary', shade: '500', alpha: 1 } },
    },
  });
});

test('changing a map lets it move to its region, and arrays on the path stay arrays', () => {
  const { modify, read } = preparePage();
  modify('map', 'markers.1.latitude', 19.4);
  expect(read('map')).toMatchObject({
    region: { isFromCallback: false },
    markers: [{}, { image: 'x', latitude: 19.4 }],
  });
});

test('extra data is stored by control id, even if there is no such control', () => {
  const { modify, extraData, trace } = preparePage();
  modify('nobody', 'extraData', 1);
  modify('nobody', 'extraData.total.sum', 2);
  modify('nobody', 'text', 3);
  expect([extraData, trace]).toEqual([
    [
      { controlId: 'nobody', data: 1 },
      { controlId: 'nobody', path: 'total.sum', data: 2 },
    ],
    [],
  ]);
});

test('modifyControl rejects anything that is not a control, and invalid property paths', () => {
  const { modify, trace } = preparePage();
  for (const element of [undefined, 5, null, {}, { id: '' }]) modify(element, 'text');
  const alert = ['Modify control error', 'The control to modify was not found'];
  expect(trace).toEqual(Array(5).fill({ alert }));
  for (const property of [undefined, '', 'a..b', '.a', 'a b', 'a|b']) {
    expect(() => modify('price', property)).toThrow('Your property is not a valid path');
  }
});

test('triggerEvent triggers an event by its name, and fails only for invalid inputs', () => {
  const { store, read } = preparePage();
  const ran: unknown[] = [];
  const executeProcesses = (_id: unknown, list: unknown, output: unknown) =>
    ran.push([list, output]);
  const callbacks = { success: 'success', error: 'error' };
  const trigger = (control: unknown, eventName: unknown) =>
    callableTriggerEvent({
      store,
      executeProcesses,
      callbacks,
      entryVars: { control, eventName },
    } as never);
  trigger(read('view'), 'onPress');
  expect(read('view')?.triggeredEvent).toBe('onPress');
  trigger('nobody', 'onPress');
  trigger({ id: 5 }, 'onPress');
  trigger('view', 5);
  expect(ran).toEqual([
    ['success', undefined],
    ['success', undefined],
    ['error', 'The control to execute trigger event was not found.'],
    ['error', 'Event name must be a string and is required.'],
  ]);
});
