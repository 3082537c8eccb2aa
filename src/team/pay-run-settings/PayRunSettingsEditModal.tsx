/*
 * Lets the user edit the pay schedule in a modal, with a live preview of the periods it would
 * give. The form opens with the planned settings, or with the current ones if nothing is planned,
 * and the fields shown depend on the chosen frequency. The preview and the start fields read the
 * form's values from its context, so they must be rendered inside the form binding. Saving sends
 * the values, waits for the page to reload its settings and then closes the modal; a failed save
 * leaves it open.
 */
import { Temporal } from '#src/core/dates/temporal.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { useBusinessDay } from '#src/shared-ui/date-range-filter/useDateRange.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { DateSelect } from '#src/shared-ui/pickers/DateSelect.tsx';
import { __ } from '#src/team/texts.ts';
import {
  STORED_PAY_RUN_SETTINGS,
  toPlannedValues,
  usePayRunPreview,
  useUpdatePayRunSettings,
} from './payRunSettings.ts';
import {
  isMonthBased,
  isWeekBased,
  type PayRunSettings,
  type PayRunSettingsFormValues,
  resolvePeriodStart,
} from './payRunSettingsValues.ts';
import { describePeriod, formatMonthDayLabel, frequencyLabels, weekdayLabels } from './periodWords.ts';

const Fields = FormBinding.of<PayRunSettingsFormValues>();

const { Select, RadioMultipleField } = Fields;
/**
 * The strings "1" to "31", since the form keeps the day as text and an option's value must equal
 * it to be selected.
 */
const MONTH_DAYS = Array.from({ length: 31 }, (_day, index) => String(index + 1));

/**
 * Takes pairs of value and label, the shape that both Object.entries and weekdayLabels give.
 */
const options = (labels: readonly (readonly [string, string])[]) =>
  labels.map(([value, label]) => (
    <Select.Option key={value} value={value}>
      {label}
    </Select.Option>
  ));

interface PreviewEntry {
  /**
   * Also the React key of the entry, so two periods in one preview must not start on the same day.
   */
  startDate: string;
  endDate: string;
}

const PayRunPeriodPreview = ({ entries }: { entries: readonly PreviewEntry[] }) =>
  entries.map((entry) => (
    <Text as="span" key={entry.startDate} css={{ display: 'block' }}>
      {describePeriod(entry)}
    </Text>
  ));

/**
 * Needs the current settings besides the form's values, to fill in a start that the form leaves
 * empty.
 */
function Preview({ current }: { current: PayRunSettings }) {
  const { values } = Fields.useFormContext();
  // The same conversion as for saving, so the preview leaves out the start date under the same
  // condition as the save does.
  const { inputOf } = useUpdatePayRunSettings();
  // The order of the two spreads matters: the second replaces both start fields of the first. With
  // MONTHLY, "MON" and "15" in the form, inputOf gives both, and resolvePeriodStart then turns the
  // weekday into null and keeps 15. Reversed, the weekday that the frequency doesn't use would be
  // sent along.
  const { data, lastData, error } = usePayRunPreview({
    ...inputOf(values),
    ...resolvePeriodStart(values, current),
  });
  // While there is no answer for the newest values, the last one stays visible, so the box doesn't
  // drop to the skeleton with every edit. An error without data takes precedence over these older
  // entries.
  const entries = data ?? lastData;
  return (
    <Callout
      hasIcon={false}
      aria-live="polite"
      title={__('Upcoming pay periods')}
      description={
        error && !data ? (
          __('The preview couldn’t be loaded.')
        ) : entries ? (
          <PayRunPeriodPreview entries={entries} />
        ) : (
          <Skeleton height={60} />
        )
      }
    />
  );
}

/** When the change takes effect. Switching back to "next period" discards the chosen date. */
function StartFields() {
  const { values, setFieldValue } = Fields.useFormContext();
  const { today, firstDayOfWeek } = useBusinessDay();
  // The earliest day that can be picked, and the one offered first: if today is 2026-05-31, it is
  // 2026-06-01. It is counted from the business's day, not from the browser's clock.
  const tomorrow = Temporal.PlainDate.from(today).add({ days: 1 }).toString();
  // The date has to be cleared and not just hidden, because toPayRunSettingsInput looks at
  // startDate alone and ignores startsFrom. Choosing a custom date writes tomorrow into the form
  // at once, so the day shown in the picker is also the one sent if the user doesn't touch it.
  const choose = (startsFrom: string) =>
    void setFieldValue('startDate', startsFrom === 'CUSTOM_DATE' ? (values.startDate ?? tomorrow) : null);
  return (
    <>
      <RadioMultipleField
        name="startsFrom"
        label={__('When do the changes apply?')}
        options={[
          { value: 'NEXT_BILLING_CYCLE', label: __('From the next pay period') },
          { value: 'CUSTOM_DATE', label: __('From a date you choose') },
        ]}
        onChange={choose}
      />
      {values.startsFrom === 'CUSTOM_DATE' && (
        <DateSelect
          label={__('Start date')}
          value={values.startDate ?? tomorrow}
          currentDate={today}
          firstDayOfWeek={firstDayOfWeek}
          disableBeforeDate={tomorrow}
          onChange={(day) => void setFieldValue('startDate', day)}
        />
      )}
    </>
  );
}

interface EditProps extends RoutedModalProps {
  /** The planned settings. */
  settings: PayRunSettings | null;
  /**
   * Never null, as the page renders this route only once the current settings are loaded.
   */
  current: PayRunSettings;
  onSaved: () => Promise<void>;
}

function EditPayRunSettings({ settings, current, onSaved, closeModal }: EditProps) {
  const { canStartLater, updatePayRunSettings } = useUpdatePayRunSettings();

  async function save(values: PayRunSettingsFormValues) {
    try {
      await updatePayRunSettings(values);
    } catch {
      return; // An error has been shown, and the form keeps its values.
    }
    // Reloaded before closing, so the page behind the modal already has the new settings when it
    // is visible again.
    await onSaved();
    closeModal();
  }

  return (
    <FormBinding
      initialValues={toPlannedValues(settings, current)}
      stored={STORED_PAY_RUN_SETTINGS}
      onSubmit={save}
    >
      {({ values }) => (
        <SettingsModalForm title={__('Edit pay periods')} width="medium" onClose={closeModal}>
          <Select name="periodFrequency" label={__('Frequency')}>
            {options(Object.entries(frequencyLabels()))}
          </Select>
          {isWeekBased(values.periodFrequency) && (
            <Select name="periodStartWeekDay" label={__('Periods start on')}>
              {options(weekdayLabels())}
            </Select>
          )}
          {isMonthBased(values.periodFrequency) && (
            <Select
              name="periodStartMonthDay"
              label={__('Day of the month when periods start')}
              description={__('In shorter months, the period starts on the last day.')}
            >
              {options(MONTH_DAYS.map((day) => [day, formatMonthDayLabel(day)]))}
            </Select>
          )}
          {canStartLater && <StartFields />}
          <Preview current={current} />
        </SettingsModalForm>
      )}
    </FormBinding>
  );
}

export const PayRunSettingsEditModal = createModalRoute(EditPayRunSettings, 'edit');
