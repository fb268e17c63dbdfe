import { askBranch } from '../../branches/branchHelp';
import { openWhatsApp } from '../../builtInFunctions';
import { disabled, out, result, withId, type Steps } from '../../dsl';

/** An older help chat, with an additional step that opens the WhatsApp app but is disabled. */
export const kept: Steps = [
  askBranch(
    {
      read: 'func_e2zYhK6TZ92Nir4NBBQR1a',
      noPhone: 'func_fN4339Nfk6PdtVqVe2UwLH',
      greeting: 'func_oq7BKcbWKqzDrTfe6Jy5vT',
      close: 'func_5Ey364yZdCgLjUREDmCjDY',
      link: 'func_5qsNy8D9UP8N55Cpwi9dZc',
      open: 'func_howKX499dhPhKdNRBCjrAo',
    },
    'Hola, necesito ayuda con mi pedido con folio #',
    disabled(
      withId(
        'func_kkdeFNLLo1wa5zkoL2rN5g',
        openWhatsApp({ number: result(), message: out('func_oq7BKcbWKqzDrTfe6Jy5vT') }),
      ),
    ),
  ),
];
