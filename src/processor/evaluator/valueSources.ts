import type { EntryVar, FunctionIds } from '@/definition/types';
import { buildFunctionProcesses } from '@/processor/executor/buildFunctionProcess';
import { executeProcessesFactory } from '@/processor/executor/executeProcessesFactory';
import type { FunctionsDefinitions, Outputs } from '@/processor/types';
import { textOf } from '@/shell/textForms';
import { getValueByPathFromUnknown, valueIsString } from '@/shell/values';

import { buildFunctionEvaluator } from './buildFunctionEvaluator';
import { evaluateObjectOfEntryVars } from './evaluateObjectOfEntryVars';
import { valueAtSubAttribute, type Evaluation } from './evaluation';
import { whenAllResolved, whenResolved } from './promises';

type EntryVars = Record<string, EntryVar>;

/** Returns the value that `subPath` names, or a part of it. */
export function namedValue(values: unknown, subPath: unknown, run: Evaluation) {
  if (valueIsString(subPath)) return getValueByPathFromUnknown(values, [subPath]);
  const { value: name, subAtribute } = subPath as { value: string; subAtribute?: unknown };
  return valueAtSubAttribute(getValueByPathFromUnknown(values, [name]), subAtribute, run);
}

/** Returns the inputs of the app process or, outside of a process, the values of the page. */
export const pageParametersOf = ({ processor, store }: Evaluation) =>
  processor.ovewritedPageParams ?? store.getState().routing.stack.at(-1)?.params;

export const objectOfEntryVars = ({ subPath }: { subPath?: EntryVars }, run: Evaluation) =>
  evaluateObjectOfEntryVars({ evaluator: run.evaluate, entryVarsObject: subPath });

interface PageTransitionEntryVar {
  subPath: { pageId: string; dataToSend?: EntryVars };
}

export const pageTransition = ({ subPath }: PageTransitionEntryVar, run: Evaluation) =>
  whenResolved(objectOfEntryVars({ subPath: subPath.dataToSend }, run), (params) => ({
    pageId: subPath.pageId,
    params,
  }));

/** Builds an object from [key, value] pairs. The value is optional. */
export function entries({ i: pairs = [] }: { i?: [EntryVar, EntryVar?][] }, run: Evaluation) {
  const evaluated = pairs.map(([key, value]) =>
    whenAllResolved([run.evaluate(key), value && run.evaluate(value)], ([name, member]) => [
      textOf(name),
      member,
    ]),
  );
  return whenAllResolved(evaluated, (members) =>
    Object.fromEntries(members as [string, unknown][]),
  );
}

interface ListInstructionsEntryVar {
  subPath: { listOptions?: { orderByField?: EntryVar | null } };
}

export function listInstructions({ subPath }: ListInstructionsEntryVar, run: Evaluation) {
  const orderBy = subPath.listOptions?.orderByField;
  if (!orderBy) return subPath;
  return whenResolved(run.evaluate(orderBy), (orderByField) => ({
    ...subPath,
    listOptions: { ...subPath.listOptions, orderByField },
  }));
}

interface Choice {
  value: { condition: EntryVar; trueResult: EntryVar; falseResult: EntryVar };
}

export const ifStatement = ({ value }: Choice, run: Evaluation) =>
  whenResolved(run.evaluate(value.condition), (holds) =>
    run.evaluate(holds ? value.trueResult : value.falseResult),
  );

export async function relational(
  { operator, value1, value2 }: Record<'operator' | 'value1' | 'value2', EntryVar>,
  run: Evaluation,
) {
  const sign = await run.evaluate(operator);
  const first = await run.evaluate(value1);
  const second = await run.evaluate(value2);
  if (sign !== '===') throw new Error(`No valid relational operator [${textOf(sign)}]`);
  return first === second;
}

export const computeFunction = (functionEntryVar: { process?: FunctionIds }, run: Evaluation) =>
  buildFunctionEvaluator({ ...run, functionEntryVar });

interface CallableRun {
  lastFunctionsOutputs: Outputs;
  extraFunctionDefinitions?: FunctionsDefinitions;
}

/** Turns steps into a function, for example into the predicate of a filter. */
export const callable =
  ({ process }: { process?: FunctionIds }, run: Evaluation) =>
  ({ lastFunctionsOutputs, extraFunctionDefinitions }: CallableRun) =>
    executeProcessesFactory({ ...run, lastFunctionsOutputs })(
      undefined,
      buildFunctionProcesses(process, { ...run, extraFunctionDefinitions }),
    );

/** Reads an environment variable of the build. Preview builds request missing variables. */
export function environmentVariable({ value: name }: { value: string }, run: Evaluation) {
  const own = getValueByPathFromUnknown(run.root.environment, [name]);
  const mayAsk = own === undefined && run.root.isInDevelopment;
  return mayAsk ? run.processor.requestDevEnvVariableFromNetwork() : own;
}
