import {
  answer,
  call,
  compute,
  give,
  given,
  input,
  last,
  result,
  template,
  type Steps,
  type Value,
} from './author';
import { globalFormatter } from './kinds';
import { processes, type Bodies } from './processes';
import { runScript, when } from './steps';

const TIMESTAMP = 'x';

/** Runs `then` with the formatted amount, such as "$1,234.50", as its `result()`. */
export const withMoney = (amount: Value, then: Steps) =>
  call(processes.toMoney, { Cantidad: amount }, { onMoneda: then });
/** The formatted amount as a value. */
export const money = (amount: Value) => compute(withMoney(amount, [give(result())]));

/** Converts a name to title case, because the search index has names in capitals. */
export const titleCase = (text: Value) =>
  compute(
    call(
      processes.toTitleCase,
      // as text, because for a missing name the process would answer with an error message
      { Valor: template('${text}', { text }) },
      { onCamel: [give(result())] },
    ),
  );

/** Formats a time in milliseconds, in the shopper's time zone. */
export const timeText = (moment: Value, format: string) =>
  compute(
    globalFormatter(
      {
        originData: moment,
        originType: 'date',
        originTypeDetail: TIMESTAMP,
        targetType: 'date',
        targetTypeDetail: format,
        locale: 'spanish',
      },
      { success: [give(result())], error: [give('')] },
    ),
  );

export const bodies: Bodies = {
  toMoney: [
    given(
      'func_dPk5ymS4mGAbvSTKa1eQMd',
      globalFormatter({
        originData: compute(
          given(
            'func_ieLd18Qqshtx3pjLMBtJvr',
            when(
              input('Cantidad'),
              '>=',
              '0',
              [given('func_hgTAuJeeJufPZ3rV5jsZEz', give(input('Cantidad')))],
              [
                // keeps negative amounts, but clears all that is no number: for that, the
                // formatter would return an error text
                given(
                  'func_v9RRnH1ZopzfeVYU3wTZnM',
                  runScript("return args.amount < 0 ? args.amount : '';", {
                    amount: input('Cantidad'),
                  }),
                ),
                give(last()),
              ],
            ),
          ),
        ),
        originType: 'number',
        targetType: 'money',
        targetTypeDetail: '$',
      }),
    ),
    given('func_586PNE4HDhDhpzcp8Qq61B', answer('onMoneda', last())),
  ],

  toTitleCase: [
    given(
      'func_7s3x7FnzRur8iUUeW6GDg1',
      globalFormatter({
        originData: input('Valor'),
        originType: 'string',
        targetType: 'titleCase',
      }),
    ),
    given('func_9U4pCySMSAVhAR5EzwnFd8', answer('onCamel', last())),
  ],
};
