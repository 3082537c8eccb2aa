/*
 * Shows and saves, for one location at a time, what the checkout does once a sale is fully paid.
 * The card holds the chosen location, and the select below shows that location's action and
 * changes it optimistically. A change goes to the server first, and then the location list is read
 * anew.
 */
import { useState } from 'react';
import { useReachableLocations } from '#src/accounts/access/useReachableLocations.ts';
import type { Location } from '#src/core/entities/Location.ts';
import { readLocationList } from '#src/core/entities/locationsApi.ts';
import { orFail } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { SettingsCard } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsLocationSelect } from '#src/settings/shared/SettingsLocationSelect.tsx';
import { useOptimisticValue } from '#src/settings/shared/useOptimisticValue.ts';
import { __ } from '#src/settings/texts.ts';
import { FULLY_PAID_ACTIONS, type FullyPaidAction } from '#src/settings/wire.ts';
import { settings_updateFullyPaidOrderCheckoutSettings as saveSettings } from './afterPayment.graphql.ts';

/**
 * Keyed by `FullyPaidAction`, so a new action doesn't compile until it has a name.
 */
const ACTION_NAMES: Record<FullyPaidAction, () => string> = {
  SHOW_SALE: () => __('Show the sale'),
  NEW_SALE: () => __('Start the next sale'),
};

/**
 * The list is read only after the mutation has been answered, because an earlier read could still
 * bring the old action.
 */
async function saveAction(locationId: string, defaultAction: FullyPaidAction) {
  await withOutcome(
    orFail(mainGraphqlClient.mutation(saveSettings, { input: { locationId, defaultAction } })),
    {
      done: __('Settings saved'),
      failed: __('The settings couldn’t be saved. Please try again.'),
    },
  );
  // The choice is saved, even if the list can't be read.
  await readLocationList().catch(() => {});
}

/**
 * A location that has no action yet counts as `SHOW_SALE`. The default stands in for `undefined`
 * only, not for `null`.
 */
function ActionSelect({ location: { id, fullyPaidAction = 'SHOW_SALE' } }: { location: Location }) {
  const [action, setAction] = useOptimisticValue<FullyPaidAction>({
    initialValue: fullyPaidAction,
    action: (value) => saveAction(id, value),
  });
  // The options are made from `FULLY_PAID_ACTIONS`, which is why the cast of the selected value
  // holds.
  return (
    <Select
      label={__('When a sale is fully paid')}
      description={__('A sale stays open while there’s change to give or a receipt to print.')}
      value={action}
      onChange={({ target }) => void setAction(target.value as FullyPaidAction)}
    >
      {FULLY_PAID_ACTIONS.map((one) => (
        <Select.Option key={one} value={one}>
          {ACTION_NAMES[one]()}
        </Select.Option>
      ))}
    </Select>
  );
}

/** What the checkout of each location does once a sale is fully paid. */
export function AfterPaymentCard() {
  const locations = useReachableLocations();
  const [chosenId, setChosenId] = useState<string>();
  // Falls back to the first location until one is chosen, and also when the chosen one is no
  // longer reachable. Keeping the id and not the object in the state means that a refreshed list
  // gives the refreshed location.
  const location = locations.find(({ id }) => id === chosenId) ?? locations[0];
  if (!location) return null;
  // The key remounts the select when the location changes, so the optimistic value of one location
  // can't show up under another.
  return (
    <SettingsCard title={__('After payment')}>
      <SettingsLocationSelect value={location.id} onChange={setChosenId} />
      <ActionSelect key={location.id} location={location} />
    </SettingsCard>
  );
}
