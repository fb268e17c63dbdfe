import { searchBase } from '../branches/branch';
import { leaveClosedBranch } from '../branches/closedBranch';
import { updateAreas } from '../branches/deliveryArea';
import { setAppValue } from '../builtInFunctions';
import { showCartCount } from '../cart/openCart';
import { controls } from '../controlIds';
import { appValue, compute, input, memberData, returnValue, withId, type Steps } from '../dsl';
import { pages } from '../pageIds';
import { hide, ifEmpty, modify, show, when } from '../steps';

import { showBanners } from './banners';
import { chooseColumns } from './branchColumns';
import { showCategoryStrip } from './categories';
import { sectionLists, showSections } from './homeSections';
import { showLastViewed } from './lastViewed';

const { home } = controls;

/** Reads the products and the name of the branch, if the page was opened with `reload`. */
const reload = withId(
  'b7omQmSjL6cg5M2RgPgGgZ',
  when(input('reload'), '==', true, [
    hide(home.tryAgain),
    searchBase,
    ...showSections,
    ...showBranchName(),
    updateAreas,
  ]),
  'Reload',
);

/** Runs each time the page is shown. Sets the column names of the branch before reading prices. */
export const showHome: Steps = [
  setBranch(),
  leaveClosedBranch(pages.home),
  ...chooseColumns,
  reload,
  ...showAddress(),
  ...showCategoryStrip,
  ...showBanners,
  ...showLastViewed,
  ...showCartCount(home.cart),
];

/** For the retry button: shows the hidden lists again and reloads their data. */
export const loadAgain: Steps = [
  ...[home.categories, ...sectionLists].map((list) => show(list)),
  reload,
  ...showCategoryStrip,
  ...showBanners,
];

/** Sets the current branch. Guests who have not chosen one get the default, 7120. */
function setBranch() {
  return withId(
    'func_8EjobZAjGFr9t6Fc34tcRN',
    // The next steps need the branch. They wait for the `compute`, but would not wait if callbacks
    // of `ifEmpty` set the branch.
    setAppValue({
      key: 'sucursal',
      value: compute(
        ifEmpty(
          memberData('sucursal'),
          [
            ifEmpty(
              appValue('sucursal'),
              [returnValue('7120')],
              [returnValue(appValue('sucursal'))],
            ),
          ],
          [returnValue(memberData('sucursal'))],
        ),
      ),
    }),
    'validar sucursal',
  );
}

function showBranchName(): Steps {
  return [
    withId(
      'func_m2d6YUUXD9gfuTiktnhHQ7',
      modify(home.branchName, 'text', memberData('sucursal nombre')),
      'Cambiar nombre sucursal',
    ),
    ifEmpty(memberData('sucursal nombre'), [
      ifEmpty(
        appValue('sucursal nombre'),
        [modify(home.branchName, 'text', 'Elige tu sucursal')],
        [modify(home.branchName, 'text', appValue('sucursal nombre'))],
      ),
    ]),
  ];
}

function showAddress(): Steps {
  return [
    withId('func_g4SDEe5roci3C3fv2GeGyS', modify(home.address, 'text', memberData('direccion'))),
    ifEmpty(memberData('direccion'), [
      ifEmpty(
        appValue('direccion'),
        [modify(home.address, 'text', 'Agrega tu dirección')],
        [modify(home.address, 'text', appValue('direccion'))],
      ),
    ]),
  ];
}
