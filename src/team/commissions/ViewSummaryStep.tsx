/*
 * Sums up a commission, either as the last step before saving or as a read-only view of an
 * existing one. ViewSummaryStep picks the frame by isReadOnly, and Terms turns the form values
 * into a description list for both. Nothing is changed here; amounts and dates are formatted by
 * useBusinessFormats.
 */
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { DescriptionList } from '#src/design-system/description-list/DescriptionList.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { WizardFormStep } from '#src/shared-ui/wizard/WizardForm.tsx';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { __, n__ } from '#src/team/texts.ts';
import { useCampaignWizardConfig } from './campaignWizardConfig.ts';
import { describeCancellationPassOn } from './cancellationFees.ts';
import { type CommissionValues, startDayOf } from './commissionForm.ts';
import { describeRate, describeTiers } from './commissionTerms.ts';
import { CustomizeItems } from './CustomizeItems.tsx';

const Fields = FormBinding.of<CommissionValues>();

const { Item } = DescriptionList;

function Terms() {
  const { config, isReadOnly } = useCampaignWizardConfig();
  const { values } = Fields.useFormContext();
  const { money, day, today } = useBusinessFormats();
  const { fixedCommission, tieredCommission, salesPeriod, items } = values;
  // An existing commission shows its stored date. While editing, the start is still a choice, so
  // startDayOf works out the day from the values, the limits and today.
  const start = isReadOnly ? values.startDate : startDayOf(values, config.limits, today());
  // Rate and tiers appear only if their part of the form is set. A tier holds no rate type, so the
  // commission's own is added for describeRate. The number of custom rates is left out in
  // read-only mode, where CustomizeItems lists them below.
  return (
    <DescriptionList>
      {fixedCommission && <Item title={__('Rate')} description={describeRate(fixedCommission, money)} />}
      {tieredCommission?.tieredCommissionRates.map(({ salesFrom, value }) => (
        <Item
          key={salesFrom}
          title={__('Sales of %{amount} or more', { amount: money(salesFrom) })}
          description={describeRate({ rateType: tieredCommission.rateType, value }, money)}
        />
      ))}
      {tieredCommission && (
        <Item title={__('Calculation')} description={describeTiers(tieredCommission, salesPeriod)} />
      )}
      {!isReadOnly && items.length > 0 && (
        <Item title={__('Custom rates')} description={n__('%{count} item', '%{count} items', items.length)} />
      )}
      <Item title={__('Fees for missed appointments')} description={describeCancellationPassOn(values)} />
      <Item title={__('Starts')} description={day(start)} />
      <Item title={__('Ends')} description={values.end === 'choose' ? day(values.endDate) : __('Never')} />
    </DescriptionList>
  );
}

export function ViewSummaryStep() {
  const { config, isReadOnly, requestClose } = useCampaignWizardConfig();
  // One wizard can cover several people, so all their names are joined.
  const names = config.people.map(({ name }) => name).join(comma());
  // Submitting merely asks to close, which is why the button says Close.
  if (isReadOnly)
    return (
      <WizardStepFrame title={names} onSubmit={requestClose} goToNextButtonLabel={__('Close')}>
        <Terms />
        <CustomizeItems />
      </WizardStepFrame>
    );
  return (
    <WizardFormStep title={__('Is this right?')} subtitle={names} goToNextButtonLabel={__('Save')}>
      <Terms />
    </WizardFormStep>
  );
}
