import { startSmsHandling } from '@eabdullazyanov/react-native-sms-user-consent';
import { Platform } from 'react-native';

/** Hands over the next text message that the shopper allows the app to read. Android only. */
export function readNextMessage(onMessage: (text: string) => void) {
  if (Platform.OS !== 'android') return;
  const stop = startSmsHandling((event) => {
    if (!event?.sms) return;
    stop();
    onMessage(event.sms);
  });
}
