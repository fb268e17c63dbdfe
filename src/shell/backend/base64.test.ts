import { stringDecodeAsBase64, stringEncodeAsBase64 } from './base64';

const allBytes = String.fromCharCode(...Array.from({ length: 256 }, (_, code) => code));

test.each(['', 'a', 'ab', 'abc', 'ñandú', allBytes])('%j becomes Base64 and back', (text) => {
  const encoded = stringEncodeAsBase64(text);
  expect(encoded).toBe(Buffer.from(text, 'latin1').toString('base64'));
  expect(stringDecodeAsBase64(encoded)).toBe(text);
  expect(stringDecodeAsBase64(encoded.replace(/=+$/, ''))).toBe(text);
});

test('blanks count for the length and nothing else', () => {
  expect(stringDecodeAsBase64('YW Jj ZGVm')).toBe('abcdef');
  for (const text of ['Y', 'YWJjZ=', 'YWJj ']) {
    expect(() => stringDecodeAsBase64(text)).toThrow("'atob' failed");
  }
});

test('characters of more than one byte are refused', () => {
  expect(() => stringEncodeAsBase64('10 €')).toThrow("'btoa' failed");
});
