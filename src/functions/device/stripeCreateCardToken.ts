/** Cards become tokens on the payment service's own page, never here. */
export const callableStripeCreateCardToken = () => null;
