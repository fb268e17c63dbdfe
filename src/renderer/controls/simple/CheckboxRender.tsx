import type { Checkbox } from '@/definition/controlRecords';
import { useAppGetColorFromSpecification } from '@/renderer/style/styleHooks';

import { useChosenValue, useSimpleControl } from './useSimpleControl';

export function CheckboxRender({ checkbox }: { checkbox: Checkbox }) {
  const { Render, callbacks, style } = useSimpleControl(checkbox);
  const choose = useChosenValue(checkbox, callbacks);
  const getColor = useAppGetColorFromSpecification();
  return (
    <Render.View style={style}>
      <Render.CheckBox
        accessibilityLabel={checkbox.label}
        isChecked={checkbox.value}
        checkColor={checkbox.checkColor && getColor(checkbox.checkColor)}
        onClick={choose}
      />
    </Render.View>
  );
}
