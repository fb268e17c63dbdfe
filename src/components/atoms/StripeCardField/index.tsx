import type { ComponentType } from 'react';

/** Renders nothing, because cards are entered on the tokenising page. */
export const StripeCardFieldComponent: ComponentType<any> = () => null;
