import { addToCart } from '../cart/addToCart';
import { openCart, showCartCount } from '../cart/openCart';
import { keepComment, noteChoice } from '../cart/openQuantity';
import {
  buyByPiece,
  buyByWeight,
  lessPieces,
  lessWeight,
  morePieces,
  moreWeight,
} from '../cart/quantity';
import { toggleFavourite } from '../catalogue/favourites';
import { showPhoto, showProduct } from '../catalogue/product';
import { openGallery, openInformation } from '../catalogue/productSheets';
import { choiceTab } from '../components/choice';
import {
  button,
  icon,
  iconButton,
  pageStyle,
  pageTitle,
  picture,
  productGround,
  row,
  scroll,
  sheet,
  text,
  topBar,
  view,
} from '../components/elements';
import { field } from '../components/field';
import { styleOf } from '../components/look';
import { priceBar } from '../components/totals';
import { controls } from '../controlIds';
import { on, type Steps } from '../dsl';
import { pages } from '../pageIds';
import type { ControlSource, PageSource } from '../pageSource';
import { closeSheet } from '../steps';

const { product } = controls;

const pill = (label: string, onPress: Steps) =>
  button(label, {
    height: 44,
    radius: 22,
    padding: [0, 16],
    margin: [0, 8, 0, 0],
    background: 'black.50',
    color: 'black.800',
    size: 14,
    onPress,
  });

const step = (name: string, onPress: Steps) =>
  view(
    {
      width: 52,
      height: 52,
      radius: 26,
      background: 'primary.50',
      align: 'center',
      justify: 'center',
      events: [on('onPress', noteChoice, ...onPress)],
    },
    icon(name, { color: 'primary.500' }),
  );

const stepper = (width: number, less: Steps, more: Steps, ...value: ControlSource[]) =>
  row({ width, justify: 'between' }, step('remove', less), row({}, ...value), step('add', more));

interface Quantity {
  id: string;
  priceId: string;
  unit: string;
}

/** The price has its own line, so that $99,999.99 fits even with large fonts. */
const quantity = ({ id, priceId, unit }: Quantity, choice: ControlSource) =>
  view(
    { id, isHidden: true, margin: [20, 0, 0, 0] },
    row(
      { align: 'end', margin: [0, 0, 8, 0] },
      text('', { id: priceId, size: 20, bold: true }),
      text(unit, { size: 14, color: 'black.600', margin: [0, 0, 2, 6] }),
    ),
    row({ justify: 'between' }, text('Cantidad', { bold: true }), choice),
  );

const weight = quantity(
  { id: product.weightBox, priceId: product.kiloPrice, unit: 'por kilo' },
  stepper(
    200,
    lessWeight,
    moreWeight,
    field({
      id: product.weight,
      label: 'Cantidad',
      width: 60,
      padding: 0,
      background: 'transparent',
      border: 0,
      size: 24,
      disabled: true,
      textAlign: 'right',
    }),
    field({
      id: product.unit,
      label: 'Unidad',
      width: 36,
      padding: [0, 0, 0, 4],
      background: 'transparent',
      border: 0,
      color: 'black.600',
      disabled: true,
    }),
  ),
);

const pieces = quantity(
  { id: product.pieceBox, priceId: product.piecePrice, unit: 'por pieza' },
  stepper(168, lessPieces, morePieces, text('1', { id: product.pieces, size: 24, bold: true })),
);

const offer = row(
  {
    id: product.offerPanel,
    isHidden: true,
    height: 60,
    radius: 16,
    padding: [0, 12],
    margin: [20, 0, 0, 0],
    background: 'secondary.50',
  },
  picture(undefined, { id: product.ribbon, width: 36, height: 36, margin: [0, 12, 0, 0] }),
  text('Promoción en tu sucursal', { bold: true }),
);

export const page: PageSource = {
  id: pages.product,
  tag: 'page',
  showsPrices: true,
  label: 'Producto',
  avoidKeboard: true,
  style: pageStyle(),
  events: [
    on('onLoad', ...showProduct, ...showCartCount(product.cart)),
    on('onFirstLoad', closeSheet),
  ],
  topNavigationBar: topBar(
    '',
    iconButton('favorite_border', {
      id: product.favourite,
      color: 'primary.500',
      events: [on('onPress', ...toggleFavourite)],
    }),
    iconButton('shopping_cart', { id: product.cart, events: [on('onPress', ...openCart())] }),
  ),
  controls: [
    scroll(
      { absolute: { top: 0, right: 0, bottom: 84, left: 0 } },
      view(
        { padding: [0, 16, 20, 16] },
        view(
          { align: 'center' },
          view(
            { id: product.frame, width: '100%' },
            productGround({
              absolute: { left: 0, top: 0, right: 0, bottom: 0 },
              radius: 24,
              size: 96,
            }),
            picture(undefined, {
              id: product.picture,
              width: '100%',
              height: 296,
              radius: 24,
              label: 'Ver la foto',
              events: [on('onPress', showPhoto)],
            }),
          ),
        ),
        text('', { id: product.category, size: 14, color: 'black.600', margin: [20, 0, 4, 0] }),
        pageTitle('', { id: product.name }),
        row(
          { margin: [12, 0, 0, 0] },
          pill('Información', openInformation),
          pill('Galería', openGallery),
        ),
        offer,
        row(
          { id: product.unitTabs, isHidden: true, justify: 'between', margin: [20, 0, 0, 0] },
          choiceTab(product.byWeight, 'Por peso', [noteChoice, ...buyByWeight]),
          choiceTab(product.byPiece, 'Por pieza', [noteChoice, ...buyByPiece]),
        ),
        weight,
        pieces,
        text('Ya está en tu carrito: aquí ajustas la cantidad', {
          id: product.inCart,
          isHidden: true,
          size: 14,
          color: 'black.600',
          margin: [12, 0, 0, 0],
        }),
        field({
          id: product.comment,
          hint: 'Agrega un comentario',
          icon: 'edit',
          margin: [20, 0, 0, 0],
          events: [on('onChange', ...keepComment)],
        }),
      ),
    ),
    priceBar(product.linePrice, 'Agregar', { id: product.add, onPress: addToCart }),
  ],
  bottomMenuSheet: sheet('Galería', {
    tag: 'webView',
    id: product.gallery,
    style: styleOf({ width: '100%', height: 420 }),
  }),
};
