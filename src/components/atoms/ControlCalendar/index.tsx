import { loadWhenDrawn } from '../loadWhenDrawn';

import type { CalendarProps } from './types';

export const ControlCalendar = loadWhenDrawn<CalendarProps>(
  async () => (await import('@/lazyCode')).MonthCalendar,
);
