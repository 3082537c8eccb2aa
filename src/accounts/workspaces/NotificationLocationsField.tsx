import { __, n__ } from '#src/accounts/texts.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { TextField } from '#src/design-system/fields/TextField.tsx';
import { LocationSelectionModal } from './LocationSelectionModal.tsx';

const NOTIFICATION_FIELDS = { NOTIFY_LOCATIONS: 'notifyLocations' } as const;

interface Choice {
  /** Set if there is only one location. */
  locationName?: string;
  count: number;
  allLocations: boolean;
  accessToAllLocations: boolean;
}

export function describeLocations({ locationName, count, allLocations, accessToAllLocations }: Choice) {
  if (locationName) return locationName;
  if (allLocations) return accessToAllLocations ? __('All locations') : __('All available locations');
  return n__('%{count} location', '%{count} locations', count);
}

export const NotificationLocationsField = (choice: Choice) => (
  <TextField
    readOnly
    name={NOTIFICATION_FIELDS.NOTIFY_LOCATIONS}
    label={__('For locations')}
    value={describeLocations(choice)}
    suffix={
      <TextField.Suffix paddingSize="small">
        <Button
          variant="tertiary"
          size="s"
          qaType="select-locations"
          onAction={() => LocationSelectionModal.navigateTo()}
        >
          {__('Change')}
        </Button>
      </TextField.Suffix>
    }
  />
);
