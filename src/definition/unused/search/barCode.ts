import { buildSettings } from '@/shell/buildSettings';

import { call, input, result } from '../../author';
import { tellNotFound } from '../../catalogue/openProduct';
import { processes, type Bodies } from '../../processes';
import { algolia } from '../../services/algolia';
import { closeLoader } from '../../steps';

export const bodies: Bodies = {
  openProductByCode: [
    algolia.getObject(
      { indexName: buildSettings.productIndex, objectID: input('Codigo') },
      {
        success: [
          call(processes.openProduct, { objectID: input('Codigo'), productos: result('data') }),
          closeLoader(),
        ],
        error: [tellNotFound(result('status'))],
      },
    ),
  ],
};
