import { removeUnnusualCharacters } from '../flatList/isMatched';

/** Whether every word of the query occurs in the text. Ignores accents. */
export function fuzzySearch(query: string, text: string) {
  const searched = removeUnnusualCharacters(text);
  return removeUnnusualCharacters(query)
    .split(/\s+/)
    .every((word) => searched.includes(word));
}
