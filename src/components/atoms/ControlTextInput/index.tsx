import { useImperativeHandle, useRef, type Ref } from 'react';
import { TextInput, type TextInputProps } from 'react-native';

import { LARGEST_TEXT, withFamily } from '../ControlText';
import { useGlobalFontFamily } from '../ControlText/fontFamily';
import type { AtomStyle } from '../ControlView/viewStyle';

import { keepCaret } from './keepCaret';
import './keepInSight';

export interface ControlTextInputHandle {
  focus(): void;
}

type PassedOn =
  | ('value' | 'placeholder' | 'placeholderTextColor' | 'editable' | 'multiline' | 'maxLength')
  | ('secureTextEntry' | 'keyboardType' | 'returnKeyType' | 'blurOnSubmit')
  | ('accessibilityLabel' | 'autoComplete' | 'caretHidden')
  | ('onChangeText' | 'onSubmitEditing' | 'onBlur' | 'onFocus');

type Props = Pick<TextInputProps, PassedOn> & {
  style?: AtomStyle;
  ref?: Ref<ControlTextInputHandle>;
};

/** Hides the browser's focus ring, because the caret already shows where the shopper writes. */
export const PLAIN_FIELD = { outlineStyle: 'solid', outlineWidth: 0 } as const;

const NO_HELP = { autoCapitalize: 'none', autoCorrect: false, spellCheck: false } as const;
const NAMES = { autoCapitalize: 'words', autoCorrect: false, spellCheck: false } as const;

/** Turns off autocorrection for names, passwords and the like, which it could change unnoticed. */
function writingHelp({ autoComplete, keyboardType, secureTextEntry }: Props) {
  const isName = autoComplete === 'name' || autoComplete === 'cc-name';
  const isExact = autoComplete || secureTextEntry || keyboardType === 'email-address';
  return { autoComplete, ...(isName ? NAMES : isExact && NO_HELP) };
}

export function ControlTextInput({ style, ref, onChangeText, ...props }: Props) {
  const input = useRef<TextInput>(null);
  useImperativeHandle(ref, () => ({ focus: () => input.current?.focus() }), []);
  const [own, family] = useGlobalFontFamily(style);
  const change = (text: string) => {
    keepCaret(input.current, text);
    onChangeText?.(text);
  };
  return (
    <TextInput
      ref={input}
      style={[PLAIN_FIELD, withFamily(own, family)]}
      maxFontSizeMultiplier={LARGEST_TEXT}
      value={props.value}
      placeholder={props.placeholder}
      placeholderTextColor={props.placeholderTextColor}
      caretHidden={props.caretHidden}
      editable={props.editable}
      // the Tab key skips read-only fields, whose text can be read without focus
      tabIndex={props.editable === false ? -1 : undefined}
      multiline={props.multiline}
      maxLength={props.maxLength}
      secureTextEntry={props.secureTextEntry}
      keyboardType={props.keyboardType}
      accessibilityLabel={props.accessibilityLabel}
      {...writingHelp(props)}
      returnKeyType={props.returnKeyType}
      blurOnSubmit={props.blurOnSubmit}
      onChangeText={change}
      onSubmitEditing={props.onSubmitEditing}
      onBlur={props.onBlur}
      onFocus={props.onFocus}
    />
  );
}
