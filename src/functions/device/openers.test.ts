import type { Callable } from '@/processor/types';

import { prepareDefinition } from '../../../test/runDefinition';
import { runFunction } from '../../../test/runFunction';

import { buildCallableCopyClipboard } from './copyClipboard';
import { buildCallableMakeCall } from './makeCall';
import { openCalendar } from './openCalendar';
import { buildCollableOpenUrl } from './openURL';
import { buildCollableOpenWhatsApp } from './openWhatsApp';
import { buildCallablePrintRemotePDF } from './printRemotePDF';
import { share } from './share';

/** Runs a function whose service rejects the value "refused". */
async function run(kind: unknown, entryVars: Record<string, unknown>, platformOS = 'web') {
  const { processor, trace } = prepareDefinition(
    {},
    { root: { platformOS, isInDevelopment: true } },
  );
  const { ran } = await runFunction(kind as Callable, entryVars, { processor });
  await Promise.resolve();
  return [...ran, ...trace];
}

const given: unknown[] = [];
const service = async (...values: unknown[]) => {
  given.push(values);
  if (values.includes('refused')) throw new Error('No app for it');
};
beforeEach(() => given.splice(0));

const callables = {
  openURL: buildCollableOpenUrl({ openOnPlatform: service }),
  makeCall: buildCallableMakeCall({ openUrl: service }),
  openWhatsApp: buildCollableOpenWhatsApp({ openWhatsApp: service }),
  printRemotePDF: buildCallablePrintRemotePDF({ openPdfToPrint: service }),
  copyClipboard: buildCallableCopyClipboard({ onCopy: service }),
};

const noApp = ['onError', 'Error: No app for it'];
const missing = ['onError', 'Number is missing'];
const notOpened = { alert: ['Error', "The supplied url can't be open"] };

test.each<[keyof typeof callables, object, unknown[], unknown[]]>([
  ['openURL', { url: '' }, [['']], []],
  ['openURL', { url: 'refused' }, [['refused']], [notOpened]],
  ['openURL', { url: 7 }, [], [{ alert: ['Error', 'The url to open should be an string'] }]],
  ['makeCall', { phoneNumber: '55 1234' }, [['55 1234']], []],
  ['makeCall', { phoneNumber: '' }, [], [missing]],
  ['makeCall', { phoneNumber: 'refused' }, [['refused']], [noApp]],
  ['openWhatsApp', { number: '5255', message: 'undefined' }, [['5255', '']], []],
  ['openWhatsApp', { number: '5255', message: 5 }, [['5255', '5']], []],
  ['openWhatsApp', { number: 5255, message: 'Hola' }, [], [missing]],
  ['openWhatsApp', { number: 'refused' }, [['refused', '']], [noApp]],
  ['printRemotePDF', { uri: '/a.pdf' }, [['/a.pdf']], [['success']]],
  ['printRemotePDF', {}, [], [['error', 'uri is not a string']]],
  ['printRemotePDF', { uri: 'refused' }, [['refused']], [noApp]],
  ['copyClipboard', { value: 0 }, [['0']], [['onSucess']]],
  ['copyClipboard', { value: NaN }, [], [['onError', 'Invalid value']]],
  ['copyClipboard', { value: 'refused' }, [['refused']], [['onError', new Error('No app for it')]]],
])(
  '%s with %j calls the service with %j and leads to %j',
  async (kind, entries, asked, happened) => {
    expect(await run(callables[kind], { ...entries })).toEqual(happened);
    expect(given).toEqual(asked);
  },
);

const cancel = (reason: string) => ['shareWasCancel', `ShareFunction: ${reason}`];
const whole = { url: 'https://velmora.test', title: 'Oferta', message: 'Mira' };

test.each([
  ['android', { url: 42 }, [cancel('Invalid url: 42'), { alert: ['Invalid ulr', '42'] }]],
  ['ios', { url: 'x', message: 'Mira' }, [cancel('Title should always be an string')]],
  ['ios', { url: 'x', title: 'Oferta' }, [cancel('Message should always be an string')]],
  ['web', whole, [cancel('Unsuported os: web')]],
])('on %s, %j is not shared', async (platformOS, entries, happened) => {
  expect(await run(share, entries, platformOS)).toEqual(happened);
});

test('opening the calendar succeeds on systems that have none', async () => {
  expect(await run(openCalendar, {})).toEqual([['successProcess']]);
});
