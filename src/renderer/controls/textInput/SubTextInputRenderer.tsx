import { useContext, useMemo } from 'react';
import type { TextInputProps } from 'react-native';

import type { AtomStyle } from '@/components/atoms/ControlView/viewStyle';
import type { Address, TextInput } from '@/definition/controlRecords';
import { defaultRendererContext } from '@/renderer/context';
import { useAppAtomStyleFromControlStyle } from '@/renderer/style/styleHooks';
import { getNumberFromUnknownOrDefault } from '@/shell/values';

import { PlacesAutocomplete } from '../places/PlacesAutocomplete';
import { shownText } from '../simple/shownText';

import { FieldIcon } from './FieldIcon';
import { getPlatformKeyboardType } from './getPlatformKeyboardType';
import { inputValueApplyTextMask } from './inputValueApplyTextMask';
import { useRequestedFocus } from './useRequestedFocus';

interface Props {
  control: TextInput;
  blurOnSubmit: boolean;
  onSubmitEditing?: (event: unknown) => void;
  onBlur?: (event?: unknown) => void;
  onFocus?: (event?: unknown) => void;
  onChangeText: (text: string) => void;
  onMaskMatched: (text: string) => void;
  onChangeAddress: (address: Address) => void;
}

/** Beside an icon the field takes what is left of the row. */
const ROW = { flexDirection: 'row', alignItems: 'center' };
const WHOLE = { width: '100%', height: '100%', flexShrink: 1, padding: 0 };

function useFieldStyles({ style }: TextInput) {
  const convert = useAppAtomStyleFromControlStyle();
  return useMemo(() => {
    const { color, fontSize, textAlign, placeHolderColor, ...frame } = convert(style);
    return {
      text: { color, fontSize, textAlign, ...WHOLE },
      placeHolderColor,
      frame: { ...ROW, ...frame } as AtomStyle,
    };
  }, [convert, style]);
}

export function SubTextInputRenderer({ control, onChangeText, onMaskMatched, ...props }: Props) {
  const { Render, functions } = useContext(defaultRendererContext);
  const { text: textStyle, frame, placeHolderColor } = useFieldStyles(control);
  const input = useRequestedFocus(control);
  const icon = { iconConfig: control.iconConfig, textStyle };

  if (control.placesAutocomplete) {
    return (
      <Render.View style={{ ...frame, height: 'auto', alignItems: 'flex-start' }}>
        <FieldIcon {...icon} height={frame.height} />
        <PlacesAutocomplete
          control={control}
          onBlur={props.onBlur}
          onFocus={props.onFocus}
          inputRef={input}
          onChange={props.onChangeAddress}
        />
      </Render.View>
    );
  }

  const change = (typed: string) => {
    const mask = control.inputMask;
    // browsers do so by themselves; keyboards leave a blank behind what they fill in
    const inputValue = control.keyboardType === 'email-address' ? typed.trim() : typed;
    const text = inputValueApplyTextMask({ inputValue, mask });
    onChangeText(text);
    if (mask && text.length === mask.length) onMaskMatched(text);
  };
  return (
    <Render.View style={frame}>
      <FieldIcon {...icon} />
      <Render.TextInput
        ref={input}
        keyboardType={getPlatformKeyboardType(
          control.keyboardType,
          functions.processor.root.platformOS,
        )}
        accessibilityLabel={control.label}
        autoComplete={control.autoComplete}
        placeholder={control.placeHolder || undefined}
        placeholderTextColor={placeHolderColor}
        multiline={Boolean(control.multiline)}
        maxLength={getNumberFromUnknownOrDefault(control.textFieldConfig?.charMax)}
        value={shownText(control.value)}
        secureTextEntry={Boolean(control['secure-text-entry'])}
        style={textStyle}
        returnKeyType={
          (control.keyboardReturnKeyType || undefined) as TextInputProps['returnKeyType']
        }
        blurOnSubmit={props.blurOnSubmit}
        onSubmitEditing={props.onSubmitEditing}
        onBlur={props.onBlur}
        onFocus={props.onFocus}
        editable={!control.disabled}
        onChangeText={change}
      />
    </Render.View>
  );
}
