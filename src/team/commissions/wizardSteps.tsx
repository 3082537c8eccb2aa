/*
 * Defines the steps of the commission wizard and builds the type and date steps itself. The steps
 * share one set of form values through the form binding, so a choice in one step is there for the
 * next, while the limits on dates come from the wizard's configuration. Choosing a type fills in
 * default terms, and the chosen start day then sets the earliest day on which the commission can
 * end. The list of routes at the bottom ties each step's id to its component.
 */
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { ChoiceListRadio } from '#src/design-system/choices/ChoiceListRadio.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { DateSelect } from '#src/shared-ui/pickers/DateSelect.tsx';
import { WizardFormStep } from '#src/shared-ui/wizard/WizardForm.tsx';
import { __ } from '#src/team/texts.ts';
import { COMMISSION_TYPES, type CommissionType } from '#src/team/wire.ts';
import { CAMPAIGN_WIZARD_STEPS, useCampaignWizardConfig } from './campaignWizardConfig.ts';
import { type CommissionValues, startDayOf } from './commissionForm.ts';
import { createCommissionDefaults } from './commissionTerms.ts';
import { EFFECTIVE_DATE_OPTIONS, type EndOption, type StartOption } from './effectiveDates.ts';
import { SetUpCommissionStep } from './SetUpCommissionStep.tsx';
import { ViewSummaryStep } from './ViewSummaryStep.tsx';

const Fields = FormBinding.of<CommissionValues>();

const { START, END } = EFFECTIVE_DATE_OPTIONS;

function ChooseTypeStep() {
  const { calloutBanner } = useCampaignWizardConfig();
  const { values, setValues } = Fields.useFormContext();
  // Choosing the current type again does nothing, so terms already entered aren't reset. A
  // different type lays its defaults over the current values, and fields that the defaults don't
  // contain keep what they had.
  const choose = (type: CommissionType) =>
    type !== values.commissionType && void setValues({ ...values, ...createCommissionDefaults(type) });
  return (
    <WizardFormStep title={__('How do they earn commission?')}>
      {calloutBanner}
      <ChoiceListRadio<CommissionType>
        label={__('Commission type')}
        isLabelHidden
        value={values.commissionType}
        onChange={choose}
      >
        <ChoiceListRadio.Item
          value={COMMISSION_TYPES.FIXED}
          label={__('Fixed rate')}
          description={__('The same rate, however much they sell')}
        />
        <ChoiceListRadio.Item
          value={COMMISSION_TYPES.TIERED}
          label={__('Tiered rates')}
          description={__('The rate goes up with their sales')}
        />
      </ChoiceListRadio>
    </WizardFormStep>
  );
}

/**
 * The option and the chosen day are separate form fields. Switching to another option hides the
 * date picker but doesn't clear startDate, so the day is still there on switching back.
 */
function StartFields() {
  const { limits } = useCampaignWizardConfig().config;
  const { today, day } = useBusinessFormats();
  const { values } = Fields.useFormContext();
  const start = Fields.useFormField('start');
  const startDate = Fields.useFormField('startDate');
  // Today is offered when it is exactly the earliest day allowed; if the earliest day is tomorrow,
  // the option is left out.
  const mayStartToday = limits.earliest === today();
  return (
    <ChoiceListRadio<StartOption>
      label={__('Starts')}
      value={values.start}
      onChange={(option) => start.setValue(option)}
    >
      {limits.planned && (
        <ChoiceListRadio.Item
          value={START.LAST_START_DATE}
          label={__('As planned')}
          description={day(limits.planned)}
        />
      )}
      {mayStartToday && (
        <ChoiceListRadio.Item
          value={START.TODAY}
          label={__('Today')}
          description={__('Includes all of today’s sales')}
        />
      )}
      <ChoiceListRadio.Item value={START.CHOOSE} label={__('On another day')} />
      {values.start === START.CHOOSE && (
        <DateSelect
          name="startDate"
          label={__('Start date')}
          value={values.startDate}
          disableBeforeDate={limits.earliest}
          disableAfterDates={limits.latest}
          onChange={startDate.setValue}
        />
      )}
    </ChoiceListRadio>
  );
}

function EndFields() {
  const { limits } = useCampaignWizardConfig().config;
  const { today } = useBusinessFormats();
  const { values } = Fields.useFormContext();
  // The day that the chosen start option works out to. Both the check below and the date picker's
  // limit use it, so a change of start also changes which end days are valid.
  const start = startDayOf(values, limits, today());
  const end = Fields.useFormField('end');
  const endDate = Fields.useFormField('endDate', {
    validate(day: string) {
      // An end date chosen earlier stays in the form after switching to Never, so it must not be
      // checked in that case.
      if (values.end === END.NEVER) return undefined;
      if (!day) return __('Choose the last day');
      // This compares text, so it relies on day strings that sort in date order. An end equal to
      // the start passes, which allows a commission that lasts a single day.
      return day < start ? __('The end can’t be before the start') : undefined;
    },
  });
  return (
    <ChoiceListRadio<EndOption>
      label={__('Ends')}
      value={values.end}
      onChange={(option) => end.setValue(option)}
    >
      <ChoiceListRadio.Item
        value={END.NEVER}
        label={__('Never')}
        description={__('Until another commission replaces it')}
      />
      <ChoiceListRadio.Item value={END.CHOOSE} label={__('On a specific date')} />
      {values.end === END.CHOOSE && (
        <DateSelect
          name="endDate"
          label={__('Last day')}
          value={values.endDate}
          error={endDate.error}
          initialMonth={start}
          disableBeforeDate={start}
          onChange={endDate.setValue}
        />
      )}
    </ChoiceListRadio>
  );
}

const EffectiveDateStep = () => (
  <WizardFormStep title={__('When does this commission apply?')}>
    <StartFields />
    <EndFields />
  </WizardFormStep>
);

/**
 * The id is also used as the step's url, so renaming a step's constant value changes where the
 * step is found.
 */
const step = (id: string, component: () => React.ReactNode) => ({ id, url: id, component });

/**
 * The type stands before the set-up step because choosing it replaces the terms with defaults; in
 * the other order, a change of type would overwrite terms that were just entered.
 */
export const CAMPAIGN_WIZARD_STEP_ROUTES = [
  step(CAMPAIGN_WIZARD_STEPS.CHOOSE_TYPE, ChooseTypeStep),
  step(CAMPAIGN_WIZARD_STEPS.SET_UP_COMMISSION, SetUpCommissionStep),
  step(CAMPAIGN_WIZARD_STEPS.EFFECTIVE_DATE, EffectiveDateStep),
  step(CAMPAIGN_WIZARD_STEPS.VIEW_SUMMARY, ViewSummaryStep),
];
