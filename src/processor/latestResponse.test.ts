import { buildLatestResponse } from './latestResponse';

/** A request that resolves when `answer` is called. */
function held() {
  let answer = (_: string[]) => {};
  const promise = new Promise<string[]>((resolve) => (answer = resolve));
  return { answer, question: () => promise };
}
const isWanted = () => true;
const add = (name: string) => (known: string[]) => [...known, name];

test('an answer includes the local changes made since its request', async () => {
  const newest = buildLatestResponse<string[]>();
  newest.change(add('known to the cloud'));
  const { answer, question } = held();
  const asked = newest.ask(question, isWanted);
  newest.change(add('changed meanwhile'));
  answer(['stored']);
  expect((await asked)?.()).toEqual(['stored', 'changed meanwhile']);
});

test('an answer is ignored if a newer one came first, or after `forget`', async () => {
  const newest = buildLatestResponse<string[]>();
  const [first, second, third] = [held(), held(), held()];
  const [older, newer] = [first, second].map(({ question }) => newest.ask(question, isWanted));
  second.answer(['new']);
  expect((await newer)?.()).toEqual(['new']);
  first.answer(['old']);
  expect(await older).toBeUndefined();
  const last = newest.ask(third.question, isWanted);
  newest.forget();
  third.answer(['of the member before']);
  expect(await last).toBeUndefined();
});
