/** @jest-environment node */
import {
  createUserWithEmailAndPassword,
  deleteUser,
  GoogleAuthProvider,
  sendPasswordResetEmail,
  signInWithCredential,
  signInWithCustomToken,
  signInWithEmailAndPassword,
  updatePassword,
} from 'firebase/auth';
import { getBytes, getDownloadURL, ref, uploadBytes } from 'firebase/storage';
import { WebSocket } from 'ws';

import { processes } from '@/definition/processes';
import { buildSettings } from '@/shell/buildSettings';

import { testClient, testCloud } from '../test/cloudClient';

const { appId, projectId, otherApps } = buildSettings;
const app = { appId, projectId };

test('an account can be created, signed in to, changed and deleted', async () => {
  const { auth } = await testClient(await testCloud());
  const email = 'eva@correo.mx';
  const { user } = await createUserWithEmailAndPassword(auth, 'Eva@correo.mx', 'secreta88');
  expect(user.email).toBe(email);
  await updatePassword(user, 'otra-clave');
  await auth.signOut();

  const attempts: [() => Promise<unknown>, string][] = [
    [() => createUserWithEmailAndPassword(auth, email, 'secreta88'), 'auth/email-already-in-use'],
    [() => createUserWithEmailAndPassword(auth, 'x@y.mx', '12345'), 'auth/weak-password'],
    [() => signInWithEmailAndPassword(auth, email, 'secreta88'), 'auth/wrong-password'],
    [() => signInWithEmailAndPassword(auth, 'nadie@correo.mx', 'x'), 'auth/user-not-found'],
    [() => sendPasswordResetEmail(auth, 'nadie@correo.mx'), 'auth/user-not-found'],
  ];
  for (const [attempt, code] of attempts) await expect(attempt()).rejects.toMatchObject({ code });

  const again = await signInWithEmailAndPassword(auth, email, 'otra-clave');
  await again.user.getIdToken(true);
  await deleteUser(again.user);
  await expect(signInWithEmailAndPassword(auth, email, 'otra-clave')).rejects.toThrow();
});

test('signing in with Google opens the existing account with the same e-mail address', async () => {
  const { auth } = await testClient(await testCloud());
  const claims = { sub: 'id-ana', email: 'ana@velmora.test', name: 'Ana' };
  const credential = GoogleAuthProvider.credential(JSON.stringify(claims));
  const { user } = await signInWithCredential(auth, credential);
  expect([user.uid, user.providerData.map((one) => one.providerId)]).toEqual([
    'ana',
    ['password', 'google.com'],
  ]);
});

test('members can only save their own data, and empty values do not overwrite it', async () => {
  const cloud = await testCloud();
  const ana = await testClient(cloud, 'ana');
  const member = `projects/${projectId}/apps/${appId}/members/ana`;
  await ana.call('saveMemberData', {
    ...app,
    uid: 'ana',
    email: 'ana@velmora.test',
    name: '',
    phone: null,
  });
  expect(cloud.database.read(`${member}/name`)).toBe('Ana López');
  await expect(ana.call('saveMemberData', { ...app, uid: 'bruno', name: 'X' })).rejects.toThrow();
  const store = { ...app, appId: otherApps.store };
  await expect(ana.call('saveMemberData', { ...store, uid: 'ana', name: 'X' })).rejects.toThrow();
});

test('a name that the member has chosen is not replaced by the provider’s name', async () => {
  const cloud = await testCloud();
  const { auth, call } = await testClient(cloud);
  const claims = { sub: 'id-gina', email: 'gina@correo.mx', name: 'Gina G' };
  const credential = GoogleAuthProvider.credential(JSON.stringify(claims));
  const { uid } = (await signInWithCredential(auth, credential)).user;
  const member = `projects/${projectId}/apps/${appId}/members/${uid}`;
  const namedAfter = async (name: string) => {
    await call('saveMemberData', { ...app, uid, name });
    return cloud.database.read(`${member}/name`);
  };
  expect(await namedAfter('User name')).toBe('User name');
  expect(await namedAfter('Gina G')).toBe('Gina G');
  cloud.database.set(`${member}/name`, 'Gina Ruiz');
  expect(await namedAfter('Gina G')).toBe('Gina Ruiz');
  expect(await namedAfter('User name')).toBe('Gina Ruiz');
  expect(await namedAfter('Gina Mora')).toBe('Gina Mora');
});

