import { arithmetic, globalFormatter } from '../builtInFunctions';
import { as, input, last, now, out, runCallback, type Steps, type Value } from '../dsl';
import type { Bodies } from '../processes';
import { ifEmpty, when } from '../steps';
import { timeText } from '../texts';

const withoutColon = (time: Value) =>
  globalFormatter({
    originData: time,
    originType: 'string',
    originTypeDetail: ':',
    targetType: 'replace',
    targetTypeDetail: '',
  });

const open: Steps = [runCallback('Abierto')];
const closed: Steps = [runCallback('Cerrado')];

const clock = timeText(now, 'HHmm');

const HOUR = 3_600_000;
const DAY = 'MM-DD-YYYY';

export const bodies: Bodies = {
  isOpen: [
    as(
      'today',
      globalFormatter({
        originData: input('Horarios'),
        originType: 'object',
        originTypeDetail: timeText(now, 'dddd'),
        targetType: 'get',
      }),
    ),
    ifEmpty(out('today'), closed, [
      // "1" means that the store is open all day
      when(out('today', 'Abierto'), '==', '1', open, [
        withoutColon(out('today', 'Apertura')),
        when(
          clock,
          '>=',
          last(),
          [withoutColon(out('today', 'Cierre')), when(clock, '<=', last(), open, closed)],
          closed,
        ),
      ]),
    ]),
  ],

  withinHours: [
    as(
      'midnight',
      globalFormatter({
        originData: timeText(input('timestamp'), DAY),
        originType: 'date',
        originTypeDetail: DAY,
        targetType: 'date',
        targetTypeDetail: 'x',
      }),
    ),
    as('opening', arithmetic({ a: out('midnight'), b: 9 * HOUR, operator: '+' })),
    as('closing', arithmetic({ a: out('midnight'), b: 19 * HOUR, operator: '+' })),
    when(
      input('timestamp'),
      '>=',
      out('opening'),
      [
        when(
          input('timestamp'),
          '<=',
          out('closing'),
          [runCallback('onInTime', true)],
          [runCallback('onInTime', false)],
        ),
      ],
      [runCallback('onInTime', false)],
    ),
  ],

  deliveryTime: [
    as(
      'lines',
      globalFormatter({
        originData: input('Carrito'),
        originType: 'object',
        targetType: 'arrayWithId',
      }),
    ),
    when(
      out('lines', 'length'),
      '>',
      12,
      [
        when(
          out('lines', 'length'),
          '<=',
          150,
          [runCallback('onTiempo', 'Entrega dentro de 3 horas')],
          [runCallback('onTiempo', 'Acordar horario de entrega')],
        ),
      ],
      [runCallback('onTiempo', 'Entrega dentro de 2 horas')],
    ),
  ],
};
