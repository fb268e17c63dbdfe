import { memo, useContext, useMemo } from 'react';

import { defaultRendererContext } from '@/renderer/context';
import { ControlRenderer } from '@/renderer/control/ControlRenderer';
import { isSameExceptChildren } from '@/renderer/control/isSameExceptChildren';
import { useAppStateSelector } from '@/renderer/events/appStateHooks';
import { TransitionRenderer } from '@/renderer/routing/TransitionRenderer';
import { appStateSelectBOPageById } from '@/shell/appState/selectors';
import type { RouteTransition } from '@/shell/appState/state';

import { PageBoundary } from './PageBoundary';
import { PageLayer } from './PageLayer';
import { PageIsFocusedContext } from './focus';
import { useControlsLoaded } from './useControlsLoaded';

interface Props {
  pageId: string;
  transition?: RouteTransition;
  isFocused: boolean;
}

const WHOLE_AREA = { width: '100%', height: '100%', position: 'absolute', top: 0, left: 0 };
const FILLS = { width: '100%', height: '100%' };

/** Draws one entry of the routing stack, or nothing if its page does not exist. */
export const PageBooter = memo(function PageBooter({ pageId, transition, isFocused }: Props) {
  const { Render } = useContext(defaultRendererContext);
  const selectPage = useMemo(() => appStateSelectBOPageById(pageId), [pageId]);
  const page = useAppStateSelector(selectPage, isSameExceptChildren);
  const isComplete = useControlsLoaded(page);
  if (!page || !isComplete) return null;
  return (
    <PageIsFocusedContext.Provider value={isFocused}>
      <PageLayer isOnTop={isFocused}>
        <Render.View style={WHOLE_AREA}>
          <TransitionRenderer transition={transition} style={FILLS}>
            <PageBoundary>
              <ControlRenderer control={page} />
            </PageBoundary>
          </TransitionRenderer>
        </Render.View>
      </PageLayer>
    </PageIsFocusedContext.Provider>
  );
});
