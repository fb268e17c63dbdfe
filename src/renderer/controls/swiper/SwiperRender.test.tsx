import { act, fireEvent, screen } from '@testing-library/react';

import { Render } from '@/components/atoms/Render';
import type { Swiper } from '@/definition/controlRecords';

import { makeProbe, onePage, renderPages } from '../../../../test/renderPages';

import { shownIndexOf } from './usePaging';

/** Draws a swiper, by default with three slides, and returns functions to move it. */
async function drawSwiper({ slides = 3, ...swiper }: Partial<Swiper> & { slides?: number }) {
  const { Probe, handed } = makeProbe();
  const controls = Array.from({ length: slides }, (_, index) => ({ id: `s${index}`, tag: 'View' }));
  const control = { id: 'swiper', tag: 'Swiper', showsButtons: true, controls, ...swiper };
  await renderPages(
    { pages: onePage(control as Swiper) },
    {
      context: { Render: { ...Render, AnimatedFlatList: Probe, SvgIcon: () => null } },
    },
  );
  const [back, next] = screen.getAllByRole('button');
  const drag = (x: number) => handed().onScrollEndDrag({ nativeEvent: { velocity: { x } } });
  const moves: Record<string, () => void> = {
    back: () => void fireEvent.click(back!),
    next: () => void fireEvent.click(next!),
    flick: () => drag(1.2),
    flickBack: () => drag(-1.2),
    slowDrag: () => drag(0.9),
    restOn1: () => handed().onPageSelected({ nativeEvent: { position: 1 } }),
  };
  return {
    shown: () => handed().initialScrollIndex,
    move: (name: string) => act(() => moves[name]!()),
  };
}

test.each<[Parameters<typeof drawSwiper>[0], string[], number[]]>([
  [{}, ['next', 'next', 'next', 'back'], [1, 2, 2, 1]],
  [{}, ['back', 'flick', 'slowDrag', 'flickBack'], [0, 1, 1, 0]],
  [{ loop: true }, ['back', 'flick', 'flickBack'], [2, 0, 2]],
  [{ currentIndex: '2' }, ['restOn1'], [1]],
  [{ slides: 0 }, ['next', 'flick'], [0, 0]],
  [{ slides: 1, loop: true }, ['next', 'back'], [0, 0]],
])('in a swiper with %j, the moves %j lead to the slides %j', async (swiper, moves, expected) => {
  const { move, shown } = await drawSwiper(swiper);
  const seen = moves.map((name) => {
    move(name);
    return shown();
  });
  expect(seen).toEqual(expected);
});

test.each([
  ['2', 3, 2],
  [7, 3, 0],
  [-2, 3, 0],
  [1.5, 3, 0],
  ['x', 3, 0],
  [0, 0, 0],
])('index %j of %i slides shows slide %i', (requested, count, expected) => {
  expect(shownIndexOf(requested, count)).toBe(expected);
});

test.each([
  [0.4, [0, 0, 0]],
  [2.5, [0, 0, 1]],
  ['1', [1, 2, 0]],
])(
  'autoPlay %j is rounded to whole seconds, and the first slide follows the last',
  async (autoPlay, seen) => {
    jest.useFakeTimers({ advanceTimers: true });
    const swiper = await drawSwiper({ autoPlay });
    const indexes = [1, 2, 3].map(() => {
      act(() => jest.advanceTimersByTime(1000));
      return swiper.shown();
    });
    expect(indexes).toEqual(seen);
    jest.useRealTimers();
  },
);
