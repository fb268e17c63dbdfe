/** @jest-environment node */
import type { Messaging } from '@/shell/platform/messaging.types';

import { startCloudAndClient } from '../../test/cloudClient';
import { prepareDefinition } from '../../test/runDefinition';

import { RootProcessor } from './RootProcessor';
import { FUNCTION_IDS } from './definitionKeys';
import { functionDefinitions } from './functionDefinitions';

const { ANALYTICS_LOG_EVENT, OPEN_IMAGE_VIEWER, SHOW_IMAGE_VIEWER } = FUNCTION_IDS;

test('functionDefinitions contains only implemented functions', () => {
  const names = Object.keys(functionDefinitions);
  expect(names).toEqual(expect.arrayContaining(['appProcess', 'apiModule', SHOW_IMAGE_VIEWER]));
  expect(
    [ANALYTICS_LOG_EVENT, OPEN_IMAGE_VIEWER, 'constructor'].map(
      (kind) => functionDefinitions[kind],
    ),
  ).toEqual([undefined, undefined, undefined]);
});

test('no built-in function stops the steps after it, even if it is called without inputs', async () => {
  const errors = jest.spyOn(console, 'error').mockImplementation(() => undefined);
  jest.spyOn(console, 'log').mockImplementation(() => undefined);
  const names = Object.keys(functionDefinitions);
  const { processor, store, run, trace } = prepareDefinition(
    {
      appProcesses: {},
      functions: {
        ...Object.fromEntries(names.map((kind) => [kind, { function: kind }])),
        last: {
          function: 'note',
          entryVars: { value: { source: 'string', value: 'ran to its end' } },
        },
      },
    },
    { callables: functionDefinitions },
  );
  const { firebase, close } = await startCloudAndClient();
  const messaging = { hasPermission: async () => 1 } as Partial<Messaging> as Messaging;
  const root = RootProcessor({
    ...processor.root,
    store,
    dispatch: (action) => action,
    getApplicationState: () => ({ bottomMenuFlagsByPage: {} }) as never,
    firebase: { ...firebase, messaging: () => messaging },
  });
  Object.assign(processor.root, root);

  await run([...names, 'last']);
  root.destroy();
  await close();
  expect(trace.at(-1)).toBe('ran to its end');
  expect(errors.mock.calls.flat()).toEqual([
    'appProcess (appProcess): Error: No app process found with id undefined',
    'Invalid update instruction when setting local data undefined',
    'Modify control error The control to modify was not found',
    'pushCollectionDOM (pushCollectionDOM): Error: pushCollectionDOM: the list instructions are not valid',
    'Invalid key to setPageValue undefined',
    'Invalid key to set app param undefined',
    'dismissKeyboard (dismissKeyboard): ReferenceError: document is not defined', // only in Node
    'Aritmetic error: Invalid operator [undefined]',
    'Invalid number Error: Cannot convert [undefined] to number',
    'Error The url to open should be an string',
    'Invalid key when setting user custom data undefined',
    'codeCompute Error Validation: Code is not a string',
    'Error Error: Cannot convert [undefined] to number',
    'geoFireListenItem (geoFireListenItem): Error: Segment 4 of the database path has no usable value',
  ]);
});
