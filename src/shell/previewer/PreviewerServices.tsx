import { ApolloProvider } from '@apollo/client/react';
import { NavigationContainer } from '@react-navigation/native';
import type { PropsWithChildren } from 'react';

import * as platformAccount from '@/shell/auth/platformAccount';
import { graphqlClient } from '@/shell/backend/graphqlClient';

import { navigationRef } from './navigationRef';

// `session.ts` imports `platformAccount` through this file, so that it is in the same lazy chunk as
// the providers below. With two chunks, the code that both need, such as the GraphQL client, would
// go into the main bundle, which every shopper loads.
export { platformAccount };

/** Providers for the screens of the previewer, an app in which developers try out shops. */
export default function PreviewerServices({ children }: PropsWithChildren) {
  return (
    <NavigationContainer ref={navigationRef} documentTitle={{ enabled: false }}>
      <ApolloProvider client={graphqlClient}>{children}</ApolloProvider>
    </NavigationContainer>
  );
}
