/** @jest-environment node */
import { branches, positionOf } from './branches';
import { places, roadMetres } from './places';
import type { PlaceName } from './places';

/** Tests of delivery costs, ranges and areas depend on exactly these distances. */
test.each<[PlaceName, keyof typeof branches, number]>([
  ['Vecino', '7120', 250],
  ['Casa', '7120', 1200],
  ['Parque', '7120', 4000],
  ['Limite', '7120', 5000],
  ['Loma', '7120', 5100],
  ['Rancho', '7120', 8300],
  ['Sierra', '7120', 12000],
  ['Oficina', '7125', 1200],
  ['Lago', '7333', 1825],
  ['Faro', '7333', 250],
])('the road from %s to branch %s is %d m long', (place, branch, metres) => {
  expect(roadMetres(places[place], positionOf(branches[branch]))).toBe(metres);
});
