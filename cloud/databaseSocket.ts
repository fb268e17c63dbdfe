import type { RawData, WebSocket } from 'ws';

import { hashOf } from './databaseHash';
import type { Query } from './databaseQuery';
import { areAllowed, isAllowed, isIndexed } from './databaseRules';
import { isBelow, isRecord, segments } from './databaseTree';
import type { Change, Tree } from './databaseTree';
import type { Cloud } from './types';

/** A message in the SDK's protocol. The type `t` is "d" for requests and data, "c" for control. */
interface Message {
  t: string;
  d: Record<string, unknown>;
}
/** A request. The response repeats its number `r`. `a` is the name of an action, `b` the body. */
interface Request {
  r: number;
  a: string;
  b: Body;
}
interface Body {
  /** The path. */
  p: string;
  /** The data to write. */
  d?: unknown;
  /** The hash of the value that a transaction started from. */
  h?: string;
  q?: Query;
  /** The number of a listener, which is sent along with its values. */
  t?: number;
  /** The token to sign in with. */
  cred?: string;
}
type Reply = [status: string, data?: unknown];

/** The real database's limit for one message of the SDK, in bytes. */
export const LONGEST_MESSAGE = 16 * 2 ** 20;
/** Maximum size of unread responses, in bytes. A client that exceeds it is disconnected. */
const MOST_UNREAD = 64 * 2 ** 20;

/**
 * Splits a long message as the real database does, with the number of parts in front. On a slow
 * network, the client can then tell that a large answer is arriving.
 */
function partsOf(text: string) {
  const parts = text.match(/.{1,16384}/gsu) ?? [];
  return parts.length > 1 ? [String(parts.length), ...parts] : parts;
}

const DONE: Reply = ['ok', ''];
const REFUSED: Reply = ['permission_denied', 'Permission denied'];
/** For a simulated failure: the write is done, but the client gets no response. */
const LOST: Reply = ['lost'];

const changesOf = ({ p, d }: Body): Change[] =>
  Object.entries(d as Record<string, unknown>).map(([key, value]) => ({
    path: [...segments(p), ...segments(key)],
    value,
  }));
const changeOf = ({ p, d }: Body): Change[] => [{ path: segments(p), value: d }];

function readMessage(text: string) {
  const message: unknown = JSON.parse(text);
  if (!isRecord(message) || !isRecord(message.d)) throw new Error('No message of a client');
  return message as unknown as Message;
}

/**
 * Turns exceptions into error replies. Otherwise they would disconnect the client, or even end the
 * cloud.
 */
function attemptAction(action: () => Reply): Reply {
  try {
    return action();
  } catch (error) {
    return ['invalid', String(error)];
  }
}

interface Listener {
  path: string;
  query?: Query;
  stop: () => void;
}

class Connection {
  private uid = '';
  private isOwner = false;
  private readonly listeners = new Map<string, Listener>();
  private onDisconnect: Change[] = [];
  private missing = 0;
  private pieces: string[] = [];
  private length = 0;

  constructor(
    private readonly socket: WebSocket,
    private readonly cloud: Cloud,
    private readonly id: string,
    host: string,
  ) {
    socket.on('message', (data) => {
      try {
        this.receive(data);
      } catch {
        socket.terminate(); // disconnects only this client, whatever the error was
      }
    });
    socket.on('close', () => this.close());
    this.send('c', { t: 'h', d: { ts: cloud.now(), v: '5', h: host, s: id } });
    this.log('connect', {});
  }

  private send(t: 'c' | 'd', d: object) {
    if (this.socket.bufferedAmount > MOST_UNREAD) this.socket.terminate();
    else for (const part of partsOf(JSON.stringify({ t, d }))) this.socket.send(part);
  }

  private log(action: string, details: Record<string, unknown>) {
    this.cloud.log.add('database', { action, connection: this.id, uid: this.uid, ...details });
  }

  /**
   * Handles a message or a part of one. Before a message in several parts, clients send the number
   * of parts. The number 0 is a keep-alive.
   */
  private receive(data: RawData) {
    const text = String(data);
    if (this.missing === 0 && /^\d+$/.test(text)) {
      this.missing = Number(text);
      return;
    }
    this.length += Buffer.byteLength(text);
    const isTooLong = this.length > LONGEST_MESSAGE;
    if (!isTooLong) this.pieces.push(text);
    if (this.missing > 0 && --this.missing > 0) return;
    const { pieces } = this;
    this.pieces = [];
    this.length = 0;
    if (isTooLong) return this.refuseTooLong(pieces);
    const message = readMessage(pieces.join(''));
    if (message.t === 'd') this.request(message.d as unknown as Request);
    // Answers a ping. Otherwise the client would consider the connection dead.
    else if (message.d.t === 'p') this.send('c', { t: 'o', d: {} });
  }

  /**
   * Replies with an error. If the connection were closed instead, the client would reconnect and
   * send the message again.
   */
  private refuseTooLong([start = '']: string[]) {
    const r = Number(/"r":(\d+)/.exec(start)?.[1]);
    this.send('d', { r, b: { s: 'too_big', d: `More than ${LONGEST_MESSAGE} bytes` } });
  }

  private request({ r, a, b }: Request) {
    // Answers sign-ins even during a simulated failure. Otherwise the client would stay signed out.
    if (a !== 'auth' && this.cloud.faults.ofService('database') === 'silence') return;
    const action = Object.hasOwn(this.actions, a) ? this.actions[a]! : () => DONE;
    const reply = attemptAction(() => action(b));
    const [s, d] = reply;
    if (reply !== LOST) this.send('d', { r, b: { s, d } });
  }

