import type { Steps } from '../author';
import { back, whenOnTop } from '../steps';

/** Goes back; a page that opened in place of all others leads on to `otherwise`. */
export const leave = (page: string, otherwise: Steps): Steps => [
  back(),
  whenOnTop(page, otherwise),
];
