import { memo } from 'react';
import { cx } from '#src/design-system/foundations/css.ts';
import { getDayIntervals } from '#src/calendar/rules/daySeconds.ts';

interface GridIntervalsProps {
  /** The length of a slot in seconds. */
  timelineInterval: number;
  intervalHeight: number;
}

const HALF_HOUR = 1800;

// Whole and half hours have a line, quarters have none.
const rowLook = (seconds: number, isHourStart: boolean) =>
  cx('timeline-row', isHourStart ? '--hour' : seconds % HALF_HOUR === 0 && '--half');

/** One set of rows behind all columns. */
export const GridIntervals = memo(function GridIntervals({
  timelineInterval,
  intervalHeight,
}: GridIntervalsProps) {
  return (
    <div data-qa="grid-intervals" className="timeline-rows">
      {getDayIntervals(timelineInterval).map(({ seconds, hourStart }) => (
        <div key={seconds} className={rowLook(seconds, hourStart)} style={{ height: intervalHeight }} />
      ))}
    </div>
  );
});
