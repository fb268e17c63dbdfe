import { dataPath } from './dataPath';
import type { Fault } from './faults';
import { bodyOf, HttpError } from './http';
import type { Answer, Call } from './http';
import { workOnOrder } from './orderWork';
import { seed } from './seed/seed';
import type { Cloud } from './types';

const TOP = /^(projects|users|functionLogsByApp)(\/|$)/;

/** Paths are relative to the store's data, unless they begin with a top-level database node. */
const fullPath = (path: string) => (TOP.test(path) ? path : dataPath(path));

function reset(cloud: Cloud) {
  const { data, ...rest } = seed(cloud.address, cloud.now());
  Object.assign(cloud.state, rest);
  cloud.database.set('', data);
  cloud.faults.end();
  cloud.log.entries = [];
  cloud.openCodes.clear();
}

function log({ query }: Call, cloud: Cloud) {
  const wanted = [...query];
  return cloud.log.entries.filter((entry) =>
    wanted.every(([name, value]) => String(entry[name]) === value),
  );
}

function startFault(body: Record<string, unknown>, cloud: Cloud) {
  if (!Object.keys(body).length) return cloud.faults.end();
  const { path, service } = body;
  if (typeof path === 'string') body.path = fullPath(path);
  else if (typeof service !== 'string')
    throw new HttpError(400, 'A fault needs a service or a path');
  cloud.faults.add(body as Fault);
}

function data({ method, path, body }: Call, cloud: Cloud): Answer {
  const place = fullPath(decodeURIComponent(path.replace(/^\/data\/?/, '')));
  if (method === 'PUT') cloud.database.set(place, JSON.parse(body.toString()));
  const headers = { 'Content-Type': 'application/json' };
  return { headers, body: JSON.stringify(cloud.database.read(place)) };
}

/** Serves the control calls for tests, demos and developers. README.md describes them. */
export function control(call: Call, cloud: Cloud): Answer {
  const [, part, id = ''] = call.path.split('/');
  switch (`${call.method} ${part}`) {
    case 'POST reset':
      reset(cloud);
      return { body: {} };
    case 'GET log':
      return { body: log(call, cloud) };
    case 'GET mails':
      return { body: cloud.accounts.mails };
    case 'GET data':
    case 'PUT data':
      return data(call, cloud);
    case 'POST fail':
      startFault(bodyOf(call), cloud);
      return { body: {} };
    case 'POST orders':
      return { body: workOnOrder(decodeURIComponent(id), bodyOf(call), cloud) };
    default:
      throw new HttpError(404, 'Unknown control call');
  }
}
