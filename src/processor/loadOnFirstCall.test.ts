import { AppStateConstants } from '@/shell/appState/constants';

import { prepareDefinition } from '../../test/runDefinition';

import { loadOnFirstCall } from './loadOnFirstCall';

jest.mock('@/lazyCode', () => {
  throw new Error('This chunk cannot be loaded');
});

const noting = (value: string) => ({
  function: 'note',
  entryVars: { value: { source: 'string', value } },
});

test.each(['errorProcess', 'onError', 'l'])(
  'a function whose code cannot be loaded runs the callback %s and closes the loader',
  async (list) => {
    const { run, trace } = prepareDefinition(
      {
        functions: {
          share: { function: 'share', callback: { [list]: ['failed'], success: ['done'] } },
          failed: noting('failed'),
          done: noting('done'),
        },
      },
      { callables: { share: loadOnFirstCall('share') } },
    );
    await run(['share']);
    expect(trace).toEqual([{ type: AppStateConstants.LOADING_PAGE_REQUEST_CLOSE }, 'failed']);
  },
);
