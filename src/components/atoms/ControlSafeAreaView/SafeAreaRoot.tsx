import { Fragment, type PropsWithChildren } from 'react';
import { Platform } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';

const InsetsProvider = ({ children }: PropsWithChildren) => (
  <SafeAreaProvider initialMetrics={initialWindowMetrics}>{children}</SafeAreaProvider>
);

/**
 * Provides the safe-area insets on iPhones. Without it, a page there would measure them only once,
 * while it still slides in, away from the notch. Android measures again as the page moves.
 */
export const SafeAreaRoot = Platform.OS === 'ios' ? InsetsProvider : Fragment;
