import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import { FormSection, IdChecklist } from '#src/catalog/section-form/formParts.tsx';
import { LocationTaxFields } from '#src/catalog/section-form/LocationTaxFields.tsx';
import { __ } from '#src/catalog/shared/menuTexts.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { teamNameOf } from '#src/settings/shared/SettingsLocationSelect.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { useServiceForm } from './serviceForm.ts';

/** Those who take bookings. */
export function useTeam() {
  const employees = useSelector(employeeSelectors.getEmployeeList);
  return useMemo(() => employees.filter(({ providesServices }) => providesServices), [employees]);
}

export function useLocationNames() {
  const locations = useSelector(locationSelectors.getExistingLocationList);
  return useMemo(() => locations.map((place) => ({ id: place.id, name: teamNameOf(place) })), [locations]);
}

export const LocationsSection = () => (
  <FormSection title={__('Locations')} description={__('Choose where this service is offered.')}>
    <IdChecklist name="locationIds" allLabel={__('All locations')} options={useLocationNames()} />
  </FormSection>
);

export function TeamSection() {
  const { employeeRequired } = useServiceForm().values;
  const team = useTeam();
  return (
    <FormSection title={__('Team members')} description={__('Choose who provides this service.')}>
      <FormBinding.NextDSSwitchField
        name="employeeRequired"
        label={__('Team member required')}
        description={__('Turn this off for a service that takes only a room or equipment.')}
      />
      {employeeRequired && (
        <IdChecklist name="employeeIds" allLabel={__('All team members')} options={team} />
      )}
    </FormSection>
  );
}

export function SettingsSection() {
  const { locationIds } = useServiceForm().values;
  return (
    <>
      <FormSection title={__('Settings')}>
        <FormBinding.NextDSSwitchField
          name="patchTestRequired"
          label={__('Patch test required')}
          description={__('The team is warned when a client has no valid patch test.')}
        />
        <FormBinding.NextDSSwitchField name="voucherEnabled" label={__('Can be paid with vouchers')} />
        <FormBinding.NextDSTextField name="sku" label={__('SKU')} maxLength={50} />
      </FormSection>
      <FormSection title={__('Tax')}>
        <LocationTaxFields locationIds={locationIds} />
      </FormSection>
    </>
  );
}
