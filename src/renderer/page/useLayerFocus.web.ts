import { useEffect, useEffectEvent, useRef } from 'react';
import type { View } from 'react-native';

import { useNewLayer } from '@/shell/taps';

import type { UseLayerFocus, UsePageFocus, UseSheetFocus } from './useLayerFocus.types';

interface Layer {
  node?: HTMLElement;
  leavesFields?: boolean;
  /**
   * The element that last had the focus, followed by its ancestors. If the element is removed, the
   * focus returns to the nearest ancestor that is left.
   */
  trail?: HTMLElement[];
}

// The focus stays in the topmost layer, which is the current page or an overlay such as a dialog.

/** The layers above the current page, topmost last. */
const overlays: Layer[] = [];
let page: Layer | undefined;
const topLayer = () => overlays.at(-1) ?? page;

/**
 * Whether the shopper has used a real keyboard since the last click or touch. If not, fields do not
 * get the focus back, because that would open the on-screen keyboard.
 */
let usesKeys = false;

const isField = (node: unknown) => node instanceof Element && node.matches('input, textarea');
const contains = ({ node }: Layer, part: unknown) => part instanceof Node && !!node?.contains(part);

const focusableBoxes = new WeakSet<Element>();
/** Makes a plain box focusable, so that the next Tab continues from there. */
function makeFocusable(box: HTMLElement) {
  focusableBoxes.add(box);
  box.tabIndex = -1;
  box.style.outline = 'none';
}

function trailOf(part: HTMLElement, { node }: Layer) {
  const trail = [part];
  for (let at = part; at !== node && at.parentElement;) trail.push((at = at.parentElement));
  return trail;
}

function focus(layer: Layer) {
  const { node, trail = [] } = layer;
  const place = trail.find(({ isConnected }) => isConnected);
  const target = place && (usesKeys || !isField(place)) ? place : node;
  if (!target) return;
  if (!target.hasAttribute('tabindex') && !isField(target)) makeFocusable(target);
  target.focus({ preventScroll: true });
}

function onFocusIn({ target }: FocusEvent) {
  const top = topLayer();
  if (!top) return;
  if (contains(top, target)) top.trail = trailOf(target as HTMLElement, top);
  // If the focus leaves an overlay, the overlay takes it back. A page does not, because its option
  // lists are drawn outside of the page.
  else if (top !== page && !(top.leavesFields && isField(target))) focus(top);
}

/**
 * Undoes `makeFocusable` for all boxes around a press. Otherwise the press would focus the box
 * around a list, and the arrow keys would not scroll the list.
 */
function onPointerDown({ target }: Event) {
  usesKeys = false;
  for (let at = target as Element | null; at; at = at.parentElement) {
    if (focusableBoxes.has(at)) at.removeAttribute('tabindex');
  }
}

const SCROLLING = ['PageDown', 'PageUp', 'ArrowDown', 'ArrowUp', 'End', 'Home', ' '];
const canScroll = (part: Element) =>
  part.scrollHeight > part.clientHeight && /auto|scroll/.test(getComputedStyle(part).overflowY);

/**
 * Focuses the scrollable element in the middle of `box`, so that the arrow keys scroll it. Does
 * nothing if `box` can scroll itself.
 */
function focusScrollable(box: Element | null) {
  if (!box || !focusableBoxes.has(box) || canScroll(box)) return;
  const { left, top, width, height } = box.getBoundingClientRect();
  let part = document.elementFromPoint(left + width / 2, top + height / 2);
  while (part && part !== box && !canScroll(part)) part = part.parentElement;
  if (!(part instanceof HTMLElement) || part === box || !box.contains(part)) return;
  makeFocusable(part);
  part.focus({ preventScroll: true });
}

/**
 * Makes the arrow keys scroll, and detects a real keyboard. On phones only the Tab key proves that
 * there is one, because on-screen keyboards lack it.
 */
function onKeyDown({ key }: KeyboardEvent) {
  if (SCROLLING.includes(key)) focusScrollable(document.activeElement);
  usesKeys ||=
    key === 'Tab' || !!globalThis.matchMedia?.('(hover: hover) and (pointer: fine)').matches;
}

let isListening = false;
function listen() {
  if (isListening) return;
  isListening = true;
  document.addEventListener('keydown', onKeyDown, true);
  document.addEventListener('pointerdown', onPointerDown, true);
  document.addEventListener('focusin', onFocusIn);
}

function moveFocusToTop() {
  const top = topLayer();
  const { activeElement } = document;
  if (top && !contains(top, activeElement) && !(top.leavesFields && isField(activeElement)))
    focus(top);
}

/**
 * Adds a layer while `isOnTop` is true, and moves the focus to the topmost layer. `add` returns a
 * function that removes the layer.
 */
function useLayer(isOnTop: boolean, add: (layer: Layer) => () => void) {
  const view = useRef<View>(null);
  const layer = useRef<Layer>({});
  const addLayer = useEffectEvent(add);
  useEffect(() => {
    if (!isOnTop) return undefined;
    listen();
    layer.current.node = view.current as unknown as HTMLElement;
    makeFocusable(layer.current.node);
    const removeLayer = addLayer(layer.current);
    moveFocusToTop();
    return () => {
      removeLayer();
      moveFocusToTop();
    };
  }, [isOnTop]);
  return { ref: view };
}

/**
 * Keeps the focus in the topmost layer. Otherwise a second Enter would press the covered button
 * again, and Tab would lead to other buttons of the page.
 */
export const useLayerFocus: UseLayerFocus = ({ name, leavesFields, isOnTop = true }) => {
  useNewLayer(isOnTop, name);
  const view = useLayer(isOnTop, (layer) => {
    overlays.push(Object.assign(layer, { leavesFields }));
    return () => void overlays.splice(overlays.indexOf(layer), 1);
  });
  return leavesFields ? view : { ...view, role: 'dialog', 'aria-modal': true, 'aria-label': name };
};

/**
 * Focuses a new page, so that screen readers read out its name. When the shopper returns to a page,
 * restores the focus there.
 */
export const usePageFocus: UsePageFocus = ({ name, isOnTop, isCovered }) => {
  useNewLayer(isOnTop && !isCovered);
  const view = useLayer(isOnTop && !isCovered, (layer) => {
    page = layer;
    return () => {
      if (page === layer) page = undefined;
    };
  });
  return { ...view, role: 'region', 'aria-label': name };
};

/** Moves the focus to the sheet when it opens, and back when it closes. */
export const useSheetFocus: UseSheetFocus = (name) => {
  useNewLayer();
  const view = useRef<View>(null);
  useEffect(() => {
    const node = view.current as unknown as HTMLElement;
    const own = page;
    const trail = own?.trail;
    makeFocusable(node);
    // Leaves the focus in a field, because some sheets open while the shopper is typing.
    if (!isField(document.activeElement)) node.focus({ preventScroll: true });
    return () => {
      if (!own?.trail?.includes(node)) return;
      own.trail = trail;
      moveFocusToTop();
    };
  }, []);
  return { ref: view, 'aria-label': name, role: name ? 'region' : undefined };
};
