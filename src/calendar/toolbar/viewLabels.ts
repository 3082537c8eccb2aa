import { __ } from '#src/calendar/texts.ts';
import { CALENDAR_VIEW, type CalendarView } from '#src/calendar/wire.ts';

// Functions, so that the labels follow the language.
export const VIEW_LABELS: Record<CalendarView, () => string> = {
  [CALENDAR_VIEW.DAY]: () => __('Day'),
  [CALENDAR_VIEW.DAY_3]: () => __('3 days'),
  [CALENDAR_VIEW.WEEK]: () => __('Week'),
  [CALENDAR_VIEW.MONTH]: () => __('Month'),
};
