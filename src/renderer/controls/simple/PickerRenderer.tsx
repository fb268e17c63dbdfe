import type { Picker } from '@/definition/controlRecords';
import { valueIsArray, valueIsRecord } from '@/shell/values';

import { useChosenValue, useSimpleControl } from './useSimpleControl';

export function PickerRenderer({ pickerControl }: { pickerControl: Picker }) {
  const { Render, callbacks, style } = useSimpleControl(pickerControl);
  const choose = useChosenValue(pickerControl, callbacks);
  const { items, value, placeHolder, arrowsEnabled } = pickerControl;
  return (
    <Render.PickerView
      accessibilityLabel={pickerControl.label}
      style={style}
      items={valueIsArray(items) ? items.filter(valueIsRecord) : []}
      value={value}
      placeholder={placeHolder}
      arrowsEnabled={Boolean(arrowsEnabled)}
      onChange={choose}
    />
  );
}
