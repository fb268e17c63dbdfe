import type { ControlRecord } from '@/definition/controlRecords';
import { valueIsArray, valueIsRecord, valueIsString } from '@/shell/values';

import { AppRenderControl } from './AppRenderControl';
import { ControlRenderer } from './ControlRenderer';

/** Whether a child is given as a whole record. In the newer format it is only an id. */
export const controlIsLegacy = (entry: unknown): entry is ControlRecord => valueIsRecord(entry);

export function controlChildrenArrayToComponent(controls: unknown) {
  if (!valueIsArray(controls)) return undefined;
  return controls.map((entry) => {
    if (controlIsLegacy(entry)) return <ControlRenderer key={entry.id} control={entry} />;
    return valueIsString(entry) ? <AppRenderControl key={entry} controlId={entry} /> : null;
  });
}
