import { useEffect, useRef, useState } from 'react';

import { ControlView } from '../ControlView';
import type { AtomStyle } from '../ControlView/viewStyle';

import { WebPage } from './WebPage';
import type { WebPageHandle, WebPageProps } from './types';

interface ScriptedPageProps extends WebPageProps {
  /** Runs once, as soon as the page has loaded. */
  injectedJavaScript?: string;
}

function ScriptedPage({ injectedJavaScript, ...props }: ScriptedPageProps) {
  const page = useRef<WebPageHandle>(null);
  const [isLoaded, setIsLoaded] = useState(false);
  useEffect(() => {
    if (isLoaded && injectedJavaScript) page.current?.runScript(injectedJavaScript);
  }, [isLoaded, injectedJavaScript]);
  return <WebPage {...props} ref={page} onLoad={() => setIsLoaded(true)} />;
}

/**
 * Returns the script, unless it was given for the previous page: it may contain data that only that
 * page may see, such as a card number.
 */
function useOwnScript(script?: string, href?: string) {
  const [last, setLast] = useState({ script, href, own: script });
  if (last.script === script && last.href === href) return last.own;
  const own = last.script === script ? undefined : script;
  setLast({ script, href, own });
  return own;
}

interface Props extends Omit<ScriptedPageProps, 'href'> {
  style?: AtomStyle;
  webConfig: { href?: string };
}

export function ControlWebView({ style, webConfig: { href }, ...props }: Props) {
  const script = useOwnScript(props.injectedJavaScript, href);
  return (
    <ControlView style={style}>
      {href ? <ScriptedPage {...props} key={href} href={href} injectedJavaScript={script} /> : null}
    </ControlView>
  );
}
