import type { Ref } from 'react';

export interface WebPageHandle {
  runScript(script: string): void;
}

/** What the toolkit's own view reports; browsers know less of a foreign page. */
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
