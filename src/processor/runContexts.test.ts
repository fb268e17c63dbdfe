import { buildRunContexts } from './runContexts';

test('contexts are removed together with their controls, or if these do not appear in time', () => {
  jest.useFakeTimers();
  const shown = new Set(['old']);
  const contexts = buildRunContexts((id) => shown.has(id));
  const known = () => ['old', 'new'].filter((id) => contexts.getControlRunContext(id));
  contexts.setControlRunContext('old', {});
  contexts.dropRunContexts();
  contexts.setControlRunContext('new', {});
  shown.delete('old');
  contexts.dropRunContexts();
  expect(known()).toEqual(['new']);
  jest.advanceTimersByTime(61_000);
  contexts.dropRunContexts();
  expect(known()).toEqual([]);
  jest.useRealTimers();
});
