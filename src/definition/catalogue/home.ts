import { searchBase } from '../branches/branch';
import { leaveClosedBranch } from '../branches/closedBranch';
import { updateAreas } from '../branches/deliveryArea';
import { concat, getDataDB, globalFormatter, setAppValue } from '../builtInFunctions';
import { showCartCount } from '../cart/openCart';
import { controls } from '../controlIds';
import {
  appValue,
  as,
  call,
  compute,
  computeLater,
  control,
  dbPath,
  disabled,
  input,
  item,
  last,
  memberData,
  on,
  out,
  result,
  returnValue,
  run,
  withId,
  type Step,
  type Steps,
} from '../dsl';
import { pages } from '../pageIds';
import { processes, type Bodies } from '../processes';
import {
  callHide,
  callShow,
  endWithToast,
  fillList,
  hide,
  ifEmpty,
  modify,
  set,
  show,
  when,
  type ListFill,
} from '../steps';

import { showBanners } from './banners';
import { chooseColumns, sectionProduct } from './branchColumns';
import { showCategoryStrip } from './categories';
import { showLastViewed } from './lastViewed';
import { giveRegularPrice, hiddenWithoutOffer, offerLabel, ribbonPicture } from './productCard';

const { home, homeSection1, homeSection2, homeSection3, homeSection4 } = controls;

interface Section {
  /** The section's key in the database. */
  key: 'SEC1' | 'SEC2' | 'SEC3' | 'SEC4';
  ids: typeof homeSection1;
  /** Fixed id of the step that checks the stock, see `withId`. */
  stockTest?: string;
  /** Loads prices and pictures after the products are shown. */
  isLate?: boolean;
}

/** The page value that counts the section's products without stock. */
const counterOf = ({ key }: Section) => `${key}_LENGTH`;

const noStock = compute(
  withId(
    'func_65sTfEuGccSBw2RXW3KJJP',
    concat({ value1: sectionProduct.at('DESCRIPCION'), value2: ' ', value3: 'Sin stock' }),
  ),
  withId('func_iDxbm2cy1MpZcEvfZhiFHr', returnValue(last()), 'Mensaje sin stock'),
);

const keep = (key: Section['key']): Steps => [setAppValue({ key, value: out(key) })];

const RELOAD = 'b7omQmSjL6cg5M2RgPgGgZ';

const BRANCH = 'func_8EjobZAjGFr9t6Fc34tcRN';

/** Runs each time the page is shown. Sets the column names of the branch before reading prices. */
export const showHome: Steps = [
  run(BRANCH),
  leaveClosedBranch(pages.home),
  ...chooseColumns,
  run(RELOAD),
  ...showAddress(),
  ...showCategoryStrip,
  ...showBanners,
  ...showLastViewed,
  ...showCartCount(home.cart),
];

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

const lists = [
  home.categories,
  ...[homeSection1, homeSection2, homeSection3, homeSection4].map(({ list }) => list),
];
/** For the retry button: shows the hidden lists again and reloads their data. */
export const loadAgain: Steps = [
  ...lists.map((list) => show(list)),
  run(RELOAD),
  ...showCategoryStrip,
  ...showBanners,
];

export const handlers: Steps = [setBranch(), reload()];

