import { answerCallable } from './callables';
import { control } from './control';
import { files } from './files';
import { attempt, bodyOf } from './http';
import type { Answer, Call } from './http';
import { cardError, cards } from './services/cards';
import { mail } from './services/mail';
import { maps } from './services/maps';
import { resizer, servePicture } from './services/pictures';
import { platform } from './services/platform';
import { productSheets } from './services/productSheets';
import { searchService } from './services/search';
import { searchError } from './services/searchError';
import { verification, verificationError } from './services/verification';
import { answerSignIn, renewTokens } from './signIn';
import type { Cloud, Service } from './types';
import { serveWebApp, servicePage } from './webApp';

interface Served {
  name: string;
  serve: Service;
  /** Builds the body of a simulated failure in the format of the real service. */
  errorOf?: (status: number, message: string) => object;
}

/** Services by the first segment of the path. Each gets the rest of the path. */
const services: Record<string, Served> = {
  'identitytoolkit.googleapis.com': { name: 'auth', serve: answerSignIn },
  'securetoken.googleapis.com': { name: 'auth', serve: renewTokens },
  v0: { name: 'storage', serve: files },
  algolia: { name: 'algolia', serve: searchService, errorOf: searchError },
  'conekta-api': { name: 'conekta', serve: cards, errorOf: cardError },
  google: { name: 'google', serve: maps },
  infocode: { name: 'infocode', serve: productSheets },
  mailjet: { name: 'mailjet', serve: mail },
  platform: { name: 'platform', serve: platform },
  resizer: { name: 'resizer', serve: resizer },
  twilio: { name: 'twilio', serve: verification, errorOf: verificationError },
  // The club's balance service. Its caller only checks whether the request succeeds.
  club: { name: 'club', serve: () => ({ body: { saldo: 0 } }) },
};
const callables: Served = { name: 'functions', serve: answerCallable };
const plainError = (_status: number, message: string) => ({ error: { message } });

const LOGGED_HEADERS = /^(accept|authorization|content-type|custom-origin|x-.*)$/;

/** Describes a request for the log, without Firebase headers, because they hold members' tokens. */
function describe(call: Call, name: string) {
  const isFirebase = name === 'auth' || name === 'functions' || name === 'storage';
  const headers = Object.entries(call.headers).filter(([header]) => LOGGED_HEADERS.test(header));
  return {
    method: call.method,
    path: call.path,
    query: Object.fromEntries(call.query),
    ...(!isFirebase && { headers: Object.fromEntries(headers) }),
    ...(name !== 'storage' && call.body.length && { body: bodyOf(call) }),
  };
}

/** Serves pictures, web pages and the app, and the requests that control the local cloud itself. */
const page = (call: Call, cloud: Cloud, webFolder?: string): Answer | Promise<Answer> => {
  const { path, headers } = call;
  if (path.startsWith('/pictures/')) return servePicture(call);
  if (path.startsWith('/_cloud/')) return control({ ...call, path: path.slice(7) }, cloud);
  if (path === '/conekta') return servicePage('tokenisingPage.html');
  if (path === '/accounts') return servicePage('accountChooser.html');
  if (webFolder) return serveWebApp(webFolder, path, headers);
  return { headers: { 'Content-Type': 'text/plain' }, body: 'The local cloud is running.\n' };
};

/** Returns the service's response, or undefined if a simulated failure suppresses it. */
export async function answer(call: Call, cloud: Cloud, webFolder?: string) {
  const [, first = '', second] = call.path.split('/');
  const service = second === 'us-central1' ? callables : services[first];
  if (!service) return attempt(() => page(call, cloud, webFolder));

  const { name, serve, errorOf = plainError } = service;
  const fault = cloud.faults.ofService(name);
  const path = call.path.slice(first.length + 1);
  const request = describe(call, name);
  const work = () => {
    if (call.method !== 'GET') cloud.sizeLimit.reserve(JSON.stringify(request).length);
    return serve({ ...call, path }, cloud);
  };
  const simulated = { status: Number(fault), body: errorOf(Number(fault), 'Ordered to fail') };
  const result = fault === undefined ? await attempt(work) : simulated;
  const status = fault === 'silence' ? fault : (result.status ?? 200);
  cloud.log.add(name, { ...request, status });
  return fault === 'silence' ? undefined : result;
}
