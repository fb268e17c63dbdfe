import { controlFontSizeCompute, controlStyleToAtomStyle } from './atomStyle';
import {
  controlColorGetValueFromSpecification,
  getControlsColorSpecificationByString,
  valueIsControlColorSpecification,
} from './colors';
import { computeComplexUnit, valueIsStyleComplexUnitPercentage } from './units';

const bases = { primary: '#0A5F3F', secondary: '#F09A1A', black: '#1D2421' };
const getColor = controlColorGetValueFromSpecification(bases);
const palette = (base: string, shade: unknown, alpha?: unknown) => ({
  type: 'palette',
  value: { base, shade, alpha },
});

test.each([
  [{ unit: '%', value: 100 }, '100%'],
  [{ unit: '%', value: '33.3' }, '33.3%'],
  [{ unit: 'px', value: 12 }, 12],
  [{ value: 12 }, 12],
  [{ unit: 'em', value: '7' }, 7],
  [8, 8],
  ['12', 12],
  ['abc', 0],
  [undefined, undefined],
  [null, undefined],
  [{ unit: 'px', value: 'wide' }, undefined],
  [{}, undefined],
  [NaN, undefined],
])('the size %j is converted to %j', (size, drawn) => {
  expect(computeComplexUnit(size)).toBe(drawn);
});

test('a size in % is only recognised if its value is a number', () => {
  expect(valueIsStyleComplexUnitPercentage({ unit: '%', value: 50 })).toBe(true);
  expect(valueIsStyleComplexUnitPercentage({ unit: '%', value: '50' })).toBe(false);
});

test.each([
  ['palette:primary:500', palette('primary', '500', 1)],
  ['palette:secondary:A100:1', palette('secondary', 'A100', 1)],
  ['palette:black:50:0.25', palette('black', '50', 0.25)],
  ['custom:#1a2B3c', { type: 'custom', value: '#1a2B3c' }],
  ['palette:primary:550', undefined],
  ['palette:tertiary:500', undefined],
  ['palette:primary:500:0,5', undefined],
  ['custom:', undefined],
  ['custom:rgb(1,2,3)', undefined],
  [' custom:red', undefined],
  [500, undefined],
])('the colour text %j is read as %j', (text, specification) => {
  const read = getControlsColorSpecificationByString(text);
  expect(read).toEqual(specification);
  expect(valueIsControlColorSpecification(read)).toBe(specification !== undefined);
});

test.each([
  [palette('primary', 500), '#0a5f3f'],
  [palette('primary', '50'), '#ebf2f0'],
  [palette('primary', 700), '#084830'],
  [palette('black', 600, null), '#535956'],
  [palette('black', 900, 0), 'rgba(29, 36, 33, 0)'],
  [palette('black', 900, 0.5), 'rgba(29, 36, 33, 0.5)'],
  [palette('constructor', 500), undefined],
  [palette('primary', 550), undefined],
  [{ type: 'custom', value: 'white', alpha: 0.5 }, 'white'],
  [{ type: 'palette' }, undefined],
  [undefined, undefined],
])('the colour %j is drawn as %j', (specification, drawn) => {
  expect(getColor(specification)).toBe(drawn);
});

test('an invalid base colour has no shades and does not affect the others', () => {
  const getStored = controlColorGetValueFromSpecification({ ...bases, primary: 'no colour' });
  expect(getStored(palette('primary', 500))).toBeUndefined();
  expect(getStored(palette('secondary', 500))).toBe('#f09a1a');
});

test.each([
  [20, undefined, 20],
  [{ unit: 'px', value: '14' }, 20, 14],
  [{ unit: '%', value: 150 }, 20, 30],
  [{ unit: '%', value: 150 }, undefined, 24],
  [undefined, 20, undefined],
])('the font size %j in an app with font size %j becomes %j', (fontSize, globalFontSize, size) => {
  expect(controlFontSizeCompute({ globalFontSize, fontSize })).toBe(size);
});

test('a control style is converted once to the style that components use', () => {
  const convert = controlStyleToAtomStyle({ getColor, getFontSize: (size) => Number(size) });
  const style = {
    width: { unit: '%', value: 50 },
    height: { value: 10 },
    heightAuto: true,
    background: palette('primary', 500),
    borderColor: 'palette:black:900',
    color: { type: 'nonsense' },
    textDecoration: '',
    fontSize: '14',
    flexDirection: 'row',
    alignItems: undefined,
  };
  expect(convert(style)).toEqual({
    width: '50%',
    backgroundColor: '#0a5f3f',
    borderColor: 'rgb(29, 36, 33)',
    textDecorationLine: 'none',
    fontSize: 14,
    flexDirection: 'row',
  });
  expect(convert(style)).toBe(convert(style));
});
