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
 * The frame's permissions. Foreign pages may neither ask for camera and position nor navigate the
 * app's window. On the app's own origin, `allow-same-origin` would let them remove their sandbox.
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
  // With the app's own `setTimeout`, WebKit would resolve a `location.replace('#token')` in the
  // script against the app's address.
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
