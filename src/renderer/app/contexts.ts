import { createContext, type ReactNode } from 'react';

import type { ApplicationStateSlice, SideMenuContext } from '@/shell/applicationStore/types';

interface ApplicationOverlays {
  /** The open dialogs, which the page on top draws over its content. */
  dialogs?: ReactNode;
  isPageCovered: boolean;
}

export const ApplicationOverlaysContext = createContext<ApplicationOverlays>({
  isPageCovered: false,
});

interface ApplicationMenus {
  sideMenuContext?: SideMenuContext;
  bottomMenuContext?: ApplicationStateSlice['bottomMenuFlagsByPage'];
}

export const ApplicationMenusContext = createContext<ApplicationMenus>({});
