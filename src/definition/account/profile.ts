import {
  compute,
  control,
  give,
  given,
  last,
  memberName,
  memberPhone,
  type Steps,
  type Value,
} from '../author';
import { controls } from '../controlIds';
import { concat, regexTest2, updateAuthInfo } from '../kinds';
import { back, closeLoader, ifEmpty, modify, tell, tryAgain, when } from '../steps';

import { PHONE } from './phoneProof';

const { name, phone } = controls.profile;
const typedName = control(name, 'value');
const typedPhone = control(phone, 'value');

export const saveAuthInfo = (key: 'name' | 'phone', value: Value, then: Steps) =>
  updateAuthInfo({ key, value }, { then, error: [tryAgain], notLoggedIn: [tryAgain] });

export const showProfile: Steps = [
  modify(name, 'value', memberName),
  // "0" stands for no phone
  when(memberPhone, '==', '0', [modify(phone, 'value', '')], [modify(phone, 'value', memberPhone)]),
];

const savePhone = saveAuthInfo(
  'phone',
  compute(ifEmpty(typedPhone, [give('0')], [give(typedPhone)])),
  [closeLoader(), back()],
);

/** An empty name would be deleted, and orders and payments need one. */
const whenNamed = (steps: Steps): Steps => [
  ifEmpty(typedName, [tell('Nombre completo invalido')], steps),
];

export const saveProfile = whenNamed([
  saveAuthInfo('name', compute(given('func_drRgzNoHvteQnUiRsrULhb', give(typedName))), [savePhone]),
]);

const wrongPhone = [tell('Teléfono inválido', 'Favor de agregar el  teléfono a 10 dígitos')];

export const changePhone: Steps = [
  // an empty field becomes a text, which the pattern can refuse
  concat({ value1: typedPhone }),
  regexTest2(
    { regex: PHONE, stringToEvalue: last() },
    {
      isTrue: whenNamed([
        saveAuthInfo('name', typedName, [
          saveAuthInfo('phone', typedPhone, [tell('Teléfono actualizado'), back()]),
        ]),
      ]),
      isFalse: wrongPhone,
      onError: wrongPhone,
    },
  ),
];
