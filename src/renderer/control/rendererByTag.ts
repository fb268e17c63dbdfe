import type { ReactElement } from 'react';

import type { ControlRecord } from '@/definition/controlRecords';

export interface RenderControl {
  (control: ControlRecord): ReactElement;
  /** Brings the code of a control that few pages have; nothing when it is there. */
  loadFirst?: () => Promise<unknown> | undefined;
}

/** Filled by `renderer/controls`, whose renderers draw further controls through this table. */
export const rendererByTag = new Map<string, RenderControl>();
