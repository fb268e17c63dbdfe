import { fireEvent, screen } from '@testing-library/react';

import type { Picker } from '@/definition/controlRecords';

import { note } from '../../../../test/records';
import { on, onePage, renderPages } from '../../../../test/renderPages';

// Icon fonts cannot be loaded here.
jest.mock('../SvgIcon', () => ({ SvgIcon: () => null }));

const items = [
  { label: 'Centro', value: 1 },
  { label: 'Norte', value: 2 },
];

test('a picker reports each new choice once, and null for the placeholder', async () => {
  const picker: Picker = {
    id: 'picker',
    tag: 'Picker',
    placeHolder: 'Elige',
    items,
    value: 1,
    events: [on('onChange', 'chosen')],
  };
  const { trace, settle } = await renderPages({
    pages: onePage(picker),
    functions: {
      chosen: note({ source: 'eventOutputs' }),
    },
  });
  const choose = async (shown: string, label: string) => {
    fireEvent.click(screen.getByRole('button', { name: shown }));
    fireEvent.click(screen.getAllByRole('button', { name: label }).at(-1)!);
    await settle();
  };
  await choose('Elige: Centro', 'Norte');
  await choose('Elige: Norte', 'Norte');
  await choose('Elige: Norte', 'Elige');
  expect(trace).toEqual([2, null]);
  expect(screen.queryByRole('button', { name: 'Elige' })).not.toBeNull();
});
