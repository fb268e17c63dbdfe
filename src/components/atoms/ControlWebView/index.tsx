import { useEffect, useRef, useState } from 'react';

import { ControlView } from '../ControlView';
import type { AtomStyle } from '../ControlView/viewStyle';

import { WebPage } from './WebPage';
import type { WebPageHandle, WebPageProps } from './types';

interface ScriptedPageProps extends WebPageProps {
  /** Runs once in the page shown, as soon as that has loaded. */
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

interface Props extends Omit<ScriptedPageProps, 'href'> {
  style?: AtomStyle;
  webConfig: { href?: string };
}

export const ControlWebView = ({ style, webConfig: { href }, ...props }: Props) => (
  <ControlView style={style}>
    {href ? <ScriptedPage {...props} key={href} href={href} /> : null}
  </ControlView>
);
