/*
 * Shows the routed modal form that adds or edits one loyalty tier. The id in the address is looked
 * up in the list of tiers given to the modal; a match opens that tier for editing, and no match
 * means a new one. The field components share one form context, which holds rewards only as ids,
 * so TierFields also keeps the rewards that the wizard hands back and RewardsField can draw them.
 * On submit, toTierInput prepares the values, which then go to an update or to a create that
 * carries an idempotency key.
 */
import { useState } from 'react';
import { mapLoyaltyFieldErrors } from '#src/clients/rewards/loyaltyFieldErrors.ts';
import { getRewardTypeIcon, getRewardTypeLabel } from '#src/clients/rewards/rewardWords.ts';
import { openRewardWizard, RewardWizardModal, type SavedReward } from '#src/clients/rewards/RewardWizard.tsx';
import { treasureOfTier } from '#src/clients/shared/loyaltyTierTables.ts';
import { __ } from '#src/clients/texts.ts';
import { REWARD_ORIGIN, REWARD_POINTS_MAX, TIER_COLOURS, type TierColour } from '#src/clients/wire.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { ChoiceListSwatch } from '#src/design-system/choices/ChoiceListSwatch.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { saveAndClose } from '#src/settings/shared/saveAndClose.ts';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { sendAsking } from '#src/shared-ui/dependents/sendAsking.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import {
  createLoyaltyTierDefinition,
  LoyaltyTiersSettingOverview,
  updateLoyaltyTierDefinition,
} from './loyaltyProgram.graphql.ts';
import { writeProgram } from './loyaltyProgram.ts';
import {
  checkGoal,
  summarizeReward,
  type Tier,
  type TierFormValues,
  type TierReward,
  toTierInput,
  toTierValues,
} from './tierForm.ts';

const Fields = FormBinding.of<TierFormValues>();

/**
 * Stands in the address in place of a tier id. TierForm has no special case for it: it works
 * because no tier in the list has this id, so the lookup finds nothing and saving creates a tier.
 */
export const NEW_TIER_ID = 'new';

/**
 * The names are functions so that they are translated when the field renders, not when the module
 * loads. The Record type makes a colour without a name a type error.
 */
const COLOUR_NAMES: Record<TierColour, () => string> = {
  AMETHYST: () => __('Amethyst'),
  BRONZE: () => __('Bronze'),
  DIAMOND: () => __('Diamond'),
  EMERALD: () => __('Emerald'),
  GOLD: () => __('Gold'),
  SILVER: () => __('Silver'),
  RHODONITE: () => __('Rhodonite'),
  RUBY: () => __('Ruby'),
  SAPPHIRE: () => __('Sapphire'),
};

function ColourField() {
  const { value, setValue } = Fields.useFormField('colour');
  // The middle of the CSS variable's name is whatever treasureOfTier returns, so each of its
  // results needs a variable of that name, or the swatch has no colour.
  const colors = TIER_COLOURS.map((colour) => ({
    value: colour,
    label: COLOUR_NAMES[colour](),
    color: `var(--color-treasure-${treasureOfTier(colour)}-gradient-shade)`,
  }));
  return <ChoiceListSwatch label={__('Color')} colors={colors} value={value} onChange={setValue} />;
}

function PerksField() {
  // Adding and removing replace the whole perks array, while each text field edits one entry
  // through a path such as "perks.0". Removal goes by place and not by text, because two perks can
  // read the same: removing place 1 from A, B, A leaves A, A.
  const { values, setFieldValue } = Fields.useFormContext();
  const change = (perks: string[]) => void setFieldValue('perks', perks);
  return (
    <Flex direction="vertical" gap="150">
      <Text font="body-s-semibold">{__('Perks')}</Text>
      {values.perks.map((_, index) => (
        // A perk is only a text, and their order never changes, so the index can be the key.
        <Flex key={index} alignItems="flex-end" gap="100">
          <Fields.TextField
            name={`perks.${index}`}
            label={__('Perk %{number}', { number: index + 1 })}
            isLabelHidden
            placeholder={__('A drink with every visit')}
            maxLength={200}
          />
          <Button
            variant="tertiary"
            icon={TrashIcon}
            isLabelHidden
            onAction={() => change(values.perks.filter((_perk, place) => place !== index))}
          >
            {__('Remove perk %{number}', { number: index + 1 })}
          </Button>
        </Flex>
      ))}
      <div>
        <Button
          variant="secondary"
          size="s"
          icon={PlusIcon}
          iconPosition="left"
          onAction={() => change([...values.perks, ''])}
        >
          {__('Add perk')}
        </Button>
      </div>
    </Flex>
  );
}

