import { act, render } from '@testing-library/react';
import { createRef, useEffect, useImperativeHandle } from 'react';

import type { WebPageHandle, WebPageProps } from './types';

import { ControlWebView } from '.';

const ran: string[] = [];
let load = () => {};

function MockPage({ ref, onLoad }: WebPageProps) {
  useImperativeHandle(ref, () => ({ runScript: (script) => ran.push(script) }));
  useEffect(() => {
    load = () => onLoad?.();
  });
  return null;
}
jest.mock('./WebPage', () => ({ WebPage: MockPage }));

test('a script runs once, as soon as its page has loaded', () => {
  const draw = (script: string, href = '/conekta') => (
    <ControlWebView webConfig={{ href }} injectedJavaScript={script} />
  );
  const { rerender } = render(draw('card()'));
  expect(ran).toEqual([]);
  act(() => load());
  rerender(draw('card()'));
  act(() => load());
  expect(ran.splice(0)).toEqual(['card()']);
  rerender(draw(''));
  rerender(draw('card()'));
  expect(ran.splice(0)).toEqual(['card()']);
  rerender(draw('card()', '/other'));
  act(() => load());
  rerender(draw('card()'));
  act(() => load());
  expect(ran).toEqual([]);
  rerender(draw('hello()', '/other'));
  act(() => load());
  expect(ran.splice(0)).toEqual(['hello()']);
});

test.each([
  ['/conekta', 'http://localhost/conekta'],
  ['https://velmora.test/a', 'https://velmora.test/a'],
  ['javascript:alert(1)', undefined],
  [' JavaScript:alert(1)', undefined],
  ['data:text/html,x', undefined],
  ['http://', undefined],
])('in a browser, the address "%s" is loaded as %s', (href, address) => {
  const { WebPage } = jest.requireActual<typeof import('./WebPage')>('./WebPage');
  const { container } = render(<WebPage href={href} />);
  expect(container.querySelector('iframe')?.src).toBe(address);
});

test.each([
  ['/conekta', /camera/, undefined],
  ['https://maker.test/sheet', /^autoplay; fullscreen$/, true],
  // with `allow-same-origin`, a page on the app's own origin could remove its sandbox
  ['/infocode/sheet', /^autoplay; fullscreen$/, false],
])('in a browser, %s only gets the permissions it needs', (href, allowed, keepsOrigin) => {
  const { WebPage } = jest.requireActual<typeof import('./WebPage')>('./WebPage');
  const frame = render(<WebPage href={href} />).container.querySelector('iframe');
  expect(frame?.getAttribute('allow')).toMatch(allowed);
  expect(frame?.getAttribute('sandbox')?.includes('allow-same-origin')).toBe(keepsOrigin);
});

/**
 * A script may navigate to a relative address such as '#token'. WebKit resolves it against the
 * address of the window whose `setTimeout` runs the script.
 */
test('in a browser, a script runs with the `setTimeout` of its page', () => {
  const { WebPage } = jest.requireActual<typeof import('./WebPage')>('./WebPage');
  const page = createRef<WebPageHandle>();
  const { container } = render(<WebPage ref={page} href="/conekta" />);
  const clock = jest.spyOn(container.querySelector('iframe')!.contentWindow!, 'setTimeout');
  page.current?.runScript('card()');
  expect(clock).toHaveBeenCalledWith('card()');
});
