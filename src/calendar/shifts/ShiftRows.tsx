/*
 * Edits the shifts of one day as rows of start and end times, backed by a single form field that
 * holds the whole list. Changing, removing or adding a shift builds a new list and passes it
 * through change(), which writes it to the form and then tells the parent. The field validates the
 * list as a whole, while the rows run the separate checks again to place each message next to what
 * it concerns.
 */
import { __ } from '#src/calendar/texts.ts';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import type { FieldName } from '#src/shared-ui/forms/fieldNames.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { TimeSelect } from '#src/shared-ui/pickers/TimeSelect.tsx';
import {
  nextShift,
  type Shift,
  validateEndTimeAfterStart,
  validateShiftOrder,
  validateShiftOverlap,
  validateShifts,
} from './shiftRules.ts';

const Fields = FormBinding.of<Record<string, readonly Shift[]>>();

const rows = css({ display: 'flex', flexDirection: 'column', gap: '100', minWidth: '0' });
const row = css({
  display: 'grid',
  gridTemplateColumns: '[minmax(0, 1fr) minmax(0, 1fr) auto]',
  alignItems: 'start',
  gap: '100',
});

interface ShiftRowsProps<Values> {
  /** The form field with the list of shifts. */
  name: FieldName<Values>;
  /** The name of the day. */
  label: string;
  /**
   * Called after a change made in these rows, but not when the field gets its value from
   * elsewhere, such as a parent that sets the whole week.
   */
  onEdit?: () => void;
}

/** The shifts of one day. Errors show at once. */
export function ShiftRows<Values>({ name, label, onEdit }: ShiftRowsProps<Values>) {
  // A field without a value counts as an empty list, so the checks and rows below can rely on an
  // array.
  const { value: shifts = [], setValue } = Fields.useFormField<string>(name, {
    validate: validateShifts,
    words: () => ({ label }),
  });
  // The order concerns two neighbouring shifts rather than one input, so its message stands below
  // the rows. With 10:00-14:00 followed by 09:00-12:00 it appears together with an overlap error
  // on the first row, whose start lies within the second shift.
  const orderError = validateShiftOrder(shifts);

  function change(next: readonly Shift[]) {
    setValue(next);
    onEdit?.();
  }

  return (
    <fieldset aria-label={label} className={rows}>
      {shifts.map(([start, end], index) => (
        <div key={index} className={row}>
          <TimeSelect
            label={__('Start time')}
            isLabelHidden
            value={start}
            error={validateShiftOverlap(index, shifts)}
            onChange={(time) => change(shifts.with(index, [time, end]))}
          />
          <TimeSelect
            label={__('End time')}
            isLabelHidden
            value={end}
            error={validateEndTimeAfterStart(end, start)}
            onChange={(time) => change(shifts.with(index, [start, time]))}
          />
          <Button
            variant="tertiary"
            size="l"
            icon={TrashIcon}
            isLabelHidden
            onAction={() => change(shifts.toSpliced(index, 1))}
          >
            {__('Remove shift')}
          </Button>
        </div>
      ))}
      {orderError && <Callout role="alert" variant="error" description={orderError} />}
      <div>
        <Button
          variant="tertiary"
          size="s"
          icon={PlusIcon}
          iconPosition="left"
          onAction={() => change([...shifts, nextShift(shifts)])}
        >
          {__('Add a shift')}
        </Button>
      </div>
    </fieldset>
  );
}
