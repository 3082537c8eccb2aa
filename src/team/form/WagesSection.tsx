/*
 * Edits the wages and timesheet settings of a team member, which are kept together as one nested
 * form value. WagesSection reads the current form values to decide which fields to show, and the
 * stored person from the context to explain from when a wage counts. Smaller components render the
 * overtime, start-date and timesheet fields, bound to the form by dotted names. Wages copied in
 * the modal are written to the same form value, so they appear in these fields like typed ones.
 */
import { use } from 'react';
import { useSelector } from 'react-redux';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useToday } from '#src/core/entities/today.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import {
  overtimePeriods,
  overtimeRateTypes,
  timesheetSettingModes,
  wageCompensationTypes,
} from '#src/team/data/wageLabels.ts';
import { CopyWagesModal } from '#src/team/copy-settings/CopyWagesModal.tsx';
import { __ } from '#src/team/texts.ts';
import type { WagesAndTimesheets } from '#src/team/wire.ts';
import { FormSection } from './FormSection.tsx';
import { TeamMemberFormContext } from './TeamMemberFormContext.ts';
import type { TeamMemberValues } from './teamMemberValues.ts';
import { toCopiedWages } from './wageValues.ts';

const Fields = FormBinding.of<TeamMemberValues>();

const { Row } = FormStructure;
const { Select, SwitchField, AmountField } = Fields;

/**
 * The top-level key of this group in the form values. Put before a field it gives a path, such as
 * wagesAndTimesheets.hourlyRate.
 */
const WAGES = 'wagesAndTimesheets';

/**
 * The map's keys become the stored values and its entries the visible texts. The callers build the
 * map while rendering, so the labels are looked up then.
 */
const options = (labels: Record<string, string>) =>
  Object.entries(labels).map(([value, label]) => (
    <Select.Option key={value} value={value}>
      {label}
    </Select.Option>
  ));

/**
 * Takes the values being edited, so a change in either select swaps the amount field next to it at
 * once.
 */
function OvertimeFields({ wages }: { wages: TeamMemberValues['wagesAndTimesheets'] }) {
  const currencySymbol = useSelector(providerSelectors.getCurrencySymbol);
  // DAILY binds the amount to standardHoursPerDay, any other value to standardHoursPerWeek. The
  // key on that field makes React mount a new one when the period changes; otherwise it would
  // reuse the instance, with any state it holds, under the other name.
  const isDaily = wages.overtimeCalculationType === 'DAILY';
  return (
    <>
      <Row splitEqually>
        <Select name={`${WAGES}.overtimeCalculationType`} label={__('Calculate overtime')}>
          {options(overtimePeriods())}
        </Select>
        <AmountField
          key={wages.overtimeCalculationType}
          name={`${WAGES}.${isDaily ? 'standardHoursPerDay' : 'standardHoursPerWeek'}`}
          label={isDaily ? __('Standard hours per day') : __('Standard hours per week')}
          onlyPositive
        />
      </Row>
      <Row splitEqually>
        <Select name={`${WAGES}.overtimeType`} label={__('Overtime rate')}>
          {options(overtimeRateTypes())}
        </Select>
        {wages.overtimeType === 'MULTIPLIER' ? (
          <AmountField name={`${WAGES}.overtimeMultiplier`} label={__('Multiplier')} onlyPositive />
        ) : (
          <AmountField
            name={`${WAGES}.overtimeRate`}
            label={__('Overtime pay per hour')}
            currencySymbol={currencySymbol}
            onlyPositive
          />
        )}
      </Row>
    </>
  );
}

/** Somebody who was paid only by commission until now may have worked for months without a wage. */
function StartOfWage({ wageHoldsFrom, hasWage }: { wageHoldsFrom: string; hasWage: boolean }) {
  const date = formatDate(wageHoldsFrom);
  // Compared as text, which orders dates correctly only if both are written year first with padded
  // digits: "2024-03-09" comes before "2024-03-10". Today itself doesn't count as earlier. The
  // hook is called in the condition, ahead of both returns, so it runs on each render.
  if (wageHoldsFrom < useToday().toString())
    return (
      <SwitchField
        name={`${WAGES}.paysEarlierHours`}
        label={__('Pay for hours already worked')}
        description={__(
          'This wage also applies to unpaid hours since %{date}. Turn this off to apply it from today.',
          { date },
        )}
      />
    );
  // Reached when the date is today or later, so there is no choice to offer. Here hasWage tells a
  // change to an existing hourly wage from a first one.
  return (
    <Text font="body-s-regular" color="neutralFaded">
      {hasWage
        ? __('Changes apply from today. Hours from earlier days are still paid at the old wage.')
        : __('This wage applies from %{date}.', { date })}
    </Text>
  );
}

