import type { Control, Page } from '@/definition/controlRecords';
import type { BuildOrders } from '@/definition/types';
import { setObjectPropByPath } from '@/shell/values';

import { makeStore } from '../../../test/makeStore';

import { AppStateConstants } from './constants';
import {
  appStateSelectBOInitialPageId,
  appStateSelectBOPageById,
  appStateSelectControlParentById,
  appStateSelectFC,
  appStateSelectRoutingStack,
  appStateSelectRoutingStackCurrentPageId,
  appStateSelectRoutingStackCurrentRouteTransition,
} from './selectors';

const text = (id: string, value = ''): Control => ({ id, tag: 'text', text: value });
const view = (id: string, ...controls: Control[]): Control => ({ id, tag: 'View', controls });

const definition = (): BuildOrders => ({
  pages: {
    cart: {
      id: 'cart',
      tag: 'page',
      initialPage: true,
      controls: [view('box', text('total', '$0'), text('note')), text('other')],
      topNavigationBar: { id: 'bar', tag: 'topNavBar', controls: [text('title')] },
    },
    list: { id: 'list', tag: 'page', controls: [{ id: 'rows', tag: 'flatList', controls: [] }] },
  },
  menus: {
    sideMenu: {
      id: 'menu',
      tag: 'sideMenu',
      style: { width: { value: 300 } },
      controls: [text('member')],
    },
  },
});

function prepareStore(buildOrders = definition()) {
  const store = makeStore({ buildOrders });
  const get = (id: string) => appStateSelectFC(store.getState()).get(id)?.control as any;
  const update = (id: string, dataToUpdate: object) =>
    store.dispatch({
      type: AppStateConstants.BO_UPDATE_CONTROL_BY_ID,
      payload: { control: { id }, dataToUpdate },
    });
  /** Changes a control as flows do: they write back a copy of the whole record. */
  const modify = (id: string, path: string, value: unknown) =>
    update(id, setObjectPropByPath(get(id), path.split('.'), value));
  const page = (id: string) => appStateSelectBOPageById(id)(store.getState()) as Page;
  return { store, get, update, modify, page };
}

describe('controls', () => {
  test('a changed text is kept when its container is hidden and shown again', () => {
    const { modify, page } = prepareStore();
    modify('total', 'text', '$120.00');
    modify('box', 'isHidden', true);
    modify('box', 'isHidden', false);
    expect(page('cart').controls).toEqual([
      { ...view('box', text('total', '$120.00'), text('note')), isHidden: false },
      text('other'),
    ]);
  });

  test.each([
    ['total', 'cart'],
    ['title', 'cart'],
    ['member', 'menu'],
    ['rows', 'list'],
  ])('a change to %s also updates its ancestors, and no other record', (id, root) => {
    const { store, get, update } = prepareStore();
    const before = store.getState();
    update(id, { isHidden: true });

    const { buildOrders } = store.getState();
    const holders = [...Object.values(buildOrders.pages!), buildOrders.menus!.sideMenu];
    expect(holders.find((holder) => holder?.id === root)).toBe(get(root));
    const changed = new Set<string>();
    for (let at = id; at; at = appStateSelectControlParentById(at)(store.getState())?.id ?? '') {
      changed.add(at);
    }
    expect(changed).toContain(root);
    for (const other of ['cart', 'box', 'total', 'note', 'other', 'bar', 'title', 'list', 'menu']) {
      const isSame = get(other) === appStateSelectFC(before).get(other)?.control;
      expect([other, isSame]).toEqual([other, !changed.has(other)]);
    }
  });

  test('updating a field to undefined removes its value and keeps the other fields', () => {
    const { get, update } = prepareStore();
    update('total', { takePhoto: true });
    update('total', { takePhoto: undefined });
    expect(get('total')).toEqual(text('total', '$0'));
  });

  test('an update without a change, or for an unknown control, keeps the same state object', () => {
    const { store, update } = prepareStore();
    const before = store.getState();
    update('total', { text: '$0' });
    update('absent', { text: 'x' });
    expect(store.getState()).toBe(before);
  });

  test('list items can be found by id, and replaced ones until the list is filled again', () => {
    const { store, get, update, page } = prepareStore();
    const fill = (...ids: string[]) =>
      update('rows', { controls: ids.map((id) => view(id, text(`${id}-name`))) });
    fill('a');
    fill('a', 'b');
    update('b-name', { text: 'Leche' });
    expect(page('list').controls).toMatchObject([
      { controls: [{}, view('b', text('b-name', 'Leche'))] },
    ]);

    fill('c');
    const before = store.getState().buildOrders;
    update('b-name', { text: 'Pan' });
    expect(get('b-name').text).toBe('Pan');
    expect(store.getState().buildOrders).toBe(before);

    fill('d');
    expect(['b', 'b-name', 'c-name', 'd-name'].map((id) => !!get(id))).toEqual([
      false,
      false,
      true,
      true,
    ]);
  });

  test('the item template stays available after the list has been filled', () => {
    const template = [view('item', text('name'))];
    const { store, get, update } = prepareStore({
      pages: {
        p: {
          id: 'p',
          tag: 'page',
          controls: [{ id: 'rows', tag: 'flatList', controls: template }],
        },
      },
    });
    for (const id of ['a', 'b', 'c']) update('rows', { controls: [text(id)] });
    expect(appStateSelectFC(store.getState()).get('rows')?.itemTemplate).toBe(template);
    expect(get('name')).toEqual(text('name'));
  });
});

