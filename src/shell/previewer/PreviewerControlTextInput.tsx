import { useImperativeHandle, useRef, type Ref } from 'react';
import { TextInput, type TextInputProps } from 'react-native';

const PASSED = [
  'editable',
  'style',
  'keyboardType',
  'placeholder',
  'multiline',
  'maxLength',
  'placeholderTextColor',
  'value',
  'secureTextEntry',
  'returnKeyType',
  'blurOnSubmit',
  'onSubmitEditing',
  'onBlur',
  'onFocus',
  'onChangeText',
] as const satisfies readonly (keyof TextInputProps)[];

type Props = Pick<TextInputProps, (typeof PASSED)[number]> & { ref?: Ref<{ focus(): void }> };

export function PreviewerControlTextInput({ ref, ...properties }: Props) {
  const input = useRef<TextInput>(null);
  useImperativeHandle(ref, () => ({ focus: () => input.current?.focus() }), []);
  const passed = Object.fromEntries(PASSED.map((name) => [name, properties[name]]));
  return <TextInput ref={input} {...passed} />;
}