/**
 * The three selects offer the same modes, but each stores its choice in a field of its own.
 */
const TimesheetFields = () => (
  <>
    <Row splitEqually>
      <Select name={`${WAGES}.autoClockIn`} label={__('Automatic clock-in')}>
        {options(timesheetSettingModes())}
      </Select>
      <Select name={`${WAGES}.autoClockOut`} label={__('Automatic clock-out')}>
        {options(timesheetSettingModes())}
      </Select>
    </Row>
    <Select name={`${WAGES}.autoManageBreaks`} label={__('Automatic breaks')}>
      {options(timesheetSettingModes())}
    </Select>
  </>
);

/** Only fills in the fields; the form's "Save" stores them. */
function useApplyCopiedWagesSettings() {
  // Setting the value replaces the whole group, so the current values are spread first: fields
  // that toCopiedWages doesn't return keep what the form holds.
  const { value, setValue } = Fields.useFormField(WAGES);
  return (copied: WagesAndTimesheets) => setValue({ ...value!, ...toCopiedWages(copied) });
}

export function WagesSection() {
  const apply = useApplyCopiedWagesSettings();
  // Undefined for a new person, who therefore gets no note about the start of the wage.
  const { person } = use(TeamMemberFormContext);
  // These are the values being edited, while person holds the stored ones. hasWage looks at the
  // stored calculation type, so choosing HOURLY in the form doesn't make it true.
  const { wagesAndTimesheets: wages, firstName } = Fields.useFormContext().values;
  const currencySymbol = useSelector(providerSelectors.getCurrencySymbol);
  // The conditions build on each other: with enabled off only the switch remains; with it on,
  // HOURLY adds the rate and the overtime switch, and overtimePayEnabled then adds OvertimeFields.
  // The copy modal's route stands outside them, so wages can be copied while tracking is still
  // off.
  return (
    <>
      <FormSection
        title={__('Wages and timesheets')}
        suffix={
          <Button variant="secondary" onAction={() => CopyWagesModal.navigateTo()}>
            {__('Copy wages')}
          </Button>
        }
      >
        <SwitchField name={`${WAGES}.enabled`} label={__('Keep track of hours and pay')} />
        {wages.enabled && (
          <>
            <Row splitEqually>
              <Select name={`${WAGES}.compensationType`} label={__('Wage')}>
                {options(wageCompensationTypes())}
              </Select>
              {wages.compensationType === 'HOURLY' && (
                <AmountField
                  name={`${WAGES}.hourlyRate`}
                  label={__('Pay per hour')}
                  currencySymbol={currencySymbol}
                  onlyPositive
                />
              )}
            </Row>
            {wages.compensationType === 'HOURLY' && person?.wageHoldsFrom && (
              <StartOfWage
                wageHoldsFrom={person.wageHoldsFrom}
                hasWage={person.wagesAndTimesheets?.wages?.calculationType === 'HOURLY'}
              />
            )}
            {wages.compensationType === 'HOURLY' && (
              <SwitchField
                name={`${WAGES}.overtimePayEnabled`}
                label={__('Overtime pay')}
                description={__('Pay a different rate once they’ve worked their standard hours.')}
              />
            )}
            {wages.compensationType === 'HOURLY' && wages.overtimePayEnabled && (
              <OvertimeFields wages={wages} />
            )}
          </>
        )}
      </FormSection>
      {wages.enabled && (
        <FormSection title={__('Timesheet settings')}>
          <TimesheetFields />
        </FormSection>
      )}
      <CopyWagesModal.Route employeeId={person?.id} employeeName={firstName} onCopy={apply} />
    </>
  );
}
