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

/** Runs steps whose `result()` is the amount as shoppers read it: "$1,234.50". */
export const withMoney = (amount: Value, then: Steps) =>
  call(processes.toMoney, { Cantidad: amount }, { onMoneda: then });
/** The same as a value. */
export const money = (amount: Value) => compute(withMoney(amount, [give(result())]));

/** A name as shoppers read it: the index writes them in capitals. */
export const titleCase = (text: Value) =>
  compute(
    call(
      processes.toTitleCase,
      // what is no text, or missing, would show as a failure
      { Valor: template('${text}', { text }) },
      { onCamel: [give(result())] },
    ),
  );

/** A moment in milliseconds as the shopper's calendar and clock tell it. */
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
                // what is no number has no amount to show; the formatter would tell its failure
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
