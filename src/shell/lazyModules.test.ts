import { lazyModule, preloadLazyModules } from './lazyModules';

test('a chunk that fails to load does not stop the others', async () => {
  const failure = new Error('offline');
  lazyModule(() => Promise.reject(failure));
  const next = jest.fn(async () => undefined);
  lazyModule(next);
  expect(await preloadLazyModules()).toEqual([failure]);
  expect(next).toHaveBeenCalled();
});
