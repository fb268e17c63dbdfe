import { useEffect, useState, type PropsWithChildren } from 'react';
import { Keyboard, KeyboardAvoidingView, Platform } from 'react-native';

import { cmViewStyleToNativeViewStyle, type AtomStyle } from '../ControlView/viewStyle';

import { KeyboardIsAvoidedContext } from './context';

/** Android tells of a closed keyboard with a height that the system's bars are missing from. */
function useMayBeOpen() {
  const isAndroid = Platform.OS === 'android';
  const [isOpen, setIsOpen] = useState(() => Keyboard.isVisible());
  useEffect(() => {
    if (!isAndroid) return undefined;
    const listeners = [
      Keyboard.addListener('keyboardDidShow', () => setIsOpen(true)),
      Keyboard.addListener('keyboardDidHide', () => setIsOpen(false)),
    ];
    return () => listeners.forEach((listener) => listener.remove());
  }, [isAndroid]);
  return isOpen || !isAndroid;
}

type Props = PropsWithChildren<{ enabled?: boolean; style?: AtomStyle }>;

/** While it is enabled, its content ends above the keyboard. */
export function ControlKeyboardAvoidingView({ enabled = true, style, children }: Props) {
  const mayBeOpen = useMayBeOpen();
  return (
    <KeyboardAvoidingView
      behavior="padding"
      enabled={enabled && mayBeOpen}
      style={cmViewStyleToNativeViewStyle(style)}
    >
      <KeyboardIsAvoidedContext.Provider value={enabled}>
        {children}
      </KeyboardIsAvoidedContext.Provider>
    </KeyboardAvoidingView>
  );
}
