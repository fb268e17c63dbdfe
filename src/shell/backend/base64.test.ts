import { stringDecodeAsBase64, stringEncodeAsBase64 } from './base64';

const allBytes = String.fromCharCode(...Array.from({ length: 256 }, (_, code) => code));

test.each(['', 'a', 'ab', 'abc', 'ñandú', allBytes])(
  '%j can be encoded as Base64 and decoded again',
  (text) => {
    const encoded = stringEncodeAsBase64(text);
    expect(encoded).toBe(Buffer.from(text, 'latin1').toString('base64'));
    expect(stringDecodeAsBase64(encoded)).toBe(text);
    expect(stringDecodeAsBase64(encoded.replace(/=+$/, ''))).toBe(text);
  },
);

test('decoding skips spaces, but counts them when it checks the length', () => {
  expect(stringDecodeAsBase64('YW Jj ZGVm')).toBe('abcdef');
  for (const text of ['Y', 'YWJjZ=', 'YWJj ']) {
    expect(() => stringDecodeAsBase64(text)).toThrow("'atob' failed");
  }
});

test('encoding fails for characters that need more than one byte', () => {
  expect(() => stringEncodeAsBase64('10 €')).toThrow("'btoa' failed");
});
