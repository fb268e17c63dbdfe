import { shareAsync } from 'expo-sharing';
import { Platform, Share } from 'react-native';

import { fileAddress } from './fileAddress';
import type { OpenShareSheet } from './share.types';

export const openShareSheet: OpenShareSheet = async ({ url, title, message }) => {
  const address = fileAddress(url);
  if (Platform.OS === 'android' && address.startsWith('file:')) {
    await shareAsync(address, { dialogTitle: title });
    return;
  }
  // Android's share sheet has no field for an address, so it becomes part of the text.
  const content =
    Platform.OS === 'ios'
      ? { title, message, url: address }
      : { title, message: `${message} ${address}`.trim() };
  const { action } = await Share.share(content, { subject: title, dialogTitle: title });
  if (action === Share.dismissedAction) throw new Error('The share sheet was closed');
};
