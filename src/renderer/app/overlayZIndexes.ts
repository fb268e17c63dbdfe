/** The layers over a page; the page's own content ends at 10 within its body. */
export const overlayZIndexes = {
  pageLoader: 12,
  bottomMenu: 2,
  fullScreenCamera: 3,
} as const;
