import type { Processor } from '@/processor/types';

import { clientAppOnAuthenticated } from './clientAppOnAuthenticated';

const ana = {
  uid: 'u1',
  email: 'ana@velmora.test',
  displayName: 'Ana',
  phoneNumber: '55',
  providerData: [],
};

function signedIn(currentUser: unknown) {
  const calls: unknown[] = [];
  const root = {
    firebase: { auth: () => ({ currentUser }) },
    cloud: { saveMemberData: async (member: unknown) => void calls.push(member) },
    loadFirebaseUserInfo: async () => void calls.push('load'),
  };
  return {
    calls,
    app: { appId: 'app', projectId: 'project', processor: { root } as unknown as Processor },
  };
}

test.each([
  [null, 'User is not loged'],
  [{ ...ana, email: null }, 'User has no email'],
])('nothing is saved for the account %j', async (account, message) => {
  const { calls, app } = signedIn(account);
  await expect(clientAppOnAuthenticated(app)).rejects.toThrow(message);
  expect(calls).toEqual([]);
});

test.each([
  ['the account if there is no form', ana, undefined, 'Ana', '55'],
  ['the defaults', { ...ana, displayName: null, phoneNumber: null }, null, 'User name', null],
  ['the form', ana, { name: 'Ana Ruiz', phone: '99' }, 'Ana Ruiz', '99'],
  ['the account if the form is empty', ana, { name: '', phone: '' }, 'Ana', '55'],
])('the saved name and phone come from %s', async (_, account, optionalUserValues, name, phone) => {
  const { calls, app } = signedIn(account);
  await clientAppOnAuthenticated({ ...app, optionalUserValues });
  const member = { email: ana.email, name, phone, appId: 'app', projectId: 'project', uid: 'u1' };
  expect(calls).toEqual([member, 'load']);
});
