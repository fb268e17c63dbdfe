import { useEffect, useEffectEvent, useRef } from 'react';
import type { View } from 'react-native';

import type { UseLayerFocus, UsePageFocus, UseSheetFocus } from './useLayerFocus.types';

interface Layer {
  node?: HTMLElement;
  leavesFields?: boolean;
  /** What had the focus last, and all around it: it may be gone when the shopper comes back. */
  trail?: HTMLElement[];
}

/** What lies over the page on top, later ones above earlier ones. */
const overlays: Layer[] = [];
let page: Layer | undefined;
const topLayer = () => overlays.at(-1) ?? page;

/** Else focus follows the fingers: back in a field, a phone would bring its keyboard up again. */
let usesKeys = false;

const isField = (node: unknown) => node instanceof Element && node.matches('input, textarea');
const holds = ({ node }: Layer, part: unknown) => part instanceof Node && !!node?.contains(part);

const grounds = new WeakSet<Element>();
/** For a box that is no button: the next Tab goes on from there. */
function takeFocus(box: HTMLElement) {
  grounds.add(box);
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
  if (!target.hasAttribute('tabindex') && !isField(target)) takeFocus(target);
  target.focus({ preventScroll: true });
}

function noteFocus({ target }: FocusEvent) {
  const top = topLayer();
  if (!top) return;
  if (holds(top, target)) top.trail = trailOf(target as HTMLElement, top);
  // Option lists lie outside of all pages, and look after themselves.
  else if (top !== page && !(top.leavesFields && isField(target))) focus(top);
}

/** A press beside all buttons is for the list there: with the focus around it, no key would scroll it. */
function followPointer({ target }: Event) {
  usesKeys = false;
  for (let at = target as Element | null; at; at = at.parentElement) {
    if (grounds.has(at)) at.removeAttribute('tabindex');
  }
}

const SCROLLING = ['PageDown', 'PageUp', 'ArrowDown', 'ArrowUp', 'End', 'Home', ' '];
const canScroll = (part: Element) =>
  part.scrollHeight > part.clientHeight && /auto|scroll/.test(getComputedStyle(part).overflowY);

/** Keys scroll only what is around the focus: where nothing is, they are for the list in the middle. */
function leadToList(ground: Element | null) {
  if (!ground || !grounds.has(ground) || canScroll(ground)) return;
  const { left, top, width, height } = ground.getBoundingClientRect();
  let part = document.elementFromPoint(left + width / 2, top + height / 2);
  while (part && part !== ground && !canScroll(part)) part = part.parentElement;
  if (!(part instanceof HTMLElement) || part === ground || !ground.contains(part)) return;
  takeFocus(part);
  part.focus({ preventScroll: true });
}

/** All keys but Tab are typed on a phone's own keyboard too. */
function noteKey({ key }: KeyboardEvent) {
  if (SCROLLING.includes(key)) leadToList(document.activeElement);
  usesKeys ||=
    key === 'Tab' || !!globalThis.matchMedia?.('(hover: hover) and (pointer: fine)').matches;
}

let isListening = false;
function listen() {
  if (isListening) return;
  isListening = true;
  document.addEventListener('keydown', noteKey, true);
  document.addEventListener('pointerdown', followPointer, true);
  document.addEventListener('focusin', noteFocus);
}

function settle() {
  const top = topLayer();
  const { activeElement } = document;
  if (top && !holds(top, activeElement) && !(top.leavesFields && isField(activeElement)))
    focus(top);
}

/** A layer that lies on top as long as `isOnTop` says. */
function useLayer(isOnTop: boolean, raise: (layer: Layer) => () => void) {
  const view = useRef<View>(null);
  const layer = useRef<Layer>({});
  const raised = useEffectEvent(raise);
  useEffect(() => {
    if (!isOnTop) return undefined;
    listen();
    layer.current.node = view.current as unknown as HTMLElement;
    takeFocus(layer.current.node);
    const lower = raised(layer.current);
    settle();
    return () => {
      lower();
      settle();
    };
  }, [isOnTop]);
  return { ref: view };
}

/**
 * The keyboard stays with the layer on top. Else a second Enter would press the covered button
 * again, and the next buttons of the page could be reached.
 */
export const useLayerFocus: UseLayerFocus = ({ name, leavesFields, isOnTop = true }) => {
  const view = useLayer(isOnTop, (layer) => {
    overlays.push(Object.assign(layer, { leavesFields }));
    return () => void overlays.splice(overlays.indexOf(layer), 1);
  });
  return leavesFields ? view : { ...view, role: 'dialog', 'aria-modal': true, 'aria-label': name };
};

/** A new page is read out by its name, and one that the shopper comes back to goes on where it was. */
export const usePageFocus: UsePageFocus = ({ name, isOnTop, isCovered }) => {
  const view = useLayer(isOnTop && !isCovered, (layer) => {
    page = layer;
    return () => {
      if (page === layer) page = undefined;
    };
  });
  return { ...view, role: 'region', 'aria-label': name };
};

/** The keyboard goes to what has come up, and back to where it was once that is closed. */
export const useSheetFocus: UseSheetFocus = (name) => {
  const view = useRef<View>(null);
  useEffect(() => {
    const node = view.current as unknown as HTMLElement;
    const own = page;
    const trail = own?.trail;
    takeFocus(node);
    // some come up while the shopper types
    if (!isField(document.activeElement)) node.focus({ preventScroll: true });
    return () => {
      if (!own?.trail?.includes(node)) return;
      own.trail = trail;
      settle();
    };
  }, []);
  return { ref: view, 'aria-label': name, role: name ? 'region' : undefined };
};
