import { createContext, type ReactNode } from 'react';
import type { Animated, ImageSourcePropType } from 'react-native';

import type { Render } from '@/components/atoms/Render';
import { renderKinds } from '@/components/atoms/renderKinds';
import type { Processor } from '@/processor/types';

interface Size {
  width: number;
  height: number;
}

interface ControlToRender {
  controlId: string;
  renderControl: () => ReactNode;
}

export interface RendererContext {
  /** Renderers draw with these components only. */
  Render: typeof Render;
  functions: {
    processor: Processor;
    listenerBackHandler?: (listener: () => boolean) => { remove(): void };
  };
  /** Called for each control: a host can wrap what is drawn. */
  renderControl: (control: ControlToRender) => ReactNode;
  dimentions: { window: Size; screen: Size };
  locale?: string;
  Animated: typeof Animated;
  imageStaticSourcesByFileName: Record<string, ImageSourcePropType | undefined>;
  /** Draws controls that still wait for their data. */
  disableLoadingPlaceholder?: boolean;
}

export const controlRenderDefaultWrapper = ({ renderControl }: ControlToRender) => renderControl();

const drawNothing = () => null;
const noSize = { width: 0, height: 0 };

export const defaultRendererContext = createContext<RendererContext>({
  Render: Object.fromEntries(
    renderKinds.map((kind) => [kind, drawNothing]),
  ) as unknown as typeof Render,
  functions: { processor: {} as Processor },
  renderControl: controlRenderDefaultWrapper,
  dimentions: { window: noSize, screen: noSize },
  Animated: {} as typeof Animated,
  imageStaticSourcesByFileName: {},
});
