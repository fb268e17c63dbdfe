import type { httpClient } from '@/shell/httpClient';
import type { UnknownRecord } from '@/shell/values';

import { valueIsLottie } from './valueIsLottie';

const loaded = new Map<string, UnknownRecord>();

/** Caches each animation. After an error or an invalid answer, the next call tries again. */
export async function getLottieFromUrl(url: string, client: Pick<typeof httpClient, 'get'>) {
  const known = loaded.get(url);
  if (known) return known;
  try {
    const { data } = await client.get<unknown>(url, { responseType: 'json' });
    if (!valueIsLottie(data)) return undefined;
    loaded.set(url, data);
    return data;
  } catch {
    // No error message, because pages also work without their animation.
    return undefined;
  }
}
