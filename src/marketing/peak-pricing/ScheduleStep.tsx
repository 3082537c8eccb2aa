/*
 * Draws the wizard step in which the week's price changes are entered, day by day. A day's form
 * field is its list of ranges, and the rest follows from that list: the checkbox is ticked when it
 * has entries, and ticking, editing, adding and removing replace it with a new list. Validation
 * has two levels: a day's own field checks its ranges, and the field for the whole week checks
 * that some day has hours.
 */
import { useSelector } from 'react-redux';
import { hmsToSeconds, secondsToHms } from '#src/core/dates/secondsOfDay.ts';
import { weekdayName } from '#src/core/dates/weekdayName.ts';
import { WEEK_DAYS } from '#src/core/dates/weekDay.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { NumberField } from '#src/design-system/number-fields/NumberField.tsx';
import { Select } from '#src/design-system/select/Select.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/marketing/texts.ts';
import { PEAK_PRICE_KIND as KIND, type PeakTimeRange } from '#src/marketing/wire.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { TimeSelect } from '#src/shared-ui/pickers/TimeSelect.tsx';
import { WizardFormStep } from '#src/shared-ui/wizard/WizardForm.tsx';
import { PeakPricingDayToggle } from './PeakPricingDayToggle.tsx';
import {
  DEFAULT_TIME_RANGE,
  findWrongRange,
  PEAK_PRICING_FORM_FIELDS as FIELD,
  type PeakPricingValues,
  type PeakWeekday,
} from './peakPricingForm.ts';

const Fields = FormBinding.of<PeakPricingValues>();

const days = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '150' });
const day = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: '100',
  paddingBlockEnd: '150',
  borderBlockEnd: '1px solid var(--color-border-neutral-faded)',
});
const range = css({
  display: 'grid',
  gridTemplateColumns: '[minmax(0, 1fr) minmax(0, 1fr) auto]',
  alignItems: 'end',
  gap: '100',
  tablet: { gridTemplateColumns: '[repeat(3, minmax(0, 1fr)) 96px auto]' },
});
// On a phone the fields have two rows, and this is at the end of the first.
const atRowEnd = { gridArea: '1 / 3', tablet: { gridArea: 'auto' } } as const;

interface RangeFieldsProps {
  value: PeakTimeRange;
  /**
   * Gets just the fields that changed; the caller merges them over the range. The merge is
   * shallow, so the number and type inside `value` must be sent together.
   */
  onChange: (changes: Partial<PeakTimeRange>) => void;
  onRemove: () => void;
}

/**
 * The form keeps times as strings of seconds from midnight, while the pickers use clock times;
 * this and `secondsOf` convert between them. '32400' is 9:00.
 */
const timeOf = (seconds: string) => secondsToHms(Number(seconds));
const secondsOf = (time: string) => String(hmsToSeconds(time));

/**
 * Non-digits are stripped from the percentage, so typing -10 leaves 10; whether prices fall or
 * rise is set by `kind` alone.
 */
const RangeFields = ({ value, onChange, onRemove }: RangeFieldsProps) => (
  <div className={range}>
    <TimeSelect
      label={__('From')}
      value={timeOf(value.startTimeInSeconds)}
      onChange={(time) => onChange({ startTimeInSeconds: secondsOf(time) })}
    />
    <TimeSelect
      label={__('To')}
      value={timeOf(value.endTimeInSeconds)}
      onChange={(time) => onChange({ endTimeInSeconds: secondsOf(time) })}
    />
    <Select
      label={__('Prices')}
      value={value.kind}
      onChange={({ target }) => onChange({ kind: target.value as PeakTimeRange['kind'] })}
    >
      <Select.Option value={KIND.DECREASE}>{__('Lower by')}</Select.Option>
      <Select.Option value={KIND.INCREASE}>{__('Raise by')}</Select.Option>
    </Select>
    <NumberField
      label={__('Change')}
      inputMode="numeric"
      maxLength={3}
      suffix={<NumberField.TextSuffix>%</NumberField.TextSuffix>}
      value={value.value.number}
      onChange={({ target }) =>
        onChange({ value: { number: target.value.replace(/\D/g, ''), type: 'percentage' } })
      }
    />
    <Button variant="tertiary" icon={TrashIcon} isLabelHidden css={atRowEnd} onAction={onRemove}>
      {__('Remove these hours')}
    </Button>
  </div>
);