test('a push message reaches a member’s device only until another member uses it', async () => {
  const cloud = await testCloud();
  const store = { ...app, appId: otherApps.store };
  // a message without `targetUserEmail` must not reach a member without an e-mail address
  cloud.database.set(`projects/${projectId}/apps/${store.appId}/members/adm-norte/email`, null);
  const token = 'device-1';
  const socket = new WebSocket(`ws://127.0.0.1:${cloud.port}/push?token=${token}`);
  const received: string[] = [];
  const arrived = new Promise((resolve) =>
    socket.on('message', (data) => resolve(received.push(String(data)))),
  );
  await new Promise((resolve) => socket.on('open', resolve));
  const [centro, norte] = [
    await testClient(cloud, 'adm-centro'),
    await testClient(cloud, 'adm-norte'),
  ];
  const ana = await testClient(cloud, 'ana');
  const push = (targetUserUid: string) =>
    ana.call('generateCloudMessage', { ...store, targetUserUid, title: 'Nuevo pedido' });

  await centro.call('rendererUpdateCloudMessageToken', { ...store, messageToken: token });
  expect(await push('adm-norte')).toEqual({ success: true, noTokensToSend: true });
  expect(await push('adm-centro')).toEqual({ success: true, noTokensToSend: false });
  await arrived;
  const { data } = JSON.parse(received[0]!) as { data: { notificationParams: string } };
  expect(JSON.parse(data.notificationParams)).toMatchObject({ title: 'Nuevo pedido' });

  await norte.call('rendererUpdateCloudMessageToken', { ...store, messageToken: token });
  expect(await push('adm-centro')).toMatchObject({ noTokensToSend: true });
  socket.close();
});

test('a development build can sign up and sign in through callable functions', async () => {
  const cloud = await testCloud();
  const { call, auth } = await testClient(cloud);
  const account = {
    ...app,
    email: 'dev@correo.mx',
    password: 'secreta88',
    name: 'Dev',
    phone: '1',
  };
  expect(await call('rendererSignIn', account)).toEqual({ success: true });
  expect(await call('rendererSignIn', account)).toMatchObject({ userIsAlreadySignedIn: true });
  expect(await call('rendererLogIn', { ...account, password: 'no' })).toMatchObject({
    success: false,
    invalidCredentials: true,
  });
  const { customToken } = await call('rendererLogIn', account);
  const { user } = await signInWithCustomToken(auth, String(customToken));
  expect(user.email).toBe('dev@correo.mx');
});

test('an uploaded file can be downloaded unchanged', async () => {
  const { storage } = await testClient(await testCloud(), 'ana');
  const place = ref(storage, 'media/fotos/tarjeta ñ.jpg');
  const bytes = Uint8Array.from({ length: 70_000 }, (_, position) => position % 256);
  await uploadBytes(place, bytes, { contentType: 'image/jpeg' });
  expect(new Uint8Array(await getBytes(place))).toEqual(bytes);
  const download = await fetch(await getDownloadURL(place));
  expect([download.headers.get('content-type'), (await download.arrayBuffer()).byteLength]).toEqual(
    ['image/jpeg', 70_000],
  );
});

