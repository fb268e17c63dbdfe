import { ApolloProvider } from '@apollo/client/react';
import { NavigationContainer } from '@react-navigation/native';
import type { PropsWithChildren } from 'react';

import { graphqlClient } from '@/shell/backend/graphqlClient';

import { navigationRef } from './navigationRef';

/** What the previewer's own screens need around them; the shop's pages do without. */
export default function PreviewerServices({ children }: PropsWithChildren) {
  return (
    <NavigationContainer ref={navigationRef} documentTitle={{ enabled: false }}>
      <ApolloProvider client={graphqlClient}>{children}</ApolloProvider>
    </NavigationContainer>
  );
}
