import type { ControlIndex } from '@/shell/appState/state';

import { outVar, self } from '../../../test/records';
import { prepareDefinition } from '../../../test/runDefinition';

import { createEmptyFunctionOutputs } from './outputs';

const none = { source: 'undefined' };

const field = (tag: string, value?: unknown) => ({ control: { id: 'c', tag, value } });

const outputs = createEmptyFunctionOutputs();
outputs.set('read', { data: { exists: true }, list: [1, 2, 3], '': 'unnamed' });

const { evaluate } = prepareDefinition(
  {},
  {
    root: {
      appParams: { sucursal: '7333', producto: { Precio: 12 } },
      userInfo: {
        name: 'Ana',
        email: null,
        phone: null,
        photoURL: null,
        customData: { 'a.b': 'one name' },
      },
      controlsExtraData: { search: { page: 2, more: { total: 9 } } },
      getControlRunContext: (id) =>
        id === 'row' ? { itemContext: { id: 'p1', data: { Nombre: 'LECHE' } } } : undefined,
    },
    state: {
      flattedControls: new Map<string, object>([
        ['empty', field('textInput', '')],
        ['box', field('checkbox')],
        ['row', field('View', { deep: 1 })],
        ['broken', {}],
      ]) as ControlIndex,
      routing: { stack: [{ key: 'r', pageId: 'row', params: { direccion: { calle: 'Juárez' } } }] },
    },
  },
);
const context = {
  lastFunctionsOutputs: outputs,
  controlCallerId: 'row',
  eventOutputs: { data: 7 },
};

