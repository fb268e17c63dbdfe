import type { Address, TextInput } from '@/definition/controlRecords';
import { useAppStateUpdateControlById } from '@/renderer/events/useAppStateUpdateControlById';
import { useControlEvents } from '@/renderer/events/useControlEvents';
import { useOnLoad } from '@/renderer/events/useOnLoad';

import { SubTextInputRenderer } from './SubTextInputRenderer';

/**
 * Stores the typed text in the control. `onChange` is called before that, but its steps start
 * asynchronously, so they already read the new text.
 */
export function TextInputRenderer({ inputControl: control }: { inputControl: TextInput }) {
  const callbacks = useControlEvents(control);
  useOnLoad(control, callbacks);
  const updateControl = useAppStateUpdateControlById();
  const write = (value: string | Address) => updateControl({ control, dataToUpdate: { value } });
  return (
    <SubTextInputRenderer
      control={control}
      blurOnSubmit={!control.blurOnSubmit && !control.multiline}
      onSubmitEditing={callbacks.onSubmitEditing}
      onBlur={callbacks.onBlur}
      onFocus={callbacks.onFocus}
      onChangeText={(text) => {
        callbacks.onChange?.(text);
        write(text);
      }}
      onMaskMatched={(text) => callbacks.onMaskMatched?.([text])}
      onChangeAddress={(address) => {
        callbacks.onChange?.(address);
        write(address);
      }}
    />
  );
}
