import type { IncomingMessage, ServerResponse } from 'node:http';

/** One request, its body read whole. */
export interface Call {
  method: string;
  /** As it came, percent signs and all. */
  path: string;
  query: URLSearchParams;
  headers: IncomingMessage['headers'];
  body: Buffer;
}
export interface Answer {
  status?: number;
  headers?: Record<string, string>;
  /** A record is sent as JSON; texts need a content type of their own. */
  body?: unknown;
}
/** An answer that a service gives by throwing. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    message: string,
    readonly body: unknown = { error: { code: status, message } },
  ) {
    super(message);
  }
}

export const addressOf = ({ url }: IncomingMessage) => new URL(`http://cloud${url}`);

/** Callable functions take no more, in bytes; photos and films go to the storage. */
const LONGEST_BODY = 10 * 2 ** 20;
const LONGEST_UPLOAD = 100 * 2 ** 20;

/** What is too long is read to its end all the same, or the caller would not hear why. */
async function readBody(request: IncomingMessage, longest: number) {
  const pieces: Buffer[] = [];
  let length = 0;
  for await (const piece of request) {
    length += (piece as Buffer).length;
    if (length <= longest) pieces.push(piece as Buffer);
  }
  if (length > longest) throw new Refusal(413, `A request has at most ${longest} bytes`);
  return Buffer.concat(pieces);
}

export async function readCall(request: IncomingMessage): Promise<Call> {
  const { pathname, searchParams } = addressOf(request);
  const longest = pathname.startsWith('/v0/') ? LONGEST_UPLOAD : LONGEST_BODY;
  const body = await readBody(request, longest);
  const { method = 'GET', headers } = request;
  return { method, path: pathname, query: searchParams, headers, body };
}

/** The body as a record: JSON, or a form by its content type. Unreadable: none of its members. */
export function bodyOf({ body, headers }: Call): Record<string, unknown> {
  const text = body.toString();
  if (headers['content-type']?.includes('x-www-form-urlencoded')) {
    return Object.fromEntries(new URLSearchParams(text));
  }
  try {
    const value: unknown = JSON.parse(text);
    return typeof value === 'object' && value !== null ? (value as Record<string, unknown>) : {};
  } catch {
    return {};
  }
}

/** Browsers must be able to read every answer, errors too, from the app's own address. */
export function allowAllOrigins(request: IncomingMessage, response: ServerResponse) {
  response.setHeader('Access-Control-Allow-Origin', '*');
  response.setHeader('Access-Control-Expose-Headers', '*');
  if (request.method !== 'OPTIONS') return false;
  const asked = request.headers['access-control-request-headers'] ?? '*';
  response.writeHead(204, {
    'Access-Control-Allow-Methods': 'GET, POST, PUT, PATCH, DELETE',
    'Access-Control-Allow-Headers': asked,
    'Access-Control-Max-Age': '600',
  });
  response.end();
  return true;
}

export function send(response: ServerResponse, { status = 200, headers = {}, body }: Answer) {
  const raw = typeof body === 'string' || Buffer.isBuffer(body);
  const type = body === undefined || raw ? {} : { 'Content-Type': 'application/json' };
  response.writeHead(status, { ...type, ...headers });
  response.end(body === undefined || raw ? body : JSON.stringify(body));
}

/** Failures are answers too; unforeseen ones also show where the cloud was started. */
export async function attempt(work: () => Answer | Promise<Answer>): Promise<Answer> {
  try {
    return await work();
  } catch (error) {
    if (error instanceof Refusal) return { status: error.status, body: error.body };
    if (error instanceof URIError)
      return { status: 400, body: { error: { message: 'Bad address' } } };
    console.error(error);
    return { status: 500, body: { error: { code: 500, message: String(error) } } };
  }
}
