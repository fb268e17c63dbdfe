import { concat, getDataDB, globalFormatter, setAppValue } from '../builtInFunctions';
import { controls } from '../controlIds';
import {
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
  on,
  out,
  result,
  returnValue,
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

import { sectionProduct } from './branchColumns';
import { giveRegularPrice, hiddenWithoutOffer, offerLabel, ribbonPicture } from './productCard';

const { home, homeSection1, homeSection2, homeSection3, homeSection4 } = controls;

/** A row of products on the home page. The store chooses its title and its products. */
interface Section {
  /** The section's key in the database. */
  key: 'SEC1' | 'SEC2' | 'SEC3' | 'SEC4';
  ids: typeof homeSection1;
  /** Fixed ids of the steps that read the section and check the stock, see `withId`. */
  readId?: string;
  stockId?: string;
  /** Stores the section as an app value, too, although no step of this project reads it. */
  isKept?: boolean;
  /** Loads prices and pictures after the products are shown. */
  isLate?: boolean;
}

const SECTIONS: readonly Section[] = [
  { key: 'SEC1', ids: homeSection1, isKept: true },
  { key: 'SEC2', ids: homeSection2, isKept: true, readId: 'func_vWuuNRU11cRaPr2nRHtBEx' },
  { key: 'SEC3', ids: homeSection3, stockId: 'mpUrEBoEk7xfeJP4ed6Bdh' },
  { key: 'SEC4', ids: homeSection4, isLate: true },
];

export const sectionLists = SECTIONS.map(({ ids }) => ids.list);

/** Name of the page value that counts the section's products without stock. */
const counterOf = ({ key }: Section) => `${key}_LENGTH`;

const noStock = compute(
  withId(
    'func_65sTfEuGccSBw2RXW3KJJP',
    concat({ value1: sectionProduct.at('DESCRIPCION'), value2: ' ', value3: 'Sin stock' }),
  ),
  withId('func_iDxbm2cy1MpZcEvfZhiFHr', returnValue(last()), 'Mensaje sin stock'),
);

export const showSections: Steps = [
  ...SECTIONS.map((section) => set(counterOf(section), '0')),
  ...SECTIONS.map(readSection),
];

function readSection(section: Section): Step {
  const { key, ids, readId, isKept } = section;
  const keep = isKept ? [setAppValue({ key, value: out(key) })] : [];
  const read = getDataDB(
    { pathOnDb: dbPath(['Seccion_uno', key]), timeToRefresh: '900', isRealTime: false },
    {
      onNoData: stopWaiting(ids),
      errorProcess: stopWaiting(ids, show(home.tryAgain)),
      successProcess: [
        ifEmpty(result('Productos'), stopWaiting(ids), [...keep, fillSection(section)]),
        modify(ids.title, 'text', result('Nombre')),
      ],
    },
  );
  return withId(readId, as(key, read));
}

/** Hides a section that has never shown products, because it would seem to load forever. */
function stopWaiting({ title, list }: Section['ids'], ...more: Steps): Steps {
  return [ifEmpty(control(title, 'text'), [modify(title, 'text', ''), hide(list), ...more])];
}

function fillSection(section: Section) {
  const { key, ids } = section;
  const products = out(key, 'Productos');
  return fillList(
    products,
    { page: pages.home, list: ids.list, horizontal: true, controls: cardOf(section) },
    [
      show(ids.list),
      call(processes.hideSections, {
        SEC_Productos: products,
        Sec_list: control(ids.list),
        sec_length: input(counterOf(section)),
        sec_text: control(ids.title),
      }),
    ],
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
  return compute(withId(section.stockId, test));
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
  // Does nothing: its steps are disabled, because they would hide a section whose products are all
  // sold out. They are only kept because their ids are known outside this project.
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
