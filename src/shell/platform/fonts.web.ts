import { Asset } from 'expo-asset';

/* eslint-disable @typescript-eslint/no-require-imports -- the rule does not know .woff2 assets */
const FACES: [file: number, weight: string, style: string][] = [
  [require('@/assets/fonts/Lato_400Regular.woff2'), '400', 'normal'],
  [require('@/assets/fonts/Lato_400Regular_Italic.woff2'), '400', 'italic'],
  [require('@/assets/fonts/Lato_700Bold.woff2'), '700', 'normal'],
  [require('@/assets/fonts/Lato_700Bold_Italic.woff2'), '700', 'italic'],
];
/* eslint-enable @typescript-eslint/no-require-imports */

async function load() {
  const faces = FACES.map(([file, weight, style]) => {
    const source = `url(${JSON.stringify(Asset.fromModule(file).uri)})`;
    return new FontFace('Lato', source, { weight, style, display: 'swap' });
  });
  for (const face of faces) document.fonts.add(face);
  // Only loads the upright faces. Browsers load the italic ones when a text needs them.
  const needed = faces.filter(({ style }) => style === 'normal');
  await Promise.all(needed.map((face) => face.load()));
}

let loading: Promise<void> | undefined;

/** Adds all four faces to one font family: otherwise browsers would fake bold and italic texts. */
export const loadFonts = (): Promise<void> =>
  (loading ??= load().catch((error) => console.error(error)));
