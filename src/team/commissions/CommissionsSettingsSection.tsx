/*
 * Lets a business switch its global commission rules on and off, with each switch sending its own
 * update and no submit step. The two lists pair rule keys with their texts, and
 * CommissionsSettingsSection turns them into RuleSwitch elements once the settings are there. The
 * rule key ties it all together: it picks the current value, names the setting in the update and
 * serves as the React key.
 */
import { Switch } from '#src/design-system/toggles/Switch.tsx';
import { SettingsCard } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { SettingsErrorPlaceholder } from '#src/settings/shared/settingsPlaceholders.tsx';
import { SettingsSubpage } from '#src/settings/shared/SettingsSubpage.tsx';
import { useOptimisticValue } from '#src/settings/shared/useOptimisticValue.ts';
import { __ } from '#src/team/texts.ts';
import type { CommissionRule } from '#src/team/wire.ts';
import { updateGlobalCommissionsSettings, useGlobalCommissionSettings } from './globalCommissionSettings.ts';

interface RuleTexts {
  rule: CommissionRule;
  label: string;
  description?: string;
}

/**
 * A function and not a constant, so the texts are looked up at render and not once when the module
 * loads. The same goes for conditions.
 */
const deductions = (): RuleTexts[] => [
  { rule: 'deductDiscounts', label: __('Discounts') },
  { rule: 'deductMembershipDiscounts', label: __('Membership discounts') },
  { rule: 'deductPackagesDiscounts', label: __('Package discounts') },
  { rule: 'deductTaxes', label: __('Taxes') },
  { rule: 'deductServiceCost', label: __('Service costs') },
  { rule: 'deductProductCost', label: __('Product costs') },
];

const conditions = (): RuleTexts[] => [
  {
    rule: 'onlyOnFullyPaidInvoices',
    label: __('Only for fully paid sales'),
    description: __('A sale counts once it’s fully paid.'),
  },
  { rule: 'applicableOnNoShows', label: __('Include no-show fees') },
  { rule: 'applicableOnLateCancellations', label: __('Include late cancellation fees') },
  {
    rule: 'allowFlatCommissionExceedsBase',
    label: __('Fixed amounts can exceed the price'),
    description: __(
      'If this is disabled, a commission can’t be more than what the client paid for the item.',
    ),
  },
];

/**
 * Hooks can't be called in a loop over the rules, so each rule gets a component of its own to hold
 * its optimistic value.
 */
function RuleSwitch({ rule, isOn, ...texts }: RuleTexts & { isOn: boolean }) {
  const [isSelected, setSelected] = useOptimisticValue({
    initialValue: isOn,
    // The computed key sends just the rule that changed: switching on Taxes calls the update with
    // { deductTaxes: true }.
    action: (value) => updateGlobalCommissionsSettings({ [rule]: value }),
  });
  // With rule and isOn taken out of the props, texts holds only the label and the description for
  // Switch.
  return (
    <Switch
      {...texts}
      switchPosition="right"
      isSelected={isSelected}
      onChange={({ target }) => void setSelected(target.checked)}
    />
  );
}

export default function CommissionsSettingsSection() {
  const { globalCommissionSettings, fetching, error, retry } = useGlobalCommissionSettings();
  // Both checks must come before globalCommissionSettings is read below. During a fetch the
  // skeleton replaces the switches, even if error is set.
  if (fetching) return <SettingsPageSkeleton.Page variant="article" />;
  if (error) return <SettingsErrorPlaceholder error={error} onRetry={retry} />;

  // A rule that is absent from the settings is shown as off.
  const switches = (rules: readonly RuleTexts[]) =>
    rules.map((texts) => (
      <RuleSwitch key={texts.rule} {...texts} isOn={globalCommissionSettings[texts.rule] ?? false} />
    ));
  return (
    <SettingsSubpage title={__('Commissions')} description={__('How your team’s commissions are calculated')}>
      <SettingsCard
        title={__('Deductions')}
        description={__('What is deducted from the price before a commission is calculated')}
      >
        {switches(deductions())}
      </SettingsCard>
      <SettingsCard title={__('When commissions apply')}>{switches(conditions())}</SettingsCard>
    </SettingsSubpage>
  );
}
