import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { teamNameOf } from '#src/core/entities/Location.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { __ } from '#src/team/texts.ts';
import { FormSection } from './FormSection.tsx';
import type { TeamMemberValues } from './teamMemberValues.ts';

const Fields = FormBinding.of<TeamMemberValues>();

export function LocationsSection() {
  const locations = useSelector(locationSelectors.getExistingLocationList);
  const ownIds = useSelector(employeeSelectors.getCurrentEmployee)?.locations ?? [];
  const { allLocations } = usePermissions();
  const isOutOfReach = ({ id }: { id: string }) => !allLocations && !ownIds.includes(id);
  return (
    <FormSection
      title={__('Locations')}
      description={
        locations.some(isOutOfReach)
          ? __('Choose where they work and can be booked. You can only choose locations where you work, too.')
          : __('Choose where they work and can be booked.')
      }
    >
      {locations.length ? (
        <Fields.CheckboxMultipleField
          name="locationIds"
          label={__('Locations')}
          isLabelHidden
          options={locations.map((place) => ({
            value: place.id,
            label: teamNameOf(place),
            description: place.address && <bdi>{place.address}</bdi>,
            disabled: isOutOfReach(place),
          }))}
        />
      ) : (
        <EmptyState
          about="places"
          header={__('No locations')}
          description={__('Your business has no location yet.')}
        />
      )}
    </FormSection>
  );
}
