import { getFileName } from './getFileName';

test.each([
  ['https://velmora.test/notas/ticket%2042.pdf?x=1', 'text/html', 'ticket 42.pdf'],
  ['https://velmora.test/o/media%2Fapp%2F7hKq?alt=media', 'image/png; charset=x', '7hKq.png'],
  ['https://velmora.test/%2e%2e%2f%2e%2e', undefined, 'archivo'],
  ['https://velmora.test', 'application/pdf', 'archivo.pdf'],
  ['https://velmora.test/..%5C.perfil', undefined, 'perfil'],
  ['https://velmora.test/50%?a/b', 'text/csv', '50_.csv'],
])('the download of %s with the type %s gets a safe name', (url, type, name) => {
  expect(getFileName(url, type)).toBe(name);
});
