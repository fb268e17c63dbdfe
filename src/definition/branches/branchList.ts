import { payInCash } from '../account/sessionStart';
import {
  as,
  call,
  colour,
  compute,
  custom,
  dbPath,
  give,
  given,
  input,
  item,
  on,
  out,
  result,
  run,
  type Steps,
} from '../author';
import { holdUnsettled, restoreUnsettled } from '../checkout/unsettled';
import { controls } from '../controlIds';
import {
  concat,
  confirmationAlert,
  deleteAllDataLocal,
  getDataDB,
  isLoggedIn,
  setAppValue,
  setUserCustomData,
} from '../kinds';
import { pages } from '../pageIds';
import { processes } from '../processes';
import { closeLoader, fillList, hide, openLoader, push, replace, show, when } from '../steps';

import { showFailure, tryAgain } from './branch';

const { address, failed, frame, list, name, row } = controls.branches;

// ---------- the list

const branchList = given(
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
                events: [on('onPress', run('func_jUUkbu2izJLuBQcAwTQtYr'))],
              },
            },
          }),
        ),
        show(list),
      ],
      onNoData: showFailure(list, failed),
      errorProcess: showFailure(list, failed),
    },
  ),
  'consultar tiendas',
);

// ---------- another branch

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
const shopThereAsGuest = shopThere.map(({ fields }) => run(fields?.id ?? ''));

/** Branch and name belong together: when the name is refused, the branch before comes back. */
const changeBranch: Steps = [
  given('func_wVxt6dZUjupEoCncKvofth', openLoader()),
  ...holdUnsettled,
  as('before', concat({ value1: custom('sucursal') })),
  given(
    'func_oa89FHX3pcTko7S33yPxWb',
    setUserCustomData(
      { key: 'sucursal', value: item('division') },
      {
        then: [
          setUserCustomData(
            { key: 'sucursal nombre', value: item('sucursal') },
            {
              then: [payInCash, ...shopThere],
              error: [setUserCustomData({ key: 'sucursal', value: out('before') }), tryAgain],
              notLoggedIn: [tryAgain],
            },
          ),
        ],
        error: [tryAgain],
        notLoggedIn: shopThereAsGuest,
      },
    ),
  ),
];

const askForChange = given(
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

/** Back to the choice of a branch, also at the next start of the app. */
const startOver = given(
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

// ---------- a position in place of a branch: the nearest one delivers there

const startSession = call(
  processes.sessionStart,
  {},
  { onError: [call(processes.alert, { Title: result() })] },
);
const place = {
  direccion: input('direccion'),
  latitude: input('latitude'),
  longitude: input('longitude'),
};

const confirmLocation = given(
  '7Rw4L9SpSDCiJZtgWTacH2',
  isLoggedIn(
    {},
    {
      isLoggedIn: [
        given(
          'func_xmrfjCGQxrxT3LPmXKqaNU',
          call(
            processes.updateAddress,
            { ...place, customData: 'ok' },
            { Guardado: [startSession] },
          ),
        ),
      ],
      isNotLoggedIn: [
        given(
          'func_nSpmRxiWs15Kmqed6Je1rv',
          call(processes.updateAddress, place, {
            Guardado: [
              given(
                'func_7pav7s1DpoviPUVESnxpx5',
                isLoggedIn(
                  {},
                  {
                    isLoggedIn: [given('func_mdwvUZAW3DbSR6ncgAZJRX', startSession)],
                    isNotLoggedIn: [
                      given('func_wfbhXnqtMDEgbLBMKhdnBB', replace(pages.home, { reload: true })),
                      given('func_e3Rx19PEyBaexunUPF3oYE', closeLoader()),
                    ],
                  },
                ),
              ),
            ],
          }),
        ),
      ],
    },
  ),
  'Is Logged In?',
);

/** What the pages of an address hand on to one another. */
const context = {
  ...place,
  cart_process: input('cart_process'),
  direcciones_guardadas: input('direcciones_guardadas'),
  id_direccion: input('id_direccion'),
};

export const handlers: Steps = [
  branchList,
  askForChange,
  startOver,
  confirmLocation,
  given(
    'func_cAZMtyai1woPMYYZr4e6DS',
    push(pages.addressForm, { ...context, etiqueta: false, notas: false, referencias: false }),
  ),
  given('func_nEcf2eufDLQtcYncqbHUpj', push(pages.savedAddress, context)),
];
