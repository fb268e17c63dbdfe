/** Does nothing: cards are turned into tokens on the payment service's own page. */
export const callableStripeCreateCardToken = () => null;
