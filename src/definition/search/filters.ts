import { concat, globalFormatter } from '../builtInFunctions';
import {
  appValue,
  compute,
  input,
  last,
  out,
  returnValue,
  withId,
  type Steps,
  type Value,
} from '../dsl';
import { ifEmpty, runScript, when } from '../steps';

/** Quotes a text for the search service's filters, and escapes the quotes inside it. */
export const filterText = (text: Value) =>
  compute(
    runScript(`return "'" + String(args.text).replace(/[\\\\']/g, '\\\\$&') + "'";`, { text }),
    returnValue(last()),
  );

const limitedTo = (attribute: 'CATEGORIA' | 'GRUPO') =>
  concat({
    value1: appValue('baseQuery'),
    value2: ` AND ${attribute}:`,
    value3: filterText(input('CATEGORIA')),
  });
export const inCategory = (join: string, end: string): Steps => [
  withId(join, limitedTo('CATEGORIA'), 'CATEGORIA_QUERY'),
  withId(end, returnValue(out(join))),
];

export const trimmed = (id: string, text: Value, whenEmpty: Value) =>
  withId(
    id,
    ifEmpty(
      text,
      [returnValue(whenEmpty)],
      [
        globalFormatter({ originData: text, originType: 'string', targetType: 'trimmed' }),
        returnValue(last()),
      ],
    ),
  );

/** Limits a search to the branch's products and, if there is one, to the chosen category. */
export const searchFilter = compute(
  withId(
    'func_h4HnFZ1CKpw4KurD5QCtE1',
    when(
      input('Categoria_activa'),
      '==',
      true,
      [
        // a banner may open the search without a category
        ifEmpty(
          input('CATEGORIA'),
          [returnValue(appValue('baseQuery'))],
          [
            when(
              input('TIPO_CATEGORIA'),
              '==',
              'GRUPO',
              [limitedTo('GRUPO'), returnValue(last())],
              inCategory('func_oeS9ZzKfT5vqajAXLpuhBS', 'func_8nK1Px9QMTzNAjWHTNWKMW'),
            ),
          ],
        ),
      ],
      [returnValue(appValue('baseQuery'))],
    ),
    'Categoría activa',
  ),
);
export const searchText = compute(
  trimmed('func_3vwAtFHLpfpfdHjSPzZuNz', input('QUERY'), input('QUERY')),
);
export const noProducts = compute(
  withId(
    'func_jVKsFdmijjVmVkbwbB44Rq',
    globalFormatter({ originData: '[]', originType: 'string', targetType: 'jsonParse' }),
    'Emprty array',
  ),
  withId('func_sJ6gkxvApXEJAaudZL2oZf', returnValue(last())),
);
