import { render } from '@testing-library/react';

import { Charts } from './Charts';
import { convertHexToRGB } from './convertHexToRGB';
import { mapDataToPieChart } from './mapDataToPieChart';

test.each([
  ['#FF8800', { r: 255, g: 136, b: 0 }],
  ['ff8800', { r: 255, g: 136, b: 0 }],
  ['#F80', null],
  ['rgb(1,2,3)', null],
])('the colour %s is parsed as %j', (text, parts) => {
  expect(convertHexToRGB(text)).toEqual(parts);
});

test('each value gets a slice with the label and colour at the same position', () => {
  const slices = mapDataToPieChart({
    data: [3, 1],
    labels: ['Pan'],
    colors: ['red'],
    fontColor: 'black',
  });
  const font = { legendFontColor: 'black', legendFontSize: 15 };
  expect(slices).toEqual([
    { name: 'Pan', population: 3, color: 'red', ...font },
    { name: undefined, population: 1, color: undefined, ...font },
  ]);
});

test.each([
  ['lineChart', [], 'empty'],
  ['barChart', undefined, 'empty'],
  ['pieChart', [0, 0], '0% '],
  ['pieChart', [1, 2], '33% Example'],
  ['progressChart', [0.5], '50%'],
  ['otherChart', [1], ''],
])('a %s of %j shows "%s" and contains no NaN or undefined', (typeGraphic, data, text) => {
  jest.spyOn(console, 'error').mockImplementation(); // React warns about "transform-origin" in pies
  const { container } = render(
    <Charts typeGraphic={typeGraphic} data={data} width={200} height={160} />,
  );
  expect(container.textContent).toContain(text);
  expect(container.innerHTML).not.toMatch(/NaN|undefined/);
});
