import { startSmsHandling } from '@eabdullazyanov/react-native-sms-user-consent';
import { Platform } from 'react-native';

let stop = () => {};

/** Ends `readNextMessage`. Otherwise Android would ask the shopper about each new message. */
export function stopReadingMessages() {
  stop();
  stop = () => {};
}

/**
 * Waits for the next text message that the shopper allows the app to read, and passes it to
 * `onMessage`. Only works on Android.
 */
export function readNextMessage(onMessage: (text: string) => void) {
  if (Platform.OS !== 'android') return;
  stopReadingMessages();
  stop = startSmsHandling((event) => {
    if (!event?.sms) return;
    stopReadingMessages();
    onMessage(event.sms);
  });
}
