import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';

import { valueIsString } from '@/shell/values';

import { isOwnPage } from './ownPage';
import type { WebPageProps } from './types';

const FILL = { width: '100%', height: '100%', border: 0 };
const SAFE = ['http:', 'https:', 'blob:'];

/** Returns undefined for unsafe schemes: "javascript:" would run in the app's own page. */
function resolveAddress(address: string) {
  const { href, protocol } = Object.assign(document.createElement('a'), { href: address });
  return SAFE.includes(protocol) ? href : undefined;
}

/**
 * Returns the frame's permissions. Only the page that turns cards into tokens may ask for camera
 * and position or navigate the app's window. Other pages from the app's own origin do not get
 * `allow-same-origin`, because they could use it to remove their sandbox.
 */
function rightsOf(href: string, address: string, withScripts: boolean) {
  if (isOwnPage(href)) return { allow: 'camera; microphone; geolocation; autoplay; fullscreen' };
  const isElsewhere = new URL(address).origin !== window.location.origin;
  const rights = ['allow-forms', 'allow-popups', 'allow-presentation'];
  if (withScripts) rights.push('allow-scripts');
  if (isElsewhere) rights.push('allow-same-origin');
  return { allow: 'autoplay; fullscreen', sandbox: rights.join(' ') };
}

/** Returns the frame's window, or null if its page is from another origin and inaccessible. */
function windowOf(frame: HTMLIFrameElement | null) {
  try {
    return frame?.contentDocument ? frame.contentWindow : null;
  } catch {
    return null;
  }
}

function runScript(frame: HTMLIFrameElement | null, script: string) {
  const page = windowOf(frame);
  if (!page) return console.warn('A page of another origin runs no script of the app');
  // Uses the page's own `setTimeout`. With the app's, WebKit would resolve a relative address in
  // the script, such as '#token', against the app's address.
  page.setTimeout(script);
}

export function WebPage({ ref, href, javaScriptEnabled = true, ...events }: WebPageProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const address = resolveAddress(href);
  useImperativeHandle(ref, () => ({ runScript: (script) => runScript(frame.current, script) }), []);

  const report = useEffectEvent(() => {
    const page = windowOf(frame.current);
    const url = page?.location.href ?? address ?? '';
    events.onNavigationStateChange?.({ url, title: page?.document.title, loading: false });
  });
  const finish = useEffectEvent(() => events.onLoad?.());
  const receive = useEffectEvent(({ source, data }: MessageEvent) => {
    if (!source || source !== frame.current?.contentWindow) return;
    const text = valueIsString(data) ? data : JSON.stringify(data);
    events.onMessage?.({ nativeEvent: { data: text, url: address ?? '' } });
  });

  useEffect(() => {
    const listener = (event: MessageEvent) => receive(event);
    window.addEventListener('message', listener);
    return () => window.removeEventListener('message', listener);
  }, []);
  useEffect(() => {
    const box = frame.current;
    const listener = () => {
      // Each page that loads has a new window, which needs its own listener.
      windowOf(box)?.addEventListener('hashchange', () => report());
      report();
      finish();
    };
    box?.addEventListener('load', listener);
    return () => box?.removeEventListener('load', listener);
  }, [address]);

  return address ? (
    <iframe
      ref={frame}
      src={address}
      title="Contenido"
      style={FILL}
      {...rightsOf(href, address, javaScriptEnabled)}
    />
  ) : null;
}
