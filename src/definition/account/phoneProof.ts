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
} from '../author';
import { deleteDataLocal, getDataLocal, regexTest, setDataLocal } from '../kinds';
import { pages } from '../pageIds';
import { processes } from '../processes';
import {
  closeLoader,
  keepForMember,
  keepMissing,
  openLoader,
  replace,
  set,
  tell,
  tellBriefly,
  when,
} from '../steps';

import { SENT, TOO_OFTEN, WAIT, WRONG_CODE } from './codes';
import { claimPhone } from './ownPhone';

/** What a new member and one who came through a provider share: both prove their phone by a code. */

/** Letters of any script, with accents written as one sign or as two. */
const LETTER = String.raw`A-Za-z\u00c0-\u00d6\u00d8-\u00f6\u00f8-\u1fff\u2c00-\ud7ff`;
export const NAME = String.raw`^(?=.*[${LETTER}])[${LETTER}\s.'’-]{3,80}$`;
export const PHONE = String.raw`^[+]*[(]{0,1}[0-9]{1,4}[)]{0,1}[-\s\./0-9]*$`;
/** More than the country, which all forms begin with. */
export const NUMBER = String.raw`(\d\D*){8}`;
const DIGITS = '[0-9]*';

/** What a shopper does about a refusal of the service that sends and checks the codes. */
const tellRefusal = (refusal: Value, otherwise: Step) =>
  when(refusal, '==', TOO_OFTEN, [tell(TOO_OFTEN, WAIT)], [otherwise]);

export const tellNotSent = () =>
  tellRefusal(
    result(),
    tell(
      'Ocurrió un problema al enviar el código de verificación',
      'Revisa tu número, o inténtalo más tarde.',
    ),
  );

export const sendAgain: Steps = [
  call(
    processes.sendCodeAgain,
    { Telefono: input('Telefono') },
    {
      ' onEnviado': [tellBriefly(SENT)],
      ' onError': [tellRefusal(result(), tell('Intentelo nuevamente'))],
    },
  ),
];

/** What a code page says of a text that cannot be a code. */
const noCode = tell(WRONG_CODE);
const APPROVED = 'código aprobado';

const tellNotProven = () =>
  tellRefusal(
    out('check'),
    when(
      out('check'),
      '==',
      WRONG_CODE,
      [tell(WRONG_CODE, 'Revísalo, o pide otro con «Enviar de nuevo».')],
      [tell(out('check'))],
    ),
  );

/** The service takes a code once: whoever tries again after a failure has proven the phone already. */
export const checkTypedCode = (
  field: string,
  onVerificado: Steps,
  { isFalse = noCode, onError = noCode } = {},
): Steps => {
  const code = control(field, 'value');
  return [
    regexTest(
      { basicRegex: DIGITS, stringToEvalue: code },
      {
        isTrue: [
          openLoader(),
          when(input(APPROVED), '==', code, onVerificado, [
            as(
              'check',
              call(
                processes.checkCode,
                { Codigo: code, Telefono: input('Telefono') },
                {
                  onVerificado: [set(APPROVED, code), ...onVerificado],
                  onError: [tellNotProven()],
                },
              ),
            ),
          ]),
        ],
        isFalse: [isFalse],
        onError: [onError],
      },
    ),
  ];
};

const PROVEN = 'teléfono probado';

/** The phone is proven; a branch is still to be chosen, if not done on another phone by now. */
export const toBranchChoice: Steps = [
  // a refused write must not cost another code
  setDataLocal({ updates: put(PROVEN, userId) }),
  keepForMember({ verificoTelefono: 'ok' }, [
    keepMissing({ sucursal: 'not' }, [
      deleteDataLocal({ updates: dbPath([PROVEN]) }),
      claimPhone, // a session that ended by itself may have left a cart
      replace(pages.location),
      closeLoader(),
    ]),
  ]),
];

/** Whether this member's sign-up has come as far as its last write, whose answer never came. */
export const ifProven = (then: Steps, otherwise: Steps) =>
  getDataLocal(
    { pathOnLS: dbPath([PROVEN]) },
    {
      successProcess: [when(result(), '==', userId, then, otherwise)],
      onNoData: otherwise,
      errorProcess: otherwise,
    },
  );
