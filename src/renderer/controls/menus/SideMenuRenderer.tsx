import { useContext, type PropsWithChildren } from 'react';

import { pick } from '@/components/atoms/ControlView/styleParts';
import type { SideMenu } from '@/definition/controlRecords';
import { defaultRendererContext } from '@/renderer/context';
import { controlChildrenArrayToComponent } from '@/renderer/control/controlChildrenArrayToComponent';
import { StatusBarBackground, StatusBarSettings } from '@/renderer/page/StatusBar';
import { useAppAtomStyleFromControlStyle } from '@/renderer/style/styleHooks';

const FRAME = { height: '100%', backgroundColor: 'white' };
const FILLS = { width: '100%', height: '100%' };
const LAYOUT = ['flexDirection', 'alignItems', 'justifyContent'];

/** Scrolls, because the entries do not fit on a phone in landscape. */
function SideMenuRendererWrapper({ control, children }: PropsWithChildren<{ control: SideMenu }>) {
  const { Render } = useContext(defaultRendererContext);
  const style = useAppAtomStyleFromControlStyle()(control.style);
  return (
    <Render.SafeAreaView style={{ ...FRAME, ...style }}>
      <StatusBarSettings control={control} />
      <StatusBarBackground control={control} />
      <Render.ScrollView
        style={FILLS}
        contentContainerStyle={{ flexGrow: 1, ...pick(style, LAYOUT) }}
      >
        {children}
      </Render.ScrollView>
    </Render.SafeAreaView>
  );
}

export const SideMenuRenderer = ({ sideMenu }: { sideMenu: SideMenu }) => (
  <SideMenuRendererWrapper control={sideMenu}>
    {controlChildrenArrayToComponent(sideMenu.controls)}
  </SideMenuRendererWrapper>
);
