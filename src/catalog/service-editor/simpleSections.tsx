/*
 * Draws the three plainer sections of the service editor: locations, team members and settings.
 * They take no props; fields are bound by name to the surrounding service form, and values that
 * decide what is shown are read with useServiceForm. Two hooks prepare the lists of people and
 * places from the store. Where there is nothing to choose from, a callout takes the place of the
 * picker.
 */
import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import { FormSection } from '#src/catalog/section-form/formParts.tsx';
import { LocationTaxFields } from '#src/catalog/section-form/LocationTaxFields.tsx';
import { __ } from '#src/catalog/texts.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { teamNameOf } from '#src/core/entities/Location.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { LocationsField, TeamMembersField } from '#src/shared-ui/pickers/pickerFields.tsx';
import { type ServiceValues, useServiceForm } from './serviceForm.ts';

/**
 * Ties the field components to ServiceValues, so a field name that the form doesn't have fails
 * type checking.
 */
const Fields = FormBinding.of<ServiceValues>();

/** The team members who take bookings. */
export function useTeam() {
  const employees = useSelector(employeeSelectors.getPresentEmployeeList);
  // The filter builds a new array, so it is memoised: the result keeps its identity for as long as
  // the selector returns the same list.
  return useMemo(() => employees.filter(({ providesServices }) => providesServices), [employees]);
}

/**
 * Reduces the locations to an id and a name, with teamNameOf supplying the name. The result is
 * memoised because the map creates new objects on each run.
 */
export function useNamedLocations() {
  const locations = useSelector(locationSelectors.getExistingLocationList);
  return useMemo(() => locations.map((place) => ({ id: place.id, name: teamNameOf(place) })), [locations]);
}

export function LocationsSection() {
  // Used here just to see whether there is a location at all. The picker gets no list from this
  // component.
  const locations = useNamedLocations();
  return (
    <FormSection title={__('Locations')} description={__('Choose where this service is offered.')}>
      {locations.length ? (
        <LocationsField<ServiceValues> name="locationIds" label={__('Locations')} isLabelHidden />
      ) : (
        <Callout
          description={__(
            'Your business has no location yet. The service will be offered at the first one you add.',
          )}
        />
      )}
    </FormSection>
  );
}

export function TeamSection() {
  // Read on each render, so turning the switch below on or off shows or hides the picker at once.
  // While it is off, neither the picker nor the callout about an empty team is drawn.
  const { employeeRequired } = useServiceForm().values;
  const team = useTeam();
  return (
    <FormSection title={__('Team members')} description={__('Choose who provides this service.')}>
      <Fields.SwitchField
        name="employeeRequired"
        label={__('Team member required')}
        description={__('Disable this for services that only need a room or equipment.')}
      />
      {employeeRequired &&
        (team.length ? (
          <TeamMembersField<ServiceValues>
            name="employeeIds"
            label={__('Team members')}
            isLabelHidden
            people={team}
          />
        ) : (
          <Callout description={__('No one on your team takes bookings yet.')} />
        ))}
    </FormSection>
  );
}

export function SettingsSection() {
  // The tax fields depend on the locations chosen in the form, saved or not. With none chosen, the
  // whole tax section is left out, heading included.
  const { locationIds } = useServiceForm().values;
  return (
    <>
      <FormSection title={__('Settings')}>
        <Fields.SwitchField
          name="patchTestRequired"
          label={__('Patch test required')}
          description={__('Your team gets a warning if a client doesn’t have a valid patch test.')}
        />
        <Fields.SwitchField name="voucherEnabled" label={__('Can be paid for with vouchers')} />
        <Fields.TextField name="sku" label={__('SKU')} maxLength={50} />
      </FormSection>
      {locationIds.length > 0 && (
        <FormSection title={__('Tax')}>
          <LocationTaxFields locationIds={locationIds} />
        </FormSection>
      )}
    </>
  );
}
