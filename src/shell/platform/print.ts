import { printAsync } from 'expo-print';

/** Settles when the print dialog has closed. */
export const printDocument = (address: string) => printAsync({ uri: address });
