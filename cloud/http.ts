import type { IncomingMessage, ServerResponse } from 'node:http';

/** A request with its complete body. */
export interface Call {
  method: string;
  /** Still percent-encoded. */
  path: string;
  query: URLSearchParams;
  headers: IncomingMessage['headers'];
  body: Buffer;
}
export interface Answer {
  status?: number;
  headers?: Record<string, string>;
  /** Strings and buffers need their own `Content-Type`; everything else is sent as JSON. */
  body?: unknown;
}
/** Thrown by services to answer with an error. */
export class HttpError extends Error {
  constructor(
    readonly status: number,
    message: string,
    readonly body: unknown = { error: { code: status, message } },
  ) {
    super(message);
  }
}

export const addressOf = ({ url }: IncomingMessage) => new URL(`http://cloud${url}`);

/** Maximum size of a request in bytes, and of an upload to the file storage. */
const LONGEST_BODY = 10 * 2 ** 20;
const LONGEST_UPLOAD = 100 * 2 ** 20;

/** Reads a body to its end even if it is too long: otherwise the client would not get the error. */
async function readBody(request: IncomingMessage, longest: number) {
  const pieces: Buffer[] = [];
  let length = 0;
  for await (const piece of request) {
    length += (piece as Buffer).length;
    if (length <= longest) pieces.push(piece as Buffer);
  }
  if (length > longest) throw new HttpError(413, `A request has at most ${longest} bytes`);
  return Buffer.concat(pieces);
}

export async function readCall(request: IncomingMessage): Promise<Call> {
  const { pathname, searchParams } = addressOf(request);
  const longest = pathname.startsWith('/v0/') ? LONGEST_UPLOAD : LONGEST_BODY;
  const body = await readBody(request, longest);
  const { method = 'GET', headers } = request;
  return { method, path: pathname, query: searchParams, headers, body };
}

/** Parses the body as a form or as JSON, by its content type. Returns {} if it is invalid. */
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

/** Adds CORS headers for the web app, also to errors. Returns true if it answered a preflight. */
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

/** Turns errors into responses. Unexpected errors are also logged to the console. */
export async function attempt(work: () => Answer | Promise<Answer>): Promise<Answer> {
  try {
    return await work();
  } catch (error) {
    if (error instanceof HttpError) return { status: error.status, body: error.body };
    if (error instanceof URIError)
      return { status: 400, body: { error: { message: 'Bad address' } } };
    console.error(error);
    return { status: 500, body: { error: { code: 500, message: String(error) } } };
  }
}
