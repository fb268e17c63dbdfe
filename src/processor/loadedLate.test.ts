import { AppStateConstants } from '@/shell/appState/constants';

import { prepareDefinition } from '../../test/runDefinition';

import { loadedLate } from './loadedLate';

jest.mock('@/lateCode', () => {
  throw new Error('This piece of the app cannot be had');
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
      { kinds: { share: loadedLate('share') } },
    );
    await run(['share']);
    expect(trace).toEqual([{ type: AppStateConstants.LOADING_PAGE_REQUEST_CLOSE }, 'failed']);
  },
);
