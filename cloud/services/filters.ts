import { refuse } from './searchError';

type Item = Record<string, unknown>;
type Test = (item: Item) => boolean;

/** Matches `name>number`, `name:text` or `name:"text"`; a backslash escapes the next character. */
const TERM =
  /^\s*([\w ]+?)\s*(?:(>=|<=|!=|>|<|=)\s*(-?[\d.]+)|:\s*(?:(['"])((?:(?!\4)[^\\]|\\.)*)\4|([^\s'"]+)))/;
const JOIN = /^\s+(AND|OR)\s+/;

const comparisons: Record<string, (a: number, b: number) => boolean> = {
  '>': (a, b) => a > b,
  '<': (a, b) => a < b,
  '>=': (a, b) => a >= b,
  '<=': (a, b) => a <= b,
  '=': (a, b) => a === b,
  '!=': (a, b) => a !== b,
};

/** Attributes that text filters can use. A real index needs them in `attributesForFaceting`. */
const FACETS = ['CATEGORIA', 'CODIGO', 'GRUPO'];

function readTerm([, name = '', sign, number, , quoted, plain]: RegExpExecArray): Test {
  if (sign) {
    const compare = comparisons[sign]!;
    return ({ [name]: value }) => typeof value === 'number' && compare(value, Number(number));
  }
  const text = quoted?.replace(/\\(.)/g, '$1') ?? plain;
  return (item) => FACETS.includes(name) && String(item[name] ?? '') === text;
}

/** Parses a search filter. AND binds more tightly than OR. Parentheses are not supported. */
export function parseFilters(filters: string): Test {
  const groups: Test[][] = [[]];
  let rest = filters.trim();
  while (rest) {
    const term = TERM.exec(rest);
    if (!term) throw refuse(400, `filters: wrong at "${rest}"`);
    groups.at(-1)!.push(readTerm(term));
    rest = rest.slice(term[0].length);
    const join = JOIN.exec(rest);
    if (rest.trim() && !join) throw refuse(400, `filters: wrong at "${rest}"`);
    if (join?.[1] === 'OR') groups.push([]);
    rest = rest.slice(join?.[0].length ?? rest.length);
  }
  return (item) => groups.some((group) => group.every((test) => test(item)));
}
