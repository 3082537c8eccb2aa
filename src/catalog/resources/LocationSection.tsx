/*
 * Chooses a resource's location and the other resources there that can't be booked at the same
 * time as it. The candidates are gathered from all loaded types and narrowed to the chosen
 * location. Changing the location empties the links, since they point to resources of the old one.
 * Whether linking is switched on is local state and isn't part of the form's values.
 */
import { useState } from 'react';
import { useReachableLocations } from '#src/accounts/access/useReachableLocations.ts';
import { __ } from '#src/catalog/texts.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import { Checkbox } from '#src/design-system/toggles/Checkbox.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { LocationField } from '#src/shared-ui/pickers/pickerFields.tsx';
import { RESOURCE_FORM_FIELDS as FIELD } from './resourceFormConstants.ts';
import type { ResourceFormValues } from './resourceFormValues.ts';
import { useResourceTypes } from './useResourceTypes.ts';

const Fields = FormBinding.of<ResourceFormValues>();

const { Section } = FormStructure;

export function LocationSection() {
  const locations = useReachableLocations();
  const { values, setFieldValue } = Fields.useFormContext();
  const { resourceTypes } = useResourceTypes({ locationIds: [] });
  // The resource being edited is left out, so it can't be linked to itself.
  const neighbours = resourceTypes
    .flatMap(({ resources }) => resources)
    .filter(({ id, locationId }) => locationId === values.locationId && id !== values.resourceId);

  // The key on LinkedResources mounts it anew for each location, so the checkbox and the links it
  // remembers don't carry over from the former location.
  return (
    <>
      <Section>
        <Section.Header title={__('Location')} description={__('Where this resource is located.')} />
        <Section.Body>
          {!locations.length && (
            <Callout
              description={__(
                'Your business has no location yet. Add one first, because every resource needs a location.',
              )}
            />
          )}
          {locations.length > 0 && (
            <LocationField<ResourceFormValues>
              name={FIELD.LOCATION_ID}
              label={__('Location')}
              locations={locations}
              isLabelHidden
              onChange={() => void setFieldValue(FIELD.LINKED_RESOURCE_IDS, [])}
            />
          )}
        </Section.Body>
      </Section>
      {neighbours.length > 0 && <LinkedResources key={values.locationId} neighbours={neighbours} />}
    </>
  );
}

function LinkedResources({ neighbours }: { neighbours: readonly { id: string; name: string }[] }) {
  const { value = [] } = Fields.useFormField(FIELD.LINKED_RESOURCE_IDS);
  // Can't be derived from the value on each render: ticking the box with nothing remembered leaves
  // the list empty, yet the options must appear. A resource opened with two links starts ticked,
  // one with none starts unticked.
  const [isLinking, setIsLinking] = useState(value.length > 0);
  return (
    <Section>
      <Section.Header
        title={__('Link related resources')}
        description={__(
          'If one of the linked resources is booked, the others can’t be. For example, link a room with the machine in it.',
        )}
        suffix={<LinkRelatedResourcesCheckbox isChecked={isLinking} onChange={setIsLinking} />}
      />
      {isLinking && (
        <Section.Body>
          <Fields.CheckboxMultipleField
            name={FIELD.LINKED_RESOURCE_IDS}
            aria-label={__('Related resources')}
            options={neighbours.map(({ id, name }) => ({ value: id, label: name }))}
          />
        </Section.Body>
      )}
    </Section>
  );
}

/** Unselecting the location removes its links; selecting it again restores them. */
function LinkRelatedResourcesCheckbox({
  isChecked,
  onChange,
}: {
  isChecked: boolean;
  onChange: (isChecked: boolean) => void;
}) {
  const { value = [], setValue } = Fields.useFormField(FIELD.LINKED_RESOURCE_IDS);
  // Kept in the checkbox, which stays mounted while the list of options comes and goes.
  const [remembered, setRemembered] = useState(value);
  function toggle() {
    // Saved only when switching off. With links a and b, unticking remembers both and stores [],
    // and ticking again stores a and b. Saving when switching on would overwrite them with the
    // empty list.
    if (isChecked) setRemembered(value);
    setValue(isChecked ? [] : remembered);
    onChange(!isChecked);
  }
  return (
    <Checkbox
      id="link-related-resources-checkbox"
      name="linkedResources"
      aria-label={__('Link related resources')}
      isLabelHidden
      isChecked={isChecked}
      onChange={toggle}
    />
  );
}
