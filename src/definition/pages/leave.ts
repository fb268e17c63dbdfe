import { currentPage, type Steps } from '../author';
import { back, runScript } from '../steps';

/** Goes back; a page that opened in place of all others leads on to `otherwise`. */
export const leave = (page: string, otherwise: Steps): Steps => [
  back(),
  runScript(
    "if ((args.shown || {}).id === args.page) corvane.fn.callCallback('alone');",
    { shown: currentPage, page },
    { alone: otherwise },
  ),
];
