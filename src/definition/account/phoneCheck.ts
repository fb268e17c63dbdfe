import { concat, forEach, globalFormatter, regexTest2, updateAuthInfo } from '../builtInFunctions';
import { controls } from '../controlIds';
import {
  as,
  call,
  compute,
  control,
  input,
  last,
  literal,
  memberData,
  out,
  result,
  returnValue,
  withId,
  type Steps,
  type Value,
} from '../dsl';
import { pages } from '../pageIds';
import { processes } from '../processes';
import { runCode } from '../scripts';
import {
  buildRecord,
  closeLoader,
  endWithAlert,
  hide,
  inOrder,
  modify,
  push,
  set,
  when,
  type Stage,
} from '../steps';

import { numberWithCountry } from './phoneNumber.script';
import {
  alertCodeNotSent,
  checkTypedCode,
  NAME,
  NUMBER,
  PHONE,
  toBranchChoice,
} from './phoneProof';
import { ownName, saveAuthInfo } from './profile';

/**
 * Verifies the phone of members who have signed in through a provider. Two pages use these steps:
 * `phone` and `secondPhone`.
 */

type PhoneForm = Record<'name' | 'number' | 'prefix', string>;
/** Fixed ids of steps, see `withId`. The page `secondPhone` needs none. */
type KnownIds<Name extends string> = Partial<Record<Name, string>>;

/** Checks name and phone, then sends the verification code. */
export const phoneCheck = (
  { name, number, prefix }: PhoneForm,
  ids: KnownIds<'join' | 'keep'> = {},
): Steps => {
  const typedName = control(name, 'value');
  return [
    as(
      'joined',
      withId(
        ids.join,
        concat({ value1: control(prefix, 'value'), value2: ' ', value3: control(number, 'value') }),
      ),
    ),
    withId(
      ids.keep,
      set(
        'telefono',
        compute(runCode(numberWithCountry, { phone: out('joined') }), returnValue(last())),
      ),
    ),
    ...inOrder(
      [
        matches(input('telefono'), PHONE, 'Teléfono invalido'),
        matches(input('telefono'), NUMBER, 'Teléfono invalido'),
        matches(typedName, NAME, 'Nombre completo invalido'),
      ],
      [sendCode(typedName)],
    ),
  ];
};

function matches(text: Value, regex: string, wrong: string): Stage {
  return (then) => [
    regexTest2(
      { regex, stringToEvalue: text },
      { isTrue: then, isFalse: [endWithAlert(wrong)], onError: [endWithAlert(wrong)] },
    ),
  ];
}

function sendCode(name: Value) {
  return call(
    processes.sendCode,
    { Telefono: input('telefono') },
    {
      onEnviado: [
        push(pages.phoneCode, { NombreCompleto: name, Telefono: input('telefono') }),
        closeLoader(),
      ],
      onError: [alertCodeNotSent()],
    },
  );
}

const nameless = [modify(controls.phone.name, 'value', 'Cliente Apple')];

/** After a sign-in with Apple, hides the name field. If Apple shared no name, sets a default. */
export const hideNameFromApple = withId(
  'func_cMGQREXQRczbZo71J2KFTy',
  when(memberData('login'), '==', 'Apple', [
    hide(controls.phone.nameBlock),
    regexTest2({ regex: NAME, stringToEvalue: ownName }, { isFalse: nameless, onError: nameless }),
  ]),
);

export const showPrefixes = (
  prefix: string,
  ids: KnownIds<'countries' | 'list' | 'fill'> = {},
): Steps => [
  withId(
    ids.countries,
    buildRecord({
      mexico: literal({ Lada: '+52' }),
      salvador: literal({ Lada: '+503' }),
      usa: literal({ Lada: '+1' }),
    }),
  ),
  withId(
    ids.list,
    globalFormatter({
      originData: last(),
      originType: 'object',
      targetType: 'arrayWithoutId',
    }),
  ),
  withId(
    ids.fill,
    forEach(
      { collection: last(), sync: 'sync' },
      {
        onIteration: [
          buildRecord({ label: result('item.Lada'), value: result('item.Lada') }),
          returnValue(last()),
        ],
        onDone: [modify(prefix, 'items', result()), modify(prefix, 'value', '+52')],
      },
    ),
  ),
];

export const confirmPhone = checkTypedCode(
  controls.phoneCode.code,
  [
    // continues even if the name cannot be saved
    updateAuthInfo({ key: 'name', value: input('NombreCompleto') }),
    saveAuthInfo('phone', input('Telefono'), toBranchChoice),
  ],
  {
    isFalse: endWithAlert('Código invalido', 'Por favor inténtelo nuevamente'),
    onError: endWithAlert('Código invalido 2'),
  },
);
