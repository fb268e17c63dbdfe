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
  /** The components that renderers draw with; tests replace some of them. */
  Render: typeof Render;
  functions: {
    processor: Processor;
    listenerBackHandler?: (listener: () => boolean) => { remove(): void };
  };
  /** Draws each control. For browser tests it also wraps the control in an element with its id. */
  renderControl: (control: ControlToRender) => ReactNode;
  dimentions: { window: Size; screen: Size };
  locale?: string;
  Animated: typeof Animated;
  imageStaticSourcesByFileName: Record<string, ImageSourcePropType | undefined>;
  /** Draws controls that still wait for their data, instead of a placeholder. */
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
