/** File extensions by content type, for URLs without an extension. */
const ENDINGS: Record<string, string | undefined> = {
  'application/pdf': 'pdf',
  'application/xml': 'xml',
  'application/zip': 'zip',
  'image/jpeg': 'jpg',
  'image/png': 'png',
  'image/svg+xml': 'svg',
  'image/webp': 'webp',
  'text/csv': 'csv',
  'text/html': 'html',
  'text/plain': 'txt',
  'text/xml': 'xml',
  'video/mp4': 'mp4',
};

const decode = (text: string) => {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
};

/** Turns the end of a URL into a file name, without characters that file systems may reject. */
export function getFileName(url: string, contentType?: string) {
  const [address = ''] = url.split(/[?#]/);
  const piece = decode(address.replace(/^[a-z]+:\/\/[^/]*/i, ''))
    .split(/[/\\]/)
    .at(-1);
  const cleaned = (piece ?? '').replace(/[^\p{L}\p{N}._ -]/gu, '_').replace(/^[. ]+/, '');
  const name = cleaned || 'archivo';
  if (/\.[a-z\d]{1,5}$/i.test(name)) return name;
  const ending = ENDINGS[(contentType ?? '').split(';')[0]!.trim().toLowerCase()];
  return ending ? `${name}.${ending}` : name;
}
