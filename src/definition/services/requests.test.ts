import { apiModuleBuilder } from '@/functions/processes/apiModule';
import type { HttpRequest } from '@/functions/processes/httpRequest';
import type { Callable } from '@/processor/types';
import { buildSettings } from '@/shell/buildSettings';

import { runFunction } from '../../../test/runFunction';
import { withCredentials } from '../credentials';
import { buildDefinition } from '../definition';
import type { Step } from '../dsl';
import { createSecondCustomer } from '../unused/services/secondCardService';

import { algolia, getObjects, updateProductPicture } from './algolia';
import { conekta } from './conekta';
import { imageResizer } from './imageResizer';
import { productInformation } from './productInformation';
import { smsVerification } from './smsVerification';
import { templateEmail } from './templateEmail';

const { apis = {} } = withCredentials(buildDefinition({ flows: {}, pages: {} }).definition);

/** Returns the request that a step sends: method and path, query, body. */
async function requestOf(step: Step) {
  const requests: HttpRequest[] = [];
  const kind = apiModuleBuilder({
    httpClient: async (request) => {
      requests.push(request);
      return { data: {} };
    },
    getApiBaseInputs: async () => ({}),
    setApiBaseInputs: async () => undefined,
  });
  await runFunction(kind as Callable, step.inputs, {
    moduleDefinition: step.fields?.moduleDefinition,
    store: { getState: () => ({ appId: 'app' }) },
    processor: { root: { getAPIInformationById: (id: string) => apis[id] } },
  });
  const [request] = requests;
  if (!request) return undefined;
  const { method, url, params, data } = request;
  const body = data instanceof URLSearchParams ? data.toString() : data;
  return [`${method} ${url.replace(buildSettings.cloud, '')}`, params ?? {}, body];
}

test.each<[string, Step, unknown]>([
  [
    'branches near a point',
    algolia.search({ indexName: 'TIENDAS', 'latitude, longitude': '19.4326,-99.1332' }),
    ['GET /algolia/1/indexes/TIENDAS', { aroundLatLng: '19.4326,-99.1332' }, undefined],
  ],
  ['an object without its id', algolia.deleteObject({ indexName: 'PRODUCTOS' }), undefined],
  [
    'several objects',
    getObjects({ requests: 'those' }),
    ['POST /algolia/1/indexes/*/objects', {}, { requests: 'those' }],
  ],
  [
    'a product picture',
    updateProductPicture({ index: 'PRODUCTOS', 'Objet Id': '7', imagekey: 'k' }),
    ['POST /algolia/1/indexes/PRODUCTOS/7/partial', {}, expect.objectContaining({ imagekey: 'k' })],
  ],
  [
    'a code by SMS',
    smsVerification.sendCode({ Channel: 'sms', 'To Phone': '+525512345678' }),
    [
      'POST /twilio/v2/Services/VA00000000000000000000000000000000/Verifications',
      {},
      'To=%2B525512345678&Channel=sms',
    ],
  ],
  [
    'a picture to resize',
    imageResizer.resize({ 'Image URL': 'https://a.mx/b.png' }),
    ['GET /resizer/v1/images', { key: 'local', url: 'https://a.mx/b.png' }, undefined],
  ],
  [
    'an e-mail',
    templateEmail.send({ 'Email Receptor': 'ana@b.mx', TemplateID: '7', TemplateLanguage: true }),
    [
      'POST /mailjet/v3.1/send',
      {},
      {
        Messages: [
          expect.objectContaining({
            TemplateID: 7,
            TemplateLanguage: true,
            To: [expect.objectContaining({ Email: 'ana@b.mx' })],
          }),
        ],
      },
    ],
  ],
  [
    'a saved card to delete',
    conekta.deleteCard({ 'Id Cliente': 'cus_1', 'Id Tarjeta': 'src_1' }),
    ['DELETE /conekta-api/customers/cus_1/payment_sources/src_1', {}, undefined],
  ],
  [
    'the phone of a payment customer',
    conekta.updateCustomer({ 'Client ID': 'cus_1', Phone: '55' }),
    ['PUT /conekta-api/customers/cus_1', {}, { phone: '55' }],
  ],
  [
    'nutrition facts',
    productInformation.nutrition({ gtin: '0750' }),
    ['GET /infocode/0750/extra-info/nutritional', {}, undefined],
  ],
  ['a service without an account', createSecondCustomer({ email: 'a@b.mx' }), undefined],
])(
  'a service call sends the right request, or none if an input or account is missing (%s)',
  async (_, step, expected) => {
    expect(await requestOf(step)).toEqual(expected);
  },
);

test.each(Object.values(apis).map((api) => [api.generalInformation.name, api] as const))(
  'the service %s gets a value for each of its own settings, and no other',
  (_, { baseInputValues = {}, definition: { configInputs = {} } }) => {
    expect(Object.keys(baseInputValues).sort()).toEqual(Object.keys(configInputs).sort());
  },
);