test.each<[name: string, entryVar: unknown, value: unknown]>([
  ['a list of two as its first entry', [self(1), self(2)], 1],
  ['an operation', [self(2), { source: 'operator', value: '*' }, self(3)], 6],
  [
    'an operation on a number with a thousands separator',
    [self('1,200'), self('+'), self('1')],
    1201,
  ],
  ['a literal, but no entry variables inside it', self({ a: self('b') }), { a: self('b') }],
  ['an output', outVar('read'), outputs.get('read')],
  ['an output at a path', outVar('read', self('data.exists')), true],
  ['the length of a list', outVar('read', 'list.length'), 3],
  ['the whole output if the path is a number', outVar('read', self(1)), outputs.get('read')],
  ['an output at an empty path', outVar('read', self('')), 'unnamed'],
  ['an output that does not exist as undefined', outVar('constructor'), undefined],
  [
    'the output of an event at a path',
    { source: 'eventOutputs', subPath: { subAtribute: 'data' } },
    7,
  ],
  [
    'the data of a list item at a path',
    { source: 'listItemData', subPath: { subAtribute: self('Nombre') } },
    'LECHE',
  ],
  ['the id of a list item', { source: 'listItemId' }, 'p1'],
  [
    'a page parameter at a path',
    { source: 'pageInputData', subPath: { value: 'direccion', subAtribute: 'calle' } },
    'Juárez',
  ],
  [
    'an inherited member of the page parameters as undefined',
    { source: 'pageInputData', subPath: 'constructor' },
    undefined,
  ],
  ['an app value', { source: 'appRuntimeData', subPath: 'sucursal' }, '7333'],
  [
    'custom data by name, even if the name contains a dot',
    { source: 'userCustomData', value: 'a.b' },
    'one name',
  ],
  ['the user id of a guest as undefined', { source: 'currentUserId' }, undefined],
  [
    'an empty field as undefined',
    { source: 'elements', subPath: 'empty', property: 'value' },
    undefined,
  ],
  ['an empty checkbox as false', { source: 'elements', subPath: 'box', property: 'value' }, false],
  ['an unknown control as undefined', { source: 'elements', subPath: 'toString' }, undefined],
  [
    'a property of the control that runs the flow',
    { source: 'selfElement', property: 'value.deep' },
    1,
  ],
  ['the current page', { source: 'currentPage' }, field('View', { deep: 1 }).control],
  [
    'the extra data of a control',
    { source: 'elements', subPath: 'search', property: 'extraData.x' },
    { page: 2, more: { total: 9 } },
  ],
  [
    'extra data at a computed path',
    {
      source: 'elements',
      subPath: { controlId: 'search', subAtribute: self('more.total') },
      property: 'extraData',
    },
    9,
  ],
  [
    'a record of entry variables',
    { source: 'objectOfEntryVars', subPath: { b: self(0), a: null } },
    { b: 0, a: undefined },
  ],
  [
    'a record from key-value pairs',
    { source: 'b', i: [[self('a'), self(1)], [self(7)]] },
    { a: 1, 7: undefined },
  ],
  [
    'a template, but no placeholders inside its values',
    {
      source: 'c',
      g: '${a}${b}${c}${a}${d}',
      h: [
        ['a', self('${b}')],
        ['b', self('$&')],
        ['d', none],
      ],
    },
    '${b}$&${c}${b}',
  ],
  [
    'the parts of a text, joined',
    { source: 'tagsString', subPath: [self('a'), none, self(1.5)], joiner: '.' },
    'a..1.5',
  ],
  [
    'a page transition with its parameters',
    { source: 'pageTransition', subPath: { pageId: 'home', dataToSend: { id: self('7') } } },
    { pageId: 'home', params: { id: '7' } },
  ],
  [
    'only the chosen result of a condition',
    { source: 'ifStatement', value: { condition: self('0'), trueResult: self('yes') } },
    'yes',
  ],
  [
    'a database path',
    {
      source: 'dbWritePath',
      path: [{ collectionName: 'Favoritos', itemId: self('u') }, { collectionName: 'Productos' }],
    },
    ['Favoritos', 'u', 'Productos'],
  ],
  [
    'database updates, leaving out those without data',
    {
      source: 'updatesDB',
      updates: [
        { path: [{ collectionName: 'Pedidos', itemId: self('1') }], data: none },
        { path: [] },
      ],
    },
    [['Pedidos', '1', undefined]],
  ],
  [
    'a legacy database update with a new id for its item',
    {
      source: 'dbUpdateInstruction',
      subPath: [
        [{ source: 'text', subPath: 'Pedidos', auxType: 'collection' }, self(1)],
        [self('a'), self('b'), self(2)],
      ],
    },
    [
      ['Pedidos', expect.stringMatching(/^\d{13}-[\da-f-]{36}$/), 1],
      ['a', 'b', 2],
    ],
  ],
  [
    'list instructions with their sort field',
    { source: 'listInstructions', subPath: { listOptions: { orderByField: self('Time') } } },
    { listOptions: { orderByField: 'Time' } },
  ],
])('evaluates %s', async (_name, entryVar, value) => {
  expect(await evaluate(entryVar, context)).toEqual(value);
});

test.each<[entryVar: unknown, message: string]>([
  [[self(1), self('+'), { source: 'null' }], 'This operation does not have valid operators'],
  [[self(1), self('+'), self('uno')], 'This operation does not have valid operators'],
  [[], 'An entry variable is missing'],
  [{ source: 'selfElement' }, 'No control caller id'],
  [{ source: 'elements', subPath: {} }, 'Invalid controlId'],
  [{ source: 'elements', subPath: 'broken' }, 'The control with id broken was not found'],
  [
    { source: 'relational', operator: self('=='), value1: self(1), value2: self(1) },
    'No valid relational operator [==]',
  ],
  [
    { source: 'updatesDB', updates: [{ path: [{ collectionName: 'Pedidos' }], data: self(1) }] },
    'Error, all links on an update should have an itemId',
  ],
  [{ source: 'toString' }, 'The source instruction [toString] is not a valid instruction'],
])('evaluating %j fails with "%s"', async (entryVar, message) => {
  await expect(evaluate(entryVar)).rejects.toThrow(message);
});
