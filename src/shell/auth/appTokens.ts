import type { Auth } from 'firebase/auth';
import type { Functions } from 'firebase/functions';

import { rendererRequestLogAuth } from '@/processor/cloudFunctions';
import type { KeyValueStorage } from '@/shell/appState/state';
import { stringEncodeAsBase64 } from '@/shell/backend/base64';
import { valueIsRecord, valueIsString } from '@/shell/values';

export const MAIN_TOKEN_KEY = 'sessiontokens:main';
export const APP_TOKENS_KEY = 'sessiontokens:apps';

export interface SessionServices {
  storage: KeyValueStorage;
  functions: () => Functions;
  auth: () => Auth;
}

/** Requests a token that can sign the current user in again, and encodes it for storage. */
export async function requestEncodedToken({ functions }: SessionServices) {
  const answer = await rendererRequestLogAuth(functions())();
  const token = valueIsRecord(answer) ? answer.customToken : undefined;
  return valueIsString(token) && token ? stringEncodeAsBase64(token) : undefined;
}

/** Treats corrupt text as no tokens. Otherwise every later logout would fail. */
async function readTokens({ storage }: SessionServices): Promise<Record<string, unknown>> {
  const text = await storage.getItem(APP_TOKENS_KEY);
  try {
    const tokens: unknown = JSON.parse(text || '{}');
    return valueIsRecord(tokens) ? tokens : {};
  } catch {
    return {};
  }
}

/** Stores one sign-in token for each app under development. */
export const buildAppTokens = (services: SessionServices) => ({
  async getAppToken(appId: string) {
    const token = (await readTokens(services))[appId];
    return valueIsString(token) ? token : undefined;
  },
  async saveClientAppTokenInPreviewer({ appId }: { appId: string }) {
    const token = await requestEncodedToken(services);
    if (!token) return;
    const tokens = { ...(await readTokens(services)), [appId]: token };
    await services.storage.setItem(APP_TOKENS_KEY, JSON.stringify(tokens));
  },
  async removeAppToken(appId: string) {
    const { [appId]: dropped, ...tokens } = await readTokens(services);
    if (!dropped) return; // a needless write could fail if storage is full, and block the logout
    await services.storage.setItem(APP_TOKENS_KEY, JSON.stringify(tokens));
  },
});
