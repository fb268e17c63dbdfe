import { httpClient } from '@/shell/httpClient';
import { valueIsString } from '@/shell/values';

/** The SVG text at an address, whatever its name ends in and however the server calls it. */
export async function fetchDrawing(src: string) {
  try {
    const { data } = await httpClient.get<unknown>(src, { responseType: 'text' });
    const isDrawing =
      valueIsString(data) && /^(\s|<[?!][^>]*>)*<svg[\s>]/i.test(data.slice(0, 5000));
    return isDrawing ? data : undefined;
  } catch {
    return undefined;
  }
}
