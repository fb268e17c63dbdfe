import { answer, as, given, input, last, out, result, type Steps } from '../author';
import { isLoggedIn, setUserCustomData } from '../kinds';
import type { Bodies } from '../processes';
import { smsVerification } from '../services/smsVerification';
import { buildRecord, ifEmpty, when } from '../steps';

export const SENT = 'Código de verificación enviado con éxito';
const VERIFIED = 'Código de verificación valido';
export const WRONG_CODE = 'Código invalido';
const wrongCode = answer('onError', WRONG_CODE);
const noAnswer = answer('onError', 'Inténtelo nuevamente');

/** A member who is signed in already keeps the proof at once. */
const keepProof: Steps = [
  isLoggedIn(
    {},
    {
      isLoggedIn: [
        setUserCustomData(
          { key: 'verificoTelefono', value: 'ok' },
          {
            then: [answer('onVerificado', VERIFIED)],
            error: [noAnswer],
            notLoggedIn: [noAnswer],
          },
        ),
      ],
      isNotLoggedIn: [answer('onVerificado', VERIFIED)],
    },
  ),
];

/** Whoever is signed in while another account is made has proven nothing. */
const approve = ifEmpty(input('Correo'), keepProof, [answer('onVerificado', VERIFIED)]);

export const bodies: Bodies = {
  sendCode: [
    smsVerification.sendCode(
      { Channel: 'sms', 'To Phone': input('Telefono') },
      {
        success: [answer('onEnviado', SENT)],
        error: [noAnswer],
      },
    ),
  ],
  sendCodeAgain: [
    smsVerification.sendCode(
      { Channel: 'sms', 'To Phone': input('Telefono') },
      { success: [answer(' onEnviado')], error: [answer(' onError')] },
    ),
  ],
  // the service answers a wrong code with success, too
  checkCode: [
    smsVerification.checkCode(
      { 'To Number': input('Telefono'), 'Verification Code': input('Codigo') },
      {
        success: [
          when(
            result('data.status'),
            '==',
            'approved',
            [approve],
            [given('func_4eiWzm4QyaBiHNj7qWW9d7', wrongCode)],
          ),
        ],
        // a refusal names its status; a lost line and a service that is down say nothing of the code
        error: [when(result('status'), '<', 500, [wrongCode], [noAnswer])],
      },
    ),
  ],

  sendCodeFromCloud: [
    smsVerification.sendCode(
      { Channel: input('channel'), 'To Phone': input('phone') },
      {
        success: [buildRecord({ response: result('data') }), answer('onSent', last())],
        error: [buildRecord({ status: '400', response: result() }), answer('onError', last())],
      },
    ),
  ],
  checkCodeFromCloud: [
    as(
      'check',
      smsVerification.checkCode(
        { 'To Number': input('phone'), 'Verification Code': input('code') },
        {
          success: [
            when(
              result('data.status'),
              '==',
              'approved',
              [
                buildRecord({ status: '200', response: out('check', 'data'), approved: true }),
                answer('onSuccess', last()),
              ],
              [
                buildRecord({ status: '200', response: out('check', 'data'), approved: false }),
                answer('onError', last()),
              ],
            ),
          ],
          error: [
            buildRecord({
              status: '400',
              response: "Error Twilio couldn't verify the phone or the code doesn't match",
            }),
            answer('onError', last()),
          ],
        },
      ),
    ),
  ],
  testSendCode: [
    buildRecord({ response: 'success', channel: input('channel'), phone: input('phone') }),
    answer('onSuccess', last()),
  ],
};
