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

/** A token that signs the present user in again, in the form in which it is kept. */
export async function requestEncodedToken({ functions }: SessionServices) {
  const answer = await rendererRequestLogAuth(functions())();
  const token = valueIsRecord(answer) ? answer.customToken : undefined;
  return valueIsString(token) && token ? stringEncodeAsBase64(token) : undefined;
}

/** A damaged text counts as no tokens: else no later log-out could succeed. */
async function readTokens({ storage }: SessionServices): Promise<Record<string, unknown>> {
  const text = await storage.getItem(APP_TOKENS_KEY);
  try {
    const tokens: unknown = JSON.parse(text || '{}');
    return valueIsRecord(tokens) ? tokens : {};
  } catch {
    return {};
  }
}

/** The sign-ins of the apps under development, one for each app. */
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
    if (!dropped) return; // a full phone must not keep anybody from logging out
    await services.storage.setItem(APP_TOKENS_KEY, JSON.stringify(tokens));
  },
});
