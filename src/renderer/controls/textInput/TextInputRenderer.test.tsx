import { fireEvent, screen } from '@testing-library/react';

import type { TextInput } from '@/definition/controlRecords';

import { note } from '../../../../test/records';
import { on, onePage, renderPages } from '../../../../test/renderPages';

import { getPlatformKeyboardType } from './getPlatformKeyboardType';
import { inputValueApplyTextMask } from './inputValueApplyTextMask';

async function drawField(field: Partial<TextInput>) {
  const control = { id: 'field', tag: 'ionitem', placeHolder: 'Teléfono', ...field } as TextInput;
  const app = await renderPages({
    pages: onePage(control),
    functions: {
      changed: note({ source: 'elements', subPath: 'field', property: 'value' }),
      matched: note({ source: 'eventOutputs' }),
    },
  });
  const input = screen.getByPlaceholderText<HTMLInputElement>('Teléfono');
  const type = async (value: string) => {
    fireEvent.change(input, { target: { value } });
    await app.settle();
    return input.value;
  };
  return { ...app, input, type };
}

test('the control already contains the masked text when the change event runs', async () => {
  const { trace, type } = await drawField({
    inputMask: '999-99',
    events: [on('onChange', 'changed'), on('onMaskMatched', 'matched')],
  });
  expect(await type('12a45')).toBe('12-45');
  expect(await type('12345')).toBe('123-45');
  expect(trace).toEqual(['12-45', '123-45', ['123-45']]);
});

test('a field with the focus flag gets the focus, and the flag is cleared', async () => {
  const { input, stored, settle } = await drawField({ focus: true });
  await settle();
  expect(document.activeElement).toBe(input);
  expect(stored('field').focus).toBe(false);
});

test.each([
  ['999-99', '12a45', '12-45'],
  ['999-99', '124a5', '124-5'],
  ['AA-99', 'ab12', 'ab-12'],
  ['(999) 999', '5', '(5'],
  ['(999) 999', '(55', '(55'],
  ['999', '12a3', '12'],
  ['99', '123', '12'],
  ['SS', 'a1', 'a1'],
  // a "7" typed in the middle of a card number
  ['9999 9999 9999 9999', '4242 42742 4242 424', '4242 4274 2424 2424'],
  ['9999 9999 9999 9999', '5555-4444-3333-1111', '5555 4444 3333 1111'],
  ['99/99', '12/', '12/'],
  ['+52 999', '5', '+5'],
  [undefined, 'igual', 'igual'],
])('the mask %s turns %s into %s', (mask, inputValue, expected) => {
  expect(inputValueApplyTextMask({ inputValue, mask })).toBe(expected);
});

test.each([
  ['visible-password', 'android', 'visible-password'],
  ['visible-password', 'ios', 'default'],
  ['url', 'android', 'default'],
  ['url', undefined, 'url'],
  [undefined, 'ios', 'default'],
])('the keyboard type %s on %s becomes %s', (type, platformOS, expected) => {
  expect(getPlatformKeyboardType(type, platformOS)).toBe(expected);
});
