import { ApolloProvider } from '@apollo/client/react';
import { NavigationContainer } from '@react-navigation/native';
import type { PropsWithChildren } from 'react';

import * as platformAccount from '@/shell/auth/platformAccount';
import { graphqlClient } from '@/shell/backend/graphqlClient';

import { navigationRef } from './navigationRef';

// Not a chunk of its own: code that two chunks share would go into the bundle of every shopper.
export { platformAccount };

/** Providers that only the previewer's own screens need. */
export default function PreviewerServices({ children }: PropsWithChildren) {
  return (
    <NavigationContainer ref={navigationRef} documentTitle={{ enabled: false }}>
      <ApolloProvider client={graphqlClient}>{children}</ApolloProvider>
    </NavigationContainer>
  );
}
