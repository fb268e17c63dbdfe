import type { PropsWithChildren } from 'react';

import type { AtomStyle } from '@/components/atoms/ControlView/viewStyle';
import type { RouteTransition } from '@/shell/appState/state';

export type TransitionRendererProps = PropsWithChildren<{
  transition?: RouteTransition;
  style?: AtomStyle;
}>;
