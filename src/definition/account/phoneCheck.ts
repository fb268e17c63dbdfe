import {
  call,
  control,
  give,
  given,
  input,
  last,
  literal,
  out,
  result,
  run,
  type Steps,
  type Value,
} from '../author';
import { controls } from '../controlIds';
import { concat, forEach, globalFormatter, regexTest2, setPageValue } from '../kinds';
import { pages } from '../pageIds';
import { processes } from '../processes';
import { buildRecord, closeLoader, modify, push, when } from '../steps';

import { notSent, PHONE, refuse } from './signUp';

type PhoneForm = Record<'name' | 'number' | 'prefix', string>;

const sendPhoneCode = (name: Value) =>
  call(
    processes.sendCode,
    { Telefono: input('telefono') },
    {
      onEnviado: [
        push(pages.phoneCode, { NombreCompleto: name, Telefono: input('telefono') }),
        closeLoader(),
      ],
      onError: notSent,
    },
  );

const checkPhoneForm = (name: Value): Steps => [
  regexTest2(
    { regex: PHONE, stringToEvalue: input('telefono') },
    {
      isTrue: [
        concat({ value1: name }),
        when(last('length'), '>', '8', [sendPhoneCode(name)], refuse('Nombre completo invalido')),
      ],
      isFalse: refuse('Teléfono invalido'),
      onError: refuse('Teléfono invalido'),
    },
  ),
];

/** The check of the second page; the first one joins its phone by records that others read. */
export const phoneCheck = ({ name, number, prefix }: PhoneForm): Steps => [
  concat({ value1: control(prefix, 'value'), value2: ' ', value3: control(number, 'value') }),
  setPageValue({ key: 'telefono', value: last() }),
  ...checkPhoneForm(control(name, 'value')),
];

export const firstPhoneCheck: Steps = [
  run('func_bDQoPLxDMzgRZmhr4kPfh4'),
  run('func_aEDSfzSBAMVk6p6NpaFSRd'),
  ...checkPhoneForm(control(controls.phone.name, 'value')),
];

const countries = () =>
  buildRecord({
    mexico: literal({ Lada: '+52' }),
    salvador: literal({ Lada: '+503' }),
    usa: literal({ Lada: '+1' }),
  });
const listOf = (countriesByName: Value) =>
  globalFormatter({
    originData: countriesByName,
    originType: 'object',
    targetType: 'arrayWithoutId',
  });
const fillPrefixes = (prefix: string, countryList: Value) =>
  forEach(
    { collection: countryList, sync: 'sync' },
    {
      onIteration: [
        buildRecord({ label: result('item.Lada'), value: result('item.Lada') }),
        give(last()),
      ],
      onDone: [modify(prefix, 'items', result()), modify(prefix, 'value', '+52')],
    },
  );

/** The prefix list of the second page. */
export const showPrefixes = (prefix: string): Steps => [
  countries(),
  listOf(last()),
  fillPrefixes(prefix, last()),
];

export const handlers: Steps = [
  given('func_vHbAYBqCCCYN6z5KmXm2U1', countries()),
  given('func_fQQP4j3Fs1oNoUAXzy746f', listOf(out('func_vHbAYBqCCCYN6z5KmXm2U1'))),
  given(
    'func_kpJHeSBW9xwWVwRgHZmr2a',
    fillPrefixes(controls.phone.prefix, out('func_fQQP4j3Fs1oNoUAXzy746f')),
  ),
];
