import { bodyOf, HttpError } from '../http';
import type { Call } from '../http';
import type { Cloud } from '../types';

type Body = Record<string, unknown>;

const builder = { __typename: 'AuthUser', id: 'builder' };

/** GraphQL mutations by name. They change the accounts that developers use in the previewer. */
const mutations: Record<string, (variables: Body, cloud: Cloud) => unknown> = {
  authUserCreate({ email, password, uid }, { accounts }) {
    if (!uid) accounts.create(email, password);
    return true;
  },
  authUserUpdateLocale: ({ locale }) => ({ ...builder, localeId: locale }),
  authUserMessagingTokenRequest: () => builder,
};

function graphql({ query, variables }: Body, cloud: Cloud) {
  const field = Object.keys(mutations).find((name) => String(query).includes(`${name}(`));
  if (!field) return { errors: [{ message: 'Unknown operation' }] };
  try {
    return { data: { [field]: mutations[field]!((variables ?? {}) as Body, cloud) } };
  } catch (error) {
    return { data: null, errors: [{ message: (error as Error).message }] };
  }
}

/** Serves the backend of the previewer, an app in which developers try out shops. */
export function platform(call: Call, cloud: Cloud) {
  const { path, query } = call;
  const body = bodyOf(call);
  if (path === '/gql') return { body: graphql(body, cloud) };
  if (path === '/previewer/user.reportLocale') return { body: {} };
  if (/^\/previewer\/app\/[^/]+\/log$/.test(path)) return { body: {} };
  if (path === '/previewer/auth/checkUserEmailIsVerified') {
    return { body: cloud.accounts.byId[query.get('userUid') ?? '']?.emailVerified ?? false };
  }
  if (path === '/previewer/auth/sendEmailToValidateEmail') {
    const account = cloud.accounts.byId[String(body.userUid)];
    if (account) cloud.accounts.sendMail('VERIFY_EMAIL', account);
    return { body: !!account };
  }
  throw new HttpError(404, 'Unknown path');
}
