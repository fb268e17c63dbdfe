import type { Steps } from '../dsl';
import { back, whenOnTop } from '../steps';

/** Goes back, or runs `otherwise` if there is no page to go back to. */
export const goBackOr = (page: string, otherwise: Steps): Steps => [
  back(),
  whenOnTop(page, otherwise),
];