/**
 * The form stores only reward ids, so names and types have to come from `known`. It must hold both
 * the tier's stored rewards and those just made in the wizard.
 */
function RewardsField({ known }: { known: readonly (TierReward | SavedReward)[] }) {
  const { values, setFieldValue } = Fields.useFormContext();
  const { money } = useBusinessFormats();
  const { rewardTemplatesIds: ids } = values;
  // The cast lets a reward fresh from the wizard pass through the same summary as a stored one.
  // Only `value` is used from it, and a reward without one gets a row with no description.
  const describe = (reward: TierReward | SavedReward) => {
    const { value } = summarizeReward(reward as TierReward);
    return value ? getRewardTypeLabel(reward.type, value, money) : undefined;
  };
  return (
    <Flex direction="vertical" gap="150">
      <Text font="body-s-semibold">{__('Rewards')}</Text>
      <Text font="body-xs-regular" color="neutralFaded">
        {__('Clients get each reward once, when they reach this tier.')}
      </Text>
      {ids.length > 0 && (
        <ul aria-label={__('Rewards')}>
          {ids.flatMap((id) => {
            // An id that has no entry in `known` gets no row, since an empty array adds nothing in
            // flatMap. The id itself stays in the form's value.
            const reward = known.find((one) => one.id === id);
            if (!reward) return [];
            return (
              <ListItem as="li" key={id} variant="lower">
                <ListItem.Prefix
                  leftSection={
                    <IconThumbnail size="s" variant="green" icon={getRewardTypeIcon(reward.type)} />
                  }
                />
                <ListItem.Content>
                  <ListItem.Content.Label label={reward.name} />
                  <ListItem.Content.Description description={describe(reward)} />
                </ListItem.Content>
                <ListItem.Suffix
                  rightSection={
                    <Button
                      variant="tertiary"
                      icon={TrashIcon}
                      isLabelHidden
                      onAction={() =>
                        void setFieldValue(
                          'rewardTemplatesIds',
                          ids.filter((other) => other !== id),
                        )
                      }
                    >
                      {__('Remove %{name}', { name: reward.name })}
                    </Button>
                  }
                />
              </ListItem>
            );
          })}
        </ul>
      )}
      <div>
        <Button
          variant="secondary"
          size="s"
          icon={PlusIcon}
          iconPosition="left"
          onAction={() => openRewardWizard()}
        >
          {__('Add reward')}
        </Button>
      </div>
    </Flex>
  );
}

/** The wizard saves the reward, but the tier only gets it when this form is saved. */
function TierFields({ rewards, isDefault }: { rewards: readonly TierReward[]; isDefault: boolean }) {
  const { values, setFieldValue } = Fields.useFormContext();
  // Rewards made while this form is open. They are missing from the `rewards` prop, which comes
  // from the tier as it was when the form opened, so without this state their ids would be in the
  // form but no row would show them.
  const [added, setAdded] = useState<readonly SavedReward[]>([]);
  // Both steps are needed: the state supplies the name and type for the row, and the id in the
  // form makes the reward part of the tier. With ids A and B in the form, saving reward C gives A,
  // B, C.
  function add(reward: SavedReward) {
    setAdded([...added, reward]);
    return setFieldValue('rewardTemplatesIds', [...values.rewardTemplatesIds, reward.id]);
  }
  // The default tier has no goal field. For the others, allowEmpty lets the field be blank while
  // required() refuses a blank goal, and range() sets the bounds. In `known`, stored rewards come
  // first, so they win if an id occurs twice.
  return (
    <>
      <Fields.TextField
        name="name"
        label={__('Tier name')}
        maxLength={50}
        validate={formValidators.required()}
      />
      {!isDefault && (
        <Fields.AmountField
          name="goal"
          label={__('Points needed')}
          precision={0}
          onlyPositive
          allowEmpty
          validate={[formValidators.required(), formValidators.range(1, REWARD_POINTS_MAX)]}
        />
      )}
      <ColourField />
      <PerksField />
      <RewardsField known={[...rewards, ...added]} />
      <RewardWizardModal.Route origin={REWARD_ORIGIN.TIERS} onSaved={add} />
    </>
  );
}

