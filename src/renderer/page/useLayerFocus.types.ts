import type { Ref } from 'react';
import type { View, ViewProps } from 'react-native';

type LayerProps = ViewProps & { ref?: Ref<View> };

interface Layer {
  /** Read out by screen readers when the layer opens. */
  name?: string;
  /** Lets shoppers go on typing in the page's fields in browsers. Only the loader sets this. */
  leavesFields?: boolean;
  /** Whether the layer's page is still on top. If not, the layer does not take the focus. */
  isOnTop?: boolean;
}

interface PageContent {
  name?: string;
  /** Whether no other page covers this one. */
  isOnTop: boolean;
  /** Whether a menu, a dialog or the like covers the page. */
  isCovered: boolean;
}

/** Returns props for the view of a bottom sheet. The uncovered part of the page stays usable. */
export type UseSheetFocus = (name?: string) => LayerProps;

/** Returns props for the view of a layer that covers the whole page. */
export type UseLayerFocus = (layer: Layer) => LayerProps;

/** Returns props for the view with the page's own content. */
export type UsePageFocus = (page: PageContent) => LayerProps;
