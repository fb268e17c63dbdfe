import { useContext, useMemo, type PropsWithChildren } from 'react';

import { defaultRendererContext } from '@/renderer/context';
import { useAppStateSelector } from '@/renderer/events/appStateHooks';
import { PageBooter } from '@/renderer/page/PageBooter';
import { RenderPagesByRouting } from '@/renderer/routing/RenderPagesByRouting';
import {
  appStateSelectBOHasPages,
  appStateSelectBOInitialPageId,
  appStateSelectNeedsToRestart,
  appStateSelectRoutingStack,
} from '@/shell/appState/selectors';
import type { ApplicationStateSlice, SideMenuContext } from '@/shell/applicationStore/types';

import { PageColumn } from './PageColumn';
import { ApplicationMenusContext, ApplicationOverlaysContext } from './contexts';
import { ToastRenderer } from './overlays/ToastRenderer';
import { useOverlays, type OverlayContexts } from './overlays/useOverlays';

interface Props extends OverlayContexts {
  sideMenuContext: SideMenuContext;
  bottomMenuContext: ApplicationStateSlice['bottomMenuFlagsByPage'];
  onRequestRestart?: () => void;
}

const noticeBox = {
  display: 'flex',
  flex: 1,
  width: '100%',
  backgroundColor: '#83a6df',
  alignItems: 'center',
  justifyContent: 'center',
};
const noticeText = {
  color: 'rgb(0, 36, 119)',
  fontSize: 15,
  textAlign: 'center',
  fontWeight: 'bold',
};

function Notice({ text, children }: PropsWithChildren<{ text: string }>) {
  const { Render } = useContext(defaultRendererContext);
  return (
    <Render.View style={noticeBox}>
      <Render.Text style={noticeText}>{text}</Render.Text>
      {children}
    </Render.View>
  );
}

/** Sized by its parent: on some phones the window size leaves out the system bars. */
const rootBox = { position: 'relative', backgroundColor: 'transparent', width: '100%', flex: 1 };

function RootBox({ children }: PropsWithChildren) {
  const { Render } = useContext(defaultRendererContext);
  return <Render.View style={rootBox}>{children}</Render.View>;
}

function Pages() {
  const stack = useAppStateSelector(appStateSelectRoutingStack);
  const topKey = stack[stack.length - 1]?.key;
  return (
    <RootBox>
      <PageColumn>
        <RenderPagesByRouting
          routeStack={stack}
          rendererPage={({ key, pageId, transition }) => (
            <PageBooter
              key={key}
              pageId={pageId}
              transition={transition}
              isFocused={key === topKey}
            />
          )}
        />
        <ToastRenderer />
      </PageColumn>
    </RootBox>
  );
}

export function AppRenderer({ sideMenuContext, bottomMenuContext, ...props }: Props) {
  const { Render } = useContext(defaultRendererContext);
  const needsToRestart = useAppStateSelector(appStateSelectNeedsToRestart);
  const initialPageId = useAppStateSelector(appStateSelectBOInitialPageId);
  const hasPages = useAppStateSelector(appStateSelectBOHasPages);
  const overlays = useOverlays(props);
  const menus = useMemo(
    () => ({ sideMenuContext, bottomMenuContext }),
    [sideMenuContext, bottomMenuContext],
  );

  if (needsToRestart) {
    return (
      <RootBox>
        <Notice text="App requires a restart">
          <Render.TouchableOpacity onPress={props.onRequestRestart}>
            <Render.Text>Restart</Render.Text>
          </Render.TouchableOpacity>
        </Notice>
      </RootBox>
    );
  }
  if (!initialPageId) return <Notice text="Application has not initial page" />;
  if (!hasPages) return <Notice text="Application has not pages" />;
  return (
    <ApplicationOverlaysContext.Provider value={overlays}>
      <ApplicationMenusContext.Provider value={menus}>
        <Pages />
      </ApplicationMenusContext.Provider>
    </ApplicationOverlaysContext.Provider>
  );
}
