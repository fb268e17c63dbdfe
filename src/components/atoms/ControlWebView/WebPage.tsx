import { useImperativeHandle, useRef } from 'react';
import { WebView } from 'react-native-webview';

import { addressOf } from '@/shell/buildSettings';

import { isOwnPage } from './ownPage';
import type { WebPageProps } from './types';

/** Hides the camera: once the app may use it, Android gives it to every web page without asking. */
const WITHOUT_CAMERA = "Object.defineProperty(navigator, 'mediaDevices', { value: undefined });";

export function WebPage({ ref, href, onLoad, onMessage, ...props }: WebPageProps) {
  const page = useRef<WebView>(null);
  const isOwn = isOwnPage(href);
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
      geolocationEnabled={isOwn}
      mediaPlaybackRequiresUserAction={false}
      mediaCapturePermissionGrantType={isOwn ? 'grantIfSameHostElsePrompt' : 'deny'}
      injectedJavaScriptBeforeContentLoaded={isOwn ? undefined : WITHOUT_CAMERA}
    />
  );
}
