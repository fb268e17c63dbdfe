import type { Ref } from 'react';
import type { View, ViewProps } from 'react-native';

type LayerProps = ViewProps & { ref?: Ref<View> };

interface Layer {
  /** What the layer is about. */
  name?: string;
  /** Shoppers type on while something loads. */
  leavesFields?: boolean;
  /** One that slides away is done with before it is gone. */
  isOnTop?: boolean;
}

interface PageContent {
  name?: string;
  /** No other page lies over this one. */
  isOnTop: boolean;
  /** A menu, a question or the like does. */
  isCovered: boolean;
}

/** For the view of a sheet, which leaves the page above it usable. */
export type UseSheetFocus = (name?: string) => LayerProps;

/** For the view of what lies over the whole page. */
export type UseLayerFocus = (layer: Layer) => LayerProps;

/** For the view that holds what the page itself shows. */
export type UsePageFocus = (page: PageContent) => LayerProps;
