import { bodyOf, Refusal } from '../http';
import type { Call } from '../http';

const RIGHT_CODE = '123456';

/** SMS codes: "SERVICE/Verifications" sends one to any number, "…/VerificationCheck" tries it. */
export function verification(call: Call) {
  const { To, Channel, Code } = bodyOf(call);
  const message = 'Invalid parameter: To';
  if (typeof To !== 'string' || !/^\+?[\d ]{8,}$/.test(To)) {
    throw new Refusal(400, message, { status: 400, code: 60200, message });
  }
  const status = Code === RIGHT_CODE ? 'approved' : 'pending';
  return {
    status: 201,
    body: { to: To, channel: Channel ?? 'sms', status, valid: Code === RIGHT_CODE },
  };
}
