import {
  answer,
  call,
  compute,
  give,
  given,
  input,
  item,
  last,
  object,
  on,
  result,
  run,
  type Steps,
} from '../author';
import { controls } from '../controlIds';
import { globalFormatter, toastNotification } from '../kinds';
import { pages } from '../pageIds';
import { processes, type Bodies } from '../processes';
import { fillList, modify, push, when, type ListFill } from '../steps';

import { itemProduct } from './branchColumns';
import {
  formerPrice,
  hiddenWithOffer,
  hiddenWithoutOffer,
  offerText,
  ribbonPicture,
  stockPrice,
} from './productCard';

const { product, search } = controls;

/** Cart lines take picture and name from the product's page, so these are right before it opens. */
export const showOnProductPage = (record: string): Steps => [
  modify(product.picture, 'src', input(record, 'URLS256')),
  modify(product.name, 'text', input(record, 'DESCRIPCION')),
  modify(product.category, 'text', input(record, 'CATEGORIA')),
];

const openedProduct = { Data: input('productos'), ProductoID: input('objectID') };

/** Where the parts of a product lie in the results of the search page. */
export const resultCard: ListFill['controls'] = {
  [search.itemPicture]: { props: { backgroundImage: item('URLS128') } },
  [search.itemCategory]: { props: { text: item('CATEGORIA') } },
  [search.itemDescription]: { props: { text: item('DESCRIPCION') } },
  [search.itemRegular]: { props: { isHidden: hiddenWithOffer(itemProduct) } },
  [search.itemPrice]: { props: { text: stockPrice } },
  [search.itemOffer]: { props: { isHidden: hiddenWithoutOffer(itemProduct) } },
  [search.itemOfferPrice]: { props: { text: offerText(itemProduct) } },
  [search.itemFormerPrice]: {
    props: {
      text: formerPrice,
      'style|textDecoration': compute(
        call(
          processes.priceDecoration,
          { producto: object({ Data: item() }) },
          { onDone: [give(result())] },
        ),
      ),
    },
  },
  [search.itemRibbonBox]: { props: { isHidden: hiddenWithoutOffer(itemProduct) } },
  [search.itemRibbon]: { props: { src: ribbonPicture(itemProduct) } },
};

export const bodies: Bodies = {
  openProduct: [
    when(
      input('desdeCodigoBarras'),
      '==',
      true,
      [
        ...showOnProductPage('productos'),
        push(
          pages.product,
          {
            ...openedProduct,
            desdeCodigoBarras: input('desdeCodigoBarras'),
            viene_de_busqueda_de_barra: true,
          },
          { transition: 'SlideLeft', transitionSpeed: 'Fast' },
        ),
      ],
      [
        ...showOnProductPage('productos'),
        push(pages.product, { ...openedProduct, CantidadInicio: input('CantidadInicio') }),
      ],
    ),
  ],

  renderProducts: [
    fillList(
      input('Products'),
      {
        page: pages.search,
        list: search.results,
        columns: 3,
        controls: {
          ...resultCard,
          [search.item]: {
            props: { isHidden: false },
            events: [on('onPress', run('func_nupLeuL1oJX9BW8bszjxRe'))],
          },
          [search.itemPicture]: { props: { backgroundImage: item('URLS256') } },
          [search.itemDescription]: {
            props: {
              text: compute(
                globalFormatter({
                  originData: item('DESCRIPCION'),
                  originType: 'string',
                  targetType: 'titleCase',
                }),
                give(last()),
              ),
            },
          },
        },
      },
      [answer('onSuccess')],
    ),
  ],
};

export const handlers: Steps = [
  given(
    'func_nupLeuL1oJX9BW8bszjxRe',
    when(
      itemProduct.inBranch('EXISTENCIA'),
      '>',
      '0',
      [
        given(
          'func_vVsVauikqnfwGRetKk6iXj',
          call(processes.openProduct, {
            desdeCodigoBarras: false,
            objectID: item('objectID'),
            productos: item(),
          }),
        ),
      ],
      [toastNotification({ message: 'Sin stock', duration: 'long', gravity: 'bottom' })],
    ),
  ),
];
