import { app, as, dbPath, out, type Steps } from '../author';
import { getDataDB, setAppValue } from '../kinds';
import { pages } from '../pageIds';
import { replace, tell, whenOnTop } from '../steps';

import { CLOSED_BRANCH } from './branch';
import { correctBranchName } from './branchName';

const branch = dbPath(['Tiendas', app('sucursal')]);

/**
 * The store may have closed the chosen branch: nothing has a price there any more, and the shopper
 * chooses another one. `open` follows also when nobody knows.
 */
export const ifBranchOpen = (page: string, open: Steps = []) =>
  getDataDB(
    { pathOnDb: branch },
    {
      successProcess: open,
      errorProcess: open,
      onNoData: [
        whenOnTop(page, [
          setAppValue({ key: CLOSED_BRANCH, value: app('sucursal') }),
          replace(pages.location),
          tell('Tu sucursal ya no está disponible', 'Elige otra para seguir comprando.'),
        ]),
      ],
    },
  );

/** For a page that shows often. What it remembers may be of a day on which the branch was closed. */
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
