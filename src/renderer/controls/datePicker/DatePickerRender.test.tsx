import { fireEvent, screen } from '@testing-library/react';

import type { DatePicker } from '@/definition/controlRecords';

import { note } from '../../../../test/records';
import { on, onePage, renderPages } from '../../../../test/renderPages';

import { readDate, writeDate } from './dateTexts';

async function drawPicker(picker: Partial<DatePicker>) {
  const control = { id: 'date', tag: 'datePicker', ...picker } as DatePicker;
  const app = await renderPages({
    pages: onePage(control),
    functions: {
      picked: note({ source: 'elements', subPath: 'date', property: 'value' }),
    },
  });
  return { ...app, record: () => app.stored('date') };
}

test('only "Done" accepts the date, which the control already contains when the event runs', async () => {
  const { trace, record, settle } = await drawPicker({
    dateFormat: 'DD/MM/YYYY',
    value: '10/03/2026',
    events: [on('onDateChange', 'picked')],
  });
  const pick = async (answer: string) => {
    fireEvent.click(screen.getByRole('button', { name: /2026/ }));
    const field = await screen.findByLabelText<HTMLInputElement>('Fecha');
    const startedAt = field.value;
    fireEvent.change(field, { target: { value: '2026-05-17' } });
    fireEvent.click(screen.getByRole('button', { name: answer }));
    await settle();
    return startedAt;
  };
  expect(await pick('Cancel')).toBe('2026-03-10');
  expect([record().value, trace]).toEqual(['10/03/2026', []]);
  expect(await pick('Done')).toBe('2026-03-10');
  expect([record().value, trace]).toEqual(['17/05/2026', ['17/05/2026']]);
  expect(record().date).toEqual(new Date(2026, 4, 17));
});

test('a picker without a value gets the current time at once; an empty text is kept', async () => {
  const year = String(new Date().getFullYear());
  expect((await drawPicker({ dateFormat: 'YYYY' })).record().value).toBe(year);
  expect((await drawPicker({ dateFormat: 'YYYY', value: '' })).record().value).toBe('');
  expect(screen.getAllByText(year)).toHaveLength(2);
});

const afternoon = new Date(2026, 2, 10, 14, 5, 9);

test.each([
  ['10/03/2026 14:05:09', 'DD/MM/YYYY HH:mm:ss'],
  ['2026-03-10T14:05:09', 'DD/MM/YYYY'],
  ['10-03-2026 14:05:09 pm', undefined],
])('%s is read as the afternoon of 10 March', (text, dateFormat) => {
  expect(readDate(text, { mode: 'datetime', dateFormat })).toEqual(afternoon);
});

test('a text that is no date is read as the current time', () => {
  expect(readDate('ayer', { mode: 'date' }).getTime()).toBeGreaterThan(Date.now() - 1000);
});

test('without a format, a date is written with its UTC offset', () => {
  expect(writeDate(afternoon)).toMatch(/^2026-03-10T14:05:09[+-]\d\d:\d\d$/);
});
