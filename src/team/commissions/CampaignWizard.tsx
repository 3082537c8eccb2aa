/*
 * Runs the wizard that adds, changes, duplicates or shows a commission, for one person or several.
 * The start limits and first values are worked out once on opening and feed the form, whose steps
 * read the shared settings from the config provider. When changing, the form also gets a way to
 * read and describe the stored version. Saving turns the values into one request for all people
 * and closes the wizard only if it succeeds.
 */
import { useState } from 'react';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { mapApiErrorsToFormErrors } from '#src/core/json-api/formErrors.ts';
import type { SaveCommissionCampaignInput } from '#src/core/graphql/types.ts';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { WizardForm } from '#src/shared-ui/wizard/WizardForm.tsx';
import { WizardModal } from '#src/shared-ui/wizard/WizardModal.tsx';
import { __, n__ } from '#src/team/texts.ts';
import type { CommissionRate, TieredCommission } from '#src/team/wire.ts';
import type { CommissionCampaign } from './campaignStatus.ts';
import {
  CAMPAIGN_WIZARD_MODES,
  CAMPAIGN_WIZARD_STEPS,
  type CampaignWizardMode,
  CampaignWizardConfigProvider,
} from './campaignWizardConfig.ts';
import { CAMPAIGN_TABLES, readCampaigns, saveCampaign } from './commissionCampaigns.ts';
import {
  type CommissionValues,
  newestOf,
  startLimits,
  toCampaignInput,
  toCommissionValues,
  withChosenKind,
} from './commissionForm.ts';
import { describeRate, describeTerms } from './commissionTerms.ts';
import { describeItemRate } from './describeItemRate.tsx';
import { CAMPAIGN_WIZARD_STEP_ROUTES } from './wizardSteps.tsx';

const { ADD, EDIT, DUPLICATE, VIEW } = CAMPAIGN_WIZARD_MODES;

/** The rate of the commission itself, or of an item with its own rate. */
const isRate = (name: string) => name.endsWith('fixedCommission');

// Keeps all query parameters, since the form under the wizard stores its section there.
const EVERY_KEY = [''];

interface CampaignWizardProps {
  people: readonly { id: string; name: string }[];
  mode: CampaignWizardMode;
  /** All commissions of a single person; empty for several people. */
  campaigns: readonly CommissionCampaign[];
  /** The commission to change, view or copy. */
  campaign?: CommissionCampaign;
  basePath: string;
  onClose: () => void;
}

export function CampaignWizard({
  people,
  mode,
  campaigns,
  campaign,
  basePath,
  onClose,
}: CampaignWizardProps) {
  const { today, money } = useBusinessFormats();
  // Fixed when the wizard opens, so that changes in another window don't move the fields.
  const [{ limits, initialValues }] = useState(() => {
    // Only changing and viewing pass the commission to the limits. A duplicate takes its values
    // from the original but is limited like a new commission.
    const found = startLimits(campaigns, mode === EDIT || mode === VIEW ? campaign : undefined, today());
    const values = toCommissionValues(campaign, found, today());
    // When viewing, the start date is overwritten with the commission's own, so that a past date
    // is shown as it is.
    return {
      limits: found,
      initialValues: mode === VIEW && campaign ? { ...values, startDate: campaign.validFrom } : values,
    };
  });
  // If it is saved twice, the second commission replaces the first.
  const withKey = useIdempotencyKey<SaveCommissionCampaignInput>(() => false);
  const isReadOnly = mode === VIEW;
  // Looks for a commission that applies today, with both ends included: one that runs from 1 to 31
  // March still counts on 31 March but not on 1 April. Without validTo it has no end. For several
  // people the list is empty, so this is false and they get the other callout.
  const endsAnother =
    (mode === ADD || mode === DUPLICATE) &&
    campaigns.some(({ validFrom, validTo }) => validFrom <= today() && (!validTo || validTo >= today()));
  // Viewing needs no input, so just the summary is left.
  const steps = CAMPAIGN_WIZARD_STEP_ROUTES.filter(
    ({ id }) => !isReadOnly || id === CAMPAIGN_WIZARD_STEPS.VIEW_SUMMARY,
  );
  const titles = {
    [ADD]: __('Add commission'),
    [EDIT]: __('Change commission'),
    [DUPLICATE]: __('Duplicate commission'),
    [VIEW]: __('Commission'),
  };

  // Set only when changing. A duplicate must not count as a change, or saving it would send the id
  // of the original.
  const changed = mode === EDIT ? campaign : undefined;
  // The stored version is read again and converted with the same limits as the first values, so
  // that the two can be compared field by field. Reading the first person is enough, since a
  // commission is changed for one person at a time.
  const stored = changed && {
    async read() {
      const newest = newestOf(await readCampaigns(people[0]!.id), changed, today());
      return toCommissionValues(newest, limits, today());
    },
    tables: CAMPAIGN_TABLES,
    // The type and the number of a rate belong together: 10 means something else as a percentage
    // than as an amount. The tiers are likewise one value.
    isWhole: (name: string) => isRate(name) || name === 'tieredCommission',
    // Item fields must come first. The name of an item's rate also ends in "fixedCommission", so
    // isRate would accept it and label it as the commission itself. A field that gets undefined
    // here has no description.
    describe(name: string, value: unknown, { items }: CommissionValues) {
      if (name.startsWith('items.')) return describeItemRate(name, value, items, money);
      if (!value) return undefined;
      if (isRate(name))
        return { label: __('Commission'), words: describeRate(value as CommissionRate, money) };
      const terms = { fixedCommission: null, tieredCommission: value as TieredCommission };
      return name === 'tieredCommission'
        ? { label: __('Tiers'), words: describeTerms(terms, money) }
        : undefined;
    },
  };

  async function save(values: CommissionValues, { setErrors }: FormHelpers<CommissionValues>) {
    // All people go into one request. campaignId stays undefined unless a commission is being
    // changed.
    const input = {
      ...toCampaignInput(changed ? withChosenKind(values, changed) : values, limits),
      employeeIds: people.map(({ id }) => id),
      campaignId: changed?.id,
    };
    try {
      await withOutcome(
        withKey(input, (idempotencyKey) => saveCampaign({ ...input, idempotencyKey })),
        { done: __('Commission saved') },
      );
    } catch (error) {
      // The errors go to the form and the wizard stays open, so what was entered isn't lost.
      setErrors(mapApiErrorsToFormErrors(error));
      return;
    }
    onClose();
  }

  return (
    <CampaignWizardConfigProvider
      value={{
        config: { people, limits },
        mode,
        isReadOnly,
        requestClose: onClose,
        calloutBanner:
          people.length > 1 ? (
            <Callout
              description={n__(
                'This will replace the current commission of %{count} person.',
                'This will replace the current commissions of %{count} people.',
                people.length,
              )}
            />
          ) : (
            endsAnother && <Callout description={__('The current commission ends when this one starts.')} />
          ),
      }}
    >
      <WizardModal
        title={titles[mode]}
        basePath={basePath}
        keptQueryKeys={EVERY_KEY}
        initialStepId={mode === EDIT ? CAMPAIGN_WIZARD_STEPS.SET_UP_COMMISSION : undefined}
        steps={steps.map(({ component: Step, ...step }) => ({ ...step, content: <Step /> }))}
        onClose={onClose}
      >
        {(step) => (
          <WizardForm<CommissionValues>
            initialValues={initialValues}
            hasAnswers={mode !== ADD}
            stored={stored}
            onSubmit={save}
          >
            {step}
          </WizardForm>
        )}
      </WizardModal>
    </CampaignWizardConfigProvider>
  );
}
