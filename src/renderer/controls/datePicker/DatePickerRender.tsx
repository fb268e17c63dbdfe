import { useContext, useEffect, useMemo } from 'react';

import { omit } from '@/components/atoms/ControlView/styleParts';
import type { AtomStyle } from '@/components/atoms/ControlView/viewStyle';
import type { DatePicker } from '@/definition/controlRecords';
import { defaultRendererContext } from '@/renderer/context';
import { useAppStateUpdateControlById } from '@/renderer/events/useAppStateUpdateControlById';
import { useControlEvents } from '@/renderer/events/useControlEvents';
import { useAppAtomStyleFromControlStyle } from '@/renderer/style/styleHooks';
import { valueIsNullOrUndef, valueIsString } from '@/shell/values';

import { shownText } from '../simple/shownText';

import { DATE_PICKER_FORMATS, DATE_PICKER_LIMITS, readDate, writeDate } from './dateTexts';

const OF_THE_TEXT = ['color', 'textAlign', 'fontSize', 'fontWeight', 'fontStyle'];

function fieldStyles(style: AtomStyle) {
  const { color, textAlign = 'center', fontSize } = style;
  return { dateInput: omit(style, OF_THE_TEXT), dateText: { color, textAlign, fontSize } };
}

export function DatePickerRender({ dateControl }: { dateControl: DatePicker }) {
  const { Render } = useContext(defaultRendererContext);
  const { onDateChange } = useControlEvents(dateControl);
  const updateControl = useAppStateUpdateControlById();
  const style = useAppAtomStyleFromControlStyle()(dateControl.style);
  const customStyles = useMemo(() => fieldStyles(style), [style]);

  const { modeDate, value } = dateControl;
  const dateFormat = valueIsString(dateControl.dateFormat) ? dateControl.dateFormat : undefined;
  const mode = modeDate && modeDate in DATE_PICKER_FORMATS ? modeDate : 'date';
  // Takes the current time again only when the format or the mode changes.
  // eslint-disable-next-line react-hooks/exhaustive-deps
  const now = useMemo(() => writeDate(new Date(), dateFormat), [dateFormat, mode]);
  useEffect(() => {
    if (valueIsNullOrUndef(value))
      updateControl({ control: dateControl, dataToUpdate: { value: now } });
  }, [dateControl, value, now, updateControl]);
  const startDate = useMemo(() => readDate(value, { mode, dateFormat }), [value, mode, dateFormat]);

  const pick = (date: Date) => {
    const text = writeDate(date, dateFormat);
    updateControl({ control: dateControl, dataToUpdate: { date, value: text } });
    onDateChange?.(text);
  };
  return (
    <Render.DatePicker
      accessibilityLabel={dateControl.label}
      date={shownText(value) || now}
      startDate={startDate}
      mode={mode}
      {...DATE_PICKER_LIMITS[mode]}
      customStyles={customStyles}
      onDateChange={pick}
    />
  );
}
