import type { RootProcessor } from '@/processor/types';
import { executeTransition } from '@/renderer/routing/transitionSpeed';

export const CLOSING = 'SlideRightOut';

/** Closes the side menu after an animation. Does nothing if the animation is already running. */
export async function closeSideMenu(root: RootProcessor) {
  const { transition, speed } = root.getApplicationState().sideMenuContext;
  const isClosing = transition === CLOSING && !root.isSideMenuOpened;
  root.isSideMenuOpened = false;
  if (!transition || !speed) return root.setIsSideMenuOpened(false);
  if (isClosing) return;
  root.setTransitionSideMenu({ type: CLOSING, speed });
  await executeTransition(speed);
  // Removes the menu from the screen, unless the shopper has reopened it during the animation.
  if (!root.isSideMenuOpened) root.setIsSideMenuOpened(false);
}
