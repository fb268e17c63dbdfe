/**
 * Z-indexes of the layers above a page's content. They may be lower than those of controls, because
 * the content has a stacking context of its own.
 */
export const overlayZIndexes = {
  pageLoader: 12,
  bottomMenu: 2,
  fullScreenCamera: 3,
} as const;
