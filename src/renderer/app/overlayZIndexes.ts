/** Layers above a page's content, whose own z-indexes (up to 10) do not compete with these. */
export const overlayZIndexes = {
  pageLoader: 12,
  bottomMenu: 2,
  fullScreenCamera: 3,
} as const;
