import { useContext, useMemo, useState } from 'react';
import type { TextInputProps } from 'react-native';

import type { AtomStyle } from '@/components/atoms/ControlView/viewStyle';
import type { Address, TextInput } from '@/definition/controlRecords';
import { defaultRendererContext } from '@/renderer/context';
import { useAppAtomStyleFromControlStyle } from '@/renderer/style/styleHooks';
import { getNumberFromUnknownOrDefault } from '@/shell/values';

import { PlacesAutocomplete } from '../places/PlacesAutocomplete';
import { shownText } from '../simple/shownText';

import { CodeBoxes } from './CodeBoxes';
import { FieldIcon } from './FieldIcon';
import { getPlatformKeyboardType } from './getPlatformKeyboardType';
import { inputValueApplyTextMask } from './inputValueApplyTextMask';
import { useRequestedFocus } from './useRequestedFocus';
import { useTypingFrame } from './useTypingFrame';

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

/** A row, in which the field takes the space that an icon leaves. */
const ROW = { flexDirection: 'row', alignItems: 'center' };
/** Makes the typed text invisible in fields where `CodeBoxes` draws it. */
const UNSEEN = { width: '100%', height: '100%', color: 'transparent', fontSize: 16 };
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

/** Tracks whether the field has the focus. */
function useIsTyping({ onFocus, onBlur }: Pick<Props, 'onFocus' | 'onBlur'>) {
  const [isTyping, setIsTyping] = useState(false);
  const note = (value: boolean, report: Props['onFocus']) => (event?: unknown) => {
    setIsTyping(value);
    report?.(event);
  };
  return { isTyping, onFocus: note(true, onFocus), onBlur: note(false, onBlur) };
}

export function SubTextInputRenderer({ control, onChangeText, onMaskMatched, ...props }: Props) {
  const { Render, functions } = useContext(defaultRendererContext);
  const { text: textStyle, frame: quietFrame, placeHolderColor } = useFieldStyles(control);
  const { isTyping, onFocus, onBlur } = useIsTyping(props);
  const typingFrame = useTypingFrame();
  const frame =
    isTyping && quietFrame.borderTopWidth ? { ...quietFrame, ...typingFrame } : quietFrame;
  const input = useRequestedFocus(control);
  const icon = { iconConfig: control.iconConfig, textStyle };

  if (control.placesAutocomplete) {
    return (
      <Render.View style={{ ...frame, height: 'auto', alignItems: 'flex-start' }}>
        <FieldIcon {...icon} height={frame.height} />
        <PlacesAutocomplete
          control={control}
          onBlur={onBlur}
          onFocus={onFocus}
          inputRef={input}
          onChange={props.onChangeAddress}
        />
      </Render.View>
    );
  }

  const change = (typed: string) => {
    const mask = control.inputMask;
    // Removes the space that phone keyboards add when they complete an email address.
    const inputValue = control.keyboardType === 'email-address' ? typed.trim() : typed;
    const text = inputValueApplyTextMask({ inputValue, mask });
    onChangeText(text);
    if (mask && text.length === mask.length) onMaskMatched(text);
  };
  const text = shownText(control.value);
  const maxLength = getNumberFromUnknownOrDefault(control.textFieldConfig?.charMax);
  const boxCount = control.hasPlaces ? maxLength : undefined;
  return (
    <Render.View style={frame}>
      <FieldIcon {...icon} />
      {boxCount && <CodeBoxes count={boxCount} {...{ text, textStyle, isTyping }} />}
      <Render.TextInput
        ref={input}
        keyboardType={getPlatformKeyboardType(
          control.keyboardType,
          functions.processor.root.platformOS,
        )}
        // Replaces a missing label by the placeholder, which iPhones only read out in empty fields.
        accessibilityLabel={control.label || (text && control.placeHolder) || undefined}
        autoComplete={control.autoComplete}
        placeholder={control.placeHolder || undefined}
        placeholderTextColor={placeHolderColor}
        multiline={Boolean(control.multiline)}
        maxLength={maxLength}
        value={text}
        secureTextEntry={Boolean(control['secure-text-entry'])}
        style={boxCount ? UNSEEN : textStyle}
        caretHidden={Boolean(boxCount)}
        returnKeyType={
          (control.keyboardReturnKeyType || undefined) as TextInputProps['returnKeyType']
        }
        blurOnSubmit={props.blurOnSubmit}
        onSubmitEditing={props.onSubmitEditing}
        onBlur={onBlur}
        onFocus={onFocus}
        editable={!control.disabled}
        onChangeText={change}
      />
    </Render.View>
  );
}