  /**
   * The actions by their names in the protocol: `q` adds a listener and `n` removes it, `g` reads,
   * `p` sets and `m` updates, `o` and `om` register writes for `onDisconnect`, `oc` cancels them.
   */
  private readonly actions: Record<string, (body: Body) => Reply> = {
    auth: ({ cred }) => {
      const account = this.cloud.accounts.ofToken(cred);
      if (!account) return ['invalid_token', 'Invalid token'];
      this.uid = account.localId;
      this.endForbidden();
      return ['ok', { auth: { uid: this.uid } }];
    },
    gauth: ({ cred }) => {
      this.isOwner = cred === this.cloud.ownerKey;
      return this.isOwner ? DONE : ['invalid_token', 'Invalid token'];
    },
    unauth: () => {
      this.uid = '';
      this.endForbidden();
      return DONE;
    },
    q: (body) => this.listen(body),
    n: ({ p, q }) => {
      const key = p + JSON.stringify(q ?? {});
      this.listeners.get(key)?.stop();
      this.listeners.delete(key);
      this.log('unlisten', { path: p, query: q });
      return DONE;
    },
    g: ({ p, q }) => {
      if (!this.mayRead('get', p, q)) return REFUSED;
      if (isIndexed(p, q)) return ['ok', this.cloud.database.read(p, q)];
      return [
        'invalid',
        `Index not defined, add ".indexOn": "${q?.i}", for path "${p}", to the rules`,
      ];
    },
    p: (body) => {
      const start = this.cloud.database.read(body.p);
      if (body.h !== undefined && body.h !== hashOf(start)) {
        // Reports a wrong hash only to clients with read access. Others could use this reply to
        // guess the value.
        return this.isReadable(body.p, undefined)
          ? ['datastale', 'Transaction hash does not match']
          : REFUSED;
      }
      return this.write('set', body, changeOf(body));
    },
    m: (body) => this.write('update', body, changesOf(body)),
    o: (body) => this.keepForDisconnect(changeOf(body)),
    om: (body) => this.keepForDisconnect(changesOf(body)),
    oc: ({ p }) => {
      this.onDisconnect = this.onDisconnect.filter(({ path }) => !isBelow(path, segments(p)));
      return DONE;
    },
  };

  private isReadable(path: string, query: Query | undefined) {
    const { root } = this.cloud.database;
    return this.isOwner || isAllowed({ uid: this.uid, path: segments(path), query, root });
  }

  private mayRead(action: string, p: string, query: Query | undefined) {
    const allowed = this.isReadable(p, query) && !this.cloud.faults.refuses([segments(p)], true);
    this.log(action, { path: p, query, ...(!allowed && { refused: true }) });
    return allowed;
  }

  private isPermitted(changes: readonly Change[]) {
    return this.isOwner || areAllowed(this.uid, changes, this.cloud);
  }

  private mayWrite(changes: readonly Change[]) {
    const paths = changes.map(({ path }) => path);
    return this.isPermitted(changes) && !this.cloud.faults.refuses(paths, false);
  }

  private listen({ p, q, t }: Body): Reply {
    if (!this.mayRead('listen', p, q)) return REFUSED;
    const key = p + JSON.stringify(q ?? {});
    this.listeners.get(key)?.stop();
    const onValue = (d: Tree) => {
      if (!this.isReadable(p, q)) return this.endForbidden();
      this.send('d', { a: 'd', b: { p: p.replace(/^\//, ''), d, t } });
    };
    this.listeners.set(key, { path: p, query: q, stop: this.cloud.database.listen(p, q, onValue) });
    return ['ok', {}];
  }

  /** Ends the listeners that the client may no longer read, for example after signing out. */
  private endForbidden() {
    for (const [key, { path, query, stop }] of this.listeners) {
      if (this.isReadable(path, query)) continue;
      stop();
      this.listeners.delete(key);
      this.send('d', { a: 'c', b: { p: path, ...(query && { q: [query] }) } });
    }
  }

  /**
   * Notifies listeners before it replies. Otherwise the writing client's own listeners would
   * briefly get the old value.
   */
  private write(action: string, { p, d }: Body, changes: readonly Change[]): Reply {
    const allowed = this.mayWrite(changes);
    this.log(action, { path: p, data: d, ...(!allowed && { refused: true }) });
    if (!allowed) return REFUSED;
    this.store(changes);
    return this.cloud.faults.losesAnswer(changes.map(({ path }) => path)) ? LOST : DONE;
  }

  private store(changes: readonly Change[]) {
    this.cloud.sizeLimit.reserve(JSON.stringify(changes).length);
    this.cloud.database.write(changes);
  }

  private keepForDisconnect(changes: readonly Change[]): Reply {
    if (!this.mayWrite(changes)) return REFUSED;
    const all = [...this.onDisconnect, ...changes];
    if (JSON.stringify(all).length > LONGEST_MESSAGE) return ['too_big', 'Too much to keep'];
    this.onDisconnect = all;
    return DONE;
  }

  private close() {
    for (const { stop } of this.listeners.values()) stop();
    this.log('disconnect', {});
    // Checks the rights again: the client may have lost them since it registered these writes.
    const changes = this.onDisconnect;
    if (!changes.length) return;
    attemptAction(() => {
      if (this.isPermitted(changes)) this.store(changes);
      return DONE;
    });
  }
}

let opened = 0;

/** `host` is the address that the client has used, and will use to reconnect. */
export const serveDatabase = (socket: WebSocket, cloud: Cloud, host: string) =>
  void new Connection(socket, cloud, `s${++opened}`, host);
