/*
 * Edits a week's opening hours, with a switch and two time selects for each day in the form's
 * list. Each row binds to its day by position and writes the whole day back on every change. The
 * check therefore sees the opening and closing times together, whichever of them was changed.
 */
import { weekdayName } from '#src/core/dates/weekdayName.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { Switch } from '#src/design-system/toggles/Switch.tsx';
import { __ } from '#src/settings/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { TimeSelect } from '#src/shared-ui/pickers/TimeSelect.tsx';
import { type DayHours, isWrongDay, type OpeningHoursValues } from './openingHours.ts';

const Fields = FormBinding.of<OpeningHoursValues>();

const week = css({ display: 'grid', gap: '150' });
const row = css({
  display: 'grid',
  gridTemplateColumns: '[minmax(0, 1fr)]',
  alignItems: 'center',
  gap: '100',
  minHeight: '600',
  tablet: { gridTemplateColumns: '[minmax(0, 5fr) minmax(0, 7fr)]' },
});
/**
 * Items align at the top, and the 44px line height centres the dash within that height. If one
 * select grows downwards, the dash stays where it is.
 */
const times = css({
  display: 'grid',
  gridTemplateColumns: '[minmax(0, 1fr) auto minmax(0, 1fr)]',
  alignItems: 'start',
  gap: '100',
  '& > span': { lineHeight: '[44px]' },
});

/**
 * Checks one day, not the week, so an error belongs to its own row. Undefined means that the day
 * is fine.
 */
const validateDay = (day: DayHours) =>
  isWrongDay(day) ? __('The closing time must be after the opening time') : undefined;

/** One row a day: whether the location is open, and from when to when. */
export function OpeningHoursFields() {
  const { values } = Fields.useFormContext();
  return (
    <div className={week}>
      {values.locationWorkingHoursRanges.map(({ dayOfWeek }, index) => (
        <DayRow key={dayOfWeek} index={index} />
      ))}
    </div>
  );
}

/**
 * `index` is the position in `locationWorkingHoursRanges`, not a weekday number; the weekday comes
 * from the day itself. Closing a day changes only `isOpen`, so its times are still there when it
 * is opened again.
 */
function DayRow({ index }: { index: number }) {
  const field = Fields.useFormField(`locationWorkingHoursRanges.${index}`, {
    validate: validateDay,
    alwaysShowError: true,
  });
  // There is a value because the parent makes rows only for entries in the list.
  const day = field.value!;
  const label = weekdayName(day.dayOfWeek);
  // The message stands at the opening time alone, while the closing time is only marked as wrong,
  // so the same sentence isn't shown twice.
  return (
    <fieldset aria-label={label} className={row}>
      <Switch
        label={label}
        description={day.isOpen ? undefined : __('Closed')}
        isSelected={day.isOpen}
        onChange={({ target }) => field.setValue({ ...day, isOpen: target.checked })}
      />
      {day.isOpen && (
        <div className={times}>
          <TimeSelect
            label={__('Opens at')}
            isLabelHidden
            value={day.start}
            error={field.error}
            onChange={(start) => field.setValue({ ...day, start })}
          />
          <Text as="span" color="neutralFaded">
            –
          </Text>
          <TimeSelect
            label={__('Closes at')}
            isLabelHidden
            value={day.end}
            isError={field.hasError}
            onChange={(end) => field.setValue({ ...day, end })}
          />
        </div>
      )}
    </fieldset>
  );
}
