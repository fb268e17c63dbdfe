import { Refusal } from '../http';
import type { Answer, Call } from '../http';
import { pictureSvg } from '../pictures';

/** "/pictures/NAME"; a size and any ending may follow, since stored addresses ask for JPEG files. */
export function servePicture(path: string): Answer {
  const file = decodeURIComponent(path.split('/').at(-1) ?? '');
  const svg = pictureSvg(file.replace(/(-\d+x\d+)?\.\w+$/, ''));
  if (svg === undefined) throw new Refusal(404, `No picture ${file}`);
  return {
    headers: { 'Content-Type': 'image/svg+xml', 'Cache-Control': 'max-age=600' },
    body: svg,
  };
}

/** "images" makes a smaller picture and answers its key; the key behind the address shows it. */
export function resizer({ path, query }: Call): Answer {
  if (!path.endsWith('/images')) return servePicture(path);
  const source = query.get('url') ?? '';
  const key = /\/pictures\/([^/?]+)/.exec(source)?.[1]?.replace(/\.\w+$/, '');
  if (!key) throw new Refusal(422, 'unreadable', { message: `No picture at "${source}"` });
  return { body: { response: { id: key } } };
}
