import { gql, type OperationVariables } from '@apollo/client';

import { graphqlClient, onApolloError } from '@/shell/backend/graphqlClient';

const AUTH_USER_CREATE = gql`
  mutation setAuthUser(
    $name: String!
    $email: String!
    $password: String
    $phone: String!
    $ip: String
    $platform: String!
    $typeLogIn: String!
    $uid: String
    $locale: String
  ) {
    authUserCreate(
      name: $name
      email: $email
      password: $password
      phone: $phone
      ip: $ip
      platform: $platform
      typeLogIn: $typeLogIn
      uid: $uid
      locale: $locale
    )
  }
`;

const AUTH_USER_UPDATE_LOCALE = gql`
  mutation setAuthUserUpdateLocale($locale: String!) {
    authUserUpdateLocale(locale: $locale) {
      id
      localeId
    }
  }
`;

const AUTH_USER_MESSAGING_TOKEN = gql`
  mutation useAuthUserMessagingTokenRequest($token: String, $platform: String!) {
    authUserMessagingTokenRequest(token: $token, platform: $platform) {
      id
    }
  }
`;

/** Runs a mutation. If it fails, shows an alert and returns undefined. */
const mutating =
  (mutation: typeof AUTH_USER_CREATE) => () => async (variables: OperationVariables) => {
    try {
      return await graphqlClient.mutate({ mutation, variables });
    } catch (error) {
      onApolloError({ message: String((error as Error).message) });
      return undefined;
    }
  };

export const authUserCreate = mutating(AUTH_USER_CREATE);
export const setAuthUserLocale = mutating(AUTH_USER_UPDATE_LOCALE);

export async function authUserMessagingTokenRequest(variables: {
  token: string | null;
  platform: string;
}) {
  const request = graphqlClient.mutate({ mutation: AUTH_USER_MESSAGING_TOKEN, variables });
  await request.catch(() => undefined); // the sign-in must work without messages, too
}
