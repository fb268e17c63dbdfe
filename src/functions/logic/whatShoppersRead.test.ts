import { buildCollableOpenUrl } from '@/functions/device/openURL';
import { buildCallableGeocoding } from '@/functions/geography/geocoding';
import { callableSendAlert } from '@/functions/interface/sendAlert';
import { setPageValue } from '@/functions/interface/setPageValue';
import { toastNotification } from '@/functions/interface/toastNotification';
import { NoConnectionError } from '@/processor/database/connection';
import type { Callable } from '@/processor/types';
import { noResponseError } from '@/shell/async';
import { listenToasts } from '@/shell/platform/toast';
import { failureText } from '@/shell/textForms';

import { prepareDefinition } from '../../../test/runDefinition';
import { runFunction } from '../../../test/runFunction';

const open = buildCollableOpenUrl({ openOnPlatform: () => Promise.reject(new Error('No app')) });
/** An address lookup for which the map service responds with `data`. */
const lookUp = (data: unknown): Callable =>
  buildCallableGeocoding({ request: async () => ({ data }) } as never);
const lookUpTimeout = buildCallableGeocoding({
  request: () => Promise.reject(noResponseError()),
} as never);
/** The inputs of an alert with the error of another step. */
const alertOf = (error: unknown) => ({ title: 'Error', subtitle: failureText(error) });

const NO_ADDRESS = 'No encontramos una dirección aquí: Elige otro punto del mapa';
const LOOK_UP_FAILED = 'No pudimos buscar la dirección';
const FAULT = 'Algo salió mal: Inténtelo nuevamente';
const TRY_AGAIN = 'Error: Inténtelo nuevamente';

test.each<[string, Callable, object, told: string, details: string]>([
  ['a link that does not open', open, { url: 'x:' }, 'No pudimos abrir el enlace', "can't be open"],
  ['a place at sea', lookUp({ results: [] }), {}, NO_ADDRESS, 'correct format'],
  [
    'a map service whose quota is used up',
    lookUp({ error_message: 'Over quota' }),
    {},
    `${LOOK_UP_FAILED}: Inténtelo nuevamente`,
    'Over quota',
  ],
  [
    'a map service that does not respond',
    lookUpTimeout,
    {},
    `${LOOK_UP_FAILED}: ${noResponseError().message}`,
    noResponseError().message,
  ],
  ['a step with an invalid input', setPageValue, { key: 5 }, FAULT, '5'],
  ['a denied write', callableSendAlert, alertOf(new Error('DENIED')), TRY_AGAIN, 'DENIED'],
  ['a crash', callableSendAlert, alertOf(new TypeError('x of null')), TRY_AGAIN, 'x of null'],
  [
    'no connection to the cloud',
    callableSendAlert,
    alertOf(new NoConnectionError()),
    'Error: No hay conexión a internet',
    'No hay conexión a internet',
  ],
  [
    'a request that has timed out',
    toastNotification,
    { message: failureText(noResponseError()) },
    'Revisa tu conexión a internet',
    'Revisa tu conexión a internet',
  ],
])(
  'after %s, shoppers read what to do, and preview builds show the cause',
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
