import { showToast } from './toast';

const STARTED_ANEW = 'startedAnewAt';
/** Prevents endless reloads if the host's page and files do not match. */
const ONCE_IN = 10 * 60_000;
const JUST_NOW = 30_000;
const LOOK_AGAIN = 500;
const SHORT_PAUSE = 2_000;
const LONG_PAUSE = 60_000;

const scriptsOf = (page: Document) =>
  Array.from(page.querySelectorAll('script[src]'), (script) => script.getAttribute('src')!);

/** Some hosts answer with their start page instead of a 404, which causes a syntax error. */
const isMissingScript = ({ target, error }: Partial<ErrorEvent>) =>
  target instanceof HTMLScriptElement || error instanceof SyntaxError;

/** Whether the host has a complete new release: without some scripts, the page would be blank. */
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

/** Search fields keep the focus after a search, and nothing is lost if the page reloads then. */
const SEARCH = '[enterkeyhint=search]';

/** Tells whether the shopper is typing or has a dialog open. */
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
 * Reloads the shop when a script is missing because the host has a new release. A page can stay
 * open for days, and loads some scripts late. The cart is kept in the browser.
 */
export function reloadOnNewRelease(canReload: () => boolean, startAnew = () => location.reload()) {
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
    if (shopper.isBusy() || !canReload()) return;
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
  addEventListener('error', look, true); // `true`, because errors of scripts do not bubble
  return () => {
    isWanted = false;
    shopper.stop();
    clearInterval(timer);
    removeEventListener('error', look, true);
  };
}
