import { Lato_400Regular } from '@expo-google-fonts/lato/400Regular';
import { Lato_400Regular_Italic } from '@expo-google-fonts/lato/400Regular_Italic';
import { Lato_700Bold } from '@expo-google-fonts/lato/700Bold';
import { Lato_700Bold_Italic } from '@expo-google-fonts/lato/700Bold_Italic';
import { loadAsync } from 'expo-font';

/**
 * Loads Lato. Android needs a name for each face, iOS finds all four by the family's name. Wait for
 * this before the first page: texts drawn earlier keep the system's font. Never rejects.
 */
export const loadFonts = (): Promise<void> =>
  loadAsync({
    'Lato-Regular': Lato_400Regular,
    'Lato-Italic': Lato_400Regular_Italic,
    'Lato-Bold': Lato_700Bold,
    'Lato-BoldItalic': Lato_700Bold_Italic,
  }).catch((error) => console.error(error));