describe('a cloud process', () => {
  const run = async (member: string, process: { id: string }, entryVars: object) => {
    const { call } = await testClient(await testCloud(), member);
    return call('executeAppProcess', { ...app, appProcessId: process.id, entryVars });
  };

  test('that checks SMS codes accepts the right one once', async () => {
    const { call } = await testClient(await testCloud(), 'adm-centro');
    const phone = '+52 5512345678';
    const answerTo = async ({ id }: { id: string }, entryVars: object) => {
      const request = { ...app, appProcessId: id, entryVars: { phone, ...entryVars } };
      return call('executeAppProcess', request);
    };
    const check = (code: string) => answerTo(processes.checkCodeFromCloud, { code });
    const send = () => answerTo(processes.sendCodeFromCloud, { channel: 'sms' });
    const refused = { callbackKey: 'onError' };
    expect(await check('123456')).toMatchObject(refused);
    await send();
    expect(await check('000000')).toMatchObject(refused);
    expect(await check('123456')).toMatchObject({ callbackKey: 'onSuccess' });
    expect(await check('123456')).toMatchObject(refused);

    await send();
    for (let tried = 0; tried < 5; tried++) await check('000000');
    const response = 'Demasiados intentos. Espera 10 minutos y pide otro código.';
    expect(await check('123456')).toMatchObject({ ...refused, returnData: { response } });
    expect(await send()).toMatchObject({ ...refused, returnData: { response: { status: 429 } } });
  });

  test('that verifies an e-mail address accepts its code once', async () => {
    const cloud = await testCloud();
    const { call } = await testClient(cloud, 'adm-centro');
    const start = ({ id: appProcessId }: { id: string }, entryVars: object) =>
      call('executeAppProcess', { ...app, appProcessId, entryVars }) as Promise<{
        callbackKey: string;
        returnData: Record<string, unknown>;
      }>;
    const email = 'eva@correo.mx';
    const sent = await start(processes.sendEmailCode, { toEmail: email, templateID: '1' });
    const { databaseIdentifier } = sent.returnData;
    const place = `projects/${app.projectId}/data/verificacionEmail/${String(databaseIdentifier)}`;
    const { codigo: code } = cloud.database.read(place) as { codigo: number };
    const check = (entryVars: object) =>
      start(processes.checkEmailCode, { email, databaseIdentifier, ...entryVars });

    const refused = await check({ code: code - 1 });
    expect(refused).toMatchObject({ callbackKey: 'onError', returnData: { status: '204' } });
    expect(JSON.stringify(refused)).not.toContain(String(code));
    expect(await check({ code, email: 'otra@correo.mx' })).toMatchObject({
      callbackKey: 'onError',
    });
    expect(await check({ code })).toMatchObject({ returnData: { status: '200' } });
    expect(await check({ code })).toMatchObject({ returnData: { status: '204' } });
  });

  test('that saves a club member returns the club’s response if it fails', async () => {
    const cloud = await testCloud();
    const { call } = await testClient(cloud, 'adm-centro');
    cloud.faults.add({ service: 'club', answer: 500, times: 1 });
    const appProcessId = processes.saveClubMember.id;
    const entryVars = { dataTarjetahabiente: { userID: 'ana', division: '7120' } };
    expect(await call('executeAppProcess', { ...app, appProcessId, entryVars })).toMatchObject({
      callbackKey: 'onError',
      returnData: { status: '400', response: { status: 500 } },
    });
  });

  test('that lists cards returns all of them, even if the service splits them into pages', async () => {
    const cloud = await testCloud();
    const { call } = await testClient(cloud, 'beto');
    const sources = `${cloud.url}/conekta-api/customers/cus_beto/payment_sources`;
    const ids = ['src_beto'];
    while (ids.length < 41) {
      const card = JSON.stringify({ brand: 'visa', last4: `${1000 + ids.length}` });
      const body = JSON.stringify({ token_id: `tok_${Buffer.from(card).toString('base64url')}` });
      const added = await fetch(sources, { method: 'POST', body });
      ids.push(((await added.json()) as { id: string }).id);
    }
    for (const left of [41, 6, 5, 0]) {
      for (const id of ids.splice(left)) await fetch(`${sources}/${id}`, { method: 'DELETE' });
      const appProcessId = processes.listCards.id;
      expect(await call('executeAppProcess', { ...app, appProcessId })).toMatchObject({
        callbackKey: 'onSucces',
        returnData: ids.map((id) => ({ id })),
      });
    }
  });

  test('that adds a card refuses the customer of another member', async () => {
    const card = { Conekta_ID: 'cus_beto', Token: 'tok_x' };
    await expect(run('ana', processes.registerCard, card)).rejects.toThrow('own customer');
  });
});
