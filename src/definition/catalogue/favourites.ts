import { deleteDataDB, getDataDB, isLoggedIn, setDataDB } from '../builtInFunctions';
import { readForPage } from '../components/pageData';
import { controls } from '../controlIds';
import {
  call,
  control,
  dbPath,
  input,
  item,
  itemId,
  on,
  result,
  runCallback,
  self,
  updates,
  userId,
  withId,
  type Steps,
  type Value,
} from '../dsl';
import { pages } from '../pageIds';
import { processes, type Bodies } from '../processes';
import {
  closeLoader,
  endWithToast,
  fillList,
  hide,
  modify,
  openLoader,
  show,
  toast,
  when,
} from '../steps';
import { titleCase } from '../texts';

import { openByCode } from './openProduct';

const { favourites, product } = controls;

const FILLED = 'favorite';
const OUTLINED = 'favorite_border';

const notSaved = endWithToast('Inténtelo nuevamente');

/** Database path of a favourite. Its key is the product's name. */
const favourite = (name: Value) => dbPath(['Favoritos', userId], ['Productos', name]);

export const bodies: Bodies = {
  isFavourite: [
    getDataDB(
      { pathOnDb: favourite(input('ProductoID')), isRealTime: false },
      {
        successProcess: [withId('func_dhecPaP51VWzkXRUdDdFAN', runCallback('onIcono', FILLED))],
        onNoData: [withId('func_8KTofURQKzPSqQZ2qoxxHL', runCallback('onIcono', OUTLINED))],
        errorProcess: [runCallback('onIcono', OUTLINED)],
      },
    ),
  ],
};

// ---------- the heart on the product's page

export const showHeart: Steps = [
  call(
    processes.isFavourite,
    { ProductoID: input('Data', 'DESCRIPCION') },
    { onIcono: [modify(product.favourite, 'src.name', result())] },
  ),
];

/** Updates the heart icon after saving. Reading the favourite again would take longer. */
const showSaved = (icon: string): Steps => [
  modify(product.favourite, 'src.name', icon),
  closeLoader(),
];

export const toggleFavourite: Steps = [
  isLoggedIn(
    {},
    {
      isNotLoggedIn: [toast('Inicia sesión para guardar tus favoritos')],
      isLoggedIn: [
        openLoader(),
        when(
          control(product.favourite, 'src.name'),
          '!=',
          FILLED,
          [addFavourite()],
          [
            deleteDataDB(
              { updates: favourite(input('Data', 'DESCRIPCION')), shouldUpdateDbCache: true },
              { sucessProcess: showSaved(OUTLINED), errorProcess: [notSaved] },
            ),
          ],
        ),
      ],
    },
  ),
];

function addFavourite() {
  return setDataDB(
    {
      updates: updates(
        [
          [
            ['Favoritos', userId],
            ['Productos', input('Data', 'DESCRIPCION')],
          ],
          {
            CATEGORIAAPP: input('Data', 'CATEGORIAAPP'),
            CODIGO: input('Data', 'CODIGO'),
            DESCRIPCION: input('Data', 'DESCRIPCION'),
            IMAGE: input('Data', 'URLS256'),
          },
        ],
        [[['Favoritos', userId]], { UsuarioID: userId }],
      ),
      shouldUpdateDbCache: true,
    },
    { sucessProcess: showSaved(FILLED), errorProcess: [notSaved] },
  );
}

// ---------- the page of all favourites

export const showFavourites = readForPage(
  { waiting: favourites.list, failed: favourites.failed },
  getDataDB(
    {
      pathOnDb: dbPath(['Favoritos', userId], ['Productos']),
      isRealTime: true,
      timeToRefresh: '8400',
    },
    {
      onNoData: [hide(favourites.list), show(favourites.empty)],
      successProcess: [show(favourites.list), hide(favourites.empty), fillFavourites()],
    },
  ),
);

function fillFavourites() {
  return fillList(result(), {
    page: pages.favourites,
    list: favourites.list,
    controls: {
      [favourites.itemPicture]: { props: { backgroundImage: item('IMAGE') } },
      [favourites.itemName]: { props: { text: titleCase(item('DESCRIPCION')) } },
      [favourites.itemCategory]: { props: { text: item('CATEGORIAAPP') } },
      [favourites.item]: { events: [on('onPress', ...openByCode(item('CODIGO')))] },
      [favourites.remove]: { events: [on('onPress', ...removeFavourite())] },
    },
  });
}

/**
 * Empties the heart icon at once, because without a connection the deletion takes seconds to fail.
 */
function removeFavourite(): Steps {
  return [
    modify(self, 'src.name', OUTLINED),
    deleteDataDB(
      { updates: favourite(itemId), shouldUpdateDbCache: true },
      { errorProcess: [notSaved, modify(self, 'src.name', FILLED)] },
    ),
  ];
}
