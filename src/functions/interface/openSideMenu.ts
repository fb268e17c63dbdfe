import type { CallableArgs, RootProcessor } from '@/processor/types';
import { executeTransition } from '@/renderer/routing/transitionSpeed';

import { valueIsTransitionSpeed } from './routing';

function close(root: RootProcessor, speed?: string) {
  const finish = () => {
    root.setIsSideMenuOpened(false);
    root.isSideMenuOpened = false;
  };
  if (!speed) return finish();
  root.setTransitionSideMenu({ type: 'SlideRightOut', speed });
  return void executeTransition(speed).then(finish);
}

function open(root: RootProcessor, speed?: string) {
  // Without a speed, resets the transition. Otherwise the menu would replay its closing animation.
  root.setTransitionSideMenu(speed ? { type: 'SlideRight', speed } : {});
  root.setIsSideMenuOpened(true);
  root.isSideMenuOpened = true;
}

/** Opens the side menu, or closes the open one. */
export function callableOpenSideMenu(args: CallableArgs) {
  const { entryVars, callbacks, executeProcesses, processor } = args;
  const { animationSpeed } = entryVars;
  const speed = valueIsTransitionSpeed(animationSpeed) ? animationSpeed : undefined;
  try {
    (processor.root.isSideMenuOpened ? close : open)(processor.root, speed);
  } catch {
    void executeProcesses(undefined, callbacks.errorProcess);
    return;
  }
  void executeProcesses(undefined, callbacks.successProcess);
}
