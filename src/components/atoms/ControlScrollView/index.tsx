import { useContext, useRef, type PropsWithChildren } from 'react';
import { ScrollView, type ScrollViewProps } from 'react-native';

import { KeyboardIsAvoidedContext } from '../ControlKeyboardAvoidingView/context';
import type { AtomStyle } from '../ControlView/viewStyle';

import { rowScrollbar } from './rowScrollbar';
import { useDragEvents } from './useDragEvents';

type Props = Pick<ScrollViewProps, 'horizontal' | 'onScrollBeginDrag' | 'onScrollEndDrag'> & {
  style?: AtomStyle;
  contentContainerStyle?: AtomStyle;
};

export function ControlScrollView(props: PropsWithChildren<Props>) {
  const isKeyboardAvoided = useContext(KeyboardIsAvoidedContext);
  const list = useRef<ScrollView>(null);
  const { onScrollBeginDrag, onScrollEndDrag } = props;
  const drags = useDragEvents(list, { onScrollBeginDrag, onScrollEndDrag });
  return (
    <ScrollView
      ref={list}
      style={props.style}
      contentContainerStyle={props.contentContainerStyle}
      horizontal={props.horizontal}
      {...(props.horizontal && rowScrollbar)}
      keyboardShouldPersistTaps="handled"
      automaticallyAdjustKeyboardInsets={!isKeyboardAvoided}
      onScrollBeginDrag={drags.onScrollBeginDrag}
      onScrollEndDrag={drags.onScrollEndDrag}
    >
      {props.children}
    </ScrollView>
  );
}
