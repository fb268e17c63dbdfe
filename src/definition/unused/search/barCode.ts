import { buildSettings } from '@/shell/buildSettings';

import { alertNotFound } from '../../catalogue/openProduct';
import { call, input, result } from '../../dsl';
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
        error: [alertNotFound(result('status'))],
      },
    ),
  ],
};
