import type { EntryVar } from '@/definition/types';
import { arithmeticOperation } from '@/functions/logic/arithmetic';
import { concatBuilder } from '@/functions/logic/concat';
import { conditionalBuilder } from '@/functions/logic/conditional';
import { buildFunctionProcesses } from '@/processor/executor/buildFunctionProcess';

import { outVar, self } from '../test/records';
import { prepareDefinition, type Definition } from '../test/runDefinition';

import { printFigure } from './shared/figures';

const callables = {
  arithmetic: arithmeticOperation,
  concat: concatBuilder(),
  conditional: conditionalBuilder(),
};

const operator = (sign: string) => ({ source: 'string', value: sign });

/** Function records that each use the output of the previous one: a sum, a text, a comparison. */
function makeChain(length: number): Definition['functions'] {
  const links = Array.from({ length }, (_, position) => {
    const before = outVar(`func_${position - 1}`);
    const forms: { function: string; entryVars: Record<string, EntryVar> }[] = [
      { function: 'arithmetic', entryVars: { a: before, b: self(7), operator: operator('+') } },
      { function: 'concat', entryVars: { value1: before, value2: self(' L') } },
      {
        function: 'conditional',
        entryVars: { a: before, b: self('8 L'), operator: operator('==') },
      },
    ];
    return [`func_${position}`, forms[position % forms.length]!] as const;
  });
  return Object.fromEntries(links);
}

function runByHand(length: number) {
  let before: unknown;
  for (let position = 0; position < length; position += 3) {
    const sum = Number(before ?? 0) + 7;
    const text = `${sum} L`;
    before = text === '8 L';
  }
  return before;
}

async function rateOf(records: number, run: () => unknown) {
  let best = Infinity;
  for (let turn = 0; turn < 30; turn++) {
    const start = performance.now();
    await run();
    best = Math.min(best, performance.now() - start);
  }
  return (records / best) * 1000;
}

async function measure() {
  const length = 10_000;
  const ids = Array.from({ length }, (_, position) => `func_${position}`);
  const { execute } = prepareDefinition({ functions: makeChain(length) }, { callables });
  const rate = await rateOf(length, () => execute(ids));
  printFigure('logic: records of a chain', rate, '1/s', 'above 400000');
  const rateByHand = await rateOf(length, () => runByHand(length));
  printFigure('logic: the same by hand', rateByHand, '1/s');

  const shop = prepareDefinition({ functions: makeChain(3500) }, { callables });
  const start = performance.now();
  buildFunctionProcesses(ids.slice(3000, 3030), {
    store: shop.store,
    functionsDefinitions: shop.callables,
  });
  const time = performance.now() - start;
  printFigure('logic: steps of the first tap', time, 'ms', 'below 2');
}

void measure();
