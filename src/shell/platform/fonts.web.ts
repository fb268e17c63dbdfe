import { Lato_400Regular } from '@expo-google-fonts/lato/400Regular';
import { Lato_400Regular_Italic } from '@expo-google-fonts/lato/400Regular_Italic';
import { Lato_700Bold } from '@expo-google-fonts/lato/700Bold';
import { Lato_700Bold_Italic } from '@expo-google-fonts/lato/700Bold_Italic';
import { Asset } from 'expo-asset';

const FACES: [file: number, weight: string, style: string][] = [
  [Lato_400Regular, '400', 'normal'],
  [Lato_400Regular_Italic, '400', 'italic'],
  [Lato_700Bold, '700', 'normal'],
  [Lato_700Bold_Italic, '700', 'italic'],
];

async function load() {
  const faces = FACES.map(([file, weight, style]) => {
    const source = `url(${JSON.stringify(Asset.fromModule(file).uri)})`;
    return new FontFace('Lato', source, { weight, style, display: 'swap' });
  });
  for (const face of faces) document.fonts.add(face);
  // Browsers fetch the italic ones for the first text that needs them.
  const needed = faces.filter(({ style }) => style === 'normal');
  await Promise.all(needed.map((face) => face.load()));
}

let loading: Promise<void> | undefined;

/** One family of four faces: without them browsers would only fake bold and italic texts. */
export const loadFonts = (): Promise<void> =>
  (loading ??= load().catch((error) => console.error(error)));
