import type { Switch } from '@/definition/controlRecords';
import { usePaletteColor } from '@/renderer/style/styleHooks';

import { useChosenValue, useSimpleControl } from './useSimpleControl';

export function SwitchRenderer({ switchControl }: { switchControl: Switch }) {
  const { Render, callbacks, style } = useSimpleControl(switchControl);
  const choose = useChosenValue(switchControl, callbacks);
  const getColor = usePaletteColor();
  const isOn = Boolean(switchControl.value);
  return (
    <Render.View style={style}>
      <Render.Switch
        accessibilityLabel={switchControl.label}
        value={isOn}
        onValueChange={choose}
        thumbColor={isOn ? getColor('primary', 500) : getColor('black', 50)}
        trackColor={{ true: getColor('primary', 200), false: getColor('black', 400) }}
        ios_backgroundColor={getColor('black', 400)}
      />
    </Render.View>
  );
}
