import { fireEvent, screen } from '@testing-library/react-native';
import { AccessibilityInfo, Platform } from 'react-native';
import type { ReactTestRendererJSON } from 'react-test-renderer';

import { showToast } from '@/shell/platform/toast';

import { loadApp, press, see, signIn } from './app';

// Uses the real `View`, which renders only the props that the phone's system gets. Its mock renders
// all props.
jest.mock('react-native/Libraries/Components/View/View', () =>
  jest.requireActual('react-native/Libraries/Components/View/View'),
);

type Drawn = ReactTestRendererJSON | ReactTestRendererJSON[] | string | null;

/** `View` turns `aria-hidden` into the platform's prop. `Text`, which is mocked, keeps it. */
const isHidden = ({ props }: ReactTestRendererJSON) =>
  props['aria-hidden'] ||
  (Platform.OS === 'ios'
    ? props.accessibilityElementsHidden
    : props.importantForAccessibility === 'no-hide-descendants');

/** Returns the texts that a screen reader would read, in order. */
function readOut(drawn: Drawn): string[] {
  if (!drawn || typeof drawn === 'string') return drawn ? [drawn] : [];
  if (Array.isArray(drawn)) return drawn.flatMap(readOut);
  if (isHidden(drawn)) return [];
  const { accessibilityLabel, accessibilityState } = drawn.props;
  const texts = accessibilityLabel ? [accessibilityLabel] : (drawn.children ?? []).flatMap(readOut);
  return accessibilityState?.selected ? [`chosen: ${texts.join(' ')}`] : texts;
}

const heard = () => readOut(screen.toJSON());
const announced = () =>
  jest
    .mocked(AccessibilityInfo.announceForAccessibilityWithOptions)
    .mock.calls.map(([text]) => text);

test('a screen reader reads only what is on top, not what lies beneath it', async () => {
  const app = await loadApp();
  app.open();
  await signIn('ana');
  expect(heard()).toContain('Buscar productos');
  fireEvent.press(screen.getByLabelText('Menú'));
  await see('Escríbenos');
  expect(heard()).toEqual([
    ...['Cerrar el menú', 'Inicio', 'Categorías', 'Escanear código', 'Sucursales', 'Favoritos'],
    ...['Mis pedidos', 'Mi cuenta', 'Escríbenos'],
  ]);

  await press('Sucursales');
  const branch = { name: 'the branch' };
  fireEvent.press(await see('Velmora Norte'), { currentTarget: branch });
  await see('Si');
  const question = [
    '¿Deseas cambiar de sucursal?',
    'Al cambiar la sucursal se vaciarán todos los productos que tengas agregados al carrito',
  ];
  expect(heard()).toEqual([...question, 'No', 'Si']);
  await press('No');
  expect(heard()).toContain('Velmora Norte');
  expect(heard()).toContainEqual(expect.stringMatching(/^chosen: Velmora Centro /));
  expect(AccessibilityInfo.sendAccessibilityEvent).toHaveBeenLastCalledWith(branch, 'focus');
  expect(announced().slice(-3)).toEqual(['Menú principal', 'Sucursales', question.join('. ')]);

  showToast({ message: 'Agregado al carrito', duration: 'short', gravity: 'bottom' });
  await see('Agregado al carrito');
  expect(announced().at(-1)).toBe('Agregado al carrito');
});
