import { useContext } from 'react';

import { defaultRendererContext } from '@/renderer/context';

/** Wider, the pictures that fill a page's width would lose the product. */
export const WIDEST_PAGE = 480;

/** What pages fill: on tablets and computers they stand in the middle of the window. */
export function usePageSize() {
  const { width, height } = useContext(defaultRendererContext).dimentions.window;
  return { width: Math.min(width, WIDEST_PAGE), height };
}
