import type { Radio } from '@/definition/controlRecords';
import { valueIsArray, valueIsRecord } from '@/shell/values';

import { shownText } from './shownText';
import { useChosenValue, useSimpleControl } from './useSimpleControl';

const ROW = { flexDirection: 'row', alignItems: 'center', height: 44 };

export function RadioButtonRender({ radioControl }: { radioControl: Radio }) {
  const { Render, callbacks, style } = useSimpleControl(radioControl);
  const choose = useChosenValue(radioControl, callbacks);
  const { color, fontSize = 16, fontWeight, ...box } = style;
  const items = valueIsArray(radioControl.items) ? radioControl.items.filter(valueIsRecord) : [];
  return (
    <Render.View style={box}>
      {items.map(({ label, value }, position) => {
        const isChosen = value === radioControl.value;
        return (
          <Render.TouchableOpacity
            key={position}
            isChosen={isChosen}
            style={ROW}
            onPress={() => choose(value)}
          >
            <Render.SvgIcon
              name={isChosen ? 'radio_button_checked' : 'radio_button_unchecked'}
              size={24}
              color={color}
            />
            <Render.Text style={{ marginLeft: 12, color, fontSize, fontWeight }}>
              {shownText(label)}
            </Render.Text>
          </Render.TouchableOpacity>
        );
      })}
    </Render.View>
  );
}
