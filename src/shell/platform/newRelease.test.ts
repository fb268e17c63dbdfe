import { passTime } from '../../../test/passTime';

import { reloadOnNewRelease } from './newRelease';

const SCRIPT = { status: 200, type: 'text/javascript' };
const PAGE = { status: 200, type: 'text/html' };
const GONE = { status: 404, type: 'application/json' };

/** Mocks a host whose start page loads `script`, which is served with this status and type. */
const serve = (script: string, { status, type } = SCRIPT) => {
  globalThis.fetch = jest.fn(async (address) => ({
    ok: status === 200,
    headers: new Headers({ 'Content-Type': type }),
    text: async () => (address === '/' ? `<script src="${script}"></script>` : ''),
  })) as unknown as typeof fetch;
};

let canReload = true;
const reload = jest.fn();
let stop: () => void;
const open = () => {
  stop = reloadOnNewRelease(() => canReload, reload);
};
const missScript = async () => {
  const script = document.createElement('script');
  document.head.append(script);
  script.dispatchEvent(new Event('error'));
  script.remove();
  await passTime(1000);
};

beforeEach(() => {
  jest.useFakeTimers();
  sessionStorage.clear();
  document.body.innerHTML =
    '<script src="/old.js"></script><input /><input enterkeyhint="search" />';
  canReload = true;
  reload.mockClear();
  open();
});
afterEach(() => {
  stop();
  jest.useRealTimers();
});

test.each([
  ['reloads if the host has a complete new release', '/new.js', SCRIPT, 1],
  ['does not reload if the host has the same release', '/old.js', SCRIPT, 0],
  ['does not reload while the new script is missing, too', '/new.js', GONE, 0],
  [
    'does not reload while the host answers with its page instead of the new script',
    '/new.js',
    PAGE,
    0,
  ],
])('after a missing script, the shop %s', async (_, script, answer, times) => {
  serve(script, answer);
  await missScript();
  expect(reload).toHaveBeenCalledTimes(times);
});

test('the shop reloads if the host answers with its page instead of a missing script', async () => {
  serve('/new.js');
  dispatchEvent(new ErrorEvent('error', { error: new SyntaxError("Unexpected token '<'") }));
  await passTime(1000);
  expect(reload).toHaveBeenCalledTimes(1);
});

test('the shop does not reload again and again if the host keeps serving the old page', async () => {
  serve('/new.js');
  for (let time = 0; time < 3; time += 1) {
    await missScript();
    stop();
    open();
  }
  expect(reload).toHaveBeenCalledTimes(1);
  stop();
  await passTime(10 * 60_000);
  open();
  await missScript();
  expect(reload).toHaveBeenCalledTimes(2);
});

test.each([
  ['a search', '[enterkeyhint]', 2000],
  ['a form', 'input', 60_000],
])(
  'the shop waits some time after the last letter of %s before it reloads',
  async (_, field, pause) => {
    serve('/new.js');
    const input = document.querySelector<HTMLInputElement>(field)!;
    input.dispatchEvent(new Event('input', { bubbles: true }));
    input.blur();
    await missScript();
    await passTime(pause - 1500);
    expect(reload).not.toHaveBeenCalled();
    await passTime(2000);
    expect(reload).toHaveBeenCalledTimes(1);
  },
);

test('the shop reloads only when no flow is running and no form field has the focus', async () => {
  serve('/new.js');
  canReload = false;
  await missScript();
  document.querySelector('input')!.focus();
  canReload = true;
  await passTime(1000);
  expect(reload).not.toHaveBeenCalled();
  document.querySelector('input')!.blur();
  await passTime(1000);
  expect(reload).toHaveBeenCalledTimes(1);
});
