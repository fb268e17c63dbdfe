import { spawn } from 'node:child_process';
import { once } from 'node:events';

import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { registerRootComponent } from 'expo';
import { Alert } from 'react-native';

// The first run compiles the whole app and its libraries.
jest.setTimeout(180_000);
const patience = { timeout: 15_000 };

/** The newest of these texts: covered pages stay mounted beneath the one on top. */
export const see = async (text: string | RegExp) =>
  (await screen.findAllByText(text, {}, patience)).at(-1)!;
export const press = async (text: string) => fireEvent.press(await see(text));
export const type = async (hint: string, text: string) =>
  fireEvent.changeText((await screen.findAllByPlaceholderText(hint, {}, patience)).at(-1)!, text);

const closing: (() => unknown)[] = [];
afterAll(async () => {
  for (const close of closing.splice(0).reverse()) await close();
});

/** A cloud with the demo store, in a process of its own. */
async function startCloud() {
  const cloud = spawn(process.execPath, ['--import', 'tsx', 'phone/cloud.ts'], {
    stdio: ['pipe', 'pipe', 'inherit'],
  });
  closing.push(() => cloud.kill());
  const [address] = (await once(cloud.stdout, 'data')) as [Buffer];
  return new URL(String(address).trim());
}

/**
 * Loads the app's entry, as the phone does when the app starts, and also when a message comes in
 * while it is ended. `open` then draws the app, as for a shopper who opens it.
 */
export async function loadApp() {
  const { origin, host } = await startCloud();
  Object.assign(globalThis, (globalThis as unknown as { network: object }).network, {
    // The app changes by itself too, not only when a test does something.
    IS_REACT_ACT_ENVIRONMENT: false,
    BUILD_SETTINGS: {
      cloud: origin,
      hosts: { auth: host, database: host, functions: host, storage: host },
    },
  });
  const alert = jest.spyOn(Alert, 'alert').mockReturnValue();
  const alerts = () => alert.mock.calls.map(([title, message = '']) => `${title} ${message}`);
  await import('@/shell/entry');
  // A phone has it at once; here it is compiled first, which can take longer than the shop waits.
  const { fetchLatePieces } = await import('@/shell/latePieces');
  await fetchLatePieces();
  const { firebaseServices } = await import('@/shell/platform/firebase');
  const { deleteApp } = await import('firebase/app');
  closing.push(async () => {
    await firebaseServices.auth().signOut();
    await deleteApp(firebaseServices.auth().app);
  });
  const [App] = jest.mocked(registerRootComponent).mock.calls[0]!;
  return {
    open: () => void render(<App />),
    /** What the system's alerts have said. */
    alerts,
    alerted: (text: string) => waitFor(() => expect(alerts().join()).toContain(text), patience),
    /** What the store's data holds at this path. */
    read: async (path: string) =>
      (await (await fetch(`${origin}/_cloud/data/${path}`)).json()) as Record<string, unknown>,
  };
}

export async function signIn(member: string) {
  await press('Iniciar sesión');
  await type('Correo', `${member}@velmora.test `); // keyboards leave a blank behind their words
  await type('Contraseña', 'velmora1');
  await press('Iniciar sesión');
  await see('Para tu mascota');
}
