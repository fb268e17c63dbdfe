import { useMemo } from 'react';

import type { WebView } from '@/definition/controlRecords';

import { useSimpleControl } from './useSimpleControl';

export function WebViewRenderer({ webViewControl }: { webViewControl: WebView }) {
  const { Render, callbacks, style } = useSimpleControl(webViewControl);
  const { href, injectedJavaScript } = webViewControl;
  // A new record would load the page again.
  const webConfig = useMemo(() => ({ href }), [href]);
  return (
    <Render.WebView
      style={style}
      webConfig={webConfig}
      injectedJavaScript={injectedJavaScript}
      onNavigationStateChange={callbacks.onNavigationStateChange}
      onMessage={callbacks.onMessage}
    />
  );
}
