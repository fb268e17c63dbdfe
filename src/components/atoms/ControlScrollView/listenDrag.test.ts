import { listenDrag } from './listenDrag';

test.each([
  ['a finger that only trembles on a row does not drag the list', [201, 203], []],
  ['a finger that pulls the list is reported as a drag', [220, 260], ['begin', 'end']],
])('%s', (_, moves, expected) => {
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
