import {
  as,
  compute,
  input,
  last,
  out,
  result,
  returnValue,
  runCallback,
  withId,
  type Steps,
  type Value,
} from '../dsl';
import type { Bodies } from '../processes';
import { runCode } from '../scripts';
import { smsVerification } from '../services/smsVerification';
import { buildRecord, when } from '../steps';

import { smsNumber } from './phoneNumber.script';

export const CODE_SENT = 'Código de verificación enviado con éxito';
export const WRONG_CODE = 'Código invalido';
export const TOO_MANY_ATTEMPTS = 'Demasiados intentos';
export const WAIT = 'Espera 10 minutos y pide otro código.';
const wrongCode = runCallback('onError', WRONG_CODE);
const noAnswer = runCallback('onError', 'Inténtelo nuevamente');

/** Converts a phone number for the SMS service, so that sending and checking use the same form. */
const receiver = (phone: Value) => compute(runCode(smsNumber, { phone }), returnValue(last()));

/**
 * Runs `then` after too many attempts. The service allows five codes and five tries per number.
 * After that, it refuses even the right code until the last code that it has sent expires.
 */
const ifTooOften = (then: Steps, otherwise: Steps) =>
  when(result('status'), '==', 429, then, otherwise);
const tooOften = runCallback('onError', TOO_MANY_ATTEMPTS);

const refuseCheck = (response: string): Steps => [
  buildRecord({ status: '400', response }),
  runCallback('onError', last()),
];

export const bodies: Bodies = {
  sendCode: [
    smsVerification.sendCode(
      { Channel: 'sms', 'To Phone': receiver(input('Telefono')) },
      {
        success: [runCallback('onEnviado', CODE_SENT)],
        error: [ifTooOften([tooOften], [noAnswer])],
      },
    ),
  ],
  sendCodeAgain: [
    smsVerification.sendCode(
      { Channel: 'sms', 'To Phone': receiver(input('Telefono')) },
      {
        success: [runCallback(' onEnviado')],
        error: [
          ifTooOften([runCallback(' onError', TOO_MANY_ATTEMPTS)], [runCallback(' onError')]),
        ],
      },
    ),
  ],
  // Checks the status, because the service reports success even for a wrong code. Callers must save
  // the phone number before they mark it as verified with `verificoTelefono`. If only the mark were
  // saved, the number would stay missing, because the app never asks verified members for it.
  checkCode: [
    as(
      'check',
      smsVerification.checkCode(
        { 'To Number': receiver(input('Telefono')), 'Verification Code': input('Codigo') },
        {
          success: [
            when(
              result('data.status'),
              '==',
              'approved',
              [runCallback('onVerificado', 'Código de verificación valido')],
              [withId('func_4eiWzm4QyaBiHNj7qWW9d7', wrongCode)],
            ),
          ],
          error: [
            ifTooOften(
              [tooOften],
              // only a 4xx is about the code: offline there is no status, and a 5xx is an outage
              [when(out('check', 'status'), '<', 500, [wrongCode], [noAnswer])],
            ),
          ],
        },
      ),
    ),
  ],

  sendCodeFromCloud: [
    smsVerification.sendCode(
      { Channel: input('channel'), 'To Phone': receiver(input('phone')) },
      {
        success: [buildRecord({ response: result('data') }), runCallback('onSent', last())],
        error: [buildRecord({ status: '400', response: result() }), runCallback('onError', last())],
      },
    ),
  ],
  checkCodeFromCloud: [
    as(
      'check',
      smsVerification.checkCode(
        { 'To Number': receiver(input('phone')), 'Verification Code': input('code') },
        {
          success: [
            when(
              result('data.status'),
              '==',
              'approved',
              [
                buildRecord({ status: '200', response: out('check', 'data'), approved: true }),
                runCallback('onSuccess', last()),
              ],
              [
                buildRecord({ status: '200', response: out('check', 'data'), approved: false }),
                runCallback('onError', last()),
              ],
            ),
          ],
          error: [
            ifTooOften(
              refuseCheck(`${TOO_MANY_ATTEMPTS}. ${WAIT}`),
              refuseCheck("Error Twilio couldn't verify the phone or the code doesn't match"),
            ),
          ],
        },
      ),
    ),
  ],
  testSendCode: [
    buildRecord({ response: 'success', channel: input('channel'), phone: input('phone') }),
    runCallback('onSuccess', last()),
  ],
};
