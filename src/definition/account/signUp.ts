import {
  as,
  call,
  compute,
  control,
  custom,
  give,
  input,
  last,
  out,
  result,
  type Steps,
  type Value,
} from '../author';
import { controls } from '../controlIds';
import {
  concat,
  globalFormatter,
  login,
  logout,
  readSMSAndroid,
  regexTest,
  signIn,
} from '../kinds';
import { pages } from '../pageIds';
import { processes } from '../processes';
import { closeLoader, modify, push, tell, tryAgain, when } from '../steps';

import {
  checkTypedCode,
  ifProven,
  NAME,
  notSent,
  PHONE,
  plainNumber,
  toBranchChoice,
} from './phoneProof';
import { saveAuthInfo } from './profile';

const EMAIL =
  "[a-zA-Z0-9.!#$%&'*+/=?^_`{|}~-]+@[a-zA-Z0-9](?:[a-zA-Z0-9-]{0,61}[a-zA-Z0-9])?" +
  String.raw`(?:\.[a-zA-Z0-9](?:[a-zA-Z0-9-]{0,61}[a-zA-Z0-9])?)*`;

const form = controls.signUp;
const formValue = (name: keyof typeof form) => control(form[name], 'value');

/** The service that sends the code needs the country. */
export const MEXICO = '+52 ';
/** More than the country, which the field begins with. */
const NUMBER = String.raw`(\d\D*){8}`;
const TEN_DIGITS = String.raw`^[^+\d]*(\d[^+\d]*){10}$`;
const asTyped = [give(formValue('phone'))];

const phone = plainNumber(
  compute(
    regexTest(
      { regex: TEN_DIGITS, stringToEvalue: formValue('phone') },
      {
        isTrue: [concat({ value1: MEXICO, value2: formValue('phone') }), give(last())],
        isFalse: asTyped,
        onError: asTyped,
      },
    ),
  ),
);

const sendCode = call(
  processes.sendCode,
  { Telefono: phone },
  {
    onEnviado: [
      push(pages.signUpCode, {
        Contraseña: formValue('password'),
        Correo: formValue('email'),
        NombreCompleto: formValue('name'),
        Telefono: phone,
      }),
      closeLoader(),
    ],
    onError: [notSent],
  },
);

type Pattern = { regex: string } | { basicRegex: string };

const check = (stringToEvalue: Value, pattern: Pattern, wrong: string, isTrue: Steps) =>
  regexTest(
    { ...pattern, stringToEvalue },
    { isTrue, isFalse: [tell(wrong)], onError: [tell(wrong)] },
  );

const checkPassword: Steps = [
  concat({ value1: formValue('password') }),
  when(last('length'), '>=', '8', [sendCode], [tell('Contraseña poco segura')]),
];

/** Looks at the form, then sends the code that proves the phone. */
export const startSignUp: Steps = [
  check(formValue('name'), { regex: NAME }, 'Nombre completo invalido', [
    check(phone, { regex: PHONE }, 'Teléfono invalido', [
      check(phone, { regex: NUMBER }, 'Teléfono invalido', [
        check(
          formValue('email'),
          { basicRegex: EMAIL },
          'Correo Electrónico invalido',
          checkPassword,
        ),
      ]),
    ]),
  ]),
];

const account = { email: input('Correo'), password: input('Contraseña') };
const isRegistered = [tell('Usuario previamente registrado')];

const goOn = saveAuthInfo('name', input('NombreCompleto'), [
  saveAuthInfo('phone', input('Telefono'), toBranchChoice),
]);

/** An earlier try may have made the account, and lost an answer: its password tells. */
const openOwnAccount = login(account, {
  successProcess: [
    when(
      custom('verificoTelefono'),
      '==',
      'ok',
      [
        // the member's own last answer may be the lost one; all others have signed up before
        ifProven(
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
      { isTrue: isRegistered, isFalse: [tryAgain], onError: [tryAgain] },
    ),
  ],
});

/** The account exists only once the phone is proven. */
const createAccount = signIn(
  { ...account, name: input('NombreCompleto'), phone: input('Telefono') },
  {
    sucessProcess: toBranchChoice,
    userAlreadySignedIn: [openOwnAccount],
    errorProcess: [tryAgain],
  },
);

export const confirmSignUp = checkTypedCode(controls.signUpCode.code, [createAccount]);

/** Android phones read the code from the message. */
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
