import { spawn } from 'node:child_process';
import { once } from 'node:events';

import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { registerRootComponent } from 'expo';
import { Alert } from 'react-native';

// Long enough for the first run, which compiles the whole app and its libraries.
jest.setTimeout(180_000);
const patience = { timeout: 15_000 };

/** Finds the last element with this text: covered pages stay mounted beneath the top one. */
export const see = async (text: string | RegExp) =>
  (await screen.findAllByText(text, {}, patience)).at(-1)!;
export const press = async (text: string) => fireEvent.press(await see(text));
export const type = async (hint: string, text: string) =>
  fireEvent.changeText((await screen.findAllByPlaceholderText(hint, {}, patience)).at(-1)!, text);

const closing: (() => unknown)[] = [];
afterAll(async () => {
  for (const close of closing.splice(0).reverse()) await close();
});

/** Starts the local cloud with the demo store in a separate process. */
async function startCloud() {
  const cloud = spawn(process.execPath, ['--import', 'tsx', 'phone/cloud.ts'], {
    stdio: ['pipe', 'pipe', 'inherit'],
  });
  closing.push(() => cloud.kill());
  const [address] = (await once(cloud.stdout, 'data')) as [Buffer];
  return new URL(String(address).trim());
}

/**
 * Loads the app's entry file. A phone does this when the app starts, but also in the background
 * when a push message arrives while the app is closed. Only `open` renders the app.
 */
export async function loadApp() {
  const { origin, host } = await startCloud();
  Object.assign(globalThis, (globalThis as unknown as { network: object }).network, {
    // Disables React's warnings about updates outside `act`: the app also updates by itself.
    IS_REACT_ACT_ENVIRONMENT: false,
    BUILD_SETTINGS: {
      cloud: origin,
      hosts: { auth: host, database: host, functions: host, storage: host },
    },
  });
  const alert = jest.spyOn(Alert, 'alert').mockReturnValue();
  const alerts = () => alert.mock.calls.map(([title, message = '']) => `${title} ${message}`);
  await import('@/shell/entry');
  // Load the lazy chunks now: Jest has to compile them, which can take longer than the app waits.
  const { preloadLazyModules } = await import('@/shell/lazyModules');
  await preloadLazyModules();
  const { firebaseServices } = await import('@/shell/platform/firebase');
  const { deleteApp } = await import('firebase/app');
  closing.push(async () => {
    await firebaseServices.auth().signOut();
    await deleteApp(firebaseServices.auth().app);
  });
  const [App] = jest.mocked(registerRootComponent).mock.calls[0]!;
  return {
    open: () => void render(<App />),
    /** Title and message of each system alert so far. */
    alerts,
    alerted: (text: string) => waitFor(() => expect(alerts().join()).toContain(text), patience),
    /** Reads the store's data at this path. */
    read: async (path: string) =>
      (await (await fetch(`${origin}/_cloud/data/${path}`)).json()) as Record<string, unknown>,
  };
}

export async function signIn(member: string) {
  await press('Iniciar sesión');
  await type('Correo', `${member}@velmora.test `); // keyboards add a space after a suggested word
  await type('Contraseña', 'velmora1');
  await press('Iniciar sesión');
  await see('Para tu mascota');
}
