import type { ComponentType } from 'react';

/** Cards are entered on the tokenising page. */
export const StripeCardFieldComponent: ComponentType<any> = () => null;
