import { addressContext } from '../../branches/addressForms';
import { highlight, itemPlace } from '../../branches/addresses';
import { deleteDataDB } from '../../builtInFunctions';
import {
  call,
  disabled,
  input,
  item,
  itemId,
  memberData,
  userId,
  withId,
  type Steps,
} from '../../dsl';
import { pages } from '../../pageIds';
import { processes } from '../../processes';
import { back, closeLoader, push, replaceTop, when } from '../../steps';
import type { EntryVar } from '../../types';

const leaveForm = withId(
  'func_jWg638fZUmzwQqG9xSPQat',
  when(input('cart_process'), '==', true, [replaceTop(pages.addresses)], [back()]),
  'Comparar si viene del proceso del carrito',
);

const collection: EntryVar = { source: 'string', value: 'Direcciones' };

export const kept: Steps = [
  leaveForm,
  withId('func_nEcf2eufDLQtcYncqbHUpj', push(pages.savedAddress, addressContext)),
  withId(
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
  withId(
    'func_semnnyPxSgNU4otSCM4Z9m',
    call(
      processes.updateAddress,
      { ...itemPlace, distancia: item('distancia') },
      { Guardado: [closeLoader()] },
    ),
  ),
  disabled(
    withId(
      '8LmjxPcRvFDdWacBM12VcT',
      call(processes.branchAreas, { tienda: memberData('sucursal') }),
    ),
  ),
];
