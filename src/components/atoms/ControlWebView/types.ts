import type { Ref } from 'react';

export interface WebPageHandle {
  runScript(script: string): void;
}

/** The state that React Native's WebView reports. In browsers, foreign pages have no `title`. */
export interface NavigationState {
  url: string;
  title?: string;
  loading?: boolean;
}

export interface MessageEventOfPage {
  nativeEvent: { data: string; url: string };
}

export interface WebPageProps {
  ref?: Ref<WebPageHandle>;
  href: string;
  javaScriptEnabled?: boolean;
  onLoad?: () => void;
  onMessage?: (event: MessageEventOfPage) => void;
  onNavigationStateChange?: (state: NavigationState) => void;
}
