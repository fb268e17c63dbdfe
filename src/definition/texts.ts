import { globalFormatter } from './builtInFunctions';
import {
  call,
  compute,
  input,
  last,
  result,
  returnValue,
  runCallback,
  template,
  withId,
  type Steps,
  type Value,
} from './dsl';
import { processes, type Bodies } from './processes';
import { runScript, when } from './steps';

const TIMESTAMP = 'x';

/** Runs `then` with the formatted amount, such as "$1,234.50", as its `result()`. */
export const withMoney = (amount: Value, then: Steps) =>
  call(processes.toMoney, { Cantidad: amount }, { onMoneda: then });
/** The formatted amount as a value. */
export const money = (amount: Value) => compute(withMoney(amount, [returnValue(result())]));

/** Converts a name to title case, because the search index has names in capitals. */
export const titleCase = (text: Value) =>
  compute(
    call(
      processes.toTitleCase,
      // converts the name to text: for a missing name, the process would return an error message
      { Valor: template('${text}', { text }) },
      { onCamel: [returnValue(result())] },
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
      { success: [returnValue(result())], error: [returnValue('')] },
    ),
  );

export const bodies: Bodies = {
  toMoney: [
    withId(
      'func_dPk5ymS4mGAbvSTKa1eQMd',
      globalFormatter({
        originData: compute(
          withId(
            'func_ieLd18Qqshtx3pjLMBtJvr',
            when(
              input('Cantidad'),
              '>=',
              '0',
              [withId('func_hgTAuJeeJufPZ3rV5jsZEz', returnValue(input('Cantidad')))],
              [
                // Keeps negative amounts. Replaces anything that is not a number by "", because
                // the formatter would turn it into an error message.
                withId(
                  'func_v9RRnH1ZopzfeVYU3wTZnM',
                  runScript("return args.amount < 0 ? args.amount : '';", {
                    amount: input('Cantidad'),
                  }),
                ),
                returnValue(last()),
              ],
            ),
          ),
        ),
        originType: 'number',
        targetType: 'money',
        targetTypeDetail: '$',
      }),
    ),
    withId('func_586PNE4HDhDhpzcp8Qq61B', runCallback('onMoneda', last())),
  ],

  toTitleCase: [
    withId(
      'func_7s3x7FnzRur8iUUeW6GDg1',
      globalFormatter({
        originData: input('Valor'),
        originType: 'string',
        targetType: 'titleCase',
      }),
    ),
    withId('func_9U4pCySMSAVhAR5EzwnFd8', runCallback('onCamel', last())),
  ],
};
