import { buildLatestResponse } from './latestResponse';

/** A request that resolves when `answer` is called. */
function held() {
  let answer = (_: string[]) => {};
  const promise = new Promise<string[]>((resolve) => (answer = resolve));
  return { answer, send: () => promise };
}
const isWanted = () => true;
const add = (name: string) => (known: string[]) => [...known, name];

test('a response includes the local changes made since its request', async () => {
  const newest = buildLatestResponse<string[]>();
  newest.recordChange(add('known to the cloud'));
  const { answer, send } = held();
  const asked = newest.request(send, isWanted);
  newest.recordChange(add('changed meanwhile'));
  answer(['stored']);
  expect((await asked)?.()).toEqual(['stored', 'changed meanwhile']);
});

test('a response is ignored if a newer one came first, or after `forget`', async () => {
  const newest = buildLatestResponse<string[]>();
  const [first, second, third] = [held(), held(), held()];
  const [older, newer] = [first, second].map(({ send }) => newest.request(send, isWanted));
  second.answer(['new']);
  expect((await newer)?.()).toEqual(['new']);
  first.answer(['old']);
  expect(await older).toBeUndefined();
  const last = newest.request(third.send, isWanted);
  newest.forget();
  third.answer(['of the member before']);
  expect(await last).toBeUndefined();
});
