import { createContext, type PropsWithChildren } from 'react';

import { buildSettings } from '@/shell/buildSettings';

/**
 * The key with which card fields turn a card into a token.
 * @public
 */
export const StripePublishableKeyContext = createContext('');

export const StripePublishableKeyProvider = ({
  children,
}: PropsWithChildren<{ appId: string }>) => (
  <StripePublishableKeyContext.Provider value={buildSettings.credentials.cardPublishableKey}>
    {children}
  </StripePublishableKeyContext.Provider>
);
