import { addressOf, buildSettings } from '@/shell/buildSettings';

import { fixed, from, service } from './service';

/** E-mails from stored templates; only processes in the cloud send them. */
export const templateEmail = service({
  name: 'MailJet01',
  description: 'E-mails from templates',
  category: 'productivity',
  access: 'private',
  version: 1,
  baseURL: addressOf(buildSettings.services.mailjet),
  settings: { 'Basic API KEY': {} },
  headers: { Authorization: from('Basic API KEY'), 'Content-Type': fixed('application/json') },
  moduleCategory: 'Eviar correo con Plantilla',
  modules: {
    send: {
      name: 'Enviar Correo con Plantilla',
      method: 'POST',
      endPoint: 'send',
      body: {
        'Messages.0.From.Email': from('Email Enviador'),
        'Messages.0.From.Name': from('Nombre Enviador'),
        'Messages.0.Subject': from('Asunto'),
        'Messages.0.TemplateID': from('TemplateID'),
        'Messages.0.TemplateLanguage': from('TemplateLanguage'),
        'Messages.0.To.0.Email': from('Email Receptor'),
        'Messages.0.To.0.Name': from('Nombre Receptor'),
        'Messages.0.Variables': from('Variables'),
      },
      inputs: {
        Asunto: 'string!',
        'Email Enviador': 'string!',
        'Email Receptor': 'string!',
        'Nombre Enviador': 'string!',
        'Nombre Receptor': 'string!',
        TemplateID: 'number!',
        TemplateLanguage: 'object!',
        Variables: 'object',
      },
    },
  },
});
