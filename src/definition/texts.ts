import {
  answer,
  call,
  compute,
  control,
  give,
  given,
  input,
  last,
  result,
  type Steps,
  type Value,
} from './author';
import { concat, globalFormatter } from './kinds';
import { processes, type Bodies } from './processes';
import { modify, when } from './steps';

const TIMESTAMP = 'x';

/** An amount as shoppers read it: "$1,234.50". */
export const money = (amount: Value) =>
  compute(call(processes.toMoney, { Cantidad: amount }, { onMoneda: [give(result())] }));

/** A name as shoppers read it: the index writes them in capitals. */
export const titleCase = (text: Value) =>
  compute(call(processes.toTitleCase, { Valor: text }, { onCamel: [give(result())] }));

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

const DAY = 'DD-MM-YYYY';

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
              [given('func_v9RRnH1ZopzfeVYU3wTZnM', give(input('Cantidad')))],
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

  cutText: [
    given(
      'func_n3q9znYiWssdLJWrXKxJS5',
      when(
        input('VALOR', 'length'),
        '>=',
        input('NUMERO'),
        [
          given(
            'func_pSdWWdHzMyEJYXDZCHbp4X',
            globalFormatter({
              originData: input('VALOR'),
              originType: 'string',
              originTypeDetail: input('NUMERO'),
              targetType: 'slice',
              targetTypeDetail: '0',
            }),
          ),
          given('func_ohCk4CzQCjGjo24EmsU48h', concat({ value1: last(), value2: '...' })),
          given('func_3jqsAkWdw2vrZR1VTDxCuK', answer('onRecortado', last())),
        ],
        [given('func_wkeBKXEr33Dq8TpzjFuJJa', answer('onRecortado', input('VALOR')))],
      ),
    ),
  ],

  currentDay: [
    given(
      'c9qrraUR4SMg3N1mMWBKMr',
      globalFormatter(
        {
          originData: compute(given('iW22wzsrAZiNcPqQz9sQpK', give(input('date')))),
          originType: 'date',
          originTypeDetail: TIMESTAMP,
          targetType: 'date',
          targetTypeDetail: DAY,
          locale: 'spanish',
        },
        {
          success: [
            given('m62JVy7vg5uLshiwSa5sn8', answer('onCurrentDay', result())),
            given(
              'cPZxux37BxQVD9ki6kmVrH',
              globalFormatter(
                {
                  originData: result(),
                  originType: 'date',
                  originTypeDetail: DAY,
                  targetType: 'date',
                  targetTypeDetail: TIMESTAMP,
                  locale: 'spanish',
                },
                {
                  success: [
                    given('xe69PuStRLEY7BFAPSx8jg', answer('onCurrentDayTimestamp', result())),
                  ],
                },
              ),
              'DD-MM-YYYY to miliseconds',
            ),
          ],
        },
      ),
      'DD-MM-YYYY',
    ),
  ],
};

/** Writes an amount into a text of the page; `then` follows. */
export const moneyInto = (
  id: string,
  amount: Value,
  target: string,
  customName?: string,
  then: Steps = [],
) =>
  given(
    id,
    call(
      processes.toMoney,
      { Cantidad: amount },
      { onMoneda: [modify(target, 'text', result()), ...then] },
    ),
    customName,
  );

export const showTotals = (target: string) =>
  call(processes.showControl, { Control: control(target), isHidden: false });
