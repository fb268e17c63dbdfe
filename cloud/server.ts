import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { networkInterfaces } from 'node:os';

import { WebSocketServer } from 'ws';

import { LONGEST_MESSAGE, serveDatabase } from './databaseSocket';
import { addressOf, allowAllOrigins, HttpError, readCall, send } from './http';
import { openCloud } from './openCloud';
import type { StateOptions } from './openCloud';
import { answer } from './routes';

export interface CloudOptions extends StateOptions {
  /** Defaults to 0, which takes any free port. */
  port?: number;
  host?: string;
  /** Folder of the exported web app, which is then served at the same address. */
  webFolder?: string;
}

/** This computer's network address. Stored picture URLs contain it, so phones can load them. */
const addressInNetwork = () =>
  Object.values(networkInterfaces())
    .flat()
    .find((found) => found?.family === 'IPv4' && !found.internal)?.address ?? '127.0.0.1';

/** Starts sign-in, database, functions, storage, pushes and the outside services on one port. */
export async function startCloud(options: CloudOptions = {}) {
  const { port = 0, host = '127.0.0.1', webFolder } = options;
  const server = createServer();
  await new Promise<void>((resolve, reject) => {
    server.once('error', reject);
    server.listen(port, host, resolve);
  });
  const { port: taken } = server.address() as AddressInfo;
  const url = `http://${host === '0.0.0.0' ? addressInNetwork() : host}:${taken}`;
  const { cloud, end } = openCloud(url, options);

  server.on('request', (request, response) => {
    if (allowAllOrigins(request, response)) return;
    readCall(request)
      .then((call) => answer(call, cloud, webFolder))
      .then((result) => result && send(response, result))
      .catch((error: unknown) => {
        if (error instanceof HttpError) send(response, error);
        else response.destroy(); // the client disconnected while sending its request
      });
  });

  const sockets = new WebSocketServer({ noServer: true, maxPayload: LONGEST_MESSAGE });
  server.on('upgrade', (request, socket, head) => {
    const { pathname, searchParams } = addressOf(request);
    if (pathname !== '/.ws' && pathname !== '/push') return void socket.destroy();
    sockets.handleUpgrade(request, socket, head, (client) => {
      client.on('error', () => client.terminate()); // it has sent an invalid or too long message
      if (pathname === '/push') cloud.devices.connect(searchParams.get('token') ?? '', client);
      else serveDatabase(client, cloud, request.headers.host ?? '');
    });
  });

  function dropConnections() {
    for (const client of sockets.clients) client.terminate();
  }

  async function shutDown() {
    dropConnections();
    server.closeAllConnections();
    await new Promise((resolve) => server.close(resolve));
    await end();
  }
  let closing: Promise<void> | undefined;
  const close = () => (closing ??= shutDown());

  const { database, devices, log, faults } = cloud;
  return { url, port: taken, close, dropConnections, database, devices, log, faults };
}
