import type { Callable, CallableArgs } from '@/processor/types';

import { prepareDefinition } from '../../../test/runDefinition';
import { runFunction } from '../../../test/runFunction';

import { NO_TOKENS, type CloudMessageAnswer } from './cloudMessage';
import { buildCallableOpenRemote } from './openRemote';
import { buildCallableSendPush } from './sendPush';

const target = {
  appId: 'app_store',
  appProcessId: 'appp_order',
  appProcessParams: { order: { source: 'outVar', subPath: { functionId: 'saved' } } },
};
const notice = { targetAppId: target, title: 'Pedido', body: 'Nuevo pedido', vibrate: 1 };

function prepare(answer: () => CloudMessageAnswer) {
  const { processor, store, trace } = prepareDefinition();
  const sent: unknown[] = [];
  const send = async (request: unknown) => {
    sent.push(request);
    return answer();
  };
  const lastFunctionsOutputs = new Map([['saved', 'p-17']]);
  const call = async (
    kind: (args: CallableArgs) => unknown,
    entryVars: Record<string, unknown>,
  ) => {
    const args = { processor, store, lastFunctionsOutputs };
    const { ran } = await runFunction(kind as Callable, entryVars, args);
    return { ran, sent, trace };
  };
  return { send, call };
}

const message = {
  projectId: 'project',
  appId: 'app_store',
  appProcessId: 'appp_order',
  appProcessParams: { order: 'p-17' },
};

test('a notification contains inputs that were evaluated on this device', async () => {
  const { send, call } = prepare(() => ({ success: true, noTokensToSend: true }));
  const push = buildCallableSendPush(false, send);
  expect(await call(push, { ...notice, targetUserUid: 'u1', androidVisibility: 'public' })).toEqual(
    {
      ran: [['onSuccess']],
      sent: [
        {
          ...message,
          targetUserUid: 'u1',
          title: 'Pedido',
          body: 'Nuevo pedido',
          displayNotification: true,
          sendToAll: false,
          usesChronometer: false,
          vibrate: true,
          androidVisibility: 'public',
        },
      ],
      trace: [],
    },
  );
});

test('preview builds warn if no device can be reached', async () => {
  const { send, call } = prepare(() => ({ success: true, noTokensToSend: true }));
  const { ran, trace } = await call(buildCallableSendPush(true, send), notice);
  expect([ran, trace]).toEqual([[], [{ alert: ['Warning', NO_TOKENS] }]]);
});

test('openRemote sends no visible notification and fails if no device is reachable', async () => {
  const { send, call } = prepare(() => ({ success: true, noTokensToSend: true }));
  expect(await call(buildCallableOpenRemote(send), { targetAppId: target })).toEqual({
    ran: [['onError', NO_TOKENS]],
    sent: [
      {
        ...message,
        title: '',
        body: '',
        displayNotification: false,
        sendToAll: false,
        isOpenRemote: true,
      },
    ],
    trace: [],
  });
});

test.each([
  [{ targetAppId: { appId: 'app_store' } }, 'Invalid targetAppId param'],
  [{ targetUserEmail: 5 }, 'Invalid target user email'],
  [{ title: undefined }, 'Invalid notification title'],
  [{ androidVisibility: 'Public' }, 'Invalid android visibility'],
  [{ largeIconUrl: 5 }, 'Invalid android largeIconUrl'],
])('nothing is sent with the invalid input %j', async (change, text) => {
  const { send, call } = prepare(() => ({}));
  const { ran, sent } = await call(buildCallableSendPush(false, send), { ...notice, ...change });
  expect([ran, sent]).toEqual([[['onError', text]], []]);
});

test.each([
  [() => ({ success: false, message: 'unknown member' }), 'unknown member'],
  [
    () => {
      throw new Error('offline');
    },
    'Error: offline',
  ],
])('an error of the backend runs onError', async (answer, text) => {
  const { send, call } = prepare(answer);
  expect((await call(buildCallableSendPush(false, send), notice)).ran).toEqual([['onError', text]]);
});
