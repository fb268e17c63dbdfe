import { answer, as, compute, give, given, input, last, out, result, type Value } from '../author';
import { withoutBlanks } from '../cards/cardFields';
import type { Bodies } from '../processes';
import { smsVerification } from '../services/smsVerification';
import { buildRecord, when } from '../steps';

export const SENT = 'Código de verificación enviado con éxito';
export const WRONG_CODE = 'Código invalido';
const wrongCode = answer('onError', WRONG_CODE);
const noAnswer = answer('onError', 'Inténtelo nuevamente');

/** The service takes nothing but a plus and digits. */
const receiver = (phone: Value) => compute(withoutBlanks(phone), give(last()));

export const bodies: Bodies = {
  sendCode: [
    smsVerification.sendCode(
      { Channel: 'sms', 'To Phone': receiver(input('Telefono')) },
      {
        success: [answer('onEnviado', SENT)],
        error: [noAnswer],
      },
    ),
  ],
  sendCodeAgain: [
    smsVerification.sendCode(
      { Channel: 'sms', 'To Phone': receiver(input('Telefono')) },
      { success: [answer(' onEnviado')], error: [answer(' onError')] },
    ),
  ],
  // the service answers a wrong code with success, too; that the phone is proven is kept with the
  // number, or a member who is lost in between would never be asked for it again
  checkCode: [
    smsVerification.checkCode(
      { 'To Number': receiver(input('Telefono')), 'Verification Code': input('Codigo') },
      {
        success: [
          when(
            result('data.status'),
            '==',
            'approved',
            [answer('onVerificado', 'Código de verificación valido')],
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
      { Channel: input('channel'), 'To Phone': receiver(input('phone')) },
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
        { 'To Number': receiver(input('phone')), 'Verification Code': input('code') },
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
