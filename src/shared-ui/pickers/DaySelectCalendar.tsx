import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { Calendar } from '#src/design-system/calendar/Calendar.tsx';

export interface DayLimits {
  value?: string | null;
  initialMonth?: string;
  /** Today and the first day of the week are the business's by default. */
  currentDate?: string;
  firstDayOfWeek?: number;
  disableBeforeDate?: string;
  disableAfterDates?: string;
}

const IN_POPOVER = { autoFocus: true, fixedWeeks: true };

export default function DaySelectCalendar({
  value,
  initialMonth,
  currentDate,
  firstDayOfWeek,
  disableBeforeDate: first,
  disableAfterDates: last,
  qaType,
  onPick,
}: DayLimits & { qaType?: string; onPick: (day: string) => void }) {
  const timeZone = useSelector(providerSelectors.getProvider)?.timeZone;
  const weekStart = useSelector(providerSelectors.getProviderFirstDayOfWeekIndex);
  const isOff = (day: string) => Boolean((first && day < first) || (last && day > last));
  return (
    <Calendar
      {...IN_POPOVER}
      qaType={qaType}
      currentDate={currentDate ?? Temporal.Now.plainDateISO(timeZone ?? undefined).toString()}
      month={value || initialMonth}
      firstDayOfWeek={firstDayOfWeek ?? weekStart}
      selectedDays={value ? [value] : []}
      disabledDays={isOff}
      onDayClick={(day) => isOff(day) || onPick(day)}
    />
  );
}
