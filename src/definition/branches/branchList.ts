import { setLocalDataOwner } from '../account/localDataOwner';
import { payInCashAtFirst } from '../account/sessionStart';
import {
  confirmationAlert,
  deleteAllDataLocal,
  getDataDB,
  sendAlert,
  setAppValue,
  setUserCustomData,
} from '../builtInFunctions';
import { holdRemembered, restoreRemembered } from '../checkout/remembered';
import { isSame } from '../components/choice';
import { readForPage } from '../components/pageData';
import { controls } from '../controlIds';
import {
  call,
  colour,
  compute,
  dbPath,
  item,
  itemId,
  memberData,
  object,
  on,
  result,
  returnValue,
  withId,
  type Steps,
  type Value,
} from '../dsl';
import { pages } from '../pageIds';
import { processes } from '../processes';
import {
  askToTryAgain,
  closeLoader,
  fillList,
  hide,
  ifEmpty,
  openLoader,
  push,
  replace,
  reuse,
  show,
  when,
} from '../steps';

import type { Branch } from './branchRecord';

const { address, failed, frame, information, isOpen, list, name, row } = controls.branches;

const branch = (member: keyof Branch) => item(member);

// ---------- changing the branch

export const confirmBranchChange = withId(
  'func_jUUkbu2izJLuBQcAwTQtYr',
  confirmationAlert(
    {
      title: '¿Deseas cambiar de sucursal?',
      subtitle:
        'Al cambiar la sucursal se vaciarán todos los productos que tengas agregados al carrito',
      acceptText: 'Si',
      cancelText: 'No',
    },
    { onAccept: changeBranch() },
  ),
);

function changeBranch(): Steps {
  const switchSteps = switchBranch();
  return [
    withId('func_wVxt6dZUjupEoCncKvofth', openLoader()),
    withId(
      'func_oa89FHX3pcTko7S33yPxWb',
      setUserCustomData(
        { values: object({ sucursal: branch('division'), 'sucursal nombre': branch('sucursal') }) },
        {
          then: [payInCashAtFirst, ...switchSteps, setLocalDataOwner],
          error: [askToTryAgain],
          notLoggedIn: reuse(switchSteps),
        },
      ),
    ),
  ];
}

/** Switches to the new branch. Clears local data, because the cart has the old branch's prices. */
function switchBranch(): Steps {
  return [
    withId(
      'func_wFbJ3be78wY7cZEBTH7etV',
      setAppValue({ key: 'sucursal', value: branch('division') }),
    ),
    withId(
      'func_rfCZ4Qc2qojNrHq74boHpp',
      setAppValue({ key: 'sucursal nombre', value: branch('sucursal') }),
    ),
    ...holdRemembered,
    withId(
      'func_tAgziQkksm4vRNBP2Hexpu',
      deleteAllDataLocal(
        {},
        {
          success: [
            ...restoreRemembered,
            withId('func_71xk5W8XYTH2BF8WFTaTep', replace(pages.home, { reload: true })),
            closeLoader(),
          ],
        },
      ),
    ),
  ];
}

/** Opens the page to find a branch. Members see it at each start until they choose a branch. */
export const returnToBranchChoice = withId(
  'func_7VA6pn61YxvWRnUzwLnVnD',
  setUserCustomData(
    { key: 'sucursal', value: 'not' },
    {
      then: [
        withId('func_hDN5ErVKyjsba6sncS2bBP', replace(pages.location)),
        withId('func_8tbzd5rpPxLKRuSZr7v3kE', closeLoader()),
      ],
      error: [askToTryAgain],
      notLoggedIn: [withId('func_vcEdMxFMfZDYdz4on4rv3J', replace(pages.location)), closeLoader()],
    },
  ),
  'sucursal not',
);

// ---------- the list

export const showBranches = readForPage(
  { waiting: list, failed },
  withId(
    'func_4DBwvCsDEPKBqZGJjYrtpW',
    getDataDB(
      { pathOnDb: dbPath(['Tiendas']), timeToRefresh: '8400' },
      { successProcess: [fillBranches(), show(list)] },
    ),
    'consultar tiendas',
  ),
);

function fillBranches() {
  return withId(
    'func_5Jk2vhXFy6CqTeYrueuACr',
    fillList(result(), {
      page: pages.branches,
      list,
      controls: {
        [frame]: { props: { isHidden: false }, events: [on('onLoad', hideUnlessBranch())] },
        [name]: { props: { text: branch('sucursal') } },
        [address]: { props: { text: branch('direccion') } },
        [isOpen]: {
          props: {
            text: byHours('Abierto', 'Cerrado'),
            'style|color': byHours(colour('palette:primary:500'), colour('palette:black:600')),
          },
        },
        [information]: { events: [on('onPress', showInformation())] },
        [row]: {
          props: {
            isChosen: isSame(memberData('sucursal nombre'), branch('sucursal')),
            'style|background': rowColour(),
          },
          events: [on('onPress', confirmBranchChange)],
        },
      },
    }),
  );
}

/** Hides records that are not branches: the placeholder "0" and those without a code. */
function hideUnlessBranch() {
  return ifEmpty(branch('division'), [hide()], [when(branch('division'), '==', '0', [hide()])]);
}

function rowColour() {
  return compute(
    when(
      memberData('sucursal nombre'),
      '==',
      branch('sucursal'),
      [returnValue(colour('palette:secondary:500'))],
      [returnValue(colour('palette:primary:500'))],
    ),
  );
}

function showInformation() {
  const openBusiness = [push(pages.business, { 'Negocio id': itemId })];
  return ifEmpty(branch('Horarios'), openBusiness, [
    ifOpen(openBusiness, [sendAlert({ subtitle: 'Este negocio está cerrado' })]),
  ]);
}

/** Picks `open` or `closed` by the opening hours, or "" if the store has not entered them. */
function byHours(open: Value, closed: Value) {
  return compute(
    ifEmpty(
      branch('Horarios'),
      [returnValue('')],
      [ifOpen([returnValue(open)], [returnValue(closed)])],
    ),
  );
}

function ifOpen(open: Steps, closed: Steps) {
  return call(
    processes.isOpen,
    { Horarios: branch('Horarios') },
    { Abierto: open, Cerrado: closed },
  );
}
