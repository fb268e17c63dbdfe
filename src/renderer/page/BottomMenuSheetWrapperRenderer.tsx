import { useContext, type PropsWithChildren } from 'react';

import type { Page } from '@/definition/controlRecords';
import { ApplicationMenusContext } from '@/renderer/app/contexts';
import { overlayZIndexes } from '@/renderer/app/overlayZIndexes';
import { TransitionRenderer } from '@/renderer/routing/TransitionRenderer';
import { useAppAtomStyleFromControlStyle } from '@/renderer/style/styleHooks';

const RISING = { type: 'SlideTop', speed: 'Fast' };
const AT_THE_BOTTOM = {
  position: 'absolute',
  left: 0,
  right: 0,
  bottom: 0,
  maxHeight: '100%',
  zIndex: overlayZIndexes.bottomMenu,
};

/** Shows the page's bottom sheet. The part of the page that it does not cover stays usable. */
export function BottomMenuSheetWrapperRenderer({
  page,
  children,
}: PropsWithChildren<{ page: Page }>) {
  const { bottomMenuContext } = useContext(ApplicationMenusContext);
  const { height } = useAppAtomStyleFromControlStyle()(page.bottomMenuSheet?.style);
  if (!page.bottomMenuSheet?.active || !bottomMenuContext?.[page.id]) return null;
  return (
    <TransitionRenderer transition={RISING} style={{ ...AT_THE_BOTTOM, height }}>
      {children}
    </TransitionRenderer>
  );
}
