import type { Answer, Call } from '../http';
import { codeOf } from '../seed/products';

/**
 * Code of the only product with information pages ("sheets"). The app requests them with a zero
 * before the code.
 */
const KNOWN = `0${codeOf(104)}`;

const page = (sheet: string, gtin: string) => `<!doctype html>
<html lang="es">
  <meta charset="utf-8" />
  <meta name="viewport" content="width=device-width" />
  <title>${sheet}</title>
  <body style="font: 16px/1.5 sans-serif; margin: 24px; color: #1d2421">
    <h1 style="font-size: 20px">Café molido 400 g</h1>
    <p>${sheet}</p>
    <p>Código ${gtin}</p>
  </body>
</html>`;

const plain = (text: string) => text.replace(/[^\w -]/g, '');

/**
 * Serves sheets: web pages with data about a product, such as its ingredients. "GTIN/SHEET" returns
 * whether a sheet exists, "b2b/GTIN/SHEET" returns the sheet.
 */
export function productSheets({ path }: Call): Answer {
  const [first = '', ...rest] = path.split('/').filter(Boolean);
  if (first !== 'b2b') return { body: { exists: first === KNOWN } };
  const [gtin = '', ...sheet] = rest.map(plain);
  const found = gtin === KNOWN;
  return {
    status: found ? 200 : 404,
    headers: { 'Content-Type': 'text/html; charset=utf-8' },
    body: found ? page(sheet.join(' ').replace(/-/g, ' '), gtin) : 'Sin información',
  };
}
