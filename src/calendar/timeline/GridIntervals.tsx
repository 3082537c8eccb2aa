import { memo } from 'react';
import { cx } from '#src/design-system/foundations/css.ts';
import { getDayIntervals } from '#src/calendar/rules/daySeconds.ts';

interface GridIntervalsProps {
  /** The length of a slot in seconds. */
  timelineInterval: number;
  /** Pixels for each second of the day. */
  scale: number;
}

const HOUR = 3600;
const HALF_HOUR = 1800;

/** The lines behind all columns: at every whole hour, and at half hours where a slot begins. */
export const GridIntervals = memo(function GridIntervals({ timelineInterval, scale }: GridIntervalsProps) {
  const distance = HALF_HOUR % timelineInterval === 0 ? HALF_HOUR : HOUR;
  return (
    <div data-qa="grid-intervals" className="timeline-rows">
      {getDayIntervals(distance).map(({ seconds, hourStart }) => (
        <div
          key={seconds}
          className={cx('timeline-row', hourStart ? '--hour' : '--half')}
          style={{ height: distance * scale }}
        />
      ))}
    </div>
  );
});
