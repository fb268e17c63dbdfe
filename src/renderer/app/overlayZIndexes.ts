/** Z-indexes of the layers above a page's content. They only compete with each other. */
export const overlayZIndexes = {
  pageLoader: 12,
  bottomMenu: 2,
  fullScreenCamera: 3,
} as const;
