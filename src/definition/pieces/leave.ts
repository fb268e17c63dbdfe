import type { Steps } from '../author';
import { back, whenOnTop } from '../steps';

/** Goes back, or runs `otherwise` if there is no page to go back to. */
export const leave = (page: string, otherwise: Steps): Steps => [
  back(),
  whenOnTop(page, otherwise),
];