/** Sets the current branch. Guests who have not chosen one get the default, 7120. */
function setBranch() {
  return withId(
    BRANCH,
    // uses `compute`: the next steps need the value, but would not wait for callbacks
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

/** Reloads the page for the chosen branch, if it was opened with `reload`. */
function reload() {
  return withId(
    RELOAD,
    when(input('reload'), '==', true, [
      hide(home.tryAgain),
      searchBase,
      ...['SEC1_LENGTH', 'SEC2_LENGTH', 'SEC3_LENGTH', 'SEC4_LENGTH'].map((key) => set(key, '0')),
      readSection({ key: 'SEC1', ids: homeSection1 }, keep('SEC1')),
      withId(
        'func_vWuuNRU11cRaPr2nRHtBEx',
        readSection({ key: 'SEC2', ids: homeSection2 }, keep('SEC2')),
      ),
      readSection({ key: 'SEC3', ids: homeSection3, stockTest: 'mpUrEBoEk7xfeJP4ed6Bdh' }),
      readSection({ key: 'SEC4', ids: homeSection4, isLate: true }),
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
      updateAreas,
    ]),
    'Reload',
  );
}

function readSection(section: Section, keep: Steps = []): Step {
  const { key, ids } = section;
  // keeps shown products, but hides a section that never had any: it would seem to load forever
  const stopWaiting = (...more: Steps) => [
    ifEmpty(control(ids.title, 'text'), [modify(ids.title, 'text', ''), hide(ids.list), ...more]),
  ];
  const fill = fillList(
    out(key, 'Productos'),
    { page: pages.home, list: ids.list, horizontal: true, controls: cardOf(section) },
    [
      show(ids.list),
      call(processes.hideSections, {
        SEC_Productos: out(key, 'Productos'),
        Sec_list: control(ids.list),
        sec_length: input(counterOf(section)),
        sec_text: control(ids.title),
      }),
    ],
  );
  return as(
    key,
    getDataDB(
      { pathOnDb: dbPath(['Seccion_uno', key]), timeToRefresh: '900', isRealTime: false },
      {
        onNoData: stopWaiting(),
        errorProcess: stopWaiting(show(home.tryAgain)),
        successProcess: [
          ifEmpty(result('Productos'), stopWaiting(), [...keep, fill]),
          modify(ids.title, 'text', result('Nombre')),
        ],
      },
    ),
  );
}

function cardOf(section: Section): ListFill['controls'] {
  const { ids } = section;
  const value = section.isLate ? computeLater : compute;
  return {
    [ids.item]: {
      props: { isHidden: hiddenWithoutStock(section) },
      events: [on('onPress', openProduct())],
    },
    [ids.picture]: { props: { src: value(productPicture()) } },
    [ids.name]: { props: { text: sectionProduct.at('DESCRIPCION') } },
    [ids.price]: {
      props: {
        text: value(giveRegularPrice('Data.PRECIO')),
        'style|textDecoration': compute(decoration()),
      },
    },
    [ids.offerBox]: { props: { isHidden: hiddenWithoutOffer(sectionProduct) } },
    [ids.offer]: { events: [on('onLoad', ...offerLabel(sectionProduct))] },
    [ids.ribbon]: { props: { src: ribbonPicture(sectionProduct) } },
  };
}

function hiddenWithoutStock(section: Section) {
  const test = call(
    processes.checkStock,
    { Producto: item(), SEC_LENGTH: input(counterOf(section)) },
    {
      onSinStock: [set(counterOf(section), result())],
      onOcultar: [returnValue(result())],
    },
  );
  return compute(section.stockTest ? withId(section.stockTest, test) : test);
}

function openProduct(): Step {
  return call(
    processes.checkStock,
    { Producto: item() },
    {
      onExistencia: [
        call(processes.openProduct, {
          objectID: sectionProduct.at('objectID'),
          productos: sectionProduct.record,
        }),
      ],
      onSinStock: [endWithToast(noStock)],
    },
  );
}

function productPicture() {
  return call(
    processes.picture,
    { CODIGO: sectionProduct.at('CODIGO') },
    { onImagen: [returnValue(result())] },
  );
}

function decoration() {
  return call(processes.priceDecoration, { producto: item() }, { onDone: [returnValue(result())] });
}

export const bodies: Bodies = {
  // both steps are disabled: they would hide a section whose products are all sold out
  hideSections: [
    disabled(
      as(
        'products',
        globalFormatter({
          originData: input('SEC_Productos'),
          originType: 'object',
          targetType: 'arrayWithoutId',
        }),
      ),
    ),
    disabled(
      when(
        out('products', 'length'),
        '==',
        input('sec_length'),
        [
          withId('func_eyd63XkHuCxnDdEctv3TPW', callHide(input('sec_text'))),
          withId('func_mptCacyEkXEAy4vHJMEGq7', callHide(input('Sec_list'))),
        ],
        [
          withId('dWSxV6b4mmonuJJDQzRwFm', callShow(input('sec_text'))),
          withId('func_aSWY2yu44ffeChub3S2ps', callShow(input('Sec_list'))),
        ],
      ),
    ),
  ],
};
