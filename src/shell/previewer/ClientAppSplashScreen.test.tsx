import { act, render } from '@testing-library/react';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';

import {
  applicationStore,
  updateApplicationPreloadedSplashScreens,
} from '@/shell/applicationStore/store';

import { ClientAppSplashScreen } from './ClientAppSplashScreen';
import { initialPreviewerContext, PreviewerContext } from './PreviewerContext';
import { PreviewerPageWrapper } from './PreviewerPageWrapper';

type Drawn = [kind: string, properties: Record<string, unknown>];

/** Renders a page with mock components, and returns the properties that they were given. */
function drawNoted(page: React.ReactNode) {
  const drawn: Drawn[] = [];
  const kinds = Object.keys(initialPreviewerContext.Render);
  const noting = (kind: string) =>
    function Noted({ children, ...properties }: PropsWithChildren<Record<string, unknown>>) {
      drawn.push([kind, properties]);
      return children;
    };
  const Render = Object.fromEntries(kinds.map((kind) => [kind, noting(kind)]));
  const context = { ...initialPreviewerContext, Render } as typeof initialPreviewerContext;
  render(
    <Provider store={applicationStore}>
      <PreviewerContext.Provider value={context}>{page}</PreviewerContext.Provider>
    </Provider>,
  );
  return drawn;
}

test('the splash screen is white until there is a picture for this app', () => {
  updateApplicationPreloadedSplashScreens({ other: { splashScreenUrl: 'https://x.test/b.png' } });
  const drawn = drawNoted(<ClientAppSplashScreen />);
  expect(drawn[0]).toMatchObject(['SafeAreaView', { style: { backgroundColor: 'white' } }]);
  expect(drawn[1]).toMatchObject(['StatusBar', { barStyle: 'dark-content' }]);
  expect(drawn.map(([kind]) => kind)).not.toContain('Text');

  drawn.length = 0;
  const { lastApplicationOpenedId } = applicationStore.getState().previewer;
  act(() =>
    updateApplicationPreloadedSplashScreens({
      [lastApplicationOpenedId]: { splashScreenUrl: 'https://x.test/a.png' },
    }),
  );
  expect(drawn).toMatchObject([
    ['SafeAreaView', {}],
    ['StatusBar', { backgroundColor: 'rgb(0, 36, 119)', barStyle: 'light-content' }],
    ['ImageBackground', { source: { uri: 'https://x.test/a.png' }, resizeMode: 'cover' }],
  ]);
});

test.each([
  [{ backgroundColor: 'red' }, 'red', 'rgb(0, 36, 119)', 'transparent'],
  [{ background: 'secondary' }, 'rgb(255, 164, 0)', 'rgb(255, 164, 0)', 'rgb(255, 164, 0)'],
  [{ background: 'darkGray' }, undefined, undefined, undefined],
] as const)(
  '%j sets the colours of frame, status bar and content',
  (properties, frame, bar, content) => {
    expect(drawNoted(<PreviewerPageWrapper {...properties} />)).toMatchObject([
      ['SafeAreaView', { style: { backgroundColor: frame } }],
      ['StatusBar', { backgroundColor: bar }],
      ['View', { style: { backgroundColor: content } }],
    ]);
  },
);
