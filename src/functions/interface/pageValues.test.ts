import { AppStateConstants } from '@/shell/appState/constants';

import { runFunction } from '../../../test/runFunction';

import { setPageValue } from './setPageValue';
import { callableSetPaletteColors } from './setPaletteColors';
import { callableTogglePageLoader } from './togglePageLoader';

function prepareStore(state = {}) {
  const sent: unknown[] = [];
  const store = { getState: () => state, dispatch: (action: unknown) => void sent.push(action) };
  return { store, sent };
}

test('setPageValue changes an input of the app process, or else a page value', async () => {
  const { store, sent } = prepareStore();
  const alerts: unknown[][] = [];
  const root = { isInDevelopment: true, alert: (...texts: unknown[]) => alerts.push(texts) };
  const inputs = { Total: 1 };
  const ofProcess = { store, processor: { root, ovewritedPageParams: inputs } };
  await runFunction(setPageValue, { key: 'Total', value: 2 }, ofProcess);
  expect([inputs, sent]).toEqual([{ Total: 2 }, []]);
  await runFunction(setPageValue, { key: 'Total', value: 3 }, { store, processor: { root } });
  await runFunction(setPageValue, { key: '' }, { store, processor: { root } });
  const payload = { paramKey: 'Total', paramValue: 3 };
  const type = AppStateConstants.ROUTING_DANGEROUSLY_SET_CURRENTPAGE_PARAM;
  expect([sent, alerts]).toEqual([[{ type, payload }], [['Invalid key to setPageValue', '']]]);
});

test('the loader opens unless onlyDisable is set', async () => {
  const { store, sent } = prepareStore();
  await runFunction(callableTogglePageLoader, { onlyDisable: false }, { store });
  await runFunction(callableTogglePageLoader, { onlyDisable: true, lottie: 'a.json' }, { store });
  expect(sent).toEqual([
    { type: AppStateConstants.LOADING_PAGE_REQUEST_OPEN, payload: {} },
    { type: AppStateConstants.LOADING_PAGE_REQUEST_CLOSE },
  ]);
});

test('new palette colours can refer to the current palette', async () => {
  const shadeBases = { primary: '#ff0000', secondary: '#00ff00', black: 'black' };
  const { store, sent } = prepareStore({ buildOrders: { palette: { shadeBases } } });
  const colours = { primaryColor: 'custom:#123456', secondaryColor: 'palette:primary:500' };
  const { ran } = await runFunction(callableSetPaletteColors, colours, { store });
  const payload = { primary: '#123456', secondary: 'rgb(255, 0, 0)', black: 'black' };
  expect(sent).toEqual([{ type: AppStateConstants.BO_SET_PALETTE, payload }]);
  expect(ran).toEqual([['onSuccess', colours]]);
});

test.each([
  [{ secondaryColor: 'custom:red' }, 'Primary color is not valid'],
  [{ primaryColor: 'custom:red' }, 'Secondary color is not valid'],
  [{ primaryColor: 'custom:red', secondaryColor: 'palette:primary:550' }, 'Colors is not valid'],
])('the palette %j is refused', async (colours, reason) => {
  const { store, sent } = prepareStore();
  const { ran } = await runFunction(callableSetPaletteColors, colours, { store });
  expect([ran, sent]).toEqual([[['onError', reason]], []]);
});
