/*
 * Edits the commissions of the given members' campaigns in one form, either one by one or with one
 * choice for all. The campaigns are flattened into one list, whose positions tie each campaign to
 * its entry in `choices`. On submit, `apply` works out what each campaign gets, hands `onApply`
 * just those that differ from their current choice, and then closes the dialog.
 */
import { __ } from '#src/catalog/texts.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormDialog } from '#src/shared-ui/forms/FormDialog.tsx';
import { CommissionFields, type CommissionValues } from './CommissionFields.tsx';
import {
  COMMISSION_KINDS,
  type CommissionCampaign,
  type CommissionChoice,
  formatWeekdaysApplies,
  getCommissionLabel,
  validateCommissionChoice,
} from './commissionRules.ts';

const Fields = FormBinding.of<CommissionValues>();

export interface MemberCampaigns {
  id: string;
  name: string;
  /**
   * The choice is where the form starts, and also what the result is compared with.
   */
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

/**
 * The shared choice starts as a custom percentage without a value, which validation rejects until
 * a rate is entered.
 */
const FOR_ALL: CommissionChoice = {
  currentOption: COMMISSION_KINDS.Custom,
  customRate: { type: 'PERCENTAGE', value: '' },
  variantRates: {},
};

/**
 * The option that stands for a campaign's usual rate: TIERED for a tiered campaign, DEFAULT for
 * the others.
 */
const usualKindOf = ({ commissionType }: CommissionCampaign) =>
  commissionType === 'TIERED' ? COMMISSION_KINDS.Tiered : COMMISSION_KINDS.Default;

/** Sets the commission for a service in the campaigns of one or more team members. */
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
  const service = { serviceName, variants };
  // The order here must match that of `choices` in the form, since both are read by the same
  // index. Two members with two campaigns and one campaign give places 0, 1 and 2.
  const campaigns = members.flatMap((member) =>
    member.campaigns.map((campaign) => ({ ...campaign, memberName: member.name })),
  );

  function apply({ isForAll, forAll, choices }: CommissionValues) {
    const { currentOption } = forAll;
    function chosenFor(campaign: (typeof campaigns)[number], place: number): CommissionChoice {
      if (!isForAll) return choices[place]!;
      if (currentOption === COMMISSION_KINDS.Custom) return forAll;
      // The shared form offers DEFAULT for the usual rate of all campaigns, so it is translated
      // for each campaign: a tiered one gets TIERED. The campaign's own custom rates stay in the
      // choice, though they don't apply then.
      const isUsual = currentOption === COMMISSION_KINDS.Default;
      return { ...campaign.choice, currentOption: isUsual ? usualKindOf(campaign) : currentOption };
    }
    onApply(
      Object.fromEntries(
        campaigns.flatMap((campaign, place) => {
          const chosen = chosenFor(campaign, place);
          // An unchanged campaign is left out, so a shared choice doesn't mark campaigns that
          // already had it.
          return deepEqual(campaign.choice, chosen) ? [] : [[campaign.campaignId, chosen]];
        }),
      ),
    );
    onClose();
  }

  return (
    <FormBinding<CommissionValues>
      initialValues={{
        isForAll: false,
        forAll: FOR_ALL,
        choices: campaigns.map(({ choice }) => choice),
      }}
      validate={({ isForAll, forAll, choices }) =>
        isForAll
          ? { forAll: validateCommissionChoice(forAll) }
          : { choices: choices.map(validateCommissionChoice) }
      }
      onSubmit={apply}
    >
      {({ values: { isForAll, forAll, choices } }) => (
        <FormDialog
          title={title}
          description={serviceName}
          guardsChanges={isRouted}
          asksBeforeClosing={!isRouted}
          onClose={onClose}
        >
          {campaigns.length > 1 && (
            <Fields.SwitchField name="isForAll" label={__('Set the same commission for all')} />
          )}
          {isForAll ? (
            <CommissionFields
              {...service}
              place="forAll"
              choice={forAll}
              usual={{ [COMMISSION_KINDS.Default]: __('Default rate') }}
            />
          ) : (
            campaigns.map((campaign, place) => {
              // Also the key of the select's option, so it has to equal the `currentOption` of a
              // campaign that is on its usual rate.
              const usual = usualKindOf(campaign);
              // With several members, a campaign's name alone wouldn't tell whose it is, so the
              // member's name goes before it.
              const name =
                members.length > 1 ? `${campaign.memberName}${DotCharacter}${campaign.name}` : campaign.name;
              return (
                <Flex
                  key={campaign.campaignId}
                  as="fieldset"
                  aria-label={name}
                  direction="vertical"
                  gap="150"
                >
                  <div>
                    <Text font="body-s-semibold">{name}</Text>
                    <Text font="body-xs-regular" color="neutralFaded">
                      {formatWeekdaysApplies(campaign.weekdayFilter)}
                    </Text>
                  </div>
                  <CommissionFields
                    {...service}
                    place={`choices.${place}`}
                    choice={choices[place]!}
                    usual={{
                      [usual]: __('Default: %{rate}', {
                        rate: getCommissionLabel(campaign.rate, formatPrice, usual),
                      }),
                    }}
                  />
                </Flex>
              );
            })
          )}
        </FormDialog>
      )}
    </FormBinding>
  );
}
