/*
 * Renders the breaks of a timesheet as editable rows. BreakRows binds the list of breaks in the
 * enclosing form and hands each one to BreakFields, which keeps no state: an edit passes a changed
 * copy of the break to onChange, and BreakRows puts it into a new array. A break has either a
 * start and an end or only a length, and its duration decides which inputs appear.
 */
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { TimeSelect } from '#src/shared-ui/pickers/TimeSelect.tsx';
import { ReloadFailure } from '#src/shared-ui/loading/ReloadFailure.tsx';
import { __ } from '#src/team/texts.ts';
import type { BreakType } from '#src/team/timesheets/breakTypes.ts';
import { formatTimesheetDuration } from '#src/team/timesheets/formatTimesheetDuration.ts';
import type { BreakValues, TimesheetValues } from './timesheetValues.ts';

const Fields = FormBinding.of<Pick<TimesheetValues, 'breaks'>>();

const rows = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '300' });
/**
 * The third column is as wide as the remove button and exists only with it. The minimum of 0 lets
 * the other columns become narrower than their content.
 */
const row = recipe({
  base: { display: 'grid', alignItems: 'end', gap: '150' },
  variants: {
    canGo: {
      true: { gridTemplateColumns: '[minmax(0, 1fr) minmax(0, 1fr) auto]' },
      false: { gridTemplateColumns: 'repeat(2, minmax(0, 1fr))' },
    },
  },
});
const wholeLine = css({ gridColumn: '1 / -1' });
/**
 * Covers the first two columns, so that the remove button stays on the same line as the length.
 */
const beforeButton = css({ gridColumn: '1 / 3' });

const STEP = 300;
/**
 * In seconds, from 300 to 14,400: five minutes to four hours in steps of five minutes.
 */
const LENGTHS = Array.from({ length: 48 }, (_, step) => (step + 1) * STEP);

interface BreakFieldsProps {
  value: BreakValues;
  types: readonly BreakType[];
  onChange: (value: BreakValues) => void;
  onRemove?: () => void;
}

/** The fields of a break: its kind, and either its times or its length. */
export function BreakFields({ value, types, onChange, onRemove }: BreakFieldsProps) {
  // Only undefined selects the two times; a length of 0 still counts as a length. One that isn't
  // among the steps is added to the options, so that the select can show it: 1000 is sorted
  // between 900 and 1200. The Set drops it if it is already there.
  const { duration } = value;
  return (
    <fieldset aria-label={__('Break')} className={row({ canGo: Boolean(onRemove) })}>
      <div className={wholeLine}>
        <Select
          label={__('Break type')}
          value={value.breakTypeId}
          onChange={({ target }) => onChange({ ...value, breakTypeId: target.value })}
        >
          {types.map(({ breakTypeId, name, emoji }) => (
            <Select.Option key={breakTypeId} value={breakTypeId}>
              {`${emoji} ${name}`.trim()}
            </Select.Option>
          ))}
        </Select>
      </div>
      {duration === undefined ? (
        <>
          <TimeSelect
            label={__('Break start')}
            value={value.start}
            onChange={(start) => onChange({ ...value, start })}
          />
          <TimeSelect
            label={__('Break end')}
            noneLabel={__('Still on break')}
            value={value.end}
            onChange={(end) => onChange({ ...value, end })}
          />
        </>
      ) : (
        <div className={beforeButton}>
          <Select
            label={__('Length')}
            value={duration}
            onChange={({ target }) => onChange({ ...value, duration: Number(target.value) })}
          >
            {[...new Set([...LENGTHS, duration])]
              .toSorted((a, b) => a - b)
              .map((seconds) => (
                <Select.Option key={seconds} value={seconds}>
                  {formatTimesheetDuration(seconds * 1000)}
                </Select.Option>
              ))}
          </Select>
        </div>
      )}
      {onRemove && (
        <Button variant="tertiary" size="l" icon={TrashIcon} isLabelHidden onAction={onRemove}>
          {__('Remove break')}
        </Button>
      )}
    </fieldset>
  );
}

interface BreakRowsProps {
  types: readonly BreakType[];
  /** Given if the types couldn't be loaded. */
  onRetryTypes?: () => unknown;
  /**
   * Supplies the values of a new break. If it returns undefined, the button adds nothing.
   */
  propose: () => BreakValues | undefined;
}

/** All breaks in the enclosing form. */
export function BreakRows({ types, onRetryTypes, propose }: BreakRowsProps) {
  // The error belongs to the whole list, so it is shown once below the rows.
  const { value: breaks = [], error, setValue } = Fields.useFormField('breaks', { alwaysShowError: true });

  function add() {
    const proposed = propose();
    if (proposed) setValue([...breaks, proposed]);
  }

  // A break without an id is keyed by its position, which works because BreakFields takes its
  // values from the form. `with` and `toSpliced` return copies, so the form's current array isn't
  // changed in place.
  return (
    <div className={rows}>
      <Text as="h3" font="body-m-semibold">
        {__('Breaks')}
      </Text>
      {breaks.map((one, index) => (
        <BreakFields
          key={one.breakId ?? index}
          types={types}
          value={one}
          onChange={(changed) => setValue(breaks.with(index, changed))}
          onRemove={() => setValue(breaks.toSpliced(index, 1))}
        />
      ))}
      {error && <Callout role="alert" variant="error" description={error} />}
      {onRetryTypes && (
        <ReloadFailure
          onRetry={onRetryTypes}
          description={__('We couldn’t load the types of breaks, so you can’t add a break yet.')}
        />
      )}
      <div>
        <Button
          variant="tertiary"
          size="s"
          icon={PlusIcon}
          iconPosition="left"
          isDisabled={!types.length}
          onAction={add}
        >
          {__('Add break')}
        </Button>
      </div>
    </div>
  );
}
