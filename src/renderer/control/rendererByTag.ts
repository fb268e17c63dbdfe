import type { ReactElement } from 'react';

import type { ControlRecord } from '@/definition/controlRecords';

export interface RenderControl {
  (control: ControlRecord): ReactElement;
  /** Loads the code of a rarely used control. Returns undefined if it is already there. */
  loadFirst?: () => Promise<unknown> | undefined;
}

/** Filled by `renderer/controls`, as an import here would be circular: renderers use this map. */
export const rendererByTag = new Map<string, RenderControl>();
