import { showToast } from './toast';

/** Storage key for the time when this tab was last reloaded for a new release. */
const RELOADED_AT = 'startedAnewAt';
/** Minimum time between reloads. Prevents a reload loop if the host keeps serving the old page. */
const RELOAD_INTERVAL = 10 * 60_000;
/** A page that starts within this time after a reload tells the shopper about the new release. */
const JUST_NOW = 30_000;
const CHECK_INTERVAL = 500;
/** How long the shopper counts as typing after the last letter in a search field. */
const SEARCH_PAUSE = 2_000;
/** The same for all other fields. */
const FORM_PAUSE = 60_000;

const scriptsOf = (page: Document) =>
  Array.from(page.querySelectorAll('script[src]'), (script) => script.getAttribute('src')!);

/**
 * Includes syntax errors: some hosts answer the request for a missing script with their start page,
 * which is HTML, instead of a 404.
 */
const isMissingScript = ({ target, error }: Partial<ErrorEvent>) =>
  target instanceof HTMLScriptElement || error instanceof SyntaxError;

/**
 * Whether the host has a new release with all its scripts. If one was still missing, the page would
 * be blank after the reload.
 */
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

/**
 * Matches search fields. They keep the focus after a search, so a focused search field does not
 * mean that the shopper is typing.
 */
const SEARCH = '[enterkeyhint=search]';

/** Detects whether the shopper is typing or has a dialog open, so that no reload interrupts her. */
function watchShopper() {
  let typesUntil = 0;
  const note = ({ target }: Event) => {
    const isSearch = (target as Element).matches(SEARCH);
    typesUntil = Date.now() + (isSearch ? SEARCH_PAUSE : FORM_PAUSE);
  };
  addEventListener('input', note, true);
  return {
    isBusy: () =>
      Date.now() < typesUntil ||
      document.activeElement?.matches(`input:not(${SEARCH}), textarea, iframe`) ||
      document.querySelector('dialog[open]') !== null,
    stop: () => removeEventListener('input', note, true),
  };
}

/**
 * Reloads the shop when a script is missing because the host has a new release. A page can stay
 * open for days, and loads some scripts late. The reload does not empty the cart, because the
 * browser stores it.
 */
export function reloadOnNewRelease(canReload: () => boolean, reload = () => location.reload()) {
  const reloadedAt = Number(sessionStorage.getItem(RELOADED_AT));
  if (Date.now() < reloadedAt + JUST_NOW) {
    const message = 'Actualizamos la tienda. Tu carrito sigue aquí.';
    showToast({ message, duration: 'long', gravity: 'bottom' });
  }

  const shopper = watchShopper();
  let isWanted = true;
  let isChecking = false;
  let timer: ReturnType<typeof setInterval> | undefined;
  const reloadWhenIdle = () => {
    if (shopper.isBusy() || !canReload()) return;
    clearInterval(timer);
    sessionStorage.setItem(RELOADED_AT, String(Date.now()));
    reload();
  };
  const onError = async (event: ErrorEvent) => {
    if (isChecking || timer || !isMissingScript(event)) return;
    if (Date.now() < reloadedAt + RELOAD_INTERVAL) return;
    isChecking = true;
    const isOutdated = await hasNewRelease().catch(() => false);
    if (isOutdated && isWanted) timer = setInterval(reloadWhenIdle, CHECK_INTERVAL);
    isChecking = false;
  };
  addEventListener('error', onError, true); // `true`, because errors of scripts do not bubble
  return () => {
    isWanted = false;
    shopper.stop();
    clearInterval(timer);
    removeEventListener('error', onError, true);
  };
}
