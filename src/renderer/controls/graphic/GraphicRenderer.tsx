import { useContext, useEffect, useMemo } from 'react';

import type { Graphic } from '@/definition/controlRecords';
import { defaultRendererContext } from '@/renderer/context';
import { useAppGetColorFromSpecification } from '@/renderer/style/styleHooks';
import { failureText } from '@/shell/textForms';

import { useSimpleControl } from '../simple/useSimpleControl';

import { getAdataAndLabelsFromControl } from './getAdataAndLabelsFromControl';
import { useChartSize } from './useChartSize';

interface ChartContent {
  values: number[];
  labels: string[];
  failure?: string;
}

/**
 * Reads the chart's data. If the data cannot be drawn, shows an alert, which is only repeated when
 * the data changes.
 */
function useChartContent({ data, labels, propValue, propLabel }: Graphic) {
  const { processor } = useContext(defaultRendererContext).functions;
  const content = useMemo((): ChartContent => {
    const names = { propValue: propValue || 'value', propLabel: propLabel || 'label' };
    try {
      const [values, texts] = getAdataAndLabelsFromControl({ data, labels, ...names });
      return { values, labels: texts };
    } catch (error) {
      return { values: [], labels: [], failure: failureText(error) };
    }
  }, [data, labels, propValue, propLabel]);
  useEffect(() => {
    if (content.failure) processor.root.alert('Error', content.failure);
  }, [content, processor]);
  return content;
}

export function GraphicRenderer({ graphicControl }: { graphicControl: Graphic }) {
  const { Render, style } = useSimpleControl(graphicControl);
  const getColor = useAppGetColorFromSpecification();
  const { values, labels } = useChartContent(graphicControl);
  const { width, height } = useChartSize(style);
  const colorLines = getColor(graphicControl.style?.colorLines);
  const colors = useMemo(() => ({ color: style.color, colorLines }), [style.color, colorLines]);
  return (
    <Render.Graphic
      width={width}
      height={height}
      style={colors}
      typeGraphic={graphicControl.typeGraphic}
      pieColors={graphicControl.pieColors}
      labels={labels}
      data={values}
    />
  );
}
