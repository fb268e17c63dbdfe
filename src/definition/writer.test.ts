import { concat, getDataDB, setAppValue, setPageValue, togglePageLoader } from './builtInFunctions';
import { controls } from './controlIds';
import {
  as,
  compute,
  event,
  item,
  last,
  on,
  out,
  result,
  returnValue,
  withId,
  type Steps,
} from './dsl';
import { pages } from './pageIds';
import { fillList } from './steps';
import { sortKeys, writer, type Written } from './writer';

const write = (steps: Steps) => {
  const written: Written = { functions: {}, places: new Map(), steps: new Map(), faults: [] };
  const ids = writer('flow', written).list(steps);
  return { ...written, ids, record: (kind: string) => recordOf(written, kind) };
};
const recordOf = ({ functions }: Written, kind: string) =>
  Object.values(functions).find((record) => record.function === kind);

test('adding a step with another function does not change the ids of other steps', () => {
  const steps = [setAppValue({ key: 'a' }), setAppValue({ key: 'b' })];
  const before = write(steps).ids;
  const after = write([steps[0]!, togglePageLoader(), steps[1]!]).ids;
  expect([after[0], after[2]]).toEqual(before);
});

test('references are replaced by the ids of the right records', () => {
  const { ids, functions, record, faults } = write([
    as('name', concat({ value1: 'a' })),
    setAppValue({ key: 'joined', value: last() }),
    getDataDB({}, { successProcess: [setPageValue({ key: 'read', value: result('length') })] }),
    setPageValue({
      key: 'later',
      value: compute(concat({ value1: out('name') }), returnValue(last())),
    }),
  ]);
  expect(faults).toEqual([]);
  const readBy = (id: string) => functions[id]?.entryVars?.value?.subPath;
  expect(record('setAppValue')?.entryVars?.value?.subPath).toEqual({
    functionId: ids[0],
    subAtribute: '',
  });
  const [inner = ''] = functions[ids[2]!]?.callback?.successProcess ?? [];
  expect(readBy(inner)).toEqual({
    functionId: ids[2],
    subAtribute: { source: 'string', value: 'length' },
  });
});

test('a step with a fixed id is written once, even if several lists contain it', () => {
  const shared = withId('func_1', concat());
  const { ids, functions, faults } = write([shared, getDataDB({}, { onEnd: [shared] })]);
  expect(faults).toEqual([]);
  expect([ids[0], functions[ids[1]!]?.callback?.onEnd]).toEqual(['func_1', ['func_1']]);
});

test.each<[string, Steps, RegExp]>([
  ['an unknown label', [setAppValue({ key: 'a', value: out('photo') })], /label "photo"/],
  ['`last()` in the first step', [setAppValue({ key: 'a', value: last() })], /step before/],
  ['`result()` outside callbacks', [setAppValue({ key: 'a', value: result() })], /in callbacks/],
  [
    'an id that is given twice',
    [withId('func_1', concat()), getDataDB({}, { onEnd: [withId('func_1', concat())] })],
    /func_1 is taken by flow\/func_1/,
  ],
  [
    '`result()` in the event of a list item',
    [
      getDataDB(
        {},
        {
          successProcess: [
            fillList(result(), {
              page: pages.branches,
              list: controls.branches.list,
              controls: {
                [controls.branches.row]: {
                  props: { text: item('sucursal') },
                  events: [
                    on(
                      'onPress',
                      setAppValue({ key: 'a', value: result() }),
                      setAppValue({ key: 'b', value: event() }),
                    ),
                  ],
                },
              },
            }),
          ],
        },
      ),
    ],
    /in callbacks/,
  ],
])('%s is reported as a mistake', (_, steps, message) => {
  expect(write(steps).faults).toEqual([expect.stringMatching(message)]);
});

test('records are sorted by key, and whole numbers are refused as keys', () => {
  expect(JSON.stringify(sortKeys({ b: 1, a: [{ d: 1, C: 2 }] }))).toBe(
    '{"a":[{"C":2,"d":1}],"b":1}',
  );
  expect(() => sortKeys({ lists: { 10: 'a' } })).toThrow('whole number 10');
});
