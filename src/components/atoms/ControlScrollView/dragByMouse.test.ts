import { dragByMouse } from './dragByMouse';

beforeEach(() => {
  const style = { overflowX: 'auto', scrollSnapType: 'none' } as CSSStyleDeclaration;
  jest.spyOn(globalThis, 'getComputedStyle').mockReturnValue(style);
});
// After a drag, `dragByMouse` ignores clicks for a moment. Waits until that is over.
afterEach(() => new Promise((resolve) => setTimeout(resolve)));

/** Draws two scrollable rows, one inside the other. The inner one contains a card and a field. */
function drawRows() {
  document.body.innerHTML = '<div><div><button>Leche</button><input></div></div>';
  const rows = [...document.querySelectorAll('div')];
  const reports: string[] = [];
  const unmount = new AbortController();
  const report = (name: string) => () => void reports.push(name);
  const drag = { start: report('start'), move: report('move'), stop: report('stop') };
  rows.reverse().forEach((row) => {
    Object.defineProperties(row, { scrollWidth: { value: 900 }, clientWidth: { value: 300 } });
    dragByMouse(row, drag, unmount.signal);
  });
  const presses = jest.fn();
  document.querySelector('button')!.onclick = presses;
  return { rows, reports, presses, unmount };
}

function send(target: Element, type: string, clientX: number, more: object = {}) {
  const given = { buttons: 1, pointerType: 'mouse', ...more };
  const event = new MouseEvent(type, { clientX, bubbles: true, cancelable: true, ...given });
  target.dispatchEvent(Object.assign(event, { pointerType: given.pointerType }));
}

test.each([
  ['a drag moves only the inner row and presses nothing', {}, 'button', 200, [100, 0], 0],
  ['a hand that trembles still presses the card', {}, 'button', 305, [0, 0], 1],
  ['the right button does not drag', { button: 2 }, 'button', 200, [0, 0], 1],
  ['a finger is left to the browser', { pointerType: 'touch' }, 'button', 200, [0, 0], 1],
  ['selecting the text of a field does not drag', {}, 'input', 200, [0, 0], 0],
])('%s', (_, press, selector, x, offsets, pressed) => {
  const { rows, presses } = drawRows();
  const target = document.querySelector(selector)!;
  send(target, 'pointerdown', 300, press);
  send(target, 'pointermove', x, press);
  send(target, 'pointerup', x, press);
  send(target, 'click', x, press);
  expect(rows.map((row) => row.scrollLeft)).toEqual(offsets);
  expect(presses).toHaveBeenCalledTimes(pressed);
});

test('a drag ends if the button was released outside the window or the row has gone', () => {
  const { rows, reports, unmount } = drawRows();
  const card = document.querySelector('button')!;
  send(card, 'pointerdown', 300);
  send(card, 'pointermove', 200);
  send(card, 'pointermove', 100, { buttons: 0 });
  send(card, 'pointermove', 50);
  expect(rows[0]!.scrollLeft).toBe(100);
  send(card, 'pointerdown', 300);
  send(card, 'pointermove', 200);
  unmount.abort();
  send(card, 'pointermove', 100);
  send(card, 'pointerup', 100);
  expect(reports).toEqual(['start', 'move', 'stop', 'start', 'move']);
});
