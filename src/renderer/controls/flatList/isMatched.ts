/** Removes only accents. Other unusual characters stay. */
export const removeUnnusualCharacters = (text: string) =>
  text.normalize('NFD').replace(/[\u0300-\u036f]/g, '');

const clean = (text: string) => removeUnnusualCharacters(text.toUpperCase());

export const isMatched = (query: string, text: string) => clean(text).includes(clean(query));
