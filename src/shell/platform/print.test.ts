import { printDocument } from './print';

test.each(['', 'ticket.pdf', '/ticket.pdf'])(
  'the app itself, which answers for "%s", is not printed as the document',
  async (address) => {
    const ask = jest.fn(async () => ({ ok: true, blob: async () => new Blob(['<html>']) }));
    Object.assign(globalThis, { fetch: ask });
    await expect(printDocument(address)).rejects.toThrow('could not be read');
    expect(ask).not.toHaveBeenCalled();
  },
);
