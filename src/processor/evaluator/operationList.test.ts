import { computeExpression } from './operationList';

test.each([
  ['2+3*4', 14],
  ['(2+3)*-4', -20],
  ['10-4-3', 3],
  ['7%4/2', 1.5],
  ["'a'+1+2", 'a12'],
  ['1<2==true', true],
  ['!false&&2>=2||false', true],
  ["'5'==5", true],
  ["'5'===5", false],
])('the expression %s gives %p', (text, value) => {
  expect(computeExpression(text)).toBe(value);
});

test.each(['', '1+', '(1', '1 2', 'alert(1)', 'a', '1=2', 'truex', '[1]'])(
  '%j is not a valid expression',
  (text) => {
    expect(() => computeExpression(text)).toThrow('This operation does not have valid operators');
  },
);
