import { memo } from 'react';
import { formatTime } from '#src/core/dates/formatDate.ts';
import { Temporal } from '#src/core/dates/temporal.ts';
import { clockLabel } from '#src/calendar/data/clockReading.ts';
import { calendarSettingsStore } from '#src/calendar/state/calendarSettingsStore.ts';
import { calendarClock } from './calendarClock.ts';
import { TimeColumnSelectionIndicator } from './TimeColumnSelectionIndicator.tsx';
import { TimelineNowLabel } from './TimelineNowLabel.tsx';

const HOURS = Array.from({ length: 23 }, (_, index) => index + 1);

/** The distance in pixels within which the current time covers an hour's label. */
const LABEL_HEIGHT = 18;

/** The hour whose label would stick out from behind the current time. */
const useCoveredHour = (scale: number) =>
  calendarClock(({ nowSeconds }) => {
    const hour = Math.round(nowSeconds / 3600);
    return Math.abs(nowSeconds - hour * 3600) * scale < LABEL_HEIGHT ? hour : null;
  });

const hourLabel = (hour: number) =>
  formatTime(new Temporal.PlainTime(hour), { format: 'hour', timeFormat: '12h' });

interface TimeColumnProps {
  /** Pixels for each second of the day. */
  scale: number;
  isToday: boolean;
}

/** The hours at the start of the grid, with the current time. */
export const TimeColumn = memo(function TimeColumn({ scale, isToday }: TimeColumnProps) {
  const is24h = calendarSettingsStore(({ timeFormat }) => timeFormat === '24h');
  const coveredHour = useCoveredHour(scale);
  return (
    <div className="timeline-times">
      <div className="timeline-corner" />
      <div className="timeline-hours">
        {HOURS.map((hour) => (
          <span
            key={hour}
            className="timeline-hour"
            style={{ top: hour * 3600 * scale }}
            hidden={isToday && hour === coveredHour}
          >
            {is24h ? clockLabel(hour * 3600) : hourLabel(hour)}
          </span>
        ))}
        {isToday && <TimelineNowLabel />}
        <TimeColumnSelectionIndicator scale={scale} />
      </div>
    </div>
  );
});
