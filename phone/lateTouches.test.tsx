import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { AppStateConstants } from '@/shell/appState/constants';
import { isIgnoringTaps } from '@/shell/taps';

import { prepareApp } from '../test/prepareApp';
import { note, self } from '../test/records';

/** Reports a touch of this text, as a busy phone does: by now, something else may cover the text. */
function touch(text: string) {
  const view = screen.getByText(text, { includeHiddenElements: true });
  fireEvent(view, 'click', { nativeEvent: { changedTouches: [] } });
}
const accepted = () => waitFor(() => expect(isIgnoringTaps()).toBe(false));

test('a touch that a busy phone reports late presses nothing beneath a new page or the loader', async () => {
  const { Pages, store, trace } = await prepareApp({
    pages: {
      cart: {
        id: 'cart',
        tag: 'page',
        initialPage: true,
        controls: [
          {
            id: 'next',
            tag: 'button',
            text: 'Continuar',
            events: [{ id: 'evn_next', type: 'onPress', process: ['next'] }],
          },
          { id: 'country', tag: 'Picker', placeHolder: 'País', items: [{ label: 'México' }] },
        ],
      },
      order: { id: 'order', tag: 'page' },
    },
    functions: { next: note(self('pressed')) },
  });
  render(<Pages />);
  const country = await screen.findByText('País');
  const send = (type: AppStateConstants, payload?: object) =>
    act(() => void store.dispatch({ type, payload }));
  const touchNext = async () => {
    touch('Continuar');
    await act(() => new Promise(setImmediate));
    return trace.splice(0);
  };
  await accepted();
  expect(await touchNext()).toEqual(['pressed']);
  send(AppStateConstants.LOADING_PAGE_REQUEST_OPEN);
  expect(await touchNext()).toEqual([]);
  send(AppStateConstants.LOADING_PAGE_REQUEST_CLOSE);
  await accepted();
  send(AppStateConstants.ROUTING_PUSH, { pageId: 'order' });
  expect(await touchNext()).toEqual([]);
  send(AppStateConstants.ROUTING_GO_BACK);
  await accepted();

  // phones draw a list of options above all pages, also above one that a notification opens
  fireEvent.press(country);
  send(AppStateConstants.ROUTING_PUSH, { pageId: 'order' });
  await accepted();
  touch('México');
  expect(screen.queryByText('México', { includeHiddenElements: true })).toBeNull(); // it has closed
});
