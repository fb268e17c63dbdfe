import { useEffect, useRef } from 'react';
import type { View } from 'react-native';

import type { UseLayerFocus } from './useLayerFocus.types';

interface Layer {
  node: HTMLElement;
  leavesFields: boolean;
  /** What has the focus once the layer is gone. */
  next?: Element | null;
}

const layers: Layer[] = [];
const isField = (node: unknown) => node instanceof Element && node.matches('input, textarea');
const focus = (node: Element | null | undefined) =>
  node instanceof HTMLElement && node.focus({ preventScroll: true });

document.addEventListener('focusin', ({ target }) => {
  const top = layers.at(-1);
  if (!top || top.node.contains(target as Node)) return;
  if (isField(target)) {
    if (top.leavesFields) return;
    // A flow has asked for this field while its message is still up.
    top.next = target as Element;
  }
  focus(top.node);
});

/**
 * The keyboard stays with the layer on top. Else a second Enter would press the covered button
 * again, and the next buttons of the page could be reached.
 */
export const useLayerFocus: UseLayerFocus = ({ leavesFields = false }) => {
  const view = useRef<View>(null);
  useEffect(() => {
    const node = view.current as unknown as HTMLElement;
    const before = document.activeElement;
    // Back in a field, a phone would bring its keyboard up again.
    const layer: Layer = { node, leavesFields, next: isField(before) ? null : before };
    layers.push(layer);
    node.tabIndex = -1;
    node.style.outline = 'none';
    if (!isField(before) || !leavesFields) focus(node);
    return () => {
      layers.splice(layers.indexOf(layer), 1);
      focus(layer.next);
    };
  }, [leavesFields]);
  return view;
};
