/*
 * Lets the user pick the locations of a team member, and marks as fixed those that the user may
 * not assign. The store supplies the existing locations and the signed-in employee's own ones, and
 * the permissions say whether that limit applies. One test, isOutOfReach, decides both the
 * description and the fixed ids, so the two can't disagree.
 */
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { __ } from '#src/team/texts.ts';
import { LocationsField } from '#src/shared-ui/pickers/pickerFields.tsx';
import { FormSection } from './FormSection.tsx';
import type { TeamMemberValues } from './teamMemberValues.ts';

export function LocationsSection() {
  const locations = useSelector(locationSelectors.getExistingLocationList);
  // Without a current employee this is empty, so a user who lacks allLocations then finds every
  // location fixed.
  const ownIds = useSelector(employeeSelectors.getCurrentEmployee)?.locations ?? [];
  const { allLocations } = usePermissions();
  // With own ids ['a'] and locations a and b, b is out of reach. With allLocations set, none is.
  const isOutOfReach = ({ id }: { id: string }) => !allLocations && !ownIds.includes(id);
  return (
    <FormSection
      title={__('Locations')}
      description={
        locations.some(isOutOfReach)
          ? __('Choose where they work and can be booked. You can only choose locations where you also work.')
          : __('Choose where they work and can be booked.')
      }
    >
      {locations.length ? (
        <LocationsField<TeamMemberValues>
          name="locationIds"
          label={__('Locations')}
          isLabelHidden
          fixedIds={locations.filter(isOutOfReach).map(({ id }) => id)}
        />
      ) : (
        <EmptyState
          about="places"
          header={__('No locations')}
          description={__('Your business has no locations yet.')}
        />
      )}
    </FormSection>
  );
}
