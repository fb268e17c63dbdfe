import { addressOf, buildSettings } from '@/shell/buildSettings';

import { fixed, from, service } from './service';

const call = { method: 'POST', endPoint: '${CUENTA SID}/Calls.json', asForm: true } as const;

/** Phone calls to customers. The definition lists this service, but no flow uses it. */
export const voiceCalls = service({
  name: 'Twilio Integracion',
  description: 'Voice calls',
  category: 'connectivity',
  access: 'public',
  version: 7,
  baseURL: addressOf(buildSettings.services.voice),
  settings: { 'CUENTA SID': {}, 'TOKEN DE AUTENTICACIÓN': {} },
  headers: { Authorization: from('TOKEN DE AUTENTICACIÓN') },
  moduleCategory: 'Llamada de Voz',
  modules: {
    callWithStatus: {
      ...call,
      name: 'Estado de llamada',
      body: {
        From: from('Número de Origen'),
        To: from('Número de Destino'),
        Url: from('Audio en HTML'),
        StatusCallback: from('Webhook de respuesta'),
        Method: fixed('GET'),
        StatusCallbackMethod: fixed('POST'),
      },
      inputs: {
        'Audio en HTML': 'string!',
        'Número de Destino': 'number!',
        'Número de Origen': 'number!',
        'Webhook de respuesta': 'string!',
      },
    },
    call: {
      ...call,
      name: 'Hacer llamada de Voz',
      body: {
        From: from('Número de Origen (Twilio)'),
        To: from('Numero de Destino'),
        Url: from('Audio en HTML'),
      },
      inputs: {
        'Audio en HTML': 'string!',
        'Numero de Destino': 'number!',
        'Número de Origen (Twilio)': 'number!',
      },
    },
    callAndRecord: {
      ...call,
      name: 'Grabador de llamadas',
      body: {
        From: from('Número de Origen'),
        To: from('Número de Destino'),
        Url: from('Audio en HTML'),
        Record: fixed('True'),
      },
      inputs: {
        'Audio en HTML': 'string!',
        'Número de Destino': 'number!',
        'Número de Origen': 'number!',
      },
      outputs: { 'data ': 'data' },
    },
    callExtension: {
      ...call,
      name: 'Llamada con extension',
      body: {
        From: from('Número de Origen (Twilio)'),
        To: from('Número de Destino'),
        Url: from('Audio en HTML'),
        SendDigits: from('Número de extensión'),
        Method: fixed('GET'),
      },
      inputs: {
        'Audio en HTML': 'string!',
        'Número de Destino': 'number!',
        'Número de Origen (Twilio)': 'number!',
        'Número de extensión': 'string!',
      },
    },
  },
});
