import type { TextInput } from '../controlRecords';
import { on, type Steps } from '../dsl';
import type { ControlSource } from '../pageSource';
import { modify } from '../steps';

import { icon, text, view, type Child, type Common, type Members } from './elements';
import { colourOf, withStyle, type Look } from './look';

type FieldMembers =
  | Common
  | 'value'
  | 'inputMask'
  | 'keyboardType'
  | 'keyboardReturnKeyType'
  | 'autoComplete'
  | 'multiline'
  | 'blurOnSubmit'
  | 'placesAutocomplete'
  | 'components'
  | 'textFieldConfig'
  | 'hasPlaces'
  | 'disabled';

interface FieldOptions extends Members<TextInput, FieldMembers> {
  hint?: string;
  /**
   * Name of an icon to draw over the field. The field's built-in icon is not used, because it
   * always has the size and colour of the text.
   */
  icon?: string;
  onIcon?: Steps;
  secret?: boolean;
  /** Id of the field that Enter moves to. */
  next?: string;
  /** Id of the button that Enter presses. */
  submit?: string;
}

const enterKey = ({ next, submit, events = [] }: FieldOptions) => {
  const step = next
    ? modify(next, 'focus', true)
    : submit && modify(submit, 'triggeredEvent', 'onPress');
  return {
    // contrary to its name, `blurOnSubmit` keeps the focus, so that the keyboard stays open
    ...(next && { keyboardReturnKeyType: 'next', blurOnSubmit: true }),
    ...(submit && { keyboardReturnKeyType: 'go' }),
    ...(step && { events: [...events, on('onSubmitEditing', step)] }),
  };
};

/** Fields have a border, because grey on white is hard to see in sunlight. Focus turns it green. */
export const fieldLook = {
  width: '100%',
  height: 52,
  radius: 16,
  border: 1,
  borderColor: 'black.200',
  background: 'black.50',
  color: 'black.900',
  size: 16,
} as const satisfies Look;

/** A text field in a container, which gets `width`, `margin` and `absolute`. */
export const field = (
  {
    hint,
    icon: name,
    onIcon,
    secret,
    next,
    submit,
    width,
    margin,
    absolute,
    ...options
  }: FieldOptions,
  ...over: Child[]
): ControlSource => {
  const height = typeof options.height === 'number' ? options.height : 52;
  const { style, ...members } = withStyle({
    ...fieldLook,
    height,
    padding: [0, 15, 0, name ? 45 : 15],
    ...options,
  });
  return view(
    { height, ...(width && { width }), ...(margin && { margin }), ...(absolute && { absolute }) },
    {
      tag: 'ionitem',
      placeHolder: hint,
      ...(secret && { 'secure-text-entry': true }),
      ...members,
      ...enterKey({ next, submit, events: options.events }),
      style: { ...style, placeHolderColor: colourOf('black.500') },
    },
    !!name &&
      icon(name, {
        size: 20,
        width: 52,
        height: 52,
        color: 'black.500',
        absolute: { left: 0, top: (height - 52) / 2 },
        ...(onIcon && { label: hint, events: [on('onPress', ...onIcon)] }),
      }),
    ...over,
  );
};

/**
 * A field with its name above it. The name is also the label for screen readers, because the hint
 * inside the field is only an example.
 */
export const namedField = (
  name: string,
  { top = 0, ...options }: FieldOptions & { top?: number },
) => [text(name, { bold: true, margin: [top, 0, 8, 0] }), field({ label: name, ...options })];
