/*
 * Renders the form section that ties services to a resource, and a warning for an edit that moves
 * or retypes a resource with services. Both work on the surrounding form's values. The picker is
 * bound by field name, while the warning compares current values with initial ones through
 * useResourceChangeDetection.
 */
import { ServicePickerField } from '#src/catalog/shared/ServicePickerField.tsx';
import { __ } from '#src/catalog/texts.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { RESOURCE_FORM_FIELDS as FIELD, RESOURCE_FORM_MODES } from './resourceFormConstants.ts';
import type { ResourceFormValues } from './resourceFormValues.ts';
import { useResourceChangeDetection } from './resourceReads.ts';

const Fields = FormBinding.of<ResourceFormValues>();

const { Section } = FormStructure;

export const ServicesSection = () => (
  <Section>
    <Section.Header
      title={__('Services')}
      description={__(
        'These services can only be booked when this resource, or another of its type, is available.',
      )}
    />
    <Section.Body>
      <ServicePickerField<ResourceFormValues>
        name={FIELD.SERVICES}
        label={__('Services that use this resource')}
        type="service"
      />
    </Section.Body>
  </Section>
);

/** Changing the location or type also changes what the resource's services require. */
export function MoveWarning() {
  const { values, initialValues } = Fields.useFormContext();
  // EDIT is passed whatever the form's mode, because a null resourceId, as a blank or copied
  // resource has, already keeps both flags false.
  const { hasLocationChanged, hasTypeChanged, resolveResourceTypeNames } = useResourceChangeDetection({
    resourceId: values.resourceId,
    formMode: RESOURCE_FORM_MODES.EDIT,
    initialFormValues: initialValues,
    currentValues: values,
  });
  // This return has to stay below the hooks, which must run on each render.
  if (!values.services.serviceIds.length || !(hasLocationChanged || hasTypeChanged)) return null;

  // An id whose type isn't loaded comes back as the id itself.
  const [before = '', now = ''] = resolveResourceTypeNames([
    initialValues.resourceType.id,
    values.resourceType.id,
  ]);
  // When both have changed, only the type is mentioned.
  const description = hasTypeChanged
    ? __(
        'This changes the resource’s type from %{before} to %{now}. Check that its services still need it.',
        { before, now },
      )
    : __('This moves the resource to another location. Check that its services still need it there.');
  return <Callout variant="warning" description={description} />;
}
