import {
  call,
  compute,
  control,
  give,
  given,
  input,
  last,
  memberName,
  memberPhone,
  memberPicture,
  result,
  run,
  type Steps,
  type Value,
} from '../author';
import { controls } from '../controlIds';
import { concat, regexTest, regexTest2, updateAuthInfo } from '../kinds';
import { processes } from '../processes';
import { back, closeLoader, ifEmpty, modify, openLoader, when } from '../steps';

import { DIGITS, PHONE, refuse, toBranchChoice, tryAgain } from './signUp';

const save = (key: 'name' | 'phone', value: Value, then: Steps) =>
  updateAuthInfo({ key, value }, { then, error: tryAgain, notLoggedIn: tryAgain });

const typedCode = control(controls.phoneCode.code, 'value');

/** Members who signed in through a provider prove their phone here. */
export const confirmPhone: Steps = [
  regexTest(
    { basicRegex: DIGITS, stringToEvalue: typedCode },
    {
      isTrue: [
        openLoader(),
        call(
          processes.checkCode,
          { Codigo: typedCode, Telefono: input('Telefono') },
          {
            onVerificado: [
              // a name that cannot be saved does not keep the member out
              updateAuthInfo({ key: 'name', value: input('NombreCompleto') }),
              save('phone', input('Telefono'), toBranchChoice()),
            ],
            onError: refuse(result()),
          },
        ),
      ],
      isFalse: refuse('Código invalido', 'Por favor inténtelo nuevamente'),
      onError: refuse('Código invalido 2'),
    },
  ),
];

const { name, phone } = controls.profile;
const typedPhone = control(phone, 'value');

export const showProfile: Steps = [
  modify(name, 'value', memberName),
  // "0" stands for no phone
  when(memberPhone, '==', '0', [modify(phone, 'value', '')], [modify(phone, 'value', memberPhone)]),
];

const savePhone = save('phone', compute(ifEmpty(typedPhone, [give('0')], [give(typedPhone)])), [
  closeLoader(),
  back(),
]);

export const saveProfile: Steps = [
  // an empty name would be deleted, and orders and payments need one
  ifEmpty(control(name, 'value'), refuse('Nombre completo invalido'), [
    save('name', compute(run('func_drRgzNoHvteQnUiRsrULhb')), [savePhone]),
  ]),
];

const wrongPhone = refuse('Teléfono inválido', 'Favor de agregar el  teléfono a 10 dígitos');

export const changePhone: Steps = [
  // an empty field becomes a text, which the pattern can refuse
  concat({ value1: typedPhone }),
  regexTest2(
    { regex: PHONE, stringToEvalue: last() },
    {
      isTrue: [
        save('phone', typedPhone, [
          call(processes.alert, { Title: 'Teléfono actualizado' }),
          back(),
        ]),
      ],
      isFalse: wrongPhone,
      onError: wrongPhone,
    },
  ),
];

export const handlers: Steps = [
  given('func_drRgzNoHvteQnUiRsrULhb', give(control(name, 'value'))),
  given(
    'func_kvzUR91Z7NBcP3CY5nck1J',
    ifEmpty(memberPicture, undefined, [modify(controls.member.picture, 'src', memberPicture)]),
  ),
];
