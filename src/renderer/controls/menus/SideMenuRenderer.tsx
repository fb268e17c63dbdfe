import { useContext, type PropsWithChildren } from 'react';

import type { SideMenu } from '@/definition/controlRecords';
import { defaultRendererContext } from '@/renderer/context';
import { controlChildrenArrayToComponent } from '@/renderer/control/controlChildrenArrayToComponent';
import { useAppAtomStyleFromControlStyle } from '@/renderer/style/styleHooks';

const FRAME = { height: '100%', backgroundColor: 'white' };

function SideMenuRendererWrapper({ control, children }: PropsWithChildren<{ control: SideMenu }>) {
  const { Render } = useContext(defaultRendererContext);
  const style = useAppAtomStyleFromControlStyle()(control.style);
  return <Render.View style={{ ...FRAME, ...style }}>{children}</Render.View>;
}

export const SideMenuRenderer = ({ sideMenu }: { sideMenu: SideMenu }) => (
  <SideMenuRendererWrapper control={sideMenu}>
    {controlChildrenArrayToComponent(sideMenu.controls)}
  </SideMenuRendererWrapper>
);
