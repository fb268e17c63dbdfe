import { Fragment, type PropsWithChildren } from 'react';
import { Platform } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';

const StillRoot = ({ children }: PropsWithChildren) => (
  <SafeAreaProvider initialMetrics={initialWindowMetrics}>{children}</SafeAreaProvider>
);

/**
 * An iPhone measures a page while it still slides in, far from the notch, and not again: there the
 * pages take the insets of what lies still around them. Android measures at each step.
 */
export const SafeAreaRoot = Platform.OS === 'ios' ? StillRoot : Fragment;
