/** Layers above a page's content. They only compete with each other, not with its controls. */
export const overlayZIndexes = {
  pageLoader: 12,
  bottomMenu: 2,
  fullScreenCamera: 3,
} as const;
