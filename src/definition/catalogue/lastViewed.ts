import { call, control, dbPath, input, result, run, update, type Steps } from '../author';
import { controls } from '../controlIds';
import { money } from '../handlers/values';
import { getDataLocal, setDataLocal, setPageValue, toastNotification } from '../kinds';
import { processes } from '../processes';
import { hide, modify, show, when } from '../steps';

import { inputProduct } from './branchColumns';
import { writeOffer } from './productCard';

const { home } = controls;

const PLACE = ['Producto Reciente', '0'] as const;

/** The device remembers one product, the last that was opened. */
export const rememberProduct: Steps = [
  setDataLocal({ updates: update([PLACE], { Producto: input('Data') }) }),
];

const product = inputProduct('Producto');

const showCard = (isHidden: boolean) =>
  call(processes.showControl, { Control: control(home.lastViewed), isHidden });

const plainPrice: Steps = [
  modify(home.lastViewedPrice, 'style.textDecoration', ''),
  hide(home.lastViewedOffer),
];

const showPrices: Steps = [
  modify(home.lastViewedPrice, 'text', money(product.inBranch('PRECIO'))),
  call(
    processes.offerPrice,
    { Producto: product.record },
    {
      onEmpty: plainPrice,
      onPrice: [
        writeOffer(product, home.lastViewedOffer),
        show(home.lastViewedOffer),
        run('tzXmVtDSw1egZz1gpXHt4b'), // the regular price, struck through unless it is paid
      ],
    },
  ),
  showCard(false),
];

/** Its card on the home page, with the prices of the chosen branch. */
export const showLastViewed: Steps = [
  getDataLocal(
    { pathOnLS: dbPath(PLACE), isRealTime: false },
    {
      onNoData: [showCard(true)],
      errorProcess: [showCard(true)],
      successProcess: [
        setPageValue({ key: 'Producto', value: result('Producto') }),
        modify(home.lastViewedPicture, 'src', product.at('URLS512')),
        modify(home.lastViewedName, 'text', product.at('DESCRIPCION')),
        when(
          product.inBranch('EXISTENCIA'),
          '>',
          '0',
          [when(product.inBranch('PRECIO'), '>', '0', showPrices, [showCard(true)])],
          [modify(home.lastViewedPrice, 'text', 'SIN STOCK'), ...plainPrice, showCard(false)],
        ),
      ],
    },
  ),
];

export const openLastViewed: Steps = [
  when(
    product.inBranch('EXISTENCIA'),
    '>',
    '0',
    [
      call(processes.openProduct, {
        objectID: product.at('objectID'),
        productos: product.record,
      }),
    ],
    [toastNotification({ message: 'Sin stock', duration: 'long', gravity: 'bottom' })],
  ),
];
