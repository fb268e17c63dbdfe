import type { WebSocket } from 'ws';

import { isRecord } from './databaseTree';
import type { Tree } from './databaseTree';
import type { CloudState } from './types';

/** All devices that can receive push messages, and the open connections to them. */
export class Devices {
  private readonly open = new Map<string, Set<WebSocket>>();

  constructor(
    private readonly state: CloudState,
    private readonly onChange: () => void,
  ) {}

  /**
   * Assigns the device to the member who uses it now. Messages for the previous member no longer
   * arrive there.
   */
  register(token: string, appId: string, uid: string) {
    this.state.devices[token] = { appId, uid };
    this.onChange();
  }

  connect(token: string, socket: WebSocket) {
    const sockets = this.open.get(token) ?? new Set();
    this.open.set(token, sockets.add(socket));
    socket.on('close', () => sockets.delete(socket));
    // The app sends a message only to unregister the device, for example when the member logs out.
    socket.on('message', () => {
      delete this.state.devices[token];
      this.onChange();
    });
  }

  tokensOf(appId: string, uid: string) {
    return Object.entries(this.state.devices)
      .filter(([, device]) => device.appId === appId && device.uid === uid)
      .map(([token]) => token);
  }

  send(token: string, notificationParams: object) {
    const message = JSON.stringify({
      data: { notificationParams: JSON.stringify(notificationParams) },
    });
    for (const socket of this.open.get(token) ?? []) socket.send(message);
  }
}

/** Returns the ids of the members to whom a message is addressed: all, or one by id or e-mail. */
export function receivers(members: Tree, request: Record<string, unknown>) {
  const { sendToAll, targetUserUid, targetUserEmail } = request;
  const all = isRecord(members) ? Object.entries(members) : [];
  return all
    .filter(
      ([uid, member]) =>
        sendToAll === true ||
        uid === targetUserUid ||
        (!!targetUserEmail && isRecord(member) && member.email === targetUserEmail),
    )
    .map(([uid]) => uid);
}
