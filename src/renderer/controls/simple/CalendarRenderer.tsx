import type { Calendar } from '@/definition/controlRecords';

import { useSimpleControl } from './useSimpleControl';

export function CalendarRenderer({ calendarControl }: { calendarControl: Calendar }) {
  const { Render, callbacks, style } = useSimpleControl(calendarControl);
  return (
    <Render.Calendar
      style={style}
      isAgenda={Boolean(calendarControl.isAgenda)}
      current={calendarControl.current}
      minDate={calendarControl.minDate}
      maxDate={calendarControl.maxDate}
      markedDates={calendarControl.markedDates}
      onDayPress={callbacks.onDayPress}
    />
  );
}
