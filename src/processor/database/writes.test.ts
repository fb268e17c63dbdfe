import { passTime } from '../../../test/passTime';

import { set } from './writes';

const mockSet = jest.fn();
/** A Firebase SDK without the private fields that are used to cancel a write. */
jest.mock('firebase/database', () => ({
  child: jest.fn(),
  onValue(_place: unknown, tell: (state: object) => void) {
    tell({ val: () => true });
    return () => {};
  },
  set: (...given: unknown[]) => mockSet(...given),
}));

test('writes still succeed or time out if the SDK offers no way to cancel them', async () => {
  const place = { root: {} } as Parameters<typeof set>[0];
  mockSet.mockResolvedValueOnce(undefined);
  await set(place, 'casa');
  expect(mockSet).toHaveBeenCalledWith(place, 'casa');

  jest.useFakeTimers();
  mockSet.mockReturnValueOnce(new Promise(() => {}));
  const lost = expect(set(place, 'oficina')).rejects.toThrow('No hay conexión a internet');
  await passTime(15_000);
  await lost;
});
