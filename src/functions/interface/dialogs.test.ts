import type { Callable } from '@/processor/types';

import { runFunction } from '../../../test/runFunction';

import { callableConfirmationAlert } from './confirmationAlert';
import { callableInputDialog } from './inputDialog';
import { callableOpenImageViewer } from './openImageViewer';
import { callableSendAlert } from './sendAlert';

type Dialog = Record<string, unknown> & { isOpened: boolean };

/** Opens a dialog and records its states. The last one tells whether the dialog is still open. */
async function show(kind: Callable, entryVars: Record<string, unknown>) {
  const alerts: unknown[][] = [];
  const dialogs: Dialog[] = [];
  const open = (dialog: Dialog) => void dialogs.push(dialog);
  const root = {
    isInDevelopment: true,
    alert: (...texts: unknown[]) => void alerts.push(texts),
    openAlert: open,
    openInputDialog: open,
    openConfirmAlert: open,
    openImageViewer: open,
  };
  const { ran } = await runFunction(kind, entryVars, { processor: { root } });
  const press = (handler: string, ...values: unknown[]) =>
    (dialogs[0]?.[handler] as (...args: unknown[]) => void)(...values);
  return { ran, alerts, dialogs, press, isOpened: () => dialogs.at(-1)?.isOpened };
}

test.each<[Callable, object, handler: string, values: unknown[], ran: unknown[][]]>([
  [callableInputDialog, { title: 'Código' }, 'onSubmit', [123], [['onSubmit', '123']]],
  [callableInputDialog, { title: 'Código' }, 'onClose', [], [['onCancel']]],
  [callableInputDialog, { title: 'Código' }, 'onEmpty', [], [['onEmpty']]],
  [callableConfirmationAlert, { acceptText: '' }, 'onOk', [], [['onAccept']]],
  [callableConfirmationAlert, { cancelText: 'No' }, 'onCancel', [], [['onCancel']]],
  [callableSendAlert, { title: 'Hola', imageSrc: 'a.png' }, 'onOk', [], []],
])('%p with %j closes on %s and calls back', async (kind, entryVars, handler, values, lists) => {
  const { ran, press, isOpened } = await show(kind, entryVars as Record<string, unknown>);
  expect([isOpened(), ran]).toEqual([true, []]);
  press(handler, ...values);
  expect([isOpened(), ran]).toEqual([false, lists]);
});

test('buttons without a text get a default, and an object as title is shown as JSON', async () => {
  const { dialogs } = await show(callableConfirmationAlert, { title: { a: 1 }, acceptText: '' });
  expect(dialogs[0]).toMatchObject({
    title: '{"a":1}',
    onOkText: 'Accept',
    onCancelText: 'Cancel',
  });
});

test.each<[Callable, object, alert: unknown[]]>([
  [callableSendAlert, { subtitle: { a: 1 } }, ['', '{"a":1}', [{ text: 'Ok' }]]],
  [callableInputDialog, { title: 5 }, ['Error', 'Title must be a string']],
  [callableInputDialog, { mask: {} }, ['Error', 'Mask must be a string']],
  [callableConfirmationAlert, { cancelText: 5 }, ['Error', 'The cancelText should be an string']],
])('%p with %j shows a system alert', async (kind, entryVars, alert) => {
  const { alerts, dialogs } = await show(kind, entryVars as Record<string, unknown>);
  expect([alerts, dialogs]).toEqual([[alert], []]);
});

test.each([
  ['a.png', { isOpened: true, urls: ['a.png'] }, []],
  [[], { isOpened: true, urls: [] }, []],
  [
    ['a.png', {}],
    { isOpened: false },
    [['onError', 'Invalid urls, should be an array of strings or an string']],
  ],
])('the image viewer opens only for valid URLs: %j', async (urls, viewer, lists) => {
  const { dialogs, ran } = await show(callableOpenImageViewer, { urls });
  expect([dialogs, ran]).toEqual([[viewer], lists]);
});
