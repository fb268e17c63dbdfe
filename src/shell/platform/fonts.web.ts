import { Asset } from 'expo-asset';

/* eslint-disable @typescript-eslint/no-require-imports -- files as any other, by a newer ending */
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
  // Browsers fetch the italic ones for the first text that needs them.
  const needed = faces.filter(({ style }) => style === 'normal');
  await Promise.all(needed.map((face) => face.load()));
}

let loading: Promise<void> | undefined;

/** One family of four faces: without them browsers would only fake bold and italic texts. */
export const loadFonts = (): Promise<void> =>
  (loading ??= load().catch((error) => console.error(error)));
