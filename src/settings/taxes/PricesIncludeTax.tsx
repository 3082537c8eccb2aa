/*
 * A switch for whether prices include tax, which flips at once while the change is being saved.
 * Its description follows the value shown, not the stored one, so both return together if saving
 * fails.
 */
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { Switch } from '#src/design-system/toggles/Switch.tsx';
import { SettingsRow } from '#src/settings/shared/SettingsCard.tsx';
import { useOptimisticValue } from '#src/settings/shared/useOptimisticValue.ts';
import { __ } from '#src/settings/texts.ts';
import { savePricesIncludeTax } from './taxWrites.ts';

export function PricesIncludeTax() {
  // Without a stored setting the switch is on. Once the store has another value, the hook takes it
  // over, unless a change is being saved.
  const [isIncluded, setIncluded] = useOptimisticValue({
    initialValue: useSelector(providerSelectors.getProvider)?.pricesIncludeTax ?? true,
    // The hook shows no message of its own, so both texts are given here.
    action: (value) =>
      withOutcome(savePricesIncludeTax(value), {
        done: __('Tax calculation updated'),
        failed: __('The tax calculation couldn’t be changed. Please try again.'),
      }),
  });
  return (
    <SettingsRow>
      <Switch
        label={__('Prices include tax')}
        description={
          isIncluded
            ? __('Clients pay the price they see. Tax is included.')
            : __('The tax is added to the price at checkout.')
        }
        switchPosition="right"
        css={{ flexGrow: 1 }}
        isSelected={isIncluded}
        onChange={({ target }) => void setIncluded(target.checked)}
      />
    </SettingsRow>
  );
}
