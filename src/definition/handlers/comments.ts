import { call, give, given, item, result, type Steps } from '../author';
import { processes } from '../processes';
import { ifEmpty } from '../steps';

/** What a shopper wrote about a list's item, cut to its beginning, for lists that show it. */
export const kept: Steps = [
  given(
    'func_8ChmS12gWKGPf1RFBaZ4YN',
    ifEmpty(
      item('Comentarios'),
      [give('Sin comentarios')],
      [
        given(
          'func_cVf2yP3oTxXkxiqLAMqKr6',
          call(
            processes.cutText,
            { NUMERO: '50', VALOR: item('Comentarios') },
            { onRecortado: [given('func_vJucz2LyXfkmLQ5gKo15GP', give(result()))] },
          ),
        ),
      ],
    ),
  ),
];
