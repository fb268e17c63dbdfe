import type { httpClient } from '@/shell/httpClient';
import type { UnknownRecord } from '@/shell/values';

import { valueIsLottie } from './valueIsLottie';

const loaded = new Map<string, UnknownRecord>();

/** Each animation is fetched once; an address that gives none is asked again next time. */
export async function getLottieFromUrl(url: string, client: Pick<typeof httpClient, 'get'>) {
  const known = loaded.get(url);
  if (known) return known;
  try {
    const { data } = await client.get<unknown>(url, { responseType: 'json' });
    if (!valueIsLottie(data)) return undefined;
    loaded.set(url, data);
    return data;
  } catch {
    // Without its animation a page stays as it is.
    return undefined;
  }
}
