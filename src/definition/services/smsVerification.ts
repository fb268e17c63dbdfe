import { addressOf, buildSettings } from '@/shell/buildSettings';

import { fixed, from, service } from './service';

/** Verifies phone numbers with codes by SMS. */
export const smsVerification = service({
  name: 'Twilio API',
  description: 'Verification codes by SMS',
  category: 'productivity',
  access: 'public',
  version: 4,
  baseURL: addressOf(buildSettings.services.twilio),
  settings: { 'ACCOUNT SID': { label: 'SERVICE SID' }, 'User Pass Base64': {} },
  headers: { Authorization: from('User Pass Base64') },
  moduleCategory: 'Verifications',
  modules: {
    sendCode: {
      name: 'Start a Verification with SMS',
      method: 'POST',
      endPoint: '${ACCOUNT SID}/Verifications',
      segments: [fixed('')],
      body: { To: from('To Phone'), Channel: from('Channel'), AppHash: from('AppHash') },
      inputs: { AppHash: 'string', Channel: 'string!', 'To Phone': 'string!' },
      omitEmpty: true,
      asForm: true,
    },
    checkCode: {
      name: 'Verification Check',
      method: 'POST',
      endPoint: '${ACCOUNT SID}/VerificationCheck',
      segments: [fixed('')],
      body: { To: from('To Number'), Code: from('Verification Code') },
      inputs: { 'To Number': 'string!', 'Verification Code': 'string!' },
      asForm: true,
    },
  },
});
