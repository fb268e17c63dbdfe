import { showAddresses } from '../branches/addresses';
import { isLoggedIn } from '../builtInFunctions';
import {
  bottomBar,
  button,
  heading,
  icon,
  iconButton,
  list,
  pageStyle,
  row,
  text,
  topBar,
  view,
} from '../components/elements';
import { emptyState } from '../components/emptyStates';
import { failureView } from '../components/pageData';
import { controls } from '../controlIds';
import { input, on, run } from '../dsl';
import { pages } from '../pageIds';
import type { ControlSource, PageSource } from '../pageSource';
import { push, replaceTop } from '../steps';

const { address, body, edit, empty, item, title, actions, label, mark, remove } =
  controls.addresses;

/** Frame and check mark are invisible until a flow colours those of the current address. */
const savedAddress: ControlSource = view(
  { id: item, height: 92, padding: [12, 16, 0, 16] },
  view(
    {
      id: body,
      isGuarded: true,
      height: 80,
      radius: 16,
      border: 2,
      borderColor: 'black.50',
      background: 'black.50',
      padding: [0, 100, 0, 16],
      justify: 'center',
    },
    row(
      { id: title },
      text('', { id: label, bold: true, numberOfLines: 1 }),
      icon('check_circle', { id: mark, size: 20, color: 'black.50', margin: [0, 0, 0, 6] }),
    ),
    text('', {
      id: address,
      size: 14,
      color: 'black.600',
      margin: [4, 0, 0, 0],
      numberOfLines: 2,
    }),
  ),
  row(
    { id: actions, absolute: { top: 28, right: 22 } },
    iconButton('edit', { id: edit, size: 22, color: 'black.500' }),
    iconButton('delete_outline', { id: remove, color: 'black.500' }),
  ),
);

export const page: PageSource = {
  id: pages.addresses,
  tag: 'page',
  style: pageStyle(),
  topNavigationBar: topBar('Direcciones'),
  events: [
    on(
      'onLoad',
      isLoggedIn(
        {},
        {
          isLoggedIn: showAddresses,
          isNotLoggedIn: [replaceTop(pages.signIn)],
        },
      ),
    ),
  ],
  controls: [
    heading('Ubicaciones guardadas', { id: controls.addresses.heading, margin: [16, 16, 0, 16] }),
    list(
      { id: controls.addresses.list, absolute: { top: 48, right: 0, bottom: 84, left: 0 } },
      savedAddress,
    ),
    emptyState({
      id: empty,
      isHidden: true,
      padding: [0, 32, 84, 32],
      art: 'delivery',
      artHeight: 175,
      title: 'Aún no tienes direcciones',
      hint: 'Agrega una y te llevamos ahí tus pedidos.',
    }),
    failureView(controls.addresses.failed, showAddresses.map(run)),
    bottomBar(
      button('Agregar dirección', {
        width: '100%',
        onPress: [push(pages.addressSearch, { cart_process: input('cart_process') })],
      }),
    ),
  ],
};
