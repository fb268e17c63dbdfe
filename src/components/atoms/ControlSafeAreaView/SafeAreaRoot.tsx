import { Fragment, type PropsWithChildren } from 'react';
import { Platform } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';

const InsetsProvider = ({ children }: PropsWithChildren) => (
  <SafeAreaProvider initialMetrics={initialWindowMetrics}>{children}</SafeAreaProvider>
);

/**
 * Provides the safe-area insets on iPhones. Otherwise a page would measure them only once, during
 * its opening animation. The page does not reach the notch then, so the insets would be too small.
 * Android measures them again as the page moves.
 */
export const SafeAreaRoot = Platform.OS === 'ios' ? InsetsProvider : Fragment;
