import { Linking } from 'react-native';

/** Fails when no app on the phone opens the address. */
export const openLink = async (address: string) => void (await Linking.openURL(address));

/** Opens this app's page in the system settings. */
export const openAppSettings = () => Linking.openSettings();
