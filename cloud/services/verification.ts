import { bodyOf, HttpError } from '../http';
import type { Call } from '../http';
import type { Cloud } from '../types';

const RIGHT_CODE = '123456';
/** Lifetime of a code in milliseconds, and how often it can be sent and tried. */
const LIFE = 10 * 60_000;
const LIMIT = 5;

/** An international phone number. Mexican ones have ten digits after the country code. */
const NUMBER = /^\+(?:52\d{10}|(?!52)[1-9]\d{7,14})$/;

export const verificationError = (status: number, message: string, code = 20000 + status) => ({
  code,
  message,
  more_info: `https://www.twilio.com/docs/errors/${code}`,
  status,
});
const refuse = (status: number, message: string, code?: number) =>
  new HttpError(status, message, verificationError(status, message, code));

/**
 * Serves SMS codes: "SERVICE/Verifications" sends one, "SERVICE/VerificationCheck" checks it. The
 * right code works only once.
 */
export function verification(call: Call, { openCodes, now }: Cloud) {
  const { To, Channel = 'sms', Code } = bodyOf(call);
  if (typeof To !== 'string' || !NUMBER.test(To)) {
    throw refuse(400, 'Invalid parameter `To`', 60200);
  }
  const isCheck = call.path.endsWith('/VerificationCheck');
  let open = openCodes.get(To);
  if (!open || open.until <= now()) {
    if (isCheck) throw refuse(404, `The requested resource ${call.path} was not found`);
    open = { sent: 0, tried: 0, until: now() + LIFE };
    openCodes.set(To, open);
  }
  if (open.tried === LIMIT) throw refuse(429, 'Max check attempts reached', 60202);
  if (!isCheck && open.sent === LIMIT) throw refuse(429, 'Max send attempts reached', 60203);
  open[isCheck ? 'tried' : 'sent'] += 1;
  const isRight = isCheck && Code === RIGHT_CODE;
  if (isRight) openCodes.delete(To);
  return {
    status: 201,
    body: { to: To, channel: Channel, status: isRight ? 'approved' : 'pending', valid: isRight },
  };
}
