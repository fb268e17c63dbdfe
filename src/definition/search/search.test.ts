import { runFlow } from '../../../test/runFlow';
import { call } from '../author';
import { setAppValue } from '../kinds';
import { processes } from '../processes';

const hits = [{ CODIGO: '101' }];

test.each([
  ['the newest search', 'newest', hits],
  ['an older one, which comes too late,', 'older', undefined],
])('an answer to %s', async (_, busqueda, shown) => {
  const { app, loader } = await runFlow(
    [
      setAppValue({ key: 'busqueda', value: 'newest' }),
      call(processes.search, { busqueda, busqueda_scroll: true }),
    ],
    {
      endings: {
        'Search index (GET)': ['success', { result: { hits } }],
        pushCollectionDOM: ['onDone'],
      },
    },
  );
  expect([app.productos, loader]).toEqual([shown, false]);
});
