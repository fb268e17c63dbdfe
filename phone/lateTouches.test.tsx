import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { AppStateConstants } from '@/shell/appState/constants';

import { prepareApp } from '../test/prepareApp';

/** Whether a touch of this text can press it. The phone first asks all views around it. */
function isReachable(text: string) {
  let view = screen.getByText(text, { includeHiddenElements: true }).parent;
  while (view && !view.props.onStartShouldSetResponderCapture?.()) view = view.parent;
  return !view;
}
const waitUntilReachable = (text: string) => waitFor(() => expect(isReachable(text)).toBe(true));

test('a touch that a busy phone reports late presses nothing beneath a new page or the loader', async () => {
  const { Pages, store } = await prepareApp({
    pages: {
      cart: {
        id: 'cart',
        tag: 'page',
        initialPage: true,
        controls: [
          { id: 'next', tag: 'button', text: 'Continuar' },
          { id: 'country', tag: 'Picker', placeHolder: 'País', items: [{ label: 'México' }] },
        ],
      },
      order: { id: 'order', tag: 'page' },
    },
  });
  render(<Pages />);
  const country = await screen.findByText('País');
  const send = (type: AppStateConstants, payload?: object) =>
    act(() => void store.dispatch({ type, payload }));
  const isReachableAfter = (type: AppStateConstants, payload?: object) => {
    send(type, payload);
    return isReachable('Continuar');
  };
  const order = { pageId: 'order' };
  await waitUntilReachable('Continuar');
  expect(isReachableAfter(AppStateConstants.LOADING_PAGE_REQUEST_OPEN)).toBe(false);
  send(AppStateConstants.LOADING_PAGE_REQUEST_CLOSE);
  await waitUntilReachable('Continuar');
  expect(isReachableAfter(AppStateConstants.ROUTING_PUSH, order)).toBe(false);
  send(AppStateConstants.ROUTING_GO_BACK);
  await waitUntilReachable('Continuar');

  // phones draw a list of options above all pages, also above one that a notification opens
  fireEvent.press(country);
  send(AppStateConstants.ROUTING_PUSH, order);
  await waitUntilReachable('México');
});
