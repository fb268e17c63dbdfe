import { screen } from '@testing-library/react';
import { Platform } from 'react-native';

import { onePage, renderPages } from '../../../../test/renderPages';

const bold = { fontWeight: 'bold' } as const;
const italic = { fontStyle: 'italic' } as const;

test.each([
  ['android', {}, 'Lato-Regular', ''],
  ['android', bold, 'Lato-Bold', ''],
  ['android', italic, 'Lato-Italic', ''],
  ['android', { ...bold, ...italic }, 'Lato-BoldItalic', ''],
  ['android', { fontWeight: '700' } as const, 'Lato-Regular', ''],
  ['android', { ...bold, fontFamily: 'Roboto' }, 'Roboto', 'bold'],
  ['ios', { ...bold }, 'Lato', 'bold'],
])('on %s a text with %j is drawn in %s', async (os, style, fontFamily, fontWeight) => {
  const platform = jest.replaceProperty(Platform, 'OS', os as typeof Platform.OS);
  await renderPages({
    fontFamily: 'Lato',
    pages: onePage({ id: 'text', tag: 'text', text: 'Precio', style }),
  });
  const drawn = getComputedStyle(screen.getByText('Precio'));
  expect([drawn.fontFamily, drawn.fontWeight]).toEqual([fontFamily, fontWeight]);
  platform.restore();
});
