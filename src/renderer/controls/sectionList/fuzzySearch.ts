import { removeUnnusualCharacters } from '../flatList/isMatched';

/** Each word of the query occurs somewhere in the text. */
export function fuzzySearch(query: string, text: string) {
  const searched = removeUnnusualCharacters(text);
  return removeUnnusualCharacters(query)
    .split(/\s+/)
    .every((word) => searched.includes(word));
}
