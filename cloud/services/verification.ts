import { bodyOf, Refusal } from '../http';
import type { Call } from '../http';
import type { Cloud } from '../types';

const RIGHT_CODE = '123456';

const refuse = (status: number, code: number, message: string) =>
  new Refusal(status, message, { status, code, message });

/**
 * SMS codes: "SERVICE/Verifications" sends one to any number, "…/VerificationCheck" tries it. Once
 * the right one has come, the number has none any more.
 */
export function verification(call: Call, { openCodes }: Cloud) {
  const { To, Channel, Code } = bodyOf(call);
  if (typeof To !== 'string' || !/^\+\d{8,15}$/.test(To)) {
    throw refuse(400, 60200, 'Invalid parameter: To');
  }
  const isRight = Code === RIGHT_CODE;
  if (!call.path.endsWith('/VerificationCheck')) openCodes.add(To);
  else if (!openCodes.has(To)) throw refuse(404, 20404, 'VerificationCheck was not found');
  else if (isRight) openCodes.delete(To);
  return {
    status: 201,
    body: {
      to: To,
      channel: Channel ?? 'sms',
      status: isRight ? 'approved' : 'pending',
      valid: isRight,
    },
  };
}
