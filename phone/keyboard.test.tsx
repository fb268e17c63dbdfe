import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter, Platform, ScrollView, StyleSheet } from 'react-native';

import { ControlAnimatedFlatList } from '@/components/atoms/ControlAnimatedFlatList';
import { ControlFlatList } from '@/components/atoms/ControlFlatList';
import { ControlKeyboardAvoidingView } from '@/components/atoms/ControlKeyboardAvoidingView';
import { ControlScrollView } from '@/components/atoms/ControlScrollView';
import { ControlSectionList } from '@/components/atoms/ControlSectionList';

/**
 * Emits a keyboard event. `screenY` is the top edge of the keyboard or, after the keyboard has
 * closed, of the system bars at the bottom of the screen.
 */
const keyboard = (event: string, screenY: number) =>
  act(async () => void DeviceEventEmitter.emit(event, { endCoordinates: { screenY } }));

const [SHOWN, HIDDEN] =
  Platform.OS === 'ios'
    ? ['keyboardWillShow', 'keyboardWillHide']
    : ['keyboardDidShow', 'keyboardDidHide'];

test('a page ends above the keyboard, and has its whole height again afterwards', async () => {
  render(
    <ControlKeyboardAvoidingView>
      <ControlScrollView />
    </ControlKeyboardAvoidingView>,
  );
  const page = screen.root;
  await act(async () => {
    fireEvent(page, 'layout', { persist() {}, nativeEvent: { layout: { y: 0, height: 744 } } });
  });
  const room = () => StyleSheet.flatten(page.props.style).paddingBottom;
  await keyboard(SHOWN!, 444);
  expect(room()).toBe(300);
  await keyboard(HIDDEN!, 680);
  expect(room()).toBe(0);
  await keyboard(SHOWN!, 444);
  expect(room()).toBe(300);
  // the scroll view must not make room for the keyboard as well, because the page already does
  expect(screen.UNSAFE_getByType(ScrollView).props.automaticallyAdjustKeyboardInsets).toBe(false);
});

const nothing = { data: [], renderItem: () => null };

test.each([
  ['a page', <ControlScrollView key="page" />],
  ['a list', <ControlFlatList key="list" {...nothing} />],
  [
    'a list by sections',
    <ControlSectionList key="sections" sections={[]} renderItem={() => null} />,
  ],
  ['slides', <ControlAnimatedFlatList key="slides" {...nothing} onSetLayout={() => {}} />],
])('a press while the keyboard is open reaches the control in %s', (_, scrolling) => {
  render(scrolling);
  expect(screen.UNSAFE_getByType(ScrollView).props.keyboardShouldPersistTaps).toBe('handled');
});
