import { setAppValue, setPageValue, uuidV1 } from '../builtInFunctions';
import { controls } from '../controlIds';
import {
  control,
  item,
  now,
  out,
  returnValue,
  runCallback,
  withId,
  type Steps,
  type Value,
} from '../dsl';

type Handler = readonly [id: string, value: Value, customName?: string];

const setAll =
  (set: typeof setPageValue) =>
  (key: string, ...handlers: Handler[]): Steps =>
    handlers.map(([id, value, customName]) => withId(id, set({ key, value }), customName));
const page = setAll(setPageValue);
const wholeApp = setAll(setAppValue);

const { archive, search } = controls;

const searchValues: Steps = [
  ...page(
    'CATEGORIA',
    ['func_829MeF3t3beuuMpTSzK7qQ', item('Nombre')],
    ['func_mhum2542jmzEJEVHY4Ewju', item('Nombre')],
    ['func_sH6GoQkgtdnkxvqKLRBagS', item('Nombre')],
    ['func_5inpfiJ2Zv3MSjEvjHk9Db', item('Subcategoria')],
    ['func_8JAQwrZNriDJYg6SMzG9gX', item('Subcategoria')],
  ),
  ...page(
    'categoria_activa',
    ['func_jygDEHySEx6ZGWP9UEK3Qq', true],
    ['func_myY9Qs7U93Kq2s33C44yhH', true],
  ),
  ...page(
    'TIPO_CATEGORIA',
    ['func_eWqcGGWZZ3cp75fRqMPrLc', 'GRUPO'],
    ['func_nUi2eiJAkchN8PZHNx66FT', 'GRUPO'],
  ),
  ...page(
    'categoriaFilter',
    ['func_9Lk6WTwbS7tYfiXDKMLpxq', 'GRUPO:'],
    ['func_qNpaGGLbbB1UVrrPhh2Dpk', 'GRUPO:'],
  ),
  ...page(
    'busqueda_actual',
    ['func_69V5dXPKJkmsLShqmH8mrs', control(archive.searchFieldB, 'value')],
    ['func_rb5HdUQTuEWBecEsohJAn6', control(archive.searchFieldB, 'value')],
    ['func_83CvQiqPwQR6ifAva7K4zi', control(search.field, 'value')],
    ['func_89UAS2jqXesyFkDCpSqaGg', control(search.field, 'value')],
  ),
  ...page('PAGINA_ACTUAL', ['func_kJD8F7mq5cVaBR1uMgQLPN', '0']),
  ...page('SEC3_LENGTH', ['bKGZLwUs9qt6e7LhfCcJLP', out('mpUrEBoEk7xfeJP4ed6Bdh')]),
];

const productValues: Steps = [
  ...page('Unidad', ['func_kG6wGvMZYyUAB7q5447xhr', 'KG'], ['func_qhYG3qZnhQAAjn4utm9cp7', 'PZ']),
];

const orderValues: Steps = [
  ...page('total_conekta', ['func_pNkQvfUK7E671EjFkoY3zK', out('func_oGzpA2CQLb3Hp5R6XKpCmD')]),
  ...page('timestamp', ['func_hwiHG5Gd2ViWdPTSdTQU76', now]),
  ...page('tarjeta_club_code', ['func_nTaKGarfGyPcQJ8XxJrGA', '', 'Tarjeta club code']),
];

const appValues: Steps = [
  ...wholeApp(
    'Es busqueda',
    ['func_4YVWSCjAJspX3SYw78QG1R', true],
    ['func_6d4kR6sU84oNgvGomhJ4kT', true],
    ['func_AwmMAzwv6ZF7Eh9QFQyob', true],
    ['func_cVtAmMfNxNvXN31RNrPSMg', true],
    ['func_ctq5cUrSzEKnftySzf6Ng5', true],
    ['func_gqeM1zdiGVghQuPDYubs2c', true],
    ['func_jLczvZHRjyJi9KqKfTVWwz', true],
    ['func_sQudKkhETcQ7qL3X4EM8Ky', true],
  ),
  ...wholeApp(
    'currentOS',
    ['func_7ysc4C2sZzJ4fVGMj1euhP', 'android'],
    ['func_rrsR6kyGuRUEBs2dikV81a', 'ios'],
  ),
];

/**
 * Ids of older steps, each with the id of the step whose output it returned. Those other steps have
 * been deleted, so the older steps now return nothing.
 */
const answers = [
  ['func_2AGWhpbD13YdZ6TscSUyPm', 'func_vwHE8fYyUBxF3kx1DZ6Hxz'],
  ['func_5V1m93mcyLd1KK8yaRKUtZ', 'func_wBoKPGzchhGhkA1SYTFegQ'],
  ['func_eWLUencgQuv9FE9q2dckRD', 'func_xfvDeKmoeneiQWgQ2JYUq9'],
  ['func_jC8yDgLFZJLwDgdJa5XAFP', 'func_wJYBGJJrWgo2pM13deAXG2'],
  ['func_urSGRag8cmkW4K8QQ98r7L', 'func_xeseBqHAGqVBkbGqV9asFT'],
  ['79rGa3NnMM68sEQZoHNcfX', 'jY69S7ajurYtceKLmTPdkk'],
] as const;

const olderAnswers: Steps = [
  ...answers.map(([id, from]) => withId(id, returnValue(out(from)))),
  withId('func_bRDd4pisvnaDUZeXXKDECW', returnValue('Apple User')),
  withId('func_qTdhEyU7T4FShGXK1tUDih', runCallback('onError', out('func_vdXbuimwEuEBxAD9V7Yng'))),
  withId('7tcyXEc8f2sMHfNDNU82Jj', runCallback('onDone', out('iW32jWBnxrFd2fVhA2Au9o'))),
];

export const kept: Steps = [
  ...searchValues,
  ...productValues,
  ...orderValues,
  ...appValues,
  withId('func_qDtajAjiHg4fDBLdAD2UM2', uuidV1()),
  ...olderAnswers,
];
