import type { ControlRecord } from '@/definition/controlRecords';
import { ControlTag } from '@/shell/appState/controlTag';

import { ControlBoundary } from './ControlBoundary';
import { rendererByTag } from './rendererByTag';

/**
 * Tags whose controls can draw any data, so they need no error boundary. This saves time, because
 * they make up most of a page.
 */
const CANNOT_FAIL = new Set<string>([ControlTag.page, ControlTag.View, ControlTag.text]);

export function controlBuildRenderFunction(control: ControlRecord) {
  return function drawControl() {
    const drawn = rendererByTag.get(control.tag)?.(control);
    if (!drawn || CANNOT_FAIL.has(control.tag)) return drawn;
    return <ControlBoundary control={control}>{drawn}</ControlBoundary>;
  };
}
