import { ApolloClient, ApolloLink, HttpLink, InMemoryCache } from '@apollo/client';
import { SetContextLink } from '@apollo/client/link/context';

import { showAlert } from '@/shell/platform/alert';

import { clientConfig } from './clientConfig';
import { firebaseAuthGetIdTokenToPutOnHeaders } from './headers';

const addHeaders = new SetContextLink(async ({ headers }) => ({
  headers: { ...headers, ...(await firebaseAuthGetIdTokenToPutOnHeaders()) },
}));

/** The client of the platform's own backend, which knows the apps under development. */
export const graphqlClient = new ApolloClient({
  link: ApolloLink.from([
    addHeaders,
    new HttpLink({
      uri: `${clientConfig.getServicesUrls().graphql}/gql`,
      // named here, it is looked for only when something is asked
      fetch: (...request) => fetch(...request),
    }),
  ]),
  cache: new InMemoryCache(),
});

export const onApolloError = ({ message }: { message: string }) => showAlert('Error', message);
