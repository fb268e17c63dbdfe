import { buildSettings } from '@/shell/buildSettings';

import { sendPush, setDataDB } from '../builtInFunctions';
import { controls } from '../controlIds';
import {
  as,
  compute,
  control,
  entryVars,
  event,
  input,
  literal,
  memberName,
  now,
  out,
  platformOS,
  put,
  returnValue,
  userId,
  withId,
  type Step,
  type Steps,
} from '../dsl';
import { runCode } from '../scripts';
import {
  askToTryAgain,
  captureValues,
  endWithAlert,
  ifEmpty,
  modify,
  runScript,
  set,
  when,
} from '../steps';

import { byPartner, DRIVER, ORDER, type ChatField } from './chat';
import { messagesToSend, returnUnsent } from './sendMessage.script';
import { notifyStaff } from './storeStaff';

const { field } = controls.chat;

/** Page value: the time of the last press that sent a message. */
const SENT_AT = 'enviado';
/** Page value: the messages that could not be sent. Their texts are in the field again. */
const UNSENT = 'no enviados';

/** The chat in which the message was sent. Another chat may be open when the response arrives. */
const [captureChat, sentIn] = captureValues('order of a message', {
  order: ORDER,
  branch: input('Negocio id'),
  driver: DRIVER,
});
/** Tells the partner's app which chat to open when the push message is pressed. */
const params = { 'Nombre cliente': memberName, 'orden id': sentIn('order') };

export const typedText = control(field, 'value');

/**
 * When the shopper pressed the button, which can be long before the steps run if a browser is busy.
 * On phones this is the current time, because React Native clears its events before the steps run.
 */
const pressTime = compute(
  when(platformOS, '==', 'web', [returnValue(event('timeStamp'))], [returnValue(now)]),
);

/** Empties the field at once, so that the shopper can type the next message. */
export const sendMessage: Steps = [
  as(
    'text',
    unlessSecondTap([
      captureChat,
      as(
        'sent',
        runCode(messagesToSend, { text: out('text'), unsent: input(UNSENT), now, sender: userId }),
      ),
      set(SENT_AT, pressTime),
      set(UNSENT),
      withId('func_jhgbQtVPrCt4dkDeLgWQbr', modify(field, 'value', '')),
      byPartner({
        store: write('Chat usuario restaurante', notifyStore()),
        driver: write('Chat usuario repartidor', notifyDriver()),
      }),
    ]),
  ),
];

/**
 * Ignores a press if the field is empty and a message was sent less than a second ago, because that
 * is the second tap of a double tap.
 */
function unlessSecondTap(send: Steps) {
  return runScript(
    "if (args.text || !(Math.abs(args.pressed - args.sent) < 1000)) corvane.fn.callCallback('send', args.text);",
    { text: typedText, pressed: pressTime, sent: input(SENT_AT) },
    { send },
  );
}

function write(messages: ChatField, notify: Step): Steps {
  return [
    setDataDB(
      { updates: put('Pedidos', sentIn('order'), messages, out('sent')) },
      { sucessProcess: [ifEmpty(out('text'), [], [notify])], errorProcess: [notSent()] },
    ),
  ];
}

// ---------- the push message for the partner

function notifyStore() {
  return notifyStaff({
    branch: sentIn('branch'),
    title: 'Nuevo mensaje',
    body: out('text'),
    process: buildSettings.otherProcesses.storeChat,
    params,
  });
}

function notifyDriver() {
  return sendPush({
    title: 'Nuevo mensaje',
    body: out('text'),
    androidVisibility: 'public',
    targetUserUid: sentIn('driver'),
    targetAppId: literal({
      appId: buildSettings.otherApps.driver,
      appProcessId: buildSettings.otherProcesses.driverChat,
      appProcessParams: entryVars(params),
    }),
  });
}

// ---------- after a failure

/** Returns the unsent text to the field, or shows it in an alert if another chat is open by now. */
function notSent() {
  const showText = [endWithAlert('No pudimos enviar tu mensaje', out('text'))];
  const ifSameDriver = when(DRIVER, '==', sentIn('driver'), returnToField(), showText);
  return when(ORDER, '==', sentIn('order'), [ifSameDriver], showText);
}

/**
 * Puts unsent messages back into the field, before what was typed since. Sorts them by the time of
 * writing, because several messages may fail in any order.
 */
function returnToField(): Steps {
  return [
    as(
      'back',
      runCode(returnUnsent, { unsent: input(UNSENT), sent: out('sent'), typed: typedText }),
    ),
    set(UNSENT, out('back', 'all')),
    modify(field, 'value', out('back', 'text')),
    askToTryAgain,
  ];
}
