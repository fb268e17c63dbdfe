import { openRegistration } from '../cards/registration';
import { readCards, showCards } from '../cards/savedCards';
import {
  bottomBar,
  button,
  heading,
  iconButton,
  list,
  pageStyle,
  picture,
  text,
  topBar,
  view,
} from '../components/elements';
import { smallFailureView } from '../components/pageData';
import { payOnDelivery } from '../components/payOnDelivery';
import { controls } from '../controlIds';
import { on, run } from '../dsl';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';
import { back, closeLoader } from '../steps';

const { cards } = controls;

const savedCard = view(
  { width: '100%', height: 88 },
  view(
    {
      id: cards.frame,
      height: 76,
      radius: 20,
      border: 2,
      borderColor: 'black.100',
      background: 'white',
    },
    view(
      {
        id: cards.choose,
        isGuarded: true,
        height: 72,
        justify: 'center',
        padding: [0, 52, 0, 70],
      },
      picture(undefined, {
        id: cards.brand,
        width: 44,
        height: 44,
        radius: 14,
        absolute: { left: 12, top: 14 },
      }),
      text('', { id: cards.number, bold: true, numberOfLines: 2 }),
      text('', { id: cards.name, size: 14, color: 'black.600', numberOfLines: 1 }),
    ),
    iconButton('delete_outline', {
      id: cards.remove,
      isGuarded: true,
      color: 'black.500',
      absolute: { right: 4, top: 12 },
    }),
  ),
);

export const page: PageSource = {
  id: pages.cards,
  tag: 'page',
  style: pageStyle(),
  events: [on('onLoad', ...showCards)],
  topNavigationBar: topBar('Método de pago'),
  controls: [
    view(
      { padding: [8, 16, 0, 16] },
      text('Pagas con', { size: 14, color: 'black.600' }),
      text('', { id: cards.method, size: 20, bold: true, margin: [4, 0, 16, 0] }),
      payOnDelivery(cards, [closeLoader(), back()]),
      heading('Tus tarjetas', { margin: [24, 0, 12, 0] }),
      text('Aún no tienes tarjetas guardadas.', {
        id: cards.empty,
        color: 'black.600',
        isHidden: true,
      }),
    ),
    view(
      { absolute: { left: 16, top: 180, right: 16, bottom: 84 } },
      smallFailureView(cards.failed, [run(readCards)]),
      list({ id: cards.list, width: '100%', height: '100%' }, savedCard),
    ),
    bottomBar(button('Agregar tarjeta', { width: '100%', onPress: openRegistration })),
  ],
};
