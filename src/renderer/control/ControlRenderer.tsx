import { memo, useCallback, useContext, useMemo } from 'react';

import type { ControlRecord } from '@/definition/controlRecords';
import { defaultRendererContext } from '@/renderer/context';
import { useAppStateSelector } from '@/renderer/events/appStateHooks';
import { ControlTag } from '@/shell/appState/controlTag';
import type { AppStateStoreState } from '@/shell/appState/state';

import { LoadingPlaceholder } from './LoadingPlaceholder';
import { controlBuildRenderFunction } from './controlBuildRenderFunction';
import { isSameExceptChildren } from './isSameExceptChildren';

/** Containers that need not re-render when their children's data changes: they do not read it. */
const FRAMES = new Set<string | undefined>([
  ControlTag.page,
  ControlTag.View,
  ControlTag.topNavBar,
  ControlTag.sideMenu,
  ControlTag.bottomMenuSheet,
  ControlTag.Swiper,
]);

const staysDrawn = (before?: ControlRecord, after?: ControlRecord) =>
  before === after || (FRAMES.has(after?.tag) && isSameExceptChildren(before, after));

/** Ignores a stored control with another tag: two controls may share an id by mistake. */
const latestOf = (state: AppStateStoreState, given: ControlRecord) => {
  const stored = state.flattedControls.get(given.id)?.control;
  return stored?.tag === given.tag ? stored : given;
};

/** Draws the current state of a control from the store, and re-renders when it changes. */
export const ControlRenderer = memo(function ControlRenderer(props: { control?: ControlRecord }) {
  const given = props.control;
  const { renderControl, disableLoadingPlaceholder } = useContext(defaultRendererContext);
  const select = useCallback(
    (state: AppStateStoreState) => given && latestOf(state, given),
    [given],
  );
  const control = useAppStateSelector(select, staysDrawn);

  return useMemo(() => {
    if (!control || control.isHidden) return null;
    if (control.isDynamicLoadingEnabled && !disableLoadingPlaceholder) {
      return <LoadingPlaceholder control={control} />;
    }
    return renderControl({
      controlId: control.id,
      renderControl: controlBuildRenderFunction(control),
    });
  }, [control, disableLoadingPlaceholder, renderControl]);
});
