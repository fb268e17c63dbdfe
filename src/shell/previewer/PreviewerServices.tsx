import { ApolloProvider } from '@apollo/client/react';
import { NavigationContainer } from '@react-navigation/native';
import type { PropsWithChildren } from 'react';

import * as platformAccount from '@/shell/auth/platformAccount';
import { graphqlClient } from '@/shell/backend/graphqlClient';

import { navigationRef } from './navigationRef';

// In one piece with the rest: what two pieces share would be loaded by every shopper.
export { platformAccount };

/** What the previewer's own screens need around them; the shop's pages do without. */
export default function PreviewerServices({ children }: PropsWithChildren) {
  return (
    <NavigationContainer ref={navigationRef} documentTitle={{ enabled: false }}>
      <ApolloProvider client={graphqlClient}>{children}</ApolloProvider>
    </NavigationContainer>
  );
}
