import { payInCash } from '../account/sessionStart';
import {
  colour,
  compute,
  custom,
  dbPath,
  give,
  given,
  item,
  object,
  on,
  result,
  run,
  type Steps,
} from '../author';
import { holdUnsettled, restoreUnsettled } from '../checkout/unsettled';
import { controls } from '../controlIds';
import {
  confirmationAlert,
  deleteAllDataLocal,
  getDataDB,
  setAppValue,
  setUserCustomData,
} from '../kinds';
import { pages } from '../pageIds';
import { readForPage } from '../pages/pageData';
import { closeLoader, fillList, hide, openLoader, replace, show, tryAgain, when } from '../steps';

const { address, failed, frame, list, name, row } = controls.branches;

/** The cart holds prices of the branch before, so it goes. */
const shopThere: Steps = [
  given('func_wFbJ3be78wY7cZEBTH7etV', setAppValue({ key: 'sucursal', value: item('division') })),
  given(
    'func_rfCZ4Qc2qojNrHq74boHpp',
    setAppValue({ key: 'sucursal nombre', value: item('sucursal') }),
  ),
  given(
    'func_tAgziQkksm4vRNBP2Hexpu',
    deleteAllDataLocal(
      {},
      {
        success: [
          ...restoreUnsettled,
          given('func_71xk5W8XYTH2BF8WFTaTep', replace(pages.home, { reload: true })),
          closeLoader(),
        ],
      },
    ),
  ),
];

const changeBranch: Steps = [
  given('func_wVxt6dZUjupEoCncKvofth', openLoader()),
  ...holdUnsettled,
  given(
    'func_oa89FHX3pcTko7S33yPxWb',
    setUserCustomData(
      { values: object({ sucursal: item('division'), 'sucursal nombre': item('sucursal') }) },
      {
        then: [payInCash, ...shopThere],
        error: [tryAgain],
        notLoggedIn: shopThere.map((step) => run(step)),
      },
    ),
  ),
];

export const askForChange = given(
  'func_jUUkbu2izJLuBQcAwTQtYr',
  confirmationAlert(
    {
      title: '¿Deseas cambiar de sucursal?',
      subtitle:
        'Al cambiar la sucursal se vaciarán todos los productos que tengas agregados al carrito',
      acceptText: 'Si',
      cancelText: 'No',
    },
    { onAccept: changeBranch },
  ),
);

export const showBranches = readForPage(
  { waiting: list, failed },
  given(
    'func_4DBwvCsDEPKBqZGJjYrtpW',
    getDataDB(
      { pathOnDb: dbPath(['Tiendas']), timeToRefresh: '8400' },
      {
        successProcess: [
          given(
            'func_5Jk2vhXFy6CqTeYrueuACr',
            fillList(result(), {
              page: pages.branches,
              list,
              controls: {
                [frame]: {
                  props: { isHidden: false },
                  // the administration's placeholder is no branch
                  events: [on('onLoad', when(item('division'), '==', '0', [hide()]))],
                },
                [name]: { props: { text: item('sucursal') } },
                [address]: { props: { text: item('direccion') } },
                [row]: {
                  props: {
                    'style|background': compute(
                      when(
                        custom('sucursal nombre'),
                        '==',
                        item('sucursal'),
                        [give(colour('palette:secondary:500'))],
                        [give(colour('palette:primary:500'))],
                      ),
                    ),
                  },
                  events: [on('onPress', askForChange)],
                },
              },
            }),
          ),
          show(list),
        ],
      },
    ),
    'consultar tiendas',
  ),
);
