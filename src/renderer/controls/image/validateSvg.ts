import { httpClient } from '@/shell/httpClient';
import { valueIsString } from '@/shell/values';

/** Whether the address holds a drawing, whatever its name ends in. */
export async function validateSvg(src: string) {
  try {
    const { data } = await httpClient.get<unknown>(src, { responseType: 'text' });
    return valueIsString(data) && /^(\s|<[?!][^>]*>)*<svg[\s>]/i.test(data.slice(0, 5000));
  } catch {
    return false;
  }
}
