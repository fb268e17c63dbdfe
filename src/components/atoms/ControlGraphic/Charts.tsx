import { createElement, type ComponentType } from 'react';
import {
  BarChart as Bars,
  LineChart as Lines,
  PieChart as Pie,
  ProgressChart as Rings,
} from 'react-native-chart-kit';

import { ControlText } from '../ControlText';
import { useGlobalFontFamily } from '../ControlText/fontFamily';
import { ControlView } from '../ControlView';

import { convertHexToRGB } from './convertHexToRGB';
import { mapDataToPieChart } from './mapDataToPieChart';
import type { GraphicProps } from './types';

interface ChartProps {
  data: number[];
  labels: string[];
  pieColors: string[];
  color?: string;
  fontFamily?: string;
  /** Props that all charts of the library have in common. */
  shared: { width: number; height: number; chartConfig: object };
  /** `data` and `labels` in the format of line and bar charts. */
  finalData: { labels: string[]; datasets: { data: number[]; strokeWidth: number }[] };
}

const LineChart = ({ finalData, shared }: ChartProps) => <Lines data={finalData} {...shared} />;
const BezierChart = ({ finalData, shared }: ChartProps) => (
  <Lines data={finalData} bezier {...shared} />
);
const BarChart = ({ finalData, shared }: ChartProps) => (
  <Bars data={finalData} yAxisLabel="" yAxisSuffix="" {...shared} />
);

function ProgressChart({ data, labels, color, shared }: ChartProps) {
  // The library draws each ring on a track of the same colour with a low opacity. If `ringColor`
  // ignored the opacity, every ring would look full.
  const { r, g, b } = convertHexToRGB(color ?? '') ?? { r: 128, g: 128, b: 128 };
  const ringColor = (opacity = 1) => `rgba(${r},${g},${b}, ${opacity})`;
  return (
    <Rings
      data={{ labels, data }}
      {...shared}
      chartConfig={{ ...shared.chartConfig, color: ringColor }}
    />
  );
}

function PieChart({ data, labels, pieColors, color = 'black', fontFamily, shared }: ChartProps) {
  const slices = mapDataToPieChart({ data, labels, colors: pieColors, fontColor: color });
  if (data.some((value) => value > 0)) {
    return (
      <Pie
        data={slices.map((slice) => ({
          ...slice,
          name: slice.name ?? '',
          legendFontFamily: fontFamily,
        }))}
        accessor="population"
        backgroundColor="white"
        paddingLeft="10"
        {...shared}
      />
    );
  }
  // Without a value above 0 there are no slices to draw, so this lists each name with "0%".
  return (
    <ControlView style={{ width: shared.width, height: shared.height, justifyContent: 'center' }}>
      {slices.map(({ name }, position) => (
        <ControlText key={position} style={{ color }}>{`0% ${name ?? ''}`}</ControlText>
      ))}
    </ControlView>
  );
}

const charts = new Map<string | undefined, ComponentType<ChartProps>>([
  ['lineChart', LineChart],
  ['barChart', BarChart],
  ['pieChart', PieChart],
  ['progressChart', ProgressChart],
  ['bezierChart', BezierChart],
]);

export function Charts({
  typeGraphic,
  data,
  labels,
  pieColors,
  width,
  height,
  style,
}: GraphicProps) {
  const [, fontFamily] = useGlobalFontFamily();
  const Chart = charts.get(typeGraphic);
  if (!Chart) return null;
  const { color, colorLines } = style ?? {};
  const chartConfig = {
    backgroundGradientFrom: 'white',
    backgroundGradientTo: 'white',
    barPercentage: 0.6,
    color: () => color || 'gray',
    strokeWidth: 2,
    propsForLabels: { fontFamily },
  };
  const dataset = { data: data ?? [0], color: () => colorLines || 'gray', strokeWidth: 1 };
  return createElement(Chart, {
    data: data ?? [0],
    labels: labels ?? ['Example'],
    pieColors: pieColors ?? ['gray'],
    color: color || undefined,
    fontFamily,
    shared: { width, height, chartConfig },
    finalData: { labels: labels?.length ? labels : ['empty'], datasets: [dataset] },
  });
}
