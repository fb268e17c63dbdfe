import { app, compute, give, given, input, last, out, type Steps, type Value } from '../author';
import { concat, globalFormatter } from '../kinds';
import { ifEmpty, runScript, when } from '../steps';

/** Quotes a text for the search service's filters, and escapes the quotes inside it. */
export const filterText = (text: Value) =>
  compute(
    runScript(`return "'" + String(args.text).replace(/[\\\\']/g, '\\\\$&') + "'";`, { text }),
    give(last()),
  );

const limitedTo = (attribute: 'CATEGORIA' | 'GRUPO') =>
  concat({
    value1: app('baseQuery'),
    value2: ` AND ${attribute}:`,
    value3: filterText(input('CATEGORIA')),
  });
export const inCategory = (join: string, end: string): Steps => [
  given(join, limitedTo('CATEGORIA'), 'CATEGORIA_QUERY'),
  given(end, give(out(join))),
];

export const trimmed = (id: string, text: Value, whenEmpty: Value) =>
  given(
    id,
    ifEmpty(
      text,
      [give(whenEmpty)],
      [
        globalFormatter({ originData: text, originType: 'string', targetType: 'trimmed' }),
        give(last()),
      ],
    ),
  );

/** Limits a search to the branch's products and, if there is one, to the chosen category. */
export const searchFilter = compute(
  given(
    'func_h4HnFZ1CKpw4KurD5QCtE1',
    when(
      input('Categoria_activa'),
      '==',
      true,
      [
        // a banner may open the search without a category
        ifEmpty(
          input('CATEGORIA'),
          [give(app('baseQuery'))],
          [
            when(
              input('TIPO_CATEGORIA'),
              '==',
              'GRUPO',
              [limitedTo('GRUPO'), give(last())],
              inCategory('func_oeS9ZzKfT5vqajAXLpuhBS', 'func_8nK1Px9QMTzNAjWHTNWKMW'),
            ),
          ],
        ),
      ],
      [give(app('baseQuery'))],
    ),
    'Categoría activa',
  ),
);
export const searchText = compute(
  trimmed('func_3vwAtFHLpfpfdHjSPzZuNz', input('QUERY'), input('QUERY')),
);
export const noProducts = compute(
  given(
    'func_jVKsFdmijjVmVkbwbB44Rq',
    globalFormatter({ originData: '[]', originType: 'string', targetType: 'jsonParse' }),
    'Emprty array',
  ),
  given('func_sJ6gkxvApXEJAaudZL2oZf', give(last())),
);
