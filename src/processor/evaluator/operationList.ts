type Operand = number | string | boolean;

const invalidOperation = () => new Error('This operation does not have valid operators');

const TOKEN =
  /\s*(\d+(?:\.\d+)?|\.\d+|true\b|false\b|"[^"]*"|'[^']*'|[=!]==?|[<>]=?|&&|\|\||[-+*/%!()])\s*/y;

function tokensOf(text: string): string[] {
  const tokens: string[] = [];
  TOKEN.lastIndex = 0;
  while (TOKEN.lastIndex < text.length) {
    const token = TOKEN.exec(text)?.[1];
    if (token === undefined) throw invalidOperation();
    tokens.push(token);
  }
  return tokens;
}

/** Binary operators by precedence, the weakest first. Mixed types follow JavaScript's own rules. */
/* eslint-disable eqeqeq */
const PRECEDENCE: Record<string, (a: never, b: never) => Operand>[] = [
  { '||': (a: Operand, b: Operand) => a || b },
  { '&&': (a: Operand, b: Operand) => a && b },
  {
    '==': (a: Operand, b: Operand) => a == b,
    '!=': (a: Operand, b: Operand) => a != b,
    '===': (a: Operand, b: Operand) => a === b,
    '!==': (a: Operand, b: Operand) => a !== b,
  },
  {
    '<': (a: Operand, b: Operand) => a < b,
    '<=': (a: Operand, b: Operand) => a <= b,
    '>': (a: Operand, b: Operand) => a > b,
    '>=': (a: Operand, b: Operand) => a >= b,
  },
  { '+': (a: number, b: number) => a + b, '-': (a: number, b: number) => a - b },
  {
    '*': (a: number, b: number) => a * b,
    '/': (a: number, b: number) => a / b,
    '%': (a: number, b: number) => a % b,
  },
];
/* eslint-enable eqeqeq */

const UNARY_OPERATORS: Record<string, (operand: Operand) => Operand> = {
  '-': (operand) => -operand,
  '+': (operand) => +operand,
  '!': (operand) => !operand,
};

/** Evaluates numbers, booleans and quoted strings with the usual operators, without `eval`. */
export function computeExpression(text: string): Operand {
  const tokens = tokensOf(text);

  const single = (): Operand => {
    const token = tokens.shift();
    if (token === undefined) throw invalidOperation();
    const unary = UNARY_OPERATORS[token];
    if (unary) return unary(single());
    if (token === '(') {
      const inner = level(0);
      if (tokens.shift() !== ')') throw invalidOperation();
      return inner;
    }
    if (token === 'true' || token === 'false') return token === 'true';
    if (/^["']/.test(token)) return token.slice(1, -1);
    if (/^[\d.]/.test(token)) return Number(token);
    throw invalidOperation();
  };

  const level = (depth: number): Operand => {
    const operators = PRECEDENCE[depth];
    if (!operators) return single();
    let value = level(depth + 1);
    for (;;) {
      const operator = operators[tokens[0] ?? ''];
      if (!operator) return value;
      tokens.shift();
      value = operator(value as never, level(depth + 1) as never);
    }
  };

  const value = level(0);
  if (tokens.length > 0) throw invalidOperation();
  return value;
}

/** Computes alternating operands and operators. Ignores commas, which separate thousands. */
export function computeOperationList(values: readonly unknown[]): Operand {
  if (values.some((value) => typeof value === 'object' || typeof value === 'function')) {
    throw invalidOperation();
  }
  const texts = values.map((value) => (value === undefined ? '' : String(value)));
  return computeExpression(texts.join('').replaceAll(',', ''));
}
