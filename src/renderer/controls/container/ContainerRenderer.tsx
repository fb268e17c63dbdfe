import { useMemo } from 'react';

import type { Container, ControlRecord, ControlStyle } from '@/definition/controlRecords';
import { controlChildrenArrayToComponent } from '@/renderer/control/controlChildrenArrayToComponent';
import type { ControlEventCallbacks } from '@/renderer/events/controlCreateEventCallbacksFromDefinition';
import { controlEventsEnsureNoLegacy } from '@/renderer/events/controlEventsEnsureNoLegacy';
import { useControlParentNotNewById } from '@/renderer/events/useControlParentNotNewById';
import { useDrawingWithEvents } from '@/renderer/events/useDrawingWithEvents';
import { BottomBarMeasure } from '@/renderer/page/bottomBarHeight';
import { ViewWithImageBackground } from '@/renderer/style/ViewWithImageBackground';
import { ControlTag } from '@/shell/appState/controlTag';

import { isContainerViewScroll, useContainerStyle } from './containerStyle';

const DRAGS = ['onScrollBeginDrag', 'onScrollEndDrag'];

/** Adds the wrapper's drag events to those of the inner container, which is what scrolls. */
function joinEvents(events: unknown, wrapperEvents: unknown) {
  const dragEvents = DRAGS.flatMap(
    (type) => controlEventsEnsureNoLegacy(wrapperEvents).find((event) => event.type === type) ?? [],
  );
  return dragEvents.length ? [...controlEventsEnsureNoLegacy(events), ...dragEvents] : events;
}

const withoutDrags = (callbacks: ControlEventCallbacks): ControlEventCallbacks =>
  DRAGS.some((type) => callbacks[type])
    ? { ...callbacks, onScrollBeginDrag: undefined, onScrollEndDrag: undefined }
    : callbacks;

/**
 * Returns the container's style. Bars and wrappers are always rows, and an inner container takes
 * `heightAuto` from its wrapper.
 */
function styleIn(parent: ControlRecord | null, { tag, containerType, style }: Container) {
  if (tag === ControlTag.topNavBar || containerType === 'wrapper') {
    return { ...style, flexDirection: 'row' } as const;
  }
  const { heightAuto }: ControlStyle = parent?.style ?? {};
  return containerType === 'inner' ? { ...style, heightAuto: heightAuto || undefined } : style;
}

export function ContainerRenderer({ container }: { container: Container }) {
  const { id, events, triggeredEvent } = container;
  const parent = useControlParentNotNewById(id);
  const isInner = container.tag === ControlTag.View && container.containerType === 'inner';
  const wrapperEvents = isInner ? parent?.events : undefined;
  const joined = useMemo(() => joinEvents(events, wrapperEvents), [events, wrapperEvents]);
  const ownStyle = useMemo(() => styleIn(parent, container), [container, parent]);
  const style = useContainerStyle(ownStyle, parent);

  return useDrawingWithEvents({ id, triggeredEvent, events: joined }, (callbacks) => (
    <ViewWithImageBackground
      containerControlStyle={style}
      label={container.label}
      isChosen={container.isChosen}
      isGuarded={container.isGuarded}
      events={isInner ? callbacks : withoutDrags(callbacks)}
      backgroundImage={container.backgroundImage}
      resizeMode={container.resizeMode || undefined}
      isContainerViewScroll={isContainerViewScroll(container, parent)}
    >
      {container.foot && <BottomBarMeasure />}
      {controlChildrenArrayToComponent(container.controls)}
    </ViewWithImageBackground>
  ));
}
