import { KeyboardAvoidingView, type KeyboardAvoidingViewProps } from 'react-native';

import { cmViewStyleToNativeViewStyle, type AtomStyle } from '../ControlView/viewStyle';

type Props = Pick<
  KeyboardAvoidingViewProps,
  'behavior' | 'enabled' | 'keyboardVerticalOffset' | 'children'
> & { style?: AtomStyle };

export const ControlKeyboardAvoidingView = (props: Props) => (
  <KeyboardAvoidingView
    behavior={props.behavior}
    enabled={props.enabled}
    keyboardVerticalOffset={props.keyboardVerticalOffset}
    style={cmViewStyleToNativeViewStyle(props.style)}
  >
    {props.children}
  </KeyboardAvoidingView>
);
