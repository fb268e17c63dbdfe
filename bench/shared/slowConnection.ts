import { connect, createServer, type AddressInfo, type Socket } from 'node:net';

interface Connection {
  /** Minimum time for a response, and for opening a connection, in milliseconds. */
  roundTrip: number;
  /** Download speed in bytes per millisecond, shared by all connections. */
  bandwidth?: number;
}

/** Data to send. `undefined` closes the connection instead. */
type Packet = Buffer | undefined;
type Deliver = (to: Socket, packet: Packet) => unknown;

const PACKET = 1400;
const write: Deliver = (to, packet) => (packet ? to.write(packet) : to.destroy());

/** Limits the bandwidth. Connections with waiting data take turns, packet by packet. */
function sharedWire(bandwidth: number): Deliver {
  const waiting = new Map<Socket, Packet[]>();
  let freeAt = 0;

  function send() {
    while (waiting.size > 0 && freeAt <= performance.now())
      for (const [phone, packets] of waiting) {
        const packet = packets.shift();
        write(phone, packet);
        freeAt += (packet?.length ?? 0) / bandwidth;
        if (packets.length === 0) waiting.delete(phone);
      }
    if (waiting.size > 0) setTimeout(send, freeAt - performance.now());
  }

  return (phone, packet) => {
    const isIdle = waiting.size === 0;
    const packets = waiting.get(phone) ?? [];
    const parts = Math.ceil((packet?.length ?? 0) / PACKET);
    for (let part = 0; part < parts; part++)
      packets.push(packet!.subarray(part * PACKET, (part + 1) * PACKET));
    if (!packet) packets.push(undefined);
    waiting.set(phone, packets);
    if (!isIdle) return;
    freeAt = Math.max(freeAt, performance.now());
    send();
  };
}

function passOn(from: Socket, to: Socket, delay: number, deliver: Deliver) {
  from.on('data', (bytes: Buffer) => setTimeout(() => deliver(to, bytes), delay));
  from.on('close', () => setTimeout(() => deliver(to, undefined), delay));
  from.on('error', () => undefined); // "close" follows each error
}

/** Opens a proxy for this port that is as slow as the given connection. */
export async function openSlowConnection(port: number, { roundTrip, bandwidth }: Connection) {
  const toPhone = bandwidth ? sharedWire(bandwidth) : write;
  const server = createServer((phone) => {
    const cloud = connect(port, '127.0.0.1');
    passOn(cloud, phone, roundTrip / 2, toPhone);
    setTimeout(() => passOn(phone, cloud, roundTrip / 2, write), roundTrip);
  });
  await new Promise<void>((done) => server.listen(0, '127.0.0.1', done));
  const { port: taken } = server.address() as AddressInfo;
  return { url: `http://127.0.0.1:${taken}`, close: () => server.close() };
}
