import { ApolloProvider } from '@apollo/client/react';
import { NavigationContainer } from '@react-navigation/native';
import type { PropsWithChildren } from 'react';

import * as platformAccount from '@/shell/auth/platformAccount';
import { graphqlClient } from '@/shell/backend/graphqlClient';

import { navigationRef } from './navigationRef';

// Exports `platformAccount` from here, so that it is in the same chunk. Code that two chunks share,
// such as the GraphQL client, would go into the main bundle, which every shopper loads.
export { platformAccount };

/** Providers that only the previewer's own screens need. */
export default function PreviewerServices({ children }: PropsWithChildren) {
  return (
    <NavigationContainer ref={navigationRef} documentTitle={{ enabled: false }}>
      <ApolloProvider client={graphqlClient}>{children}</ApolloProvider>
    </NavigationContainer>
  );
}
