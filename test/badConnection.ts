import type { Ending } from './runFlow';

/** Random numbers from 0 to 1, which are the same for the same seed. */
export function buildRandom(seed: number) {
  let state = seed;
  return () => (state = (state * 48_271) % 2_147_483_647) / 2_147_483_647;
}
export type Random = ReturnType<typeof buildRandom>;

/**
 * A connection that loses requests and responses. Some requests arrive twice, because browsers
 * repeat a request whose connection has broken. If `isLate`, others arrive with a delay.
 */
export function buildConnection(random: Random, isLate = true) {
  let late: (() => unknown)[] = [];
  const deliver = (isDue: () => boolean) => {
    const due = late.filter(isDue);
    late = late.filter((request) => !due.includes(request));
    due.forEach((request) => request());
  };
  /** Returns the response of `request`, or `lost` if the app gets none. */
  const send = (lost: Ending, request: () => Ending) => {
    deliver(() => random() < 0.2);
    const fate = random();
    if (fate < 0.2 && isLate) late.push(request);
    else if (fate < 0.3 || fate > 0.9) request();
    return fate < 0.4 ? lost : request();
  };
  return { send, deliverAll: () => deliver(() => true) };
}
export type Connection = ReturnType<typeof buildConnection>;
