/** @jest-environment node */
import { spawnSync } from 'node:child_process';

jest.mock('node:child_process', () => ({ spawnSync: jest.fn() }));
const writeDefinition = jest.requireActual<() => void>('./writeDefinition');

const { env } = process;
const given = env.EXPO_PUBLIC_SETTINGS || '{}';
afterEach(() => void (env.EXPO_PUBLIC_SETTINGS = given));

test.each([
  ['the same services', {}, 0],
  ['another local cloud and other keys', { cloud: 'http://1.1.1.1', credentials: {} }, 0],
  ['another card service', { services: { conekta: 'https://cards.test' } }, 1],
])('a build with %s (%o) writes the definition %d times', (_, settings, times) => {
  env.EXPO_PUBLIC_SETTINGS = JSON.stringify({ ...JSON.parse(given), ...settings });
  jest.mocked(spawnSync).mockClear();
  writeDefinition();
  expect(spawnSync).toHaveBeenCalledTimes(times);
});
