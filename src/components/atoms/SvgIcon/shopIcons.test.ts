import awesome from '@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/FontAwesome.json';
import material from '@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/MaterialIcons.json';

import { initialAppState } from '@/shell/initialAppState';
import { valueIsRecord } from '@/shell/values';

import { awesomeIcons, materialIcons } from './shopIcons';

test('the icons are those of their fonts', () => {
  expect(material).toMatchObject(materialIcons);
  expect(awesome).toMatchObject(awesomeIcons);
});

/** The icons that pages begin with. */
function iconsIn(value: unknown): string[] {
  if (typeof value !== 'object' || value === null) return [];
  const inside = Object.values(value).flatMap(iconsIn);
  const { tag, src } = value as { tag?: unknown; src?: unknown };
  if (tag !== 'icon' || !valueIsRecord(src)) return inside;
  return [`${src.family}/${String(src.name).replace(/_/g, '-')}`, ...inside];
}

test('no page waits for the names of all icons there are', () => {
  const packed = [
    ...Object.keys(materialIcons).map((name) => `material/${name}`),
    ...Object.keys(awesomeIcons).map((name) => `FontAwesome/${name}`),
  ];
  const { pages, menus } = initialAppState.buildOrders;
  expect(packed).toEqual(expect.arrayContaining(iconsIn({ pages, menus })));
});
