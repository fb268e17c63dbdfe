import type { ReactElement } from 'react';

import type { ControlRecord } from '@/definition/controlRecords';

export type RenderControl = (control: ControlRecord) => ReactElement;

/** Filled by `renderer/controls`, whose renderers draw further controls through this table. */
export const rendererByTag = new Map<string, RenderControl>();
