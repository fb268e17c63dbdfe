import { Platform, Share } from 'react-native';

import type { OpenShareSheet } from './share.types';

export const openShareSheet: OpenShareSheet = async ({ url, title, message }) => {
  // Android's sheet has no place for an address: it travels in the text.
  const content =
    Platform.OS === 'ios'
      ? { title, message, url }
      : { title, message: `${message} ${url}`.trim() };
  const { action } = await Share.share(content, { subject: title, dialogTitle: title });
  if (action === Share.dismissedAction) throw new Error('The share sheet was closed');
};
