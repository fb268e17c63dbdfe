import { useImperativeHandle, useRef } from 'react';
import { WebView } from 'react-native-webview';

import { addressOf } from '@/shell/buildSettings';

import type { WebPageProps } from './types';

export function WebPage({ ref, href, onLoad, onMessage, ...props }: WebPageProps) {
  const page = useRef<WebView>(null);
  useImperativeHandle(ref, () => ({
    runScript: (script) => page.current?.injectJavaScript(script),
  }));
  return (
    <WebView
      {...props}
      ref={page}
      source={{ uri: addressOf(href) }}
      onLoadEnd={onLoad}
      onMessage={(event) => onMessage?.(event)}
      allowsInlineMediaPlayback
      geolocationEnabled
      mediaPlaybackRequiresUserAction={false}
      mediaCapturePermissionGrantType="grantIfSameHostElsePrompt"
    />
  );
}
