import { as, call, control, input, last, out, result, type Steps, type Value } from '../author';
import { controls } from '../controlIds';
import {
  concat,
  globalFormatter,
  readSMSAndroid,
  regexTest,
  setUserCustomData,
  signIn,
} from '../kinds';
import { pages } from '../pageIds';
import { processes } from '../processes';
import { closeLoader, modify, openLoader, push, replace, when } from '../steps';

import { SENT } from './codes';

const NAME = String.raw`^[A-Za-záéíñóú\s]{3,80}$`;
export const PHONE = String.raw`^[+]*[(]{0,1}[0-9]{1,4}[)]{0,1}[-\s\./0-9]*$`;
const EMAIL =
  "[a-zA-Z0-9.!#$%&'*+/=?^_`{|}~-]+@[a-zA-Z0-9](?:[a-zA-Z0-9-]{0,61}[a-zA-Z0-9])?" +
  String.raw`(?:\.[a-zA-Z0-9](?:[a-zA-Z0-9-]{0,61}[a-zA-Z0-9])?)*`;
export const DIGITS = '[0-9]*';

/** An alert that closes the loader. */
export const refuse = (Title: Value, Mensaje?: string): Steps => [
  call(processes.alert, { Title, Mensaje }),
];
export const tryAgain = refuse('Inténtelo nuevamente');
export const notSent = refuse('Ocurrió un problema al enviar el código de verificación');

/** Ends a sign-up: the phone is proven, a branch is still to be chosen. */
export const toBranchChoice = (): Steps => [
  setUserCustomData(
    { key: 'verificoTelefono', value: 'ok' },
    {
      then: [
        setUserCustomData(
          { key: 'sucursal', value: 'not' },
          {
            then: [replace(pages.location), closeLoader()],
            error: tryAgain,
            notLoggedIn: tryAgain,
          },
        ),
      ],
      error: tryAgain,
      notLoggedIn: tryAgain,
    },
  ),
];

// ---------- the sign-up page and its code page

const form = controls.signUp;
const formValue = (name: keyof typeof form) => control(form[name], 'value');

const sendSignUpCode = call(
  processes.sendCode,
  { Telefono: formValue('phone') },
  {
    onEnviado: [
      push(pages.signUpCode, {
        Contraseña: formValue('password'),
        Correo: formValue('email'),
        NombreCompleto: formValue('name'),
        Telefono: formValue('phone'),
      }),
      closeLoader(),
    ],
    onError: notSent,
  },
);

const checkPassword: Steps = [
  concat({ value1: formValue('password') }),
  when(last('length'), '>=', '8', [sendSignUpCode], refuse('Contraseña poco segura')),
];

const checkEmail = regexTest(
  { basicRegex: EMAIL, stringToEvalue: formValue('email') },
  {
    isTrue: checkPassword,
    isFalse: refuse('Correo Electrónico invalido'),
    onError: refuse('Correo Electrónico invalido'),
  },
);

const checkPhone = regexTest(
  { regex: PHONE, stringToEvalue: formValue('phone') },
  {
    isTrue: [checkEmail],
    isFalse: refuse('Teléfono invalido'),
    onError: refuse('Teléfono invalido'),
  },
);

/** Looks at the form, then sends the code that proves the phone. */
export const startSignUp: Steps = [
  regexTest(
    { regex: NAME, stringToEvalue: formValue('name') },
    {
      isTrue: [checkPhone],
      isFalse: refuse('Nombre completo invalido'),
      onError: refuse('Nombre completo invalido'),
    },
  ),
];

const createAccount = signIn(
  {
    email: input('Correo'),
    name: input('NombreCompleto'),
    password: input('Contraseña'),
    phone: input('Telefono'),
  },
  {
    sucessProcess: toBranchChoice(),
    userAlreadySignedIn: refuse('Usuario previamente registrado'),
    errorProcess: tryAgain,
  },
);

const typedCode = control(controls.signUpCode.code, 'value');

/** The account exists only once the phone is proven. */
export const confirmSignUp: Steps = [
  regexTest(
    { basicRegex: DIGITS, stringToEvalue: typedCode },
    {
      isTrue: [
        openLoader(),
        call(
          processes.checkCode,
          { Codigo: typedCode, Telefono: input('Telefono') },
          { onVerificado: [createAccount], onError: refuse(result()) },
        ),
      ],
      isFalse: refuse('Código invalido'),
      onError: refuse('Código invalido'),
    },
  ),
];

/** For both code pages. */
export const sendAgain: Steps = [
  call(
    processes.sendCodeAgain,
    { Telefono: input('Telefono') },
    {
      ' onEnviado': [call(processes.alert, { Mensaje: SENT })],
      ' onError': refuse('Intentelo nuevamente'),
    },
  ),
];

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
