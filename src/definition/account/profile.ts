import { regexTest2, updateAuthInfo } from '../builtInFunctions';
import { controls } from '../controlIds';
import {
  as,
  compute,
  control,
  input,
  memberName,
  memberPhone,
  out,
  returnValue,
  template,
  withId,
  type Steps,
  type Value,
} from '../dsl';
import { runCode } from '../scripts';
import { askToTryAgain, back, closeLoader, endWithAlert, modify, set, when } from '../steps';

import { phoneOrNone, plainNumber } from './phoneNumber.script';
import { PHONE } from './phoneProof';

const { name, phone } = controls.profile;
const typedName = control(name, 'value');
const typedPhone = control(phone, 'value');

export const saveAuthInfo = (key: 'name' | 'phone', value: Value, then: Steps) =>
  updateAuthInfo({ key, value }, { then, error: [askToTryAgain], notLoggedIn: [askToTryAgain] });

/** The name that the backend gives to members without one. */
const NO_NAME = 'User name';
export const ownName = compute(
  when(memberName, '==', NO_NAME, [returnValue('')], [returnValue(memberName)]),
);

/** Page values with the name and phone last shown or saved, to save only what has changed. */
const SHOWN = { name: 'nombre mostrado', phone: 'teléfono mostrado' };

/**
 * Converts a phone to a text. The store's apps may have stored it as a number or not at all, and an
 * empty field has no value.
 */
const phoneText = (value: Value) => template('${phone}', { phone: value });

export const showProfile: Steps = [
  set(SHOWN.name, memberName),
  modify(name, 'value', ownName),
  // "0" stands for no phone
  when(memberPhone, '==', '0', [set(SHOWN.phone, '')], [set(SHOWN.phone, phoneText(memberPhone))]),
  modify(phone, 'value', input(SHOWN.phone)),
];

const NOT_BLANK = String.raw`\S`;

const nameToSave = compute(withId('func_drRgzNoHvteQnUiRsrULhb', returnValue(typedName)));
const wrongName = [endWithAlert('Nombre completo invalido')];

const leave: Steps = [closeLoader(), back()];

export const saveProfile: Steps = [
  as('phone', runCode(phoneOrNone, { phone: typedPhone })),
  saveName([savePhone(leave)]),
];

/** Saves the name, but refuses an empty one, because orders and payments need it. */
function saveName(then: Steps) {
  return regexTest2(
    { regex: NOT_BLANK, stringToEvalue: typedName },
    {
      isTrue: [saveChanged('name', typedName, then, nameToSave)],
      isFalse: wrongName,
      onError: wrongName,
    },
  );
}

function savePhone(then: Steps) {
  return saveChanged('phone', phoneText(typedPhone), then, out('phone'));
}

/** Saves a value only if it was changed in this form, to keep a change made on another phone. */
function saveChanged(key: keyof typeof SHOWN, typed: Value, then: Steps, value = typed) {
  return when(typed, '==', input(SHOWN[key]), then, [
    // remembers the saved value, so that changing it back later counts as a change
    saveAuthInfo(key, value, [set(SHOWN[key], typed), ...then]),
  ]);
}

const wrongPhone = [
  endWithAlert('Teléfono inválido', 'Favor de agregar el  teléfono a 10 dígitos'),
];

export const changePhone: Steps = [
  as('phone', runCode(plainNumber, { phone: typedPhone })),
  regexTest2(
    { regex: PHONE, stringToEvalue: out('phone') },
    {
      isTrue: [saveName([savePhone([endWithAlert('Teléfono actualizado'), back()])])],
      isFalse: wrongPhone,
      onError: wrongPhone,
    },
  ),
];
