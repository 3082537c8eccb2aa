/*
 * Draws a start and an end select for each time range and keeps no state of its own. An edit or a
 * removal builds a new array and hands it to onChange. The caller has to pass that array back as
 * ranges before the rows show it.
 */
import { __ } from '#src/catalog/texts.ts';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { getTimeRangeErrors, type TimeRange } from './resourceTimes.ts';

const row = css({
  display: 'grid',
  gridTemplateColumns: '[minmax(0, 1fr) minmax(0, 1fr) auto]',
  alignItems: 'start',
  gap: '100',
});

interface TimeRangeRowsProps {
  ranges: readonly TimeRange[];
  options: Record<keyof TimeRange, readonly { value: string; text: string }[]>;
  onChange: (ranges: TimeRange[]) => void;
}

/** The hours of a resource's day: one row for each range, with its error. */
export function TimeRangeRows({ ranges, options, onChange }: TimeRangeRowsProps) {
  // Errors come back in the order of the ranges, so one place indexes both.
  const errors = getTimeRangeErrors(ranges);
  // The error goes on the end select alone, so a row shows its message once. `with` copies the
  // array, leaving the readonly prop untouched.
  const timeField = (place: number, field: keyof TimeRange, label: string) => (
    <Select
      label={label}
      isLabelHidden
      value={ranges[place]![field]}
      error={field === 'endTime' ? errors[place] : undefined}
      onChange={({ target }) => onChange(ranges.with(place, { ...ranges[place]!, [field]: target.value }))}
    >
      {options[field].map(({ value, text }) => (
        <Select.Option key={value} value={value}>
          {text}
        </Select.Option>
      ))}
    </Select>
  );
  // A range has no id and two may hold equal times, so the position is the key.
  return ranges.map((_, place) => (
    <div key={place} className={row}>
      {timeField(place, 'startTime', __('Start time'))}
      {timeField(place, 'endTime', __('End time'))}
      <Button
        variant="tertiary"
        size="l"
        icon={TrashIcon}
        isLabelHidden
        onAction={() => onChange(ranges.toSpliced(place, 1))}
      >
        {__('Remove time range')}
      </Button>
    </div>
  ));
}
