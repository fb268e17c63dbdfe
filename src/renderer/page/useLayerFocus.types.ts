import type { RefObject } from 'react';
import type { View } from 'react-native';

interface Layer {
  /** What the layer is about. */
  name?: string;
  /** Shoppers type on while something loads. */
  leavesFields?: boolean;
}

/** For the layer that lies over the whole page. */
export type UseLayerFocus = (layer: Layer) => RefObject<View | null>;
