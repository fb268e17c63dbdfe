import type { Address, TextInput } from '@/definition/controlRecords';
import { useAppStateUpdateControlById } from '@/renderer/events/useAppStateUpdateControlById';
import { useControlEvents } from '@/renderer/events/useControlEvents';
import { useOnLoad } from '@/renderer/events/useOnLoad';

import { SubTextInputRenderer } from './SubTextInputRenderer';

/**
 * The control stores the text. The steps of its events start asynchronously, so they find the new
 * text there although `onChange` is called first.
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
