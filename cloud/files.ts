import { randomUUID } from 'node:crypto';
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

import { HttpError } from './http';
import type { Answer, Call } from './http';
import type { Cloud } from './types';

export interface StoredFile {
  name: string;
  bucket: string;
  contentType: string;
  size: string;
  timeCreated: string;
  updated: string;
  downloadTokens: string;
}

/** Stores the content of uploads in a folder, or in memory if there is none. */
export class FileContents {
  private readonly inMemory = new Map<string, Buffer>();

  constructor(private readonly folder?: string) {
    if (folder) mkdirSync(folder, { recursive: true });
  }

  save(id: string, bytes: Buffer) {
    if (this.folder) writeFileSync(join(this.folder, id), bytes);
    else this.inMemory.set(id, bytes);
  }

  read(id: string) {
    return this.folder ? readFileSync(join(this.folder, id)) : this.inMemory.get(id);
  }
}

/** Returns the file in a multipart upload. It is the second part, after the name and type. */
function filePart({ headers, body }: Call) {
  const boundary = /boundary=(.+)$/.exec(headers['content-type'] ?? '')?.[1];
  const second = body.indexOf(`--${boundary}`, boundary?.length ?? 0);
  const start = body.indexOf('\r\n\r\n', second) + 4;
  const end = body.lastIndexOf(`\r\n--${boundary}`);
  if (!boundary || second < 0 || end < start) throw new HttpError(400, 'No file in the upload');
  const type = /Content-Type: ([^\r]{0,100})/i.exec(body.subarray(second, start).toString())?.[1];
  return { bytes: body.subarray(start, end), type: type ?? 'application/octet-stream' };
}

/** Maximum size of all uploads together, in bytes. */
const MOST_UPLOADS = 2 ** 30;

const refused = () => new HttpError(403, 'Permission denied.');
const fileOf = (name: string, { state }: Cloud) =>
  Object.hasOwn(state.files, name) ? state.files[name] : undefined;

/**
 * Stores a member's file. Files cannot be replaced, but uploading the same content again succeeds,
 * so that phones can retry an upload whose response was lost.
 */
function upload(call: Call, bucket: string, cloud: Cloud): StoredFile {
  const name = call.query.get('name');
  if (!name || call.headers['x-goog-upload-protocol'] !== 'multipart') {
    throw new HttpError(400, 'Only named uploads in one piece are served');
  }
  const token = call.headers.authorization?.replace(/^Firebase /, '');
  if (!cloud.accounts.ofToken(token)) throw refused();
  const { bytes, type } = filePart(call);
  const stored = fileOf(name, cloud);
  if (stored) {
    if (cloud.fileContents.read(stored.downloadTokens)?.equals(bytes)) return stored;
    throw refused();
  }
  const kept = Object.values(cloud.state.files).reduce((sum, { size }) => sum + Number(size), 0);
  if (kept + bytes.length > MOST_UPLOADS) throw new HttpError(402, 'The storage is full');
  const time = new Date(cloud.now()).toISOString();
  const file = {
    name,
    bucket,
    contentType: type,
    size: String(bytes.length),
    timeCreated: time,
    updated: time,
    downloadTokens: randomUUID(),
  };
  cloud.fileContents.save(file.downloadTokens, bytes);
  cloud.state.files[name] = file;
  cloud.scheduleSave();
  return file;
}

/** Serves the file storage: uploads go to "b/BUCKET/o", downloads add the file's encoded name. */
export function files(call: Call, cloud: Cloud): Answer {
  const [, bucket = '', encodedName] = /^\/b\/([^/]+)\/o(?:\/(.+))?$/.exec(call.path) ?? [];
  if (call.method === 'POST') return { body: upload(call, bucket, cloud) };
  if (call.method !== 'GET') throw refused();
  const file = fileOf(decodeURIComponent(encodedName ?? ''), cloud);
  if (!file) throw new HttpError(404, 'Not Found.');
  if (call.query.get('alt') !== 'media') return { body: file };
  return {
    // "sandbox": an uploaded HTML page must not get the rights of a web app with the same origin
    headers: { 'Content-Type': file.contentType, 'Content-Security-Policy': 'sandbox' },
    body: cloud.fileContents.read(file.downloadTokens),
  };
}
