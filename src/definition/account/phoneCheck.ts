import {
  as,
  call,
  control,
  custom,
  give,
  given,
  input,
  last,
  literal,
  out,
  result,
  type Steps,
  type Value,
} from '../author';
import { controls } from '../controlIds';
import { concat, forEach, globalFormatter, regexTest2, updateAuthInfo } from '../kinds';
import { pages } from '../pageIds';
import { processes } from '../processes';
import { buildRecord, closeLoader, hide, modify, push, set, tell, when } from '../steps';

import { checkTypedCode, NAME, notSent, PHONE, plainNumber, toBranchChoice } from './phoneProof';
import { ownName, saveAuthInfo } from './profile';

/** Members who signed in through a provider prove their phone here, on one of two pages. */

type PhoneForm = Record<'name' | 'number' | 'prefix', string>;
/** The ids that others know the steps of the first page by. */
type KnownIds = readonly string[];

const sendCode = (name: Value) =>
  call(
    processes.sendCode,
    { Telefono: input('telefono') },
    {
      onEnviado: [
        push(pages.phoneCode, { NombreCompleto: name, Telefono: input('telefono') }),
        closeLoader(),
      ],
      onError: [notSent],
    },
  );

export const phoneCheck = (
  { name, number, prefix }: PhoneForm,
  [joinId, keepId]: KnownIds = [],
): Steps => {
  const typedName = control(name, 'value');
  const wrongPhone = [tell('Teléfono invalido')];
  const wrongName = [tell('Nombre completo invalido')];
  return [
    as(
      'joined',
      given(
        joinId,
        concat({ value1: control(prefix, 'value'), value2: ' ', value3: control(number, 'value') }),
      ),
    ),
    given(keepId, set('telefono', plainNumber(out('joined')))),
    regexTest2(
      { regex: PHONE, stringToEvalue: input('telefono') },
      {
        isTrue: [
          regexTest2(
            { regex: NAME, stringToEvalue: typedName },
            { isTrue: [sendCode(typedName)], isFalse: wrongName, onError: wrongName },
          ),
        ],
        isFalse: wrongPhone,
        onError: wrongPhone,
      },
    ),
  ];
};

const nameless = [modify(controls.phone.name, 'value', 'Cliente Apple')];

/** Apple may keep the name to itself; one that is known stays. */
export const hideNameFromApple = given(
  'func_cMGQREXQRczbZo71J2KFTy',
  when(custom('login'), '==', 'Apple', [
    hide(controls.phone.nameBlock),
    regexTest2({ regex: NAME, stringToEvalue: ownName }, { isFalse: nameless, onError: nameless }),
  ]),
);

export const showPrefixes = (
  prefix: string,
  [countriesId, listId, fillId]: KnownIds = [],
): Steps => [
  given(
    countriesId,
    buildRecord({
      mexico: literal({ Lada: '+52' }),
      salvador: literal({ Lada: '+503' }),
      usa: literal({ Lada: '+1' }),
    }),
  ),
  given(
    listId,
    globalFormatter({
      originData: last(),
      originType: 'object',
      targetType: 'arrayWithoutId',
    }),
  ),
  given(
    fillId,
    forEach(
      { collection: last(), sync: 'sync' },
      {
        onIteration: [
          buildRecord({ label: result('item.Lada'), value: result('item.Lada') }),
          give(last()),
        ],
        onDone: [modify(prefix, 'items', result()), modify(prefix, 'value', '+52')],
      },
    ),
  ),
];

export const confirmPhone = checkTypedCode(
  controls.phoneCode.code,
  [
    // a name that cannot be saved does not keep the member out
    updateAuthInfo({ key: 'name', value: input('NombreCompleto') }),
    saveAuthInfo('phone', input('Telefono'), toBranchChoice),
  ],
  {
    isFalse: tell('Código invalido', 'Por favor inténtelo nuevamente'),
    onError: tell('Código invalido 2'),
  },
);
