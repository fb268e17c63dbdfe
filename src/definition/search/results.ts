import { itemProduct } from '../catalogue/branchColumns';
import { openItem } from '../catalogue/openProduct';
import {
  formerPrice,
  hiddenWithOffer,
  hiddenWithoutOffer,
  offerText,
  ribbonPicture,
  stockPrice,
} from '../catalogue/productCard';
import { controls } from '../controlIds';
import {
  appValue,
  call,
  compute,
  control,
  item,
  object,
  on,
  result,
  returnValue,
  template,
  type Step,
  type Steps,
  type Value,
} from '../dsl';
import { pages } from '../pageIds';
import { processes } from '../processes';
import { fillList, modify, toast, when, type ListFill } from '../steps';

const { search } = controls;

const decoration = call(
  processes.priceDecoration,
  { producto: object({ Data: item() }) },
  { onDone: [returnValue(result())] },
);

/** The properties of each control in a search result. */
const card: ListFill['controls'] = {
  [search.itemPicture]: { props: { backgroundImage: itemProduct.at('URLS128') } },
  [search.itemCategory]: { props: { text: itemProduct.at('CATEGORIA') } },
  [search.itemDescription]: { props: { text: itemProduct.at('DESCRIPCION') } },
  [search.itemRegular]: { props: { isHidden: hiddenWithOffer(itemProduct) } },
  [search.itemPrice]: { props: { text: stockPrice } },
  [search.itemOffer]: { props: { isHidden: hiddenWithoutOffer(itemProduct) } },
  [search.itemOfferPrice]: { props: { text: offerText(itemProduct) } },
  [search.itemFormerPrice]: {
    props: { text: formerPrice, 'style|textDecoration': compute(decoration) },
  },
  [search.itemRibbonBox]: { props: { isHidden: hiddenWithoutOffer(itemProduct) } },
  [search.itemRibbon]: { props: { src: ribbonPicture(itemProduct) } },
};

export const fillResults = (products: Value, changes: ListFill['controls'], onDone: Steps): Step =>
  fillList(
    products,
    {
      page: pages.search,
      list: search.results,
      columns: 3,
      controls: { ...card, ...changes },
    },
    onDone,
  );

export const showProducts = (
  products: Value,
  onDone: Steps,
  category: 'CATEGORIA' | 'CATEGORIAAPP' = 'CATEGORIA',
) =>
  fillResults(
    products,
    {
      [search.itemCategory]: { props: { text: itemProduct.at(category) } },
      [search.item]: {
        events: [
          on(
            'onPress',
            when(itemProduct.inBranch('EXISTENCIA'), '>', '0', [openItem], [toast('Sin stock')]),
          ),
        ],
      },
    },
    onDone,
  );

export const showCount = modify(
  search.count,
  'text',
  template('${shown} de ${found} resultado(s)', {
    shown: appValue('productos', 'length'),
    found: appValue('nbHits'),
  }),
);

/** Fills the list again if it is incomplete, because opening a product interrupts the filling. */
export const showMissingResults = when(
  control(search.results, 'controls.length'),
  '<',
  appValue('productos', 'length'),
  [showProducts(appValue('productos'), [showCount])],
);
