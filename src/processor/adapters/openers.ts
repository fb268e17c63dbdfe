import { openLink } from '@/shell/platform/links';
import { platformOS } from '@/shell/platform/platformOS';

const isIos = platformOS === 'ios';

export const openOnPlatform = (address: string) => openLink(address);

/** Opens the phone app with a number to call. */
export const openUrl = (phone: string) => openLink(`${isIos ? 'telprompt' : 'tel'}:${phone}`);

/** Encodes the message, because a "&" or "#" in it would cut it short or change the recipient. */
export const openWhatsApp = (phone: string, message: string) =>
  openLink(
    `whatsapp://send?text=${encodeURIComponent(message)}&phone=${encodeURIComponent(phone)}`,
  );

export const openGeoMap = (latitude: number, longitude: number) =>
  openLink(
    isIos
      ? `maps:?daddr=@${latitude},${longitude}`
      : `http://maps.google.com/maps?daddr=${latitude},${longitude}()`,
  );
