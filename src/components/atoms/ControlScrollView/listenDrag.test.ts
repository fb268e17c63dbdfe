import { listenDrag } from './listenDrag';

test.each([
  ['trembles on a row', [201, 203], []],
  ['pulls the list', [220, 260], ['begin', 'end']],
])('a finger that %s', (_, moves, expected) => {
  const list = document.createElement('div');
  const heard: string[] = [];
  listenDrag(list, { begin: () => void heard.push('begin'), end: () => void heard.push('end') });
  const touch = (type: string, clientY?: number) =>
    list.dispatchEvent(
      Object.assign(new Event(type), { touches: clientY ? [{ clientX: 50, clientY }] : [] }),
    );
  touch('touchstart', 200);
  moves.forEach((y) => touch('touchmove', y));
  touch('touchend');
  expect(heard).toEqual(expected);
});
