import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';

const SWIPE = 50;

/** Replaces a gallery without pictures, which would ignore swipes and could not be closed. */
export function EmptyGallery({ onClose }: { onClose?: () => void }) {
  const startedAt = useRef(0);
  return (
    <View
      style={styles.box}
      onStartShouldSetResponder={() => true}
      onResponderGrant={({ nativeEvent }) => {
        startedAt.current = nativeEvent.pageY;
      }}
      onResponderRelease={({ nativeEvent }) => {
        if (nativeEvent.pageY - startedAt.current > SWIPE) onClose?.();
      }}
    />
  );
}

const styles = StyleSheet.create({ box: { flex: 1, backgroundColor: 'black' } });
