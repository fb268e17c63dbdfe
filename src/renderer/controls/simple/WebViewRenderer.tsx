import { useMemo } from 'react';

import type { WebView } from '@/definition/controlRecords';

import { useSimpleControl } from './useSimpleControl';

export function WebViewRenderer({ webViewControl }: { webViewControl: WebView }) {
  const { Render, callbacks, style } = useSimpleControl(webViewControl);
  const { href, injectedJavaScript } = webViewControl;
  // Keeps the same object, because a new one would reload the page.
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
