import { connect, createServer, type AddressInfo, type Socket } from 'node:net';

function passOn(from: Socket, to: Socket, delay: number) {
  from.on('data', (bytes) => setTimeout(() => to.write(bytes), delay));
  from.on('close', () => setTimeout(() => to.destroy(), delay));
  from.on('error', () => undefined); // "close" follows
}

/**
 * A second address of what listens on this port: over it each answer takes a round trip of so many
 * milliseconds, and so does each new connection.
 */
export async function openSlowLine(port: number, roundTrip: number) {
  const server = createServer((phone) => {
    const cloud = connect(port, '127.0.0.1');
    passOn(cloud, phone, roundTrip / 2);
    setTimeout(() => passOn(phone, cloud, roundTrip / 2), roundTrip);
  });
  await new Promise<void>((done) => server.listen(0, '127.0.0.1', done));
  const { port: taken } = server.address() as AddressInfo;
  return { url: `http://127.0.0.1:${taken}`, close: () => server.close() };
}
