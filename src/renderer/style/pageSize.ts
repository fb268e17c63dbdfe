import { useContext } from 'react';

import { defaultRendererContext } from '@/renderer/context';

/** In px. On wider pages, full-width pictures would be cropped too much to show the product. */
export const WIDEST_PAGE = 480;

/** Returns the size of a page, which is narrower than the window on tablets and computers. */
export function usePageSize() {
  const { width, height } = useContext(defaultRendererContext).dimentions.window;
  return { width: Math.min(width, WIDEST_PAGE), height };
}
