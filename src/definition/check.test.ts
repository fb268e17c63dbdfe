/** @jest-environment node */
import { getDataDB, login, sendAlert, setAppValue, setDataLocal } from './builtInFunctions';
import { check } from './check';
import { controls } from './controlIds';
import { buildDefinition, type Flow } from './definition';
import {
  appValue,
  call,
  compute,
  input,
  on,
  result,
  returnValue,
  run,
  runCallback,
  template,
  withId,
  type Step,
  type Steps,
} from './dsl';
import { pages } from './pageIds';
import type { ControlSource, PageSource } from './pageSource';
import { processes } from './processes';
import {
  callHide,
  closeLoader,
  fillList,
  hide,
  ifEmpty,
  modify,
  openLoader,
  push,
  runScript,
  set,
  when,
} from './steps';

/** Returns the mistakes that the check finds in a page that runs these steps when it opens. */
function faultsOf(
  steps: Steps,
  flow: Flow = {},
  children: ControlSource[] = [],
  others: Record<string, PageSource> = {},
) {
  const page: PageSource = {
    id: pages.home,
    tag: 'page',
    label: 'Inicio',
    initialPage: true,
    events: [on('onLoad', ...steps)],
    controls: children,
  };
  const { definition, kept, places, faults } = buildDefinition({
    flows: { flow },
    pages: { 'pages/home': page, ...others },
  });
  const missing = /^(process .*: (no steps|nothing starts it)|controlIds: )/;
  return [...faults, ...check(definition, places, kept)].filter((line) => !missing.test(line));
}

const read = (lists: Parameters<typeof getDataDB>[1]) => getDataDB({}, lists);
const close = [closeLoader()];
const tellName = sendAlert({ title: result('name') });

test.each<[string, Steps, string | undefined]>([
  ['a step that does not exist', [run('func_nobody')], 'no record func_nobody'],
  [
    'reading the output of `when`',
    [read({ successProcess: [when(1, '==', 1, [tellName])] })],
    'reads the output of "when", which has none',
  ],
  [
    'reading the output of a successful write',
    [read({ successProcess: [setDataLocal({}, { successProcess: [tellName] })] })],
    'reads the output of "setDataLocal", which has none',
  ],
  [
    'reading the output of a script without one',
    [read({ successProcess: [runScript("corvane.fn.callCallback('a');", {}, { a: [tellName] })] })],
    'reads the output of "runScript", which has none',
  ],
  [
    'reading the value of a callback that gets none',
    [
      read({
        successProcess: [
          call(processes.cutText, { NUMERO: 1, VALOR: '' }, { onRecortado: [tellName] }),
        ],
      }),
    ],
    'reads the output of "call", which has none',
  ],
  [
    'reading the error of a failed write',
    [setDataLocal({}, { errorProcess: [tellName] })],
    undefined,
  ],
  ['opening a page that does not exist', [push(pages.cart)], `no page ${pages.cart}`],
  [
    'a loader that stays open if a read fails',
    [openLoader(), read({ successProcess: close, onNoData: close })],
    'the loader can stay open',
  ],
  [
    'a loader that every callback closes',
    [openLoader(), read({ successProcess: close, onNoData: close, errorProcess: close })],
    undefined,
  ],
  [
    'a loader closed in a callback that always runs',
    [openLoader(), call(processes.toMoney, { Cantidad: 1 }, { onMoneda: close })],
    undefined,
  ],
  [
    'a loader closed in a callback that may not run',
    [openLoader(), call(processes.cutText, { NUMERO: 1, VALOR: '' }, { onRecortado: close })],
    'the loader can stay open',
  ],
  ['a call without an input', [call(processes.toMoney)], 'the input "Cantidad" is missing'],
  [
    'a `compute` that may not reach `returnValue`',
    [setAppValue({ key: 'a', value: compute(ifEmpty('', [returnValue(1)])) })],
    'this `compute` does not always reach a `returnValue`',
  ],
  ['a page value that nothing sets', [sendAlert({ title: input('a') })], 'sets the page value "a"'],
  ['a page value that is set and read', [set('a', 1), sendAlert({ title: input('a') })], undefined],
  ['a page value that nothing reads', [set('a', 1)], 'nothing reads the page value "a"'],
  [
    'a template without one of its values',
    [sendAlert({ title: template('${a} ${b}', { a: 1 }) })],
    'the template has no value for ${b}',
  ],
  [
    'an app value that nothing sets',
    [sendAlert({ title: appValue('a') })],
    'sets the app value "a"',
  ],
  [
    'an id that is given twice',
    [
      openLoader(),
      withId('func_a', ifEmpty(1, [withId('func_a', ifEmpty(1, close))], close)),
      ...close,
    ],
    'the id func_a is taken by',
  ],
  [
    'a callback outside a process',
    [runCallback('onMoneda')],
    "runCallback('onMoneda') only works in",
  ],
])('the check reports only real mistakes (%s)', (_, steps, fault) => {
  const flow: Flow = {
    bodies: {
      toMoney: [runCallback('onMoneda')],
      cutText: [when(1, '==', 2, [runCallback('onRecortado')])],
    },
  };
  expect(faultsOf(steps, flow)).toEqual(fault ? [expect.stringContaining(fault)] : []);
});

