import { createContext, type ReactNode } from 'react';

import type { ApplicationStateSlice, SideMenuContext } from '@/shell/applicationStore/types';

interface ApplicationOverlays {
  /** The open dialogs, which the page on top draws over its content. */
  dialogs?: ReactNode;
  coverPage: boolean;
}

export const ApplicationOverlaysContext = createContext<ApplicationOverlays>({ coverPage: false });

interface ApplicationMenus {
  sideMenuContext?: SideMenuContext;
  bottomMenuContext?: ApplicationStateSlice['bottomMenuFlagsByPage'];
}

export const ApplicationMenusContext = createContext<ApplicationMenus>({});
