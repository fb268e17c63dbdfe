import type { ReactElement } from 'react';

import type { ControlRecord } from '@/definition/controlRecords';

export interface RenderControl {
  (control: ControlRecord): ReactElement;
  /** Loads the code of a rarely used control. Returns undefined if it is already there. */
  loadFirst?: () => Promise<unknown> | undefined;
}

/**
 * The renderer of each control tag. `renderer/controls` fills this map. Importing the renderers
 * here would be circular, because they use the map to draw their children.
 */
export const rendererByTag = new Map<string, RenderControl>();
