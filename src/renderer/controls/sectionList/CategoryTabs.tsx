import { useContext } from 'react';

import type { AtomStyle } from '@/components/atoms/ControlView/viewStyle';
import { defaultRendererContext } from '@/renderer/context';

interface Props {
  names: string[];
  tabStyle: AtomStyle;
  textStyle: AtomStyle;
  onChoose: (name: string) => void;
}

/** Only as high as its tabs, so that the list below gets the rest. */
const BAR = { flexGrow: 0, flexShrink: 0 };

export function CategoryTabs({ names, tabStyle, textStyle, onChoose }: Props) {
  const { Render } = useContext(defaultRendererContext);
  return (
    <Render.FlatList
      horizontal
      style={BAR}
      data={names.map((key) => ({ key }))}
      renderItem={({ item: { key } }) => (
        <Render.TouchableOpacity style={tabStyle} onPress={() => onChoose(key)}>
          <Render.Text style={textStyle}>{key}</Render.Text>
        </Render.TouchableOpacity>
      )}
    />
  );
}
