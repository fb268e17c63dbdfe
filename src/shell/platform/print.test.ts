import { printDocument } from './print';

test.each(['', 'ticket.pdf', '/ticket.pdf'])(
  'printing "%s" is refused, because the host would answer with the page of the app',
  async (address) => {
    const ask = jest.fn(async () => ({ ok: true, blob: async () => new Blob(['<html>']) }));
    Object.assign(globalThis, { fetch: ask });
    await expect(printDocument(address)).rejects.toThrow('could not be read');
    expect(ask).not.toHaveBeenCalled();
  },
);
