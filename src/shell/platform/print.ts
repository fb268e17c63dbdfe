import { printAsync } from 'expo-print';

import { fileAddress } from './fileAddress';

/** Settles when the print dialog has closed. */
export const printDocument = (address: string) => printAsync({ uri: fileAddress(address) });
