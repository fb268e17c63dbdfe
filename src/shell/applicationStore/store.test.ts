import {
  ApplicationStoreActionTypes,
  buildAppResetAction,
  buildAppSetIsBottomMenuOpenedAction,
  buildAppSetIsSideMenuOpenedAction,
  buildAppUpdateAlertContextAction,
} from './actions';
import { selectPreloadedSplashScreenById } from './selectors';
import {
  appSetCustomFontName,
  applicationStore,
  updateApplicationAppNotUpdated,
  updateApplicationPreloadedSplashScreens,
} from './store';

const { dispatch, getState } = applicationStore;

test('actions with a number as their type reach their slice', () => {
  expect(getState().auth.rendererCurrentUser).toBeNull();
  const action = {
    type: ApplicationStoreActionTypes.SET_RENDERER_CURRENT_USER,
    payload: { uid: 'ana' },
  };
  expect(dispatch(action)).toBe(action);
  expect(getState().auth.rendererCurrentUser).toEqual({ uid: 'ana' });
});

test('the side menu action sets the given value, or toggles the menu without one', () => {
  const isOpened = (flag?: boolean) => {
    dispatch(buildAppSetIsSideMenuOpenedAction(flag));
    return getState().appState.sideMenuContext.isOpened;
  };
  expect([isOpened(), isOpened(), isOpened(false), isOpened(true), isOpened(true)]).toEqual([
    true,
    false,
    false,
    true,
    true,
  ]);
});

test('a reset closes everything above the pages, but keeps the font and the splash screens', () => {
  const { lastApplicationOpenedId } = getState().previewer;
  expect(selectPreloadedSplashScreenById(getState())).toBeUndefined();
  updateApplicationPreloadedSplashScreens({
    [lastApplicationOpenedId]: { splashScreenUrl: 'first' },
    other: { splashScreenUrl: 'second' },
  });
  updateApplicationAppNotUpdated();
  appSetCustomFontName('Lato');
  dispatch(buildAppSetIsBottomMenuOpenedAction({ pageId: 'cart', flag: true }));
  dispatch(buildAppSetIsBottomMenuOpenedAction({ pageId: 'home', flag: false }));
  dispatch(buildAppUpdateAlertContextAction({ isOpened: true, title: 'Pedido' }));
  expect(getState()).toMatchObject({
    previewer: { isAppNotUpdatedOpened: true },
    appState: {
      bottomMenuFlagsByPage: { cart: true, home: false },
      openAlert: { isOpened: true, title: 'Pedido' },
    },
  });

  dispatch(buildAppResetAction());
  expect(getState().previewer.isAppNotUpdatedOpened).toBe(false);
  expect(getState().previewer.preloadedSplashScreens.other).toBe('second');
  expect(selectPreloadedSplashScreenById(getState())).toBe('first');
  expect(getState().appState).toMatchObject({
    customFontName: 'Lato',
    bottomMenuFlagsByPage: {},
    openAlert: { isOpened: false },
    sideMenuContext: { isOpened: false },
  });
});