test.each([
  ["const { a } = args; corvane.fn.callCallback(a ? 'yes' : 'no');", undefined],
  ["corvane.fn.callCallback(args.a ? 'yes' : 'no'", 'the script cannot run: SyntaxError'],
  ["fetch(args.a ? 'yes' : 'no');", 'Code cannot contain fetch('],
  [
    "corvane.fn.callCallback(args.a ? 'yes' : 'on') || 'no';",
    'the script runs an unknown callback "on"',
  ],
  ["if (args.a) corvane.fn.callCallback('yes');", 'the script never runs the callback "no"'],
  ["corvane.fn.callCallback(args.a + b ? 'yes' : 'no');", "'b' is not defined"],
  ["const { a, b = 1 } = args; corvane.fn.callCallback(a ? 'yes' : 'no');", 'lacks the input "b"'],
  ["corvane.fn.callCallback(1 ? 'yes' : 'no');", 'the script does not use the input "a"'],
])('the check reports only real mistakes in the script %s', (code, fault) => {
  const script = runScript(code, { a: 1 }, { yes: close, no: close });
  expect(faultsOf([script])).toEqual(fault ? [expect.stringContaining(fault)] : []);
});

test('a step that nothing starts is reported, unless its file exports it as `kept`', () => {
  const alone = [withId('func_alone', closeLoader())];
  expect(faultsOf([], { kept: alone })).toEqual([]);
  expect(faultsOf([run('func_alone')], { kept: alone })).toEqual([
    'flow/func_alone: something runs this `kept` step: move it to its flow',
  ]);
  expect(faultsOf([], { handlers: alone })).toEqual(['flow/func_alone: nothing starts this step']);
  expect(faultsOf([run('func_alone')], { handlers: alone })).toEqual([]);
});

test('a control id that no page uses is reported once, not for each step that uses it', () => {
  const { definition, places } = buildDefinition({ flows: {}, pages: {} });
  expect(check(definition, places, [])).toContain('controlIds: no page has controls.cart.totals');
  expect(faultsOf([hide(controls.cart.totals)])).toEqual([]);
});

test('exported steps that no page and no flow runs are reported', () => {
  const greet = [openLoader(), withId('func_alone', closeLoader())];
  const flow: object = { greet };
  expect(faultsOf([], flow)).toEqual(['flow: nothing runs the exported steps `greet`']);
  expect(faultsOf(greet, flow)).toEqual([]);
});

test.each<[string, boolean, Step]>([
  ['signs in', false, login()],
  ['calls a process that signs in', false, call(processes.logIn, { Email: '', Contraseña: '' })],
  ['hides a control that the message chooses', false, callHide(input('Cantidad'))],
  ['hides a fixed control', true, callHide(controls.home.lastViewed)],
])('a push message may start a process that %s: %s', (_, isFine, step) => {
  const flow = { bodies: { logIn: [login()], toMoney: [step] } };
  const view: ControlSource = { id: controls.home.lastViewed, tag: 'View' };
  const fault = expect.stringContaining('other apps can start this by push message');
  expect(faultsOf([], flow, [view])).toEqual(isFine ? [] : [fault]);
});

test('a step can use a control of another page only to clear a field or before opening that page', () => {
  const { empty } = controls.orders;
  const orders: PageSource = {
    id: pages.orders,
    tag: 'page',
    label: 'Mis pedidos',
    initialPage: true,
    controls: [{ id: empty, tag: 'View' }],
  };
  const faults = (...steps: Steps) => faultsOf(steps, {}, [], { 'pages/orders': orders });
  expect(faults(hide(empty), push(pages.orders))).toEqual([]);
  expect(faults(modify(empty, 'value', ''))).toEqual([]);
  expect(faults(hide(empty))).toEqual([expect.stringContaining('controls.orders.empty is on')]);
});

test('the item template of a list needs a height in px', () => {
  const { list, item } = controls.orders;
  const fill = fillList(result(), { page: pages.home, list, controls: { [item]: {} } });
  const template = (height: number | { value: number }): ControlSource => ({
    id: list,
    tag: 'flatList',
    isDynamicLoadingEnabled: true,
    controls: [{ id: item, tag: 'View', style: { height } }],
  });
  const faults = (control: ControlSource) =>
    faultsOf([read({ successProcess: [fill] })], {}, [control]);
  expect(faults(template({ value: 96 }))).toEqual([]);
  expect(faults(template(96))).toEqual([expect.stringContaining('needs a height in px')]);
});
