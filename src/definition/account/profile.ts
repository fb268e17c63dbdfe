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
import { back, closeLoader, modify, tell, tryAgain, when } from '../steps';

import { PHONE } from './phoneProof';

const { name, phone } = controls.profile;
const typedName = control(name, 'value');
const typedPhone = control(phone, 'value');

export const saveAuthInfo = (key: 'name' | 'phone', value: Value, then: Steps) =>
  updateAuthInfo({ key, value }, { then, error: [tryAgain], notLoggedIn: [tryAgain] });

/** What the backend calls members by who have no name. */
const NO_NAME = 'User name';
export const ownName = compute(when(memberName, '==', NO_NAME, [give('')], [give(memberName)]));

export const showProfile: Steps = [
  modify(name, 'value', ownName),
  // "0" stands for no phone
  when(memberPhone, '==', '0', [modify(phone, 'value', '')], [modify(phone, 'value', memberPhone)]),
];

const NOT_BLANK = String.raw`\S`;

const nameToSave = compute(given('func_drRgzNoHvteQnUiRsrULhb', give(typedName)));
const wrongName = [tell('Nombre completo invalido')];

/** Only a name that was changed here: the member may have changed it on another phone, too. */
const saveName = (then: Steps) =>
  // orders and payments need one
  regexTest2(
    { regex: NOT_BLANK, stringToEvalue: typedName },
    {
      isTrue: [when(typedName, '==', memberName, then, [saveAuthInfo('name', nameToSave, then)])],
      isFalse: wrongName,
      onError: wrongName,
    },
  );

const noPhone = [give('0')];
const phoneOrNone = compute(
  regexTest2(
    { regex: NOT_BLANK, stringToEvalue: typedPhone },
    { isTrue: [give(typedPhone)], isFalse: noPhone, onError: noPhone },
  ),
);
const leave: Steps = [closeLoader(), back()];

export const saveProfile: Steps = [
  saveName([
    when(phoneOrNone, '==', memberPhone, leave, [saveAuthInfo('phone', phoneOrNone, leave)]),
  ]),
];

const wrongPhone = [tell('Teléfono inválido', 'Favor de agregar el  teléfono a 10 dígitos')];

export const changePhone: Steps = [
  // an empty field becomes a text, which the pattern can refuse
  concat({ value1: typedPhone }),
  regexTest2(
    { regex: PHONE, stringToEvalue: last() },
    {
      isTrue: [
        saveName([saveAuthInfo('phone', typedPhone, [tell('Teléfono actualizado'), back()])]),
      ],
      isFalse: wrongPhone,
      onError: wrongPhone,
    },
  ),
];
