import { useEffect, useState, type PropsWithChildren } from 'react';
import { Keyboard, KeyboardAvoidingView, Platform } from 'react-native';

import { cmViewStyleToNativeViewStyle, type AtomStyle } from '../ControlView/viewStyle';

import { KeyboardIsAvoidedContext } from './context';

/**
 * Returns false while Android's keyboard is closed, and true in all other cases. If false, the view
 * adds no padding, even if Android reports a wrong position for the closed keyboard.
 */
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
