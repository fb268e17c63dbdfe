import { getDataDB } from '../builtInFunctions';
import { controls } from '../controlIds';
import { call, computeLater, dbPath, item, itemId, on, result, returnValue, withId } from '../dsl';
import { recordId } from '../ids';
import { pages } from '../pageIds';
import { processes } from '../processes';
import { fillList, hide, show } from '../steps';

import { singlePrice } from './itemPrices';
import { openByCode } from './openProduct';

const { breakfastShelf, dairyShelf, drinkShelf, householdShelf, petShelf } = controls;

/** Categories whose promoted products get a row of their own on the categories page. */
export const SHELVES = [
  { category: 'MASCOTAS', title: 'Para tu mascota', ids: petShelf },
  { category: 'BEBIDAS', title: 'Bebidas', ids: drinkShelf },
  { category: 'HOGAR', title: 'Para el hogar', ids: householdShelf },
  { category: 'LACTEOS', title: 'Lácteos', ids: dairyShelf },
  { category: 'ABARROTES P DESAYUNO', title: 'Para el desayuno', ids: breakfastShelf },
];

const smallPicture = (category: string) =>
  computeLater(
    call(
      processes.resizePicture,
      {
        Size: '120',
        categoria: category,
        id: itemId,
        'original image': item('Imagen'),
        'resized image': item('imagekey'),
      },
      { SRC: [returnValue(result())] },
    ),
  );

const open = openByCode(itemId);

/**
 * Reads the products without a cache. Cached ones may lack the newest thumbnails, which the app
 * would then create a second time.
 */
export const fillShelves = SHELVES.map(({ category, ids }) =>
  withId(
    recordId(`shelf ${category}`),
    getDataDB(
      { pathOnDb: dbPath(['Productos por categoria', category], ['Productos']) },
      {
        onNoData: [hide(ids.box)],
        successProcess: [
          fillList(result(), {
            page: pages.categories,
            list: ids.list,
            horizontal: true,
            controls: {
              [ids.item]: { events: [on('onPress', ...open)] },
              [ids.picture]: { props: { src: smallPicture(category) } },
              [ids.name]: { props: { text: item('Nombre') } },
              [ids.price]: { props: { text: singlePrice } },
            },
          }),
          show(ids.box),
        ],
      },
    ),
  ),
);
