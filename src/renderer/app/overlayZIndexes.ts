/** Z-indexes of the layers above a page's content. They do not compete with those inside it. */
export const overlayZIndexes = {
  pageLoader: 12,
  bottomMenu: 2,
  fullScreenCamera: 3,
} as const;
