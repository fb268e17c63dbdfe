import { getDataDB, setAppValue } from '../builtInFunctions';
import { appValue, as, dbPath, out, type Steps } from '../dsl';
import { pages } from '../pageIds';
import { endWithAlert, replace, whenOnTop } from '../steps';

import { CLOSED_BRANCH } from './branch';
import { correctBranchName } from './branchName';

const branch = dbPath(['Tiendas', appValue('sucursal')]);

/**
 * Runs `open` if the chosen branch still exists, or if that cannot be checked. Otherwise the
 * shopper has to choose another one, because products have no price in a closed branch.
 */
export const ifBranchOpen = (page: string, open: Steps = []) =>
  getDataDB(
    { pathOnDb: branch },
    {
      successProcess: open,
      errorProcess: open,
      onNoData: [
        whenOnTop(page, [
          setAppValue({ key: CLOSED_BRANCH, value: appValue('sucursal') }),
          replace(pages.location),
          endWithAlert('Tu sucursal ya no está disponible', 'Elige otra para seguir comprando.'),
        ]),
      ],
    },
  );

/**
 * Like `ifBranchOpen`, for pages that open often: reads the branch again only if a cached answer
 * says that it is closed. Also corrects the member's branch name.
 */
export const leaveClosedBranch = (page: string) =>
  as(
    'chosen branch',
    getDataDB(
      { pathOnDb: branch, timeToRefresh: '900' },
      {
        successProcess: [correctBranchName((member) => out('chosen branch', member))],
        onNoData: [ifBranchOpen(page)],
      },
    ),
  );
