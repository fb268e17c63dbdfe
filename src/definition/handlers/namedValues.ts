import { app, control, given, input, item, now, out, type Steps, type Value } from '../author';
import { controls } from '../controlIds';
import { setAppValue, setPageValue, uuidV1 } from '../kinds';

/** Values of the page and of the app, set under the ids that others know the steps by. */

type Handler = readonly [id: string, value: Value, customName?: string];

const setAll =
  (set: typeof setPageValue) =>
  (key: string, ...handlers: Handler[]): Steps =>
    handlers.map(([id, value, customName]) => given(id, set({ key, value }), customName));
const page = setAll(setPageValue);
const wholeApp = setAll(setAppValue);

const { archive, search } = controls;
/** The results of the subcategory and of the category search. */
const RESULTS = ['func_wosJ6WDcmbACmz4DW12er2', 'func_xdbnB2Z2KkyokzwQexQKpw'] as const;
const SEARCH = 'func_x8Ajy797pUFPSm442bu6uT';
const TOTAL = 'func_8dLJHi72imezWNtnnd8C6b';

const searchValues: Steps = [
  ...page(
    'CATEGORIA',
    ['func_13n7ScriSHU8utCrAnmY61', item('Nombre')],
    ['func_829MeF3t3beuuMpTSzK7qQ', item('Nombre')],
    ['func_mhum2542jmzEJEVHY4Ewju', item('Nombre')],
    ['func_sH6GoQkgtdnkxvqKLRBagS', item('Nombre')],
    ['func_58KEoKaaPkrSaJbw7beCa', item('Subcategoria')],
    ['func_5inpfiJ2Zv3MSjEvjHk9Db', item('Subcategoria')],
    ['func_8JAQwrZNriDJYg6SMzG9gX', item('Subcategoria')],
  ),
  ...page(
    'categoria_activa',
    ['func_7HzZaZNRmUUFeAwKhLwskg', true],
    ['func_jygDEHySEx6ZGWP9UEK3Qq', true],
    ['func_myY9Qs7U93Kq2s33C44yhH', true],
    ['func_gJgdB3hJRYn7VrQ16Nr7Sq', false],
  ),
  ...page(
    'TIPO_CATEGORIA',
    ['func_cKYpEGdGcXeketXrWuAovx', 'GRUPO'],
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
  ...page(
    'Productos',
    ['func_2o2Rpug37HY37QTitSAgSi', out(RESULTS[0], 'hits')],
    ['func_nijpmjvkMAAJMBcbWJCYf6', out(RESULTS[1], 'hits')],
  ),
  ...page(
    'Pagina',
    ['func_6iKUXuB17HfJQWxy2bDRau', out(RESULTS[0], 'page')],
    ['func_n9k5xUkS2WzdWcG6M7TgeA', out(RESULTS[1], 'page')],
  ),
  ...page(
    'Paginas totales',
    ['func_id1WkKQ1yEBBsm1xbjxCqV', out(RESULTS[0], 'nbPages')],
    ['func_dzJpEtTu2odiwhU9PC2f58', out(RESULTS[1], 'nbPages')],
  ),
  ...page('PAGINA_ACTUAL', ['func_kJD8F7mq5cVaBR1uMgQLPN', '0']),
  ...page('lectura', ['func_8UXdwXfSHShp7RKFrDrALh', false]),
  ...page('SEC_LENGTH', ['4zourownSFptoU3TeQdxgK', '0']),
  ...page('SEC3_LENGTH', ['bKGZLwUs9qt6e7LhfCcJLP', out('mpUrEBoEk7xfeJP4ed6Bdh')]),
];

const productValues: Steps = [
  ...page(
    'Unidad',
    ['func_8z9WDmpbG7KehQ2ffM3RTr', 'KG'],
    ['func_kG6wGvMZYyUAB7q5447xhr', 'KG'],
    ['func_njNof8H8nGnFGfZGmr9LjY', 'PZ'],
    ['func_qhYG3qZnhQAAjn4utm9cp7', 'PZ'],
    ['func_fKtTjManS5nc8pV9eqR9uT', input('Data', 'UNIDAD')],
  ),
  ...page('GuardoPZ', ['func_dbbuRyFCfhfzJinXDMZg4N', 'no'], ['func_fKtUUvXLTU6WWPvXRuJfmG', 'ok']),
  ...page('PRECIO_PIEZA', [
    'func_opgVeZACmW2LjaKzvoQnHt',
    input('Data', app('selectores', 'PRECIO_PIEZA')),
    'PRECIO_PZA',
  ]),
];

const orderValues: Steps = [
  ...page('Total', ['func_3TLQ2MApcHWkukZbFWj7EZ', out(TOTAL)]),
  ...page('Envio', ['func_5mdeNpLKSWtr6E6Wj4684H', out('func_wAvbmzwevf1Ew2cDArjHPp')]),
  ...page('total_conekta', ['func_pNkQvfUK7E671EjFkoY3zK', out('func_oGzpA2CQLb3Hp5R6XKpCmD')]),
  ...page('IVA', ['func_pt1ZfP6yZDAQKcLM3ejokC', '0', 'Iva']),
  ...page('timestamp', ['func_hwiHG5Gd2ViWdPTSdTQU76', now]),
  ...page('cupon', ['func_rHfs485BsQDjtSpoS4WbKt', out('u3ec9GaWckfRytnVUBbzq3')]),
  ...page(
    'calificacion',
    ['func_463mjYfXgLJLoCiyHB7g3G', '5'],
    ['func_bN1tqNwUQJTivAXEKjwt6g', '4'],
    ['func_fqEehcfLpij9P1wi9qnFoE', '2'],
    ['func_qstrpBpZ3Lnk7bywqLS3v6', '1'],
    ['func_eFaCDLn7Di2qZhqeqbK4au', false],
  ),
  ...page(
    'context_status',
    ['func_7DQEQ8ima7gb3qD22xqK5g', true],
    ['func_5ZkqmA5sj8UGB8oQ9DnDaw', false],
  ),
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
  ...wholeApp('productos', [
    'func_fE6wtk6arLusdGkR9Feuma',
    out('89xJ9PPfBdxKuqgK3y5GPz'),
    'Productos',
  ]),
  ...wholeApp('page', ['func_6LZAWpdFy87EvzthDD46Ci', out(SEARCH, 'result.page'), 'Page']),
  ...wholeApp('nbPages', ['func_pDU2PjMPz58gvGY3Mmpf2K', out('func_wyDhJXZZhH8KKUie5VASk2')]),
];

export const handlers: Steps = [
  ...searchValues,
  ...productValues,
  ...orderValues,
  ...appValues,
  given('func_9LrwaNR5cSf8LkSz925udT', uuidV1()),
  given('func_qDtajAjiHg4fDBLdAD2UM2', uuidV1()),
];
