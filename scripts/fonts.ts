/**
 * Writes the app's fonts: `npm run fonts`. To stay small, the icon fonts only contain the icons in
 * `shopIcons.json`. To add icons, pass their names, such as
 * `npm run fonts bakery-dining FontAwesome/google`. Text fonts become WOFF2 files, which browsers
 * load fastest.
 */
import { readFileSync, writeFileSync } from 'node:fs';
import path from 'node:path';

import prettier from 'prettier';
import subsetFont from 'subset-font';

import shopIcons from '../src/components/atoms/SvgIcon/shopIcons.json';

const root = path.join(__dirname, '..');
const TABLE = path.join(root, 'src/components/atoms/SvgIcon/shopIcons.json');
const FONTS = path.join(root, 'src/assets/fonts');
const ICONS = path.dirname(
  require.resolve('@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/Feather.json'),
);
const LATO = ['400Regular', '400Regular_Italic', '700Bold', '700Bold_Italic'];

const families = { material: 'MaterialIcons', FontAwesome: 'FontAwesome' };
type Family = keyof typeof families;
const icons: Record<Family, Record<string, number>> = shopIcons;

const sorted = <Value>(record: Record<string, Value>) =>
  Object.fromEntries(Object.entries(record).sort(([a], [b]) => (a < b ? -1 : 1)));

function addIcon(asked: string) {
  // flows write names with underscores, but the icon family has hyphens
  const names = asked.replaceAll('_', '-').split('/').reverse();
  const [name = '', family = 'material'] = names as [string, Family?];
  const codes = JSON.parse(
    readFileSync(path.join(ICONS, `${families[family]}.json`), 'utf8'),
  ) as Record<string, number>;
  if (!codes[name]) throw new Error(`${families[family]} has no icon "${name}"`);
  icons[family] = sorted({ ...icons[family], [name]: codes[name] });
}

async function writeIconFont(family: Family) {
  const whole = readFileSync(path.join(ICONS, `../Fonts/${families[family]}.ttf`));
  const letters = String.fromCodePoint(...Object.values(icons[family]));
  writeFileSync(path.join(FONTS, `${family}.ttf`), await subsetFont(whole, letters));
}

async function writeTextFont(face: string) {
  const whole = readFileSync(require.resolve(`@expo-google-fonts/lato/${face}/Lato_${face}.ttf`));
  // keeps all characters, because product names can contain any
  const options = { keepAllGlyphs: true, noHinting: true, targetFormat: 'woff2' } as const;
  writeFileSync(path.join(FONTS, `Lato_${face}.woff2`), await subsetFont(whole, '', options));
}

async function run(asked: string[]) {
  asked.forEach(addIcon);
  writeFileSync(TABLE, await prettier.format(JSON.stringify(icons), { parser: 'json' }));
  await Promise.all((Object.keys(families) as Family[]).map(writeIconFont));
  await Promise.all(LATO.map(writeTextFont));
}

void run(process.argv.slice(2));
