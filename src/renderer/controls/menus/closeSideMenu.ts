import type { RootProcessor } from '@/processor/types';
import { executeTransition } from '@/renderer/routing/transitionSpeed';

const CLOSING = 'SlideRightOut';

/** Lets the menu slide away first. A second press while it does so changes nothing. */
export async function closeSideMenu(root: RootProcessor) {
  const { transition, speed } = root.getApplicationState().sideMenuContext;
  const isClosing = transition === CLOSING && !root.isSideMenuOpened;
  root.isSideMenuOpened = false;
  if (!transition || !speed) return root.setIsSideMenuOpened(false);
  if (isClosing) return;
  root.setTransitionSideMenu({ type: CLOSING, speed });
  await executeTransition(speed);
  // The shopper may have opened it again meanwhile.
  if (!root.isSideMenuOpened) root.setIsSideMenuOpened(false);
}
