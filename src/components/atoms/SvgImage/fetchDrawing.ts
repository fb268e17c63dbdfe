import { httpClient } from '@/shell/httpClient';
import { valueIsString } from '@/shell/values';

/** Returns the text of the file if it is an SVG, whatever its extension or content type. */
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
