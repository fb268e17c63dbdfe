import { createContext, type ReactNode } from 'react';

import type { ApplicationStateSlice, SideMenuContext } from '@/shell/applicationStore/types';

/** The open dialogs, which the page on top draws over its content. */
export const ApplicationOverlaysContext = createContext<ReactNode>(undefined);

interface ApplicationMenus {
  sideMenuContext?: SideMenuContext;
  bottomMenuContext?: ApplicationStateSlice['bottomMenuFlagsByPage'];
}

export const ApplicationMenusContext = createContext<ApplicationMenus>({});
