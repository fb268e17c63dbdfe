import { isRecord } from '../databaseTree';
import { bodyOf, HttpError } from '../http';
import type { Call } from '../http';

/** Accepts e-mails without sending them. They can be read in the request log. */
export function mail(call: Call) {
  const { Messages } = bodyOf(call);
  const messages = (Array.isArray(Messages) ? Messages : []).filter(isRecord);
  if (!messages.length || messages.some(({ To }) => !Array.isArray(To) || !To.length)) {
    throw new HttpError(400, 'no receiver', { ErrorMessage: 'Each message needs a receiver' });
  }
  return { body: { Messages: messages.map(({ To }) => ({ Status: 'success', To })) } };
}
