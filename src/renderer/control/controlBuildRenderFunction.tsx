import type { ControlRecord } from '@/definition/controlRecords';
import { ControlTag } from '@/shell/appState/controlTag';

import { ControlBoundary } from './ControlBoundary';
import { rendererByTag } from './rendererByTag';

/** Drawn without an error boundary: these tags make up most of a page and can draw any data. */
const CANNOT_FAIL = new Set<string>([ControlTag.page, ControlTag.View, ControlTag.text]);

export function controlBuildRenderFunction(control: ControlRecord) {
  return function drawControl() {
    const drawn = rendererByTag.get(control.tag)?.(control);
    if (!drawn || CANNOT_FAIL.has(control.tag)) return drawn;
    return <ControlBoundary control={control}>{drawn}</ControlBoundary>;
  };
}
