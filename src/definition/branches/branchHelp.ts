import {
  as,
  custom,
  dbPath,
  disabled,
  given,
  input,
  last,
  object,
  out,
  result,
  type Steps,
} from '../author';
import { concat, getDataDB, openURL, openWhatsApp } from '../kinds';
import { closeLoader, runScript, toast } from '../steps';

import { tryAgain } from './branch';

const phoneOfBranch = { pathOnDb: dbPath(['Tiendas', custom('sucursal')], ['telefono']) };
const noPhone = toast('Tu sucursal no tiene teléfono de ayuda');

const digits = runScript("return String(args.phone).replace(/\\D/g, '');", { phone: result() });
/** A "#" that is not encoded would cut the folio off. */
const encoded = (message: string) =>
  runScript('return encodeURIComponent(args.message);', { message: out(message) });

const chatLink = (phone: string, message: string) =>
  concat({
    value1: 'https://wa.me/',
    value2: out(phone),
    value3: '?text=',
    valueDynamic: object({ value1: out(message) }),
  });

export const handlers: Steps = [
  given(
    'func_r5KhW6Pd34u5a46JAUEuGv',
    getDataDB(phoneOfBranch, {
      onNoData: [given('func_ajTrWt8GoqyZm1yYEjAM27', closeLoader()), noPhone],
      errorProcess: [tryAgain],
      successProcess: [
        given(
          'func_foRSQhRXo3o19f3Rts8mms',
          concat({
            value1: 'Hola, necesito ayuda con mi pedido con folio ',
            value2: input('Folio'),
          }),
          'Mensaje ayuda',
        ),
        given('jSbbD1qeLQiPsWe7rh1WVF', digits),
        given('func_wK5p3RRDPfFSwno2frh6LK', closeLoader()),
        given('mc3myATh7LX1U7oKwi2Tr9', encoded('func_foRSQhRXo3o19f3Rts8mms')),
        given(
          'func_6kHoVn9aSJhjujeDZdVw8K',
          chatLink('jSbbD1qeLQiPsWe7rh1WVF', 'mc3myATh7LX1U7oKwi2Tr9'),
          'web whatsapp',
        ),
        given('func_kFQmkuS1LbM9rNWfxsX1vn', openURL({ url: last() })),
      ],
    }),
  ),
  given(
    'func_e2zYhK6TZ92Nir4NBBQR1a',
    getDataDB(phoneOfBranch, {
      onNoData: [given('func_fN4339Nfk6PdtVqVe2UwLH', closeLoader()), noPhone],
      errorProcess: [tryAgain],
      successProcess: [
        given(
          'func_oq7BKcbWKqzDrTfe6Jy5vT',
          concat({
            value1: 'Hola, necesito ayuda con mi pedido con folio #',
            value2: input('Folio'),
          }),
        ),
        disabled(
          given(
            'func_kkdeFNLLo1wa5zkoL2rN5g',
            openWhatsApp({ number: result(), message: out('func_oq7BKcbWKqzDrTfe6Jy5vT') }),
          ),
        ),
        given('func_5Ey364yZdCgLjUREDmCjDY', closeLoader()),
        as('phone', digits),
        as('message', encoded('func_oq7BKcbWKqzDrTfe6Jy5vT')),
        given('func_5qsNy8D9UP8N55Cpwi9dZc', chatLink('phone', 'message')),
        given('func_howKX499dhPhKdNRBCjrAo', openURL({ url: last() })),
      ],
    }),
  ),
];
