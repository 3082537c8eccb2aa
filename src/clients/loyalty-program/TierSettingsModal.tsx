/*
 * Edits the settings that all tiers share: how progress is counted, from which date, and the icon.
 * The stored setting passes through toValues both for the first display and when readValues
 * fetches it again, so the form gets the same three fields each time. Submitting sends them in one
 * mutation through writeProgram, which also makes open views load the program again.
 */
import { iconOfTiers, TIER_ICONS } from '#src/clients/shared/loyaltyTierTables.ts';
import { __ } from '#src/clients/texts.ts';
import { TIER_VALIDITY_PERIOD, type TierValidityPeriod } from '#src/clients/wire.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import type { LoyaltyTiersSettingOverviewQuery } from '#src/core/graphql/types.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { ChoiceListTile } from '#src/design-system/choices/ChoiceListTile.tsx';
import { saveAndClose } from '#src/settings/shared/saveAndClose.ts';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { sendAsking } from '#src/shared-ui/dependents/sendAsking.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { LoyaltyTiersSettingOverview, UpdateLoyaltyTiersSetting } from './loyaltyProgram.graphql.ts';
import { writeProgram } from './loyaltyProgram.ts';
import { TIER_VALIDITY_NAMES } from './periodWords.ts';

const Fields = FormBinding.of<Values>();

/**
 * These are exactly the fields that saving sends, because the mutation's input spreads the whole
 * object. `icon` is a plain string here, not limited to the keys of TIER_ICONS.
 */
interface Values {
  validityPeriod: TierValidityPeriod;
  startDate: string;
  icon: string;
}

/**
 * The order here is the order of the tiles, since IconField walks through the entries. The type
 * requires a name for each key of TIER_ICONS, so an icon added there doesn't compile until it is
 * named here.
 */
const ICON_NAMES: Record<keyof typeof TIER_ICONS, () => string> = {
  MEDAL: () => __('Medal'),
  STAR: () => __('Star'),
  CROWN: () => __('Crown'),
  HEART: () => __('Heart'),
  SPARKLE: () => __('Sparkle'),
};

function IconField() {
  const { value, setValue } = Fields.useFormField('icon');
  // The key itself, such as "STAR", becomes the form's value; the picture and the translated name
  // are only for display.
  const options = Object.entries(ICON_NAMES).map(([key, name]) => ({
    value: key,
    icon: iconOfTiers(key),
    label: name(),
  }));
  return (
    <ChoiceListTile
      choiceType="single"
      columnCount={3}
      label={__('Icon')}
      options={options}
      value={value}
      onChange={(icon: string) => setValue(icon)}
    />
  );
}

interface TierSettingsProps {
  setting: NonNullable<LoyaltyTiersSettingOverviewQuery['loyaltyTiersSetting']>;
}

/**
 * Picks the three fields one by one instead of passing the setting through. Otherwise its other
 * fields, such as the status and the tier definitions, would end up in the mutation's input.
 */
const toValues = ({ validityPeriod, startDate, icon }: TierSettingsProps['setting']): Values => ({
  validityPeriod,
  startDate,
  icon,
});

/**
 * Fetches the current settings for the form. If there is no setting any more, it throws GONE
 * rather than returning empty values.
 */
async function readValues() {
  const { loyaltyTiersSetting } = await readOrThrow(LoyaltyTiersSettingOverview, {});
  if (!loyaltyTiersSetting) throw GONE;
  return toValues(loyaltyTiersSetting);
}

function TierSettings({ setting, closeModal }: TierSettingsProps & RoutedModalProps) {
  const { Select } = Fields;
  // sendAsking supplies isConfirmed, which is added after the form's values.
  const save = (values: Values) =>
    sendAsking(
      (isConfirmed) => writeProgram(UpdateLoyaltyTiersSetting, { input: { ...values, isConfirmed } }),
      { title: __('Save these settings?'), ctaLabel: __('Save') },
    );
  return (
    <FormBinding<Values>
      initialValues={toValues(setting)}
      stored={{ read: readValues, tables: ['loyaltySettings'] }}
      onSubmit={saveAndClose({ save, done: __('Tier settings updated'), close: () => closeModal() })}
    >
      <SettingsModalForm width="medium" title={__('Tier settings')} onClose={() => closeModal()}>
        <Select name="validityPeriod" label={__('How progress is counted')}>
          {TIER_VALIDITY_PERIOD.map((period) => (
            <Select.Option key={period} value={period}>
              {TIER_VALIDITY_NAMES[period]()}
            </Select.Option>
          ))}
        </Select>
        <Fields.DateField
          name="startDate"
          label={__('Count progress from')}
          validate={formValidators.required()}
        />
        <IconField />
      </SettingsModalForm>
    </FormBinding>
  );
}

/**
 * There is one setting for all tiers, so this route takes no id and opens with a plain
 * navigateTo().
 */
export const TierSettingsModal = createModalRoute<TierSettingsProps>(TierSettings, 'tier-settings');
