/*
 * Draws one weekday's checkbox and keeps no state of its own. A click hands the caller a whole new
 * list of ranges, one default range when ticked and none when cleared, and the caller passes the
 * resulting state back in.
 */
import { weekdayName } from '#src/core/dates/weekdayName.ts';
import { WEEK_DAYS } from '#src/core/dates/weekDay.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Checkbox } from '#src/design-system/toggles/Checkbox.tsx';
import type { PeakTimeRange } from '#src/marketing/wire.ts';
import { DEFAULT_TIME_RANGE } from './peakPricingForm.ts';

const row = css({ tablet: { display: 'flex', alignItems: 'center', minHeight: '[48px]' } });

interface PeakPricingDayToggleProps {
  /** 0 is Sunday. */
  dayIndex: number;
  /**
   * Derived by the caller from whether the day has hours, so the box and the list can't disagree.
   */
  checked: boolean;
  onChange: (ranges: readonly PeakTimeRange[]) => void;
}

/** Switched on, a day begins with the usual hours; switched off, it forgets its own. */
export const PeakPricingDayToggle = ({ dayIndex, checked, onChange }: PeakPricingDayToggleProps) => (
  <div className={row}>
    <Checkbox
      name={`timeRanges[${dayIndex}].enabled`}
      qaType="day-label"
      label={weekdayName(WEEK_DAYS[dayIndex]!)}
      isChecked={checked}
      onChange={({ target }) => onChange(target.checked ? [DEFAULT_TIME_RANGE] : [])}
    />
  </div>
);
