import {
  concat,
  globalFormatter,
  login,
  logout,
  readSMSAndroid,
  regexTest,
  signIn,
} from '../builtInFunctions';
import { controls } from '../controlIds';
import {
  as,
  call,
  control,
  input,
  last,
  memberData,
  out,
  result,
  type Steps,
  type Value,
} from '../dsl';
import { pages } from '../pageIds';
import { processes } from '../processes';
import { runCode } from '../scripts';
import {
  askToTryAgain,
  closeLoader,
  endWithAlert,
  inOrder,
  modify,
  push,
  when,
  type Stage,
} from '../steps';

import { numberWithCountry } from './phoneNumber.script';
import {
  alertCodeNotSent,
  checkTypedCode,
  ifPhoneVerified,
  NAME,
  NUMBER,
  PHONE,
  toBranchChoice,
} from './phoneProof';
import { saveAuthInfo } from './profile';

const EMAIL =
  "[a-zA-Z0-9.!#$%&'*+/=?^_`{|}~-]+@[a-zA-Z0-9](?:[a-zA-Z0-9-]{0,61}[a-zA-Z0-9])?" +
  String.raw`(?:\.[a-zA-Z0-9](?:[a-zA-Z0-9-]{0,61}[a-zA-Z0-9])?)*`;

const form = controls.signUp;

// ---------- the form

/** Checks the form, then sends the verification code. */
export const startSignUp: Steps = [
  as('phone', runCode(numberWithCountry, { phone: formValue('phone') })),
  ...inOrder(
    [
      matches(formValue('name'), { regex: NAME }, 'Nombre completo invalido'),
      matches(out('phone'), { regex: PHONE }, 'Teléfono invalido'),
      matches(out('phone'), { regex: NUMBER }, 'Teléfono invalido'),
      matches(formValue('email'), { basicRegex: EMAIL }, 'Correo Electrónico invalido'),
      isPasswordLong,
    ],
    [sendCode()],
  ),
];

function formValue(name: keyof typeof form) {
  return control(form[name], 'value');
}

type Pattern = { regex: string } | { basicRegex: string };

function matches(stringToEvalue: Value, pattern: Pattern, wrong: string): Stage {
  return (then) => [
    regexTest(
      { ...pattern, stringToEvalue },
      { isTrue: then, isFalse: [endWithAlert(wrong)], onError: [endWithAlert(wrong)] },
    ),
  ];
}

function isPasswordLong(then: Steps): Steps {
  return [
    concat({ value1: formValue('password') }),
    when(last('length'), '>=', '8', then, [endWithAlert('Contraseña poco segura')]),
  ];
}

function sendCode() {
  return call(
    processes.sendCode,
    { Telefono: out('phone') },
    {
      onEnviado: [
        push(pages.signUpCode, {
          Contraseña: formValue('password'),
          Correo: formValue('email'),
          NombreCompleto: formValue('name'),
          Telefono: out('phone'),
        }),
        closeLoader(),
      ],
      onError: [alertCodeNotSent()],
    },
  );
}

// ---------- the code

const account = { email: input('Correo'), password: input('Contraseña') };
const isRegistered = [endWithAlert('Usuario previamente registrado')];

/** Creates the account, but only after the phone has been verified. */
export const confirmSignUp = checkTypedCode(controls.signUpCode.code, [
  signIn(
    { ...account, name: input('NombreCompleto'), phone: input('Telefono') },
    {
      sucessProcess: toBranchChoice,
      userAlreadySignedIn: [openOwnAccount()],
      errorProcess: [askToTryAgain],
    },
  ),
]);

/**
 * Continues the sign-up with an existing account if the password matches: an earlier attempt may
 * have created this account although its response was lost.
 */
function openOwnAccount() {
  const goOn = saveAuthInfo('name', input('NombreCompleto'), [
    saveAuthInfo('phone', input('Telefono'), toBranchChoice),
  ]);
  return login(account, {
    successProcess: [
      when(
        memberData('verificoTelefono'),
        '==',
        'ok',
        [
          // the account is already complete, so the sign-up only continues if this device has
          // noted that an earlier attempt was interrupted
          ifPhoneVerified(
            [goOn],
            [logout({}, { successProcess: isRegistered, errorProcess: isRegistered })],
          ),
        ],
        [goOn],
      ),
    ],
    invalidCredentials: isRegistered,
    errorProcess: [
      regexTest(
        { regex: 'password|credential', stringToEvalue: result() },
        { isTrue: isRegistered, isFalse: [askToTryAgain], onError: [askToTryAgain] },
      ),
    ],
  });
}

/** Fills in the code from the SMS, which apps can only read on Android. */
export const readCodeFromMessage: Steps = [
  readSMSAndroid(
    {},
    {
      incomingMessage: [
        as(
          'code',
          globalFormatter({
            originData: result(),
            originType: 'string',
            originTypeDetail: 'Su codigo de verificacion para Super Velmora es: ',
            targetType: 'replace',
            targetTypeDetail: '',
          }),
        ),
        when(out('code', 'length'), '==', '6', [
          modify(controls.signUpCode.code, 'value', out('code')),
        ]),
      ],
    },
  ),
];
