import moment from 'moment';
import 'moment/locale/es';
import { Calendar, LocaleConfig } from 'react-native-calendars';

import { useGlobalFontFamily } from '../ControlText/fontFamily';
import { ControlView } from '../ControlView';

import { markDays, readDay } from './calendarDates';
import type { CalendarProps } from './types';

const spanish = moment.localeData('es');
LocaleConfig.locales.es = {
  monthNames: spanish.months(),
  monthNamesShort: spanish.monthsShort(),
  dayNames: spanish.weekdays(),
  dayNamesShort: spanish.weekdaysShort(),
  today: 'Hoy',
};
LocaleConfig.defaultLocale = 'es';

const AGENDA_COLOURS = {
  textSectionTitleColor: 'yellow',
  dayTextColor: 'green',
  todayTextColor: 'red',
};

const useCalendarFont = () => {
  const [, family] = useGlobalFontFamily();
  return {
    textDayFontFamily: family,
    textMonthFontFamily: family,
    textDayHeaderFontFamily: family,
  };
};

/** Shows one month. With `isAgenda` it looks like an agenda, but has no entries. */
export function MonthCalendar({ isAgenda, style, onDayPress, ...props }: CalendarProps) {
  const fonts = useCalendarFont();
  if (isAgenda) {
    return (
      <ControlView style={style}>
        <Calendar theme={{ ...fonts, ...AGENDA_COLOURS }} />
        <ControlView style={styles.knob} />
      </ControlView>
    );
  }
  const current = readDay(props.current);
  return (
    <Calendar
      key={current}
      current={current}
      minDate={readDay(props.minDate)}
      maxDate={readDay(props.maxDate)}
      markingType="period"
      markedDates={markDays(current, props.markedDates)}
      onDayPress={onDayPress}
      theme={fonts}
      style={{ ...style, ...styles.month }}
    />
  );
}

const styles = {
  month: {
    height: 'auto',
    backgroundColor: '#FFFFFF',
    borderBottomWidth: 1,
    borderBottomColor: '#FFFFFF',
  },
  knob: { alignSelf: 'center', width: 38, height: 7, borderRadius: 4, backgroundColor: 'gray' },
} as const;
