import { buildCollableOpenUrl } from '@/functions/device/openURL';
import { buildCallableGeocoding } from '@/functions/geography/geocoding';
import { callableSendAlert } from '@/functions/interface/sendAlert';
import { setPageValue } from '@/functions/interface/setPageValue';
import { toastNotification } from '@/functions/interface/toastNotification';
import { NoConnectionError } from '@/processor/database/connection';
import type { Callable } from '@/processor/types';
import { unanswered } from '@/shell/async';
import { listenToasts } from '@/shell/platform/toast';
import { failureText } from '@/shell/textForms';

import { prepareDefinition } from '../../../test/runDefinition';
import { runFunction } from '../../../test/runFunction';

const open = buildCollableOpenUrl({ openOnPlatform: () => Promise.reject(new Error('No app')) });
/** Looks up an address where the map service gives this answer. */
const lookUp = (data: unknown): Callable =>
  buildCallableGeocoding({ request: async () => ({ data }) } as never);
const lookUpInVain = buildCallableGeocoding({
  request: () => Promise.reject(unanswered()),
} as never);
/** An alert of a flow that hands on how a step has failed. */
const handOn = (error: unknown) => ({ title: 'Error', subtitle: failureText(error) });

const AT_SEA = 'No encontramos una dirección aquí: Elige otro punto del mapa';
const NO_LOOK_UP = 'No pudimos buscar la dirección';
const FAULT = 'Algo salió mal: Inténtelo nuevamente';
const TRY_AGAIN = 'Error: Inténtelo nuevamente';

test.each<[string, Callable, object, told: string, details: string]>([
  ['a link without an app', open, { url: 'x:' }, 'No pudimos abrir el enlace', "can't be open"],
  ['a place at sea', lookUp({ results: [] }), {}, AT_SEA, 'correct format'],
  [
    'a used-up quota',
    lookUp({ error_message: 'Over quota' }),
    {},
    `${NO_LOOK_UP}: Inténtelo nuevamente`,
    'Over quota',
  ],
  ['no maps', lookUpInVain, {}, `${NO_LOOK_UP}: ${unanswered().message}`, unanswered().message],
  ['a wrong record', setPageValue, { key: 5 }, FAULT, '5'],
  ['a refused write', callableSendAlert, handOn(new Error('DENIED')), TRY_AGAIN, 'DENIED'],
  ['a crash', callableSendAlert, handOn(new TypeError('x of null')), TRY_AGAIN, 'x of null'],
  [
    'no line to the cloud',
    callableSendAlert,
    handOn(new NoConnectionError()),
    'Error: No hay conexión a internet',
    'No hay conexión a internet',
  ],
  [
    'no answer',
    toastNotification,
    { message: failureText(unanswered()) },
    'Revisa tu conexión a internet',
    'Revisa tu conexión a internet',
  ],
])(
  '%s: shoppers read what helps, authors what happened',
  async (_, kind, entries, told, details) => {
    jest.spyOn(console, 'error').mockImplementation(() => undefined);
    const read = async (isInDevelopment: boolean) => {
      const googleApis = { googleApiKey: 'key' };
      const { processor, store, trace } = prepareDefinition({ googleApis } as object, {
        root: { isInDevelopment },
      });
      const stop = listenToasts(({ message }) => void trace.push({ alert: [message] }));
      const entryVars = { latitude: 19, longitude: -99, ...entries };
      await runFunction(kind, entryVars, { processor, store });
      await new Promise((resolve) => setTimeout(resolve));
      stop();
      return trace.map((entry) => (entry as { alert: string[] }).alert.filter(Boolean).join(': '));
    };
    expect(await read(false)).toEqual([told]);
    expect(await read(true)).toEqual([expect.stringContaining(details)]);
  },
);