describe('routes', () => {
  const types = AppStateConstants;

  function makeRoutes() {
    const { store } = prepareStore();
    const send = (type: AppStateConstants, payload?: unknown) => store.dispatch({ type, payload });
    const push = (pageId: string) => {
      send(types.ROUTING_PUSH, { pageId });
      return { key: appStateSelectRoutingStack(store.getState()).at(-1)!.key };
    };
    const pages = () => appStateSelectRoutingStack(store.getState()).map(({ pageId }) => pageId);
    return { store, send, push, pages };
  }

  test('the first page with `initialPage` becomes the first route', () => {
    const page = (id: string, initialPage?: boolean): Page => ({ id, tag: 'page', initialPage });
    const { store } = prepareStore({
      pages: { p1: page('p1'), p2: page('p2', true), p3: page('p3', true) },
    });
    expect(appStateSelectBOInitialPageId(store.getState())).toBe('p2');
    expect(appStateSelectRoutingStackCurrentPageId(store.getState())).toBe('p2');
    expect(
      appStateSelectRoutingStack(prepareStore({ pages: { p1: page('p1') } }).store.getState()),
    ).toEqual([]);
  });

  test('going back twice during the animation closes only one page', () => {
    const { send, push, pages } = makeRoutes();
    const top = push('list');
    send(types.ROUTING_GO_BACK, top);
    send(types.ROUTING_GO_BACK, top);
    expect(pages()).toEqual(['cart']);
    send(types.ROUTING_GO_BACK);
    expect(pages()).toEqual(['cart']);
  });

  test('a page opened during a replace animation stays, and back leads to the replacing page', () => {
    const { send, push, pages } = makeRoutes();
    const replacing = push('home');
    push('product');
    send(types.ROUTING_CLEAR_AFTER_REPLACE_ANIMATION, replacing);
    expect(pages()).toEqual(['home', 'product']);
    send(types.ROUTING_GO_BACK);
    send(types.ROUTING_CLEAR_AFTER_REPLACE_ANIMATION, { key: 'gone' });
    expect(pages()).toEqual(['home']);
  });

  test('replacing the top route creates a new key, changing it keeps the key', () => {
    const { store, send, push } = makeRoutes();
    const { key } = push('list');
    const top = () => appStateSelectRoutingStack(store.getState()).at(-1)!;
    send(types.ROUTING_SET_CURRENT_ROUTE_TRANSITION, { type: 'FadeOut', speed: 'Fast' });
    send(types.ROUTING_DANGEROUSLY_SET_CURRENTPAGE_PARAM, { paramKey: 'total', paramValue: 5 });
    expect(top()).toMatchObject({ key, params: { total: 5 } });
    expect(appStateSelectRoutingStackCurrentRouteTransition(store.getState())).toEqual({
      type: 'FadeOut',
      speed: 'Fast',
    });
    send(types.ROUTING_REPLACE_TOP, { pageId: 'list' });
    expect(top().key).not.toBe(key);
  });
});
