import { showToast } from './toast';

const STARTED_ANEW = 'startedAnewAt';
/** A host whose pages and files do not fit together must not keep the shop starting. */
const ONCE_IN = 10 * 60_000;
const JUST_NOW = 30_000;
const LOOK_AGAIN = 500;
const SHORT_PAUSE = 2_000;
const LONG_PAUSE = 60_000;

const scriptsOf = (page: Document) =>
  Array.from(page.querySelectorAll('script[src]'), (script) => script.getAttribute('src')!);

/** Some hosts answer with their first page instead of saying that a file is gone. */
const isMissingScript = ({ target, error }: Partial<ErrorEvent>) =>
  target instanceof HTMLScriptElement || error instanceof SyntaxError;

/** Whether the host has another release by now, and all of it: half of one would leave a white page. */
async function hasNewRelease() {
  const answer = await fetch('/', { cache: 'no-cache' });
  const scripts = scriptsOf(new DOMParser().parseFromString(await answer.text(), 'text/html'));
  const own = scriptsOf(document);
  if (scripts.length === 0 || scripts.every((script) => own.includes(script))) return false;
  const files = await Promise.all(scripts.map((script) => fetch(script)));
  return files.every(
    ({ ok, headers }) => ok && /javascript/.test(headers.get('Content-Type') ?? ''),
  );
}

/** A word that was searched for is nothing to lose, and its field stays ready for the next one. */
const SEARCH = '[enterkeyhint=search]';

/** Whether the shopper writes something, or reads a question. */
function watchShopper() {
  let writesUntil = 0;
  const note = ({ target }: Event) => {
    const isSearch = (target as Element).matches(SEARCH);
    writesUntil = Date.now() + (isSearch ? SHORT_PAUSE : LONG_PAUSE);
  };
  addEventListener('input', note, true);
  return {
    isBusy: () =>
      Date.now() < writesUntil ||
      document.activeElement?.matches(`input:not(${SEARCH}), textarea, iframe`) ||
      document.querySelector('dialog[open]') !== null,
    stop: () => removeEventListener('input', note, true),
  };
}

/**
 * A page can stay open for days. Once the host has the next release, the late files of this one
 * are gone: the shop starts anew, with the cart that the browser keeps.
 */
export function followReleases(isAtRest: () => boolean, startAnew = () => location.reload()) {
  const startedAt = Number(sessionStorage.getItem(STARTED_ANEW));
  if (Date.now() < startedAt + JUST_NOW) {
    const message = 'Actualizamos la tienda. Tu carrito sigue aquí.';
    showToast({ message, duration: 'long', gravity: 'bottom' });
  }

  const shopper = watchShopper();
  let isWanted = true;
  let isLooking = false;
  let timer: ReturnType<typeof setInterval> | undefined;
  const startWhenAtRest = () => {
    if (shopper.isBusy() || !isAtRest()) return;
    clearInterval(timer);
    sessionStorage.setItem(STARTED_ANEW, String(Date.now()));
    startAnew();
  };
  const look = async (event: ErrorEvent) => {
    if (isLooking || timer || !isMissingScript(event)) return;
    if (Date.now() < startedAt + ONCE_IN) return;
    isLooking = true;
    const isBehind = await hasNewRelease().catch(() => false);
    if (isBehind && isWanted) timer = setInterval(startWhenAtRest, LOOK_AGAIN);
    isLooking = false;
  };
  addEventListener('error', look, true); // a script's own error does not rise
  return () => {
    isWanted = false;
    shopper.stop();
    clearInterval(timer);
    removeEventListener('error', look, true);
  };
}