const HOURS = 3600;
/**
 * A range added by the button starts no later than 22:00, so with its one hour it ends by 23:00,
 * within the day.
 */
const LAST_START = 22 * HOURS;

/** Comes after the day's other hours. */
function nextRange(ranges: readonly PeakTimeRange[]): PeakTimeRange {
  // Needs at least one range, because Math.max of nothing is -Infinity; the button that leads here
  // is shown on days with hours. A latest end of 39600 (11:00) gives 11:00 to 12:00, and one of
  // 84600 (23:30) is held at 79200, giving 22:00 to 23:00.
  const end = Math.min(
    Math.max(...ranges.map(({ endTimeInSeconds }) => Number(endTimeInSeconds))),
    LAST_START,
  );
  // Kind and percentage come from the default range, not from the day's other hours.
  return {
    ...DEFAULT_TIME_RANGE,
    startTimeInSeconds: String(end),
    endTimeInSeconds: String(end + HOURS),
  };
}

function DayFields({ dayIndex }: { dayIndex: number }) {
  const name = weekdayName(WEEK_DAYS[dayIndex]!);
  const {
    value: ranges = [],
    error,
    setValue: change,
  } = Fields.useFormField(`${FIELD.TIME_RANGES}.${dayIndex}.ranges`, {
    validate: findWrongRange,
    alwaysShowError: true,
    words: () => ({ label: name }),
  });
  // `with` and `toSpliced` return copies, so the form's current array isn't altered in place.
  // Removing the last range empties the list, which also unticks the day.
  return (
    <fieldset aria-label={name} className={day}>
      <PeakPricingDayToggle dayIndex={dayIndex} checked={ranges.length > 0} onChange={change} />
      {ranges.map((one, place) => (
        <RangeFields
          key={place}
          value={one}
          onChange={(changes) => change(ranges.with(place, { ...one, ...changes }))}
          onRemove={() => change(ranges.toSpliced(place, 1))}
        />
      ))}
      {error && (
        <Text role="alert" font="body-xs-regular" color="danger">
          {error}
        </Text>
      )}
      {ranges.length > 0 && (
        <div>
          <Button
            variant="tertiary"
            size="s"
            icon={PlusIcon}
            iconPosition="left"
            onAction={() => change([...ranges, nextRange(ranges)])}
          >
            {__('Add hours')}
          </Button>
        </div>
      )}
    </fieldset>
  );
}

const isAnyOn = (week: readonly PeakWeekday[] = []) => week.some(({ ranges }) => ranges.length > 0);

/** Shown when no day is on. An error in a day's hours is shown beside them. */
function NoDayNotice() {
  // An error may still be set after the value has changed, so the value is tested again on
  // rendering and the notice goes once a day is on.
  const { value, error } = Fields.useFormField(FIELD.TIME_RANGES, {
    validate: (week: readonly PeakWeekday[]) => (isAnyOn(week) ? undefined : __('Choose at least one day')),
  });
  return (
    error &&
    !isAnyOn(value) && (
      <Text role="alert" color="danger">
        {error}
      </Text>
    )
  );
}

/** When prices change, and by how much. Saving also ends a pause. */
export function ScheduleStep({ isPaused }: { isPaused: boolean }) {
  // Shifts the order of display alone; a day keeps its index in the form. With a first day of 1,
  // place 0 shows day 1 and place 6 shows (6 + 1) % 7 = 0, Sunday.
  const firstDay = useSelector(providerSelectors.getProviderFirstDayOfWeekIndex);
  return (
    <WizardFormStep
      title={__('When should prices change?')}
      subtitle={__('The price depends on when the appointment starts.')}
      goToNextButtonLabel={isPaused ? __('Save and resume') : __('Save')}
    >
      <div className={days}>
        {WEEK_DAYS.map((_, place) => (
          <DayFields key={place} dayIndex={(place + firstDay) % 7} />
        ))}
      </div>
      <NoDayNotice />
    </WizardFormStep>
  );
}
