import { ChoiceSelect, MoneyField, PercentageField } from '#src/catalog/section-form/formParts.tsx';
import { __ } from '#src/catalog/texts.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormDialog } from '#src/shared-ui/forms/FormDialog.tsx';
import {
  COMMISSION_KINDS,
  type CommissionCampaign,
  type CommissionChoice,
  formatWeekdaysApplies,
  getCommissionLabel,
  validateCommissionChoice,
  variantKey,
} from './commissionRules.ts';

export interface MemberCampaigns {
  id: string;
  name: string;
  campaigns: readonly (CommissionCampaign & { choice: CommissionChoice })[];
}

interface CommissionsDialogProps {
  title: string;
  serviceName: string;
  members: readonly MemberCampaigns[];
  variants: readonly { id: string; name: string }[];
  /** Whether the dialog has an address of its own. */
  isRouted?: boolean;
  /** The campaigns that changed, by their ids. */
  onApply: (choices: Record<string, CommissionChoice>) => void;
  onClose: () => void;
}

/** One choice for each campaign, in their order. */
interface CommissionValues {
  choices: readonly CommissionChoice[];
}

/** The campaigns of one team member, or of several. */
export function CommissionsDialog({
  title,
  serviceName,
  members,
  variants,
  isRouted = false,
  onApply,
  onClose,
}: CommissionsDialogProps) {
  const { formatPrice } = usePriceFormatter();
  const campaigns = members.flatMap((member) =>
    member.campaigns.map((campaign) => ({ ...campaign, memberName: member.name })),
  );

  function apply({ choices }: CommissionValues) {
    onApply(
      Object.fromEntries(
        campaigns.flatMap(({ campaignId, choice }, place) =>
          deepEqual(choice, choices[place]) ? [] : [[campaignId, choices[place]!]],
        ),
      ),
    );
    onClose();
  }

  return (
    <FormBinding<CommissionValues>
      initialValues={{ choices: campaigns.map(({ choice }) => choice) }}
      validate={({ choices }) => ({ choices: choices.map(validateCommissionChoice) })}
      onSubmit={apply}
    >
      {({ values }) => (
        <FormDialog
          title={title}
          description={serviceName}
          guardsChanges={isRouted}
          asksBeforeClosing={!isRouted}
          onClose={onClose}
        >
          {campaigns.map((campaign, place) => {
            const { currentOption, customRate } = values.choices[place]!;
            const RateField =
              customRate.type === 'FIXED' ? MoneyField<CommissionValues> : PercentageField<CommissionValues>;
            const usual =
              campaign.commissionType === 'TIERED' ? COMMISSION_KINDS.Tiered : COMMISSION_KINDS.Default;
            const name = members.length > 1 ? `${campaign.memberName} · ${campaign.name}` : campaign.name;
            return (
              <Flex key={campaign.campaignId} as="fieldset" aria-label={name} direction="vertical" gap="150">
                <div>
                  <Text font="body-s-semibold">{name}</Text>
                  <Text font="body-xs-regular" color="neutralFaded">
                    {formatWeekdaysApplies(campaign.weekdayFilter)}
                  </Text>
                </div>
                <ChoiceSelect<CommissionValues>
                  name={`choices.${place}.currentOption`}
                  label={__('Commission')}
                  options={{
                    [usual]: __('Default: %{rate}', {
                      rate: getCommissionLabel(campaign.rate, formatPrice, usual),
                    }),
                    [COMMISSION_KINDS.Custom]: __('Custom rate'),
                    [COMMISSION_KINDS.NoCommission]: __('No commission'),
                  }}
                />
                {currentOption === COMMISSION_KINDS.Custom && (
                  <>
                    <FormStructure.Row splitEqually>
                      <ChoiceSelect<CommissionValues>
                        name={`choices.${place}.customRate.type`}
                        label={__('Rate type')}
                        options={{ PERCENTAGE: __('Percentage'), FIXED: __('Fixed amount') }}
                      />
                      <RateField name={`choices.${place}.customRate.value`} label={__('Rate')} />
                    </FormStructure.Row>
                    {variants.length > 1 &&
                      variants.map((variant) => (
                        <RateField
                          key={variant.id}
                          name={`choices.${place}.variantRates.${variantKey(variant.id)}`}
                          label={__('Own rate for %{name}', { name: variant.name || serviceName })}
                        />
                      ))}
                  </>
                )}
              </Flex>
            );
          })}
        </FormDialog>
      )}
    </FormBinding>
  );
}
