import { answer, as, input, last, now, out, type Steps, type Value } from '../author';
import { arithmetic, globalFormatter } from '../kinds';
import type { Bodies } from '../processes';
import { ifEmpty, when } from '../steps';

const fromTimestamp = (data: Value, format: string) =>
  globalFormatter({
    originData: data,
    originType: 'date',
    originTypeDetail: 'x',
    targetType: 'date',
    targetTypeDetail: format,
    locale: 'spanish',
  });

const withoutColon = (time: Value) =>
  globalFormatter({
    originData: time,
    originType: 'string',
    originTypeDetail: ':',
    targetType: 'replace',
    targetTypeDetail: '',
  });

const open: Steps = [answer('Abierto')];
const closed: Steps = [answer('Cerrado')];

const HOUR = 3_600_000;
const DAY = 'MM-DD-YYYY';

export const bodies: Bodies = {
  isOpen: [
    as('weekday', fromTimestamp(now, 'dddd')),
    as('time', fromTimestamp(now, 'HHmm')),
    as(
      'today',
      globalFormatter({
        originData: input('Horarios'),
        originType: 'object',
        originTypeDetail: out('weekday'),
        targetType: 'get',
      }),
    ),
    ifEmpty(out('today'), closed, [
      // open all day long
      when(out('today', 'Abierto'), '==', '1', open, [
        withoutColon(out('today', 'Apertura')),
        when(
          out('time'),
          '>=',
          last(),
          [withoutColon(out('today', 'Cierre')), when(out('time'), '<=', last(), open, closed)],
          closed,
        ),
      ]),
    ]),
  ],

  withinHours: [
    fromTimestamp(input('timestamp'), DAY),
    as(
      'midnight',
      globalFormatter({
        originData: last(),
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
          [answer('onInTime', true)],
          [answer('onInTime', false)],
        ),
      ],
      [answer('onInTime', false)],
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
          [answer('onTiempo', 'Entrega dentro de 3 horas')],
          [answer('onTiempo', 'Acordar horario de entrega')],
        ),
      ],
      [answer('onTiempo', 'Entrega dentro de 2 horas')],
    ),
  ],
};
