import { facebookKit, googleKit } from './signInKits';

const account = { sub: 'id-ana', email: 'ana@velmora.test', name: 'Ana' };
const send = (source: Window | null, data: unknown) =>
  dispatchEvent(new MessageEvent('message', { source, data }));

test('sign-in only accepts an account from the window that it has opened', async () => {
  const frame = document.body.appendChild(document.createElement('iframe'));
  window.open = () => frame.contentWindow;
  const signIn = googleKit.signIn();
  send(window, { account: { ...account, sub: 'id-other' } });
  send(frame.contentWindow, { account });
  expect(JSON.parse((await signIn).idToken ?? '')).toEqual(account);
});

test('closing the window cancels the sign-in', async () => {
  window.open = () => ({ closed: true }) as Window;
  const { SIGN_IN_CANCELLED } = googleKit.statusCodes;
  await expect(googleKit.signIn()).rejects.toMatchObject({ code: SIGN_IN_CANCELLED });
  expect(await facebookKit.logIn(['email'])).toEqual({ isCancelled: true });
  expect(await facebookKit.getCurrentAccessToken()).toBeNull();
});