function TierForm({ tiers, match, closeModal }: { tiers: readonly Tier[] } & RoutedModalProps) {
  // Keeps the list from the first render, because the tiers are loaded again while the form is
  // open. If somebody deleted this tier meanwhile, a fresh list would make `tier` undefined, and
  // an edit would turn into a create.
  const [known] = useState(tiers);
  const tier = known.find(({ id }) => id === match.params.tierId);
  // The tier being edited is left out so that checkGoal doesn't compare it with itself. For a new
  // tier, `tier` is undefined and the whole list stays.
  const others = known.filter((other) => other !== tier);
  // Tells whether the tier to be created is already stored, by reading the tiers anew. Name and
  // goal must both match: a stored “Gold” at 500 doesn't count for a “Gold” at 800. Perks, colour
  // and rewards are not compared. Without a setting the answer is false.
  const withKey = useIdempotencyKey(async ({ name, goal }: ReturnType<typeof toTierInput>) => {
    const { loyaltyTiersSetting } = await readOrThrow(LoyaltyTiersSettingOverview, {});
    return Boolean(
      loyaltyTiersSetting?.tierDefinitions.some((one) => one.name === name && one.goal === goal),
    );
  });

  // Reads the current state of the edited tier and converts it with the same function as the
  // initial values, so both have the same shape. If the tier or the whole setting no longer
  // exists, it throws GONE.
  async function readTier(tierId: string) {
    const { loyaltyTiersSetting } = await readOrThrow(LoyaltyTiersSettingOverview, {});
    const stored = loyaltyTiersSetting?.tierDefinitions.find(({ id }) => id === tierId);
    if (!stored) throw GONE;
    return toTierValues(stored);
  }

  // The request is a function of isConfirmed, which sendAsking supplies, so the same values can be
  // sent with either answer. Both the update and the create pass the flag on in their input.
  const save = (values: TierFormValues) =>
    sendAsking<unknown>(
      (isConfirmed) => {
        // The two paths differ in what they add to this input: an update adds the tier's id, a
        // create adds the idempotency key. Repeating an update sets the same values again, but
        // repeating a create could add a second tier.
        const input = { ...toTierInput(values), isConfirmed };
        if (tier) return writeProgram(updateLoyaltyTierDefinition, { input: { ...input, id: tier.id } });
        return withKey(input, (idempotencyKey) =>
          writeProgram(createLoyaltyTierDefinition, { input: { ...input, idempotencyKey } }),
        );
      },
      { title: __('Save this tier?'), ctaLabel: __('Save') },
    );
  // A new tier has nothing stored to read again, so `stored` is undefined for it.
  return (
    <FormBinding
      initialValues={toTierValues(tier)}
      validate={checkGoal(others)}
      stored={tier && { read: () => readTier(tier.id), tables: ['loyaltySettings'] }}
      onSubmit={saveAndClose({
        save,
        // Error paths that start with "input." are shortened to the names of the form's fields, so
        // "input.name" becomes "name". Only the first occurrence is removed.
        explain: (error) => mapLoyaltyFieldErrors(error, (path) => path.replace('input.', '')),
        done: tier ? __('Tier saved') : __('Tier added'),
        close: () => closeModal(),
      })}
    >
      <SettingsModalForm
        title={tier ? __('Edit tier') : __('Add tier')}
        isEdit={Boolean(tier)}
        onClose={() => closeModal()}
      >
        <TierFields rewards={tier?.rewardTemplates ?? []} isDefault={tier?.isDefault ?? false} />
      </SettingsModalForm>
    </FormBinding>
  );
}

/**
 * The last argument names the address parameter that TierForm reads as match.params.tierId, so the
 * two must change together. Callers fill it with navigateTo([id]).
 */
export const TierModal = createModalRoute<{ tiers: readonly Tier[] }>(TierForm, 'tier', 'tierId');
