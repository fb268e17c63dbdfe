/** Prints a line of the report, rounded to three digits: the measurements are not more precise. */
export const printFigure = (name: string, value: number, unit: string, goal = '') =>
  console.log([name, Number(value.toPrecision(3)), unit, goal].join('\t'));

const median = (numbers: number[]) =>
  numbers.toSorted((a, b) => a - b)[Math.floor(numbers.length / 2)]!;

export function mediansOf<Name extends string>(runs: Record<Name, number>[]) {
  const names = Object.keys(runs[0]!) as Name[];
  const medians = names.map((name) => [name, median(runs.map((run) => run[name]))]);
  return Object.fromEntries(medians) as Record<Name, number>;
}

export async function repeat<Result>(times: number, run: () => Promise<Result>) {
  const results: Result[] = [];
  while (results.length < times) results.push(await run());
  return results;
}
