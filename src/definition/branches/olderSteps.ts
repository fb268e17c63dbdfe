import { call, given, input, item, itemId, userId, type Steps } from '../author';
import { deleteDataDB, setUserCustomData } from '../kinds';
import { pages } from '../pageIds';
import { processes } from '../processes';
import { back, closeLoader, push, replace, replaceTop, tryAgain, when } from '../steps';
import type { EntryVar } from '../types';

import { highlight, itemPlace } from './addresses';

/** Steps that no page runs any more. Other apps of the project may still start them by their ids. */

/** Back to the choice of a branch, also at the next start of the app. */
const chooseBranchAgain = given(
  'func_7VA6pn61YxvWRnUzwLnVnD',
  setUserCustomData(
    { key: 'sucursal', value: 'not' },
    {
      then: [
        given('func_hDN5ErVKyjsba6sncS2bBP', replace(pages.location)),
        given('func_8tbzd5rpPxLKRuSZr7v3kE', closeLoader()),
      ],
      error: [tryAgain],
      notLoggedIn: [given('func_vcEdMxFMfZDYdz4on4rv3J', replace(pages.signIn)), closeLoader()],
    },
  ),
  'sucursal not',
);

const leaveForm = given(
  'func_jWg638fZUmzwQqG9xSPQat',
  when(input('cart_process'), '==', true, [replaceTop(pages.addresses)], [back()]),
  'Comparar si viene del proceso del carrito',
);

/** What the pages of an address hand on to one another. */
const context = Object.fromEntries(
  [
    'cart_process',
    'direccion',
    'direcciones_guardadas',
    'id_direccion',
    'latitude',
    'longitude',
  ].map((name) => [name, input(name)]),
);

const collection: EntryVar = { source: 'string', value: 'Direcciones' };

export const handlers: Steps = [
  chooseBranchAgain,
  leaveForm,
  given(
    'func_cAZMtyai1woPMYYZr4e6DS',
    push(pages.addressForm, { ...context, etiqueta: false, notas: false, referencias: false }),
  ),
  given('func_nEcf2eufDLQtcYncqbHUpj', push(pages.savedAddress, context)),
  given(
    'func_fj9RbamraA7MP3RTTjUUhk',
    deleteDataDB({
      updates: {
        source: 'tagsString',
        joiner: '/',
        subPath: [collection, userId, collection, itemId],
      },
    }),
  ),
  highlight('b7uwKsLFnMG9BuUPxTcXSK', 'efANRQ1dLD7totvET2Mjgv'),
  highlight('func_bRXL1Cm7kumFCU6bRgqC1X', 'func_ofKDnc6V6gjnntDCzy8dN1'),
  given(
    'func_semnnyPxSgNU4otSCM4Z9m',
    call(
      processes.updateAddress,
      { ...itemPlace, distancia: item('distancia') },
      { Guardado: [closeLoader()] },
    ),
  ),
];
