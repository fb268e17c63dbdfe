import { deleteDataLocal, getDataLocal, regexTest, setDataLocal } from '../builtInFunctions';
import {
  as,
  call,
  control,
  dbPath,
  input,
  out,
  put,
  result,
  userId,
  type Step,
  type Steps,
  type Value,
} from '../dsl';
import { pages } from '../pageIds';
import { processes } from '../processes';
import {
  closeLoader,
  endWithAlert,
  endWithToast,
  openLoader,
  replace,
  saveForMember,
  saveIfMissing,
  set,
  when,
} from '../steps';

import { CODE_SENT, TOO_MANY_ATTEMPTS, WAIT, WRONG_CODE } from './codes';
import { claimLocalData } from './localDataOwner';

/** Verifies phones with a code, for new members and for those who signed in through a provider. */

/** Letters of any script, including combining accents. */
const LETTER = String.raw`A-Za-z\u00c0-\u00d6\u00d8-\u00f6\u00f8-\u1fff\u2c00-\ud7ff`;
export const NAME = String.raw`^(?=.*[${LETTER}])[${LETTER}\s.'’-]{3,80}$`;
export const PHONE = String.raw`^[+]*[(]{0,1}[0-9]{1,4}[)]{0,1}[-\s\./0-9]*$`;
/** Requires eight digits, because the prefilled country code alone is not a phone number. */
export const NUMBER = String.raw`(\d\D*){8}`;
const DIGITS = '[0-9]*';

/** After too many attempts, tells the shopper to wait. For other refusals, runs `otherwise`. */
const tellRefusal = (refusal: Value, otherwise: Step) =>
  when(refusal, '==', TOO_MANY_ATTEMPTS, [endWithAlert(TOO_MANY_ATTEMPTS, WAIT)], [otherwise]);

export const alertCodeNotSent = () =>
  tellRefusal(
    result(),
    endWithAlert(
      'Ocurrió un problema al enviar el código de verificación',
      'Revisa tu número, o inténtalo más tarde.',
    ),
  );

export const sendAgain: Steps = [
  call(
    processes.sendCodeAgain,
    { Telefono: input('Telefono') },
    {
      ' onEnviado': [endWithToast(CODE_SENT)],
      ' onError': [tellRefusal(result(), endWithAlert('Intentelo nuevamente'))],
    },
  ),
];

/** Shown if the typed code is not a number. */
const noCode = endWithAlert(WRONG_CODE);
const APPROVED = 'código aprobado';

const tellNotProven = () =>
  tellRefusal(
    out('check'),
    when(
      out('check'),
      '==',
      WRONG_CODE,
      [endWithAlert(WRONG_CODE, 'Revísalo, o pide otro con «Enviar de nuevo».')],
      [endWithAlert(out('check'))],
    ),
  );

/**
 * Checks the typed code, then runs `onVerificado`. The service accepts a code only once, so if a
 * later step fails, the retry does not check it again.
 */
export const checkTypedCode = (
  field: string,
  onVerificado: Steps,
  { isFalse = noCode, onError = noCode } = {},
): Steps => {
  const code = control(field, 'value');
  const askService = as(
    'check',
    call(
      processes.checkCode,
      { Codigo: code, Telefono: input('Telefono') },
      { onVerificado: [set(APPROVED, code), ...onVerificado], onError: [tellNotProven()] },
    ),
  );
  return [
    regexTest(
      { basicRegex: DIGITS, stringToEvalue: code },
      {
        isTrue: [openLoader(), when(input(APPROVED), '==', code, onVerificado, [askService])],
        isFalse: [isFalse],
        onError: [onError],
      },
    ),
  ];
};

const PROVEN = 'teléfono probado';

/** Marks the phone as verified, then opens the page to choose a branch. */
export const toBranchChoice: Steps = [
  // first notes on the device that the phone is verified: if the write to the member's data fails,
  // she does not need another code
  setDataLocal({ updates: put(PROVEN, userId) }),
  saveForMember({ verificoTelefono: 'ok' }, [
    saveIfMissing({ sucursal: 'not' }, [
      deleteDataLocal({ updates: dbPath([PROVEN]) }),
      claimLocalData, // deletes what another member's expired session has left
      replace(pages.location),
      closeLoader(),
    ]),
  ]),
];

/** Runs `then` if the member has verified her phone, but storing that has failed. */
export const ifPhoneVerified = (then: Steps, otherwise: Steps) =>
  getDataLocal(
    { pathOnLS: dbPath([PROVEN]) },
    {
      successProcess: [when(result(), '==', userId, then, otherwise)],
      onNoData: otherwise,
      errorProcess: otherwise,
    },
  );
