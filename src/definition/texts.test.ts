import { runFlow } from '../../test/runFlow';

import { sendAlert } from './builtInFunctions';
import { call, input, result, type Step, type Value } from './dsl';
import { openConfirmation, openOrders } from './navigation';
import { processes } from './processes';
import { money, timeText, titleCase } from './texts';

const tell = [sendAlert({ title: result() })];
const noon = new Date(2026, 2, 10, 12).getTime();

test.each<[string, Step, string[]]>([
  ['an amount', sendAlert({ title: money('1234.5') }), ['alert $1,234.50']],
  ['no amount', call(processes.toMoney, {}, { onMoneda: tell }), ['alert ']],
  ['an amount below 0', sendAlert({ title: money(-5) }), ['alert -$5.00']],
  [
    'a long text',
    call(processes.cutText, { VALOR: 'abcdef', NUMERO: '5' }, { onRecortado: tell }),
    ['alert abcde...'],
  ],
  [
    'a short text',
    call(processes.cutText, { VALOR: 'abcd', NUMERO: '5' }, { onRecortado: tell }),
    ['alert abcd'],
  ],
  ['a name in capitals', sendAlert({ title: titleCase('QUESO OAXACA') }), ['alert Queso Oaxaca']],
  ['no name', sendAlert({ title: titleCase(input('Nombre')) }), ['alert ']],
  [
    'a day',
    call(processes.currentDay, { date: noon }, { onCurrentDay: tell, onCurrentDayTimestamp: tell }),
    ['alert 10-03-2026', `alert ${new Date(2026, 2, 10).getTime()}`],
  ],
  ['an invalid time', sendAlert({ title: timeText('x', 'HH:mm') }), ['alert ']],
  [
    'a message with a title',
    call(processes.alert, { Title: 'Error', Mensaje: 'Sin stock' }),
    ['alert Error: Sin stock'],
  ],
  [
    'a message without a title',
    call(processes.alert, { Mensaje: 'Sin stock' }),
    ['toast Sin stock'],
  ],
  ['the order list, without signing in', openOrders, ['replace signIn']],
])('the shopper gets the right result for %s', async (_, step, expected) => {
  expect((await runFlow([step])).noticed).toEqual(expected);
});

test.each<[Record<string, Value>, string]>([
  [{ recogerTienda: true, direccion: 'Calle Casa 10' }, 'Recoger en tienda'],
  [{ recogerTienda: false, direccion: 'Calle Casa 10' }, 'Calle Casa 10'],
])(
  'for the member data %j, the confirmation page shows the address "%s"',
  async (member, direccion) => {
    const { noticed } = await runFlow(openConfirmation, {
      member,
      page: { Total: '349' },
    });
    expect(noticed).toEqual([`push confirmation ${JSON.stringify({ Total: '349', direccion })}`]);
  },
);
