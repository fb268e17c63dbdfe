import { ApolloClient, ApolloLink, HttpLink, InMemoryCache } from '@apollo/client';
import { SetContextLink } from '@apollo/client/link/context';

import { showAlert } from '@/shell/platform/alert';

import { clientConfig } from './clientConfig';
import { firebaseAuthGetIdTokenToPutOnHeaders } from './headers';

const addHeaders = new SetContextLink(async ({ headers }) => ({
  headers: { ...headers, ...(await firebaseAuthGetIdTokenToPutOnHeaders()) },
}));

/**
 * Client for the backend of the previewer, an app in which developers try out shops. The backend
 * manages the developers' accounts.
 */
export const graphqlClient = new ApolloClient({
  link: ApolloLink.from([
    addHeaders,
    new HttpLink({
      uri: `${clientConfig.getServicesUrls().graphql}/gql`,
      // Looks up `fetch` at each request. By default, Apollo throws if `fetch` does not exist when
      // this module loads, as in tests.
      fetch: (...request) => fetch(...request),
    }),
  ]),
  cache: new InMemoryCache(),
});

export const onApolloError = ({ message }: { message: string }) => showAlert('Error', message);
