/** @jest-environment node */
import {
  answer,
  app,
  call,
  compute,
  give,
  given,
  input,
  on,
  result,
  run,
  template,
  type Step,
  type Steps,
} from './author';
import { check } from './check';
import { controls } from './controlIds';
import { buildDefinition, type Flow } from './definition';
import { getDataDB, login, sendAlert, setAppValue, setDataLocal } from './kinds';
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

/** What the check says of a page that runs these steps when it opens. */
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
  const missing = /^process .*: (no steps|nothing starts it)/;
  return [...faults, ...check(definition, places, kept)].filter((line) => !missing.test(line));
}

const read = (lists: Parameters<typeof getDataDB>[1]) => getDataDB({}, lists);
const close = [closeLoader()];
const tellName = sendAlert({ title: result('name') });

test.each<[string, Steps, string | undefined]>([
  ['an unknown record', [run('func_nobody')], 'no record func_nobody'],
  [
    'data that a decision stands before',
    [read({ successProcess: [when(1, '==', 1, [tellName])] })],
    '"when" gives no data here',
  ],
  [
    'data that a write stands before',
    [read({ successProcess: [setDataLocal({}, { successProcess: [tellName] })] })],
    '"setDataLocal" gives no data here',
  ],
  [
    'data that a script stands before',
    [read({ successProcess: [runScript("corvane.fn.callCallback('a');", {}, { a: [tellName] })] })],
    '"runScript" gives no data here',
  ],
  [
    'data that an answer without a value stands before',
    [
      read({
        successProcess: [
          call(processes.cutText, { NUMERO: 1, VALOR: '' }, { onRecortado: [tellName] }),
        ],
      }),
    ],
    '"call" gives no data here',
  ],
  ['why a write failed', [setDataLocal({}, { errorProcess: [tellName] })], undefined],
  ['an unknown page', [push(pages.cart)], `no page ${pages.cart}`],
  [
    'a loader that a refused read leaves open',
    [openLoader(), read({ successProcess: close, onNoData: close })],
    'the loader stays open on some way',
  ],
  [
    'a loader closed on all ways',
    [openLoader(), read({ successProcess: close, onNoData: close, errorProcess: close })],
    undefined,
  ],
  [
    'a loader that only the answer of a process closes',
    [openLoader(), call(processes.toMoney, { Cantidad: 1 }, { onMoneda: close })],
    undefined,
  ],
  [
    'a loader left open by a process without that answer',
    [openLoader(), call(processes.cutText, { NUMERO: 1, VALOR: '' }, { onRecortado: close })],
    'the loader stays open on some way',
  ],
  ['a process without its value', [call(processes.toMoney)], 'the process gets no "Cantidad"'],
  [
    'a value without a way out',
    [setAppValue({ key: 'a', value: compute(ifEmpty('', [give(1)])) })],
    'a computed value has a way without `give`',
  ],
  ['a value that no page gives', [sendAlert({ title: input('a') })], 'no value of the page "a"'],
  ['a value that the page sets', [set('a', 1), sendAlert({ title: input('a') })], undefined],
  ['a value that no page reads', [set('a', 1)], 'nothing reads the value "a"'],
  [
    'a text without one of its values',
    [sendAlert({ title: template('${a} ${b}', { a: 1 }) })],
    'the text gets no value "b"',
  ],
  ['a value that nothing keeps', [sendAlert({ title: app('a') })], 'no value of the app "a"'],
  [
    'a stage that stands twice',
    [
      openLoader(),
      given('func_a', ifEmpty(1, [given('func_a', ifEmpty(1, close))], close)),
      ...close,
    ],
    'the id func_a is taken by',
  ],
  ['an answer outside a process', [answer('onMoneda')], 'nobody hears the answer "onMoneda" here'],
])('%s', (_, steps, fault) => {
  const flow: Flow = {
    bodies: {
      toMoney: [answer('onMoneda')],
      cutText: [when(1, '==', 2, [answer('onRecortado')])],
    },
  };
  expect(faultsOf(steps, flow)).toEqual(fault ? [expect.stringContaining(fault)] : []);
});

test.each([
  ["const { a } = args; corvane.fn.callCallback(a ? 'yes' : 'no');", undefined],
  ["corvane.fn.callCallback(args.a ? 'yes' : 'no'", 'the script cannot run: SyntaxError'],
  ["fetch(args.a ? 'yes' : 'no');", 'Code cannot contain fetch('],
  ["corvane.fn.callCallback(args.a ? 'yes' : 'on') || 'no';", 'the script has no list "on"'],
  ["if (args.a) corvane.fn.callCallback('yes');", 'the script never runs its list "no"'],
  ["corvane.fn.callCallback(args.a + b ? 'yes' : 'no');", "'b' is not defined"],
  ["const { a, b = 1 } = args; corvane.fn.callCallback(a ? 'yes' : 'no');", 'no value "b"'],
  ["corvane.fn.callCallback(1 ? 'yes' : 'no');", 'the script takes no value "a"'],
])('%s', (code, fault) => {
  const script = runScript(code, { a: 1 }, { yes: close, no: close });
  expect(faultsOf([script])).toEqual(fault ? [expect.stringContaining(fault)] : []);
});

test('a step that nothing starts is named, unless it is kept for others', () => {
  const alone = [given('func_alone', closeLoader())];
  expect(faultsOf([], { kept: alone })).toEqual([]);
  expect(faultsOf([run('func_alone')], { kept: alone })).toEqual([
    'flow/func_alone: this runs: it belongs to its flow',
  ]);
  expect(faultsOf([], { handlers: alone })).toEqual(['flow/func_alone: nothing starts this step']);
  expect(faultsOf([run('func_alone')], { handlers: alone })).toEqual([]);
});

test.each<[string, boolean, Step]>([
  ['signs in', false, login()],
  ['calls a process that does', false, call(processes.logIn, { Email: '', Contraseña: '' })],
  ['hides what the message names', false, callHide(input('Cantidad'))],
  ['hides what the step names', true, callHide(controls.home.lastViewed)],
])('a message of others may start what %s: %s', (_, isFine, step) => {
  const flow = { bodies: { logIn: [login()], toMoney: [step] } };
  const view: ControlSource = { id: controls.home.lastViewed, tag: 'View' };
  const fault = expect.stringContaining('a message of others can start this');
  expect(faultsOf([], flow, [view])).toEqual(isFine ? [] : [fault]);
});

test('a control of another page is taken only on the way there', () => {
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
  expect(faults(hide(empty))).toEqual([expect.stringContaining('controls.orders.empty stands on')]);
});

test('the turns of a list need one template of a fixed height', () => {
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
