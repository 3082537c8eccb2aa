/*
 * Lists the resources a service needs at each of its locations and lets the user add, edit or
 * remove these requirements. The list is one value of the shared service form, and each change
 * replaces it with a new array. The dialog is opened through the address, with the id of a
 * requirement or the word new, and keeps its own small form until it is submitted. Active resource
 * types are loaded here and passed to the dialog, and both use them to work out which resources
 * meet a requirement.
 */
import { useState } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { RecordRow } from '#src/catalog/lists/RecordRow.tsx';
import { AddButton, RemoveButton } from '#src/catalog/lists/rowButtons.tsx';
import { type ResourceType, useResourceTypes } from '#src/catalog/resources/useResourceTypes.ts';
import { ChoiceSelect, FormSection, IdChecklist } from '#src/catalog/section-form/formParts.tsx';
import { linkTag } from '#src/catalog/shared/linkTag.tsx';
import { RESOURCES_PATH } from '#src/catalog/shared/resourceAddresses.ts';
import { __, html__ } from '#src/catalog/texts.ts';
import { generateId } from '#src/core/values/generateId.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormDialog } from '#src/shared-ui/forms/FormDialog.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { LocationField } from '#src/shared-ui/pickers/pickerFields.tsx';
import {
  getResourceRequirementLabel,
  getResourceRequirementsGap,
  resourcesMeeting,
} from './resourceRequirements.ts';
import { type RequirementValues, useServiceForm } from './serviceForm.ts';
import { useNamedLocations } from './simpleSections.tsx';

const Fields = FormBinding.of<RequirementValues>();

interface RequirementDialogProps {
  requirements: readonly RequirementValues[];
  types: readonly ResourceType[];
  locations: readonly { id: string; name: string }[];
  onChange: (requirements: readonly RequirementValues[]) => void;
}

/**
 * Edits one requirement in a form of its own. The service form changes only when apply hands the
 * new list to onChange, so closing the dialog earlier leaves it as it was.
 */
function RequirementDialog({
  requirements,
  types,
  locations,
  onChange,
  match,
  closeModal,
}: RequirementDialogProps & RoutedModalProps) {
  // No match means that a requirement is being added. That is the case for new, and also for an id
  // that is no longer in the list.
  const edited = requirements.find(({ id }) => id === match.params.editRequirementKey);
  // Kept in state so that a new requirement gets one id for as long as the dialog is mounted;
  // without it, each render would generate another. A new one starts with the first location and
  // type, and accepts any resource of that type.
  const [start] = useState(
    () =>
      edited ?? {
        id: generateId(),
        locationId: locations[0]?.id ?? '',
        resourceTypeId: types[0]?.id ?? '',
        anyResourceInType: true,
        resourceIds: [],
      },
  );
  // The type is looked up anew for each call, because the user can change it in the form.
  const meeting = (requirement: RequirementValues) =>
    resourcesMeeting(
      requirement,
      types.find(({ id }) => id === requirement.resourceTypeId),
    );

  function apply(typed: RequirementValues) {
    // Specific ids are dropped when any resource will do. Otherwise they are taken from the
    // resources that meet the requirement, so a ticked id that no longer fits isn't stored.
    const requirement = {
      ...typed,
      resourceIds: typed.anyResourceInType ? [] : meeting(typed).map(({ id }) => id),
    };
    // An edited requirement keeps its place in the list. It is found by identity, so it must come
    // from this same array: indexOf would otherwise give -1, and with(-1) replaces the last entry.
    onChange(
      edited ? requirements.with(requirements.indexOf(edited), requirement) : [...requirements, requirement],
    );
    closeModal();
  }
  // Checks first whether the location has any resource of the type, ignoring the ticked ones.
  // Otherwise an empty location would lead to a request to select something from an empty list.
  function validate(typed: RequirementValues) {
    if (!meeting({ ...typed, anyResourceInType: true }).length)
      return { resourceTypeId: __('This location has no resource of this type') };
    return meeting(typed).length ? {} : { resourceIds: __('Select at least one resource') };
  }

  // The choice of location appears only if there is more than one, since the starting values
  // already hold the first. The checklist asks for resources as if any would do, so that it offers
  // all candidates and not just those already ticked.
  return (
    <FormBinding<RequirementValues> initialValues={start} validate={validate} onSubmit={apply}>
      {({ values }) => (
        <FormDialog title={edited ? __('Edit requirement') : __('Add requirement')} onClose={closeModal}>
          {locations.length > 1 && (
            <LocationField<RequirementValues>
              name="locationId"
              label={__('Location')}
              locations={locations}
            />
          )}
          <ChoiceSelect<RequirementValues>
            name="resourceTypeId"
            label={__('Resource type')}
            options={types.map(({ id, name }) => [id, name] as const)}
          />
          <Fields.SwitchField name="anyResourceInType" label={__('Any resource of this type')} />
          {!values.anyResourceInType && (
            <IdChecklist<RequirementValues>
              name="resourceIds"
              options={meeting({ ...values, anyResourceInType: true })}
            />
          )}
        </FormDialog>
      )}
    </FormBinding>
  );
}

/**
 * The last argument names the route parameter that the dialog reads from match.params, so the two
 * must stay the same.
 */
const RequirementModal = createModalRoute<RequirementDialogProps>(
  RequirementDialog,
  'add-resource-requirement-modal',
  'editRequirementKey',
);

export function ResourcesSection() {
  const { values, setFieldValue } = useServiceForm();
  const { businessSettings } = usePermissions();
  // Only active types are requested, so a stored requirement can refer to a type that isn't found
  // here.
  const { resourceTypes: types, isFetching, error, refetch } = useResourceTypes({ states: ['ACTIVE'] });
  // Only locations where the service is offered get a group below and a place in the dialog.
  const locations = useNamedLocations().filter(({ id }) => values.locationIds.includes(id));
  const requirements = values.serviceResourceRequirements;
  const onChange = (next: readonly RequirementValues[]) =>
    void setFieldValue('serviceResourceRequirements', next);
  // The word new takes the place of an id and matches no requirement, which makes the dialog add
  // one.
  const open = (id: string) => RequirementModal.navigateTo([id]);
  const gap = getResourceRequirementsGap(values, types);
  const add = (
    <AddButton qaType="add-resource-requirement" onAction={() => open('new')}>
      {__('Add requirement')}
    </AddButton>
  );

  // The order of these checks matters. Types that have already loaded stay in view during a later
  // fetch or after a failure, and an error is shown before the placeholder.
  function content() {
    if (!types.length && error) return <LoadFailure error={error} onRetry={refetch} />;
    if (!types.length && isFetching) return <Skeleton height={120} />;
    // Stored requirements rule out this state even if no resources are left, so that they can
    // still be seen and removed. The link is a real one only for people who may open the business
    // settings; for others its text stays plain.
    if (!requirements.length && !types.some(({ resources }) => resources.length))
      return (
        <EmptyState
          about="places"
          header={__('No resources set up')}
          description={html__(
            'Add resources to your services and set when they’re available for booking. <a>Manage your resources</a> to enable bookings without a team member and track usage and revenue.',
            null,
            businessSettings ? linkTag(RESOURCES_PATH) : { a: (text) => text },
          )}
        />
      );
    if (!requirements.length)
      return (
        <EmptyState
          about="places"
          header={__('No resources assigned')}
          description={__('Resources are not currently required for this service')}
        >
          {add}
        </EmptyState>
      );
    return (
      <>
        {gap && (
          <Callout
            aria-live="polite"
            variant="warning"
            description={
              gap === 'all-empty'
                ? __('None of this service’s locations have the resources it needs, so it can’t be booked.')
                : __(
                    'Some locations don’t have the resources this service needs, so it can’t be booked there.',
                  )
            }
          />
        )}
        {locations.map((place) => {
          const own = requirements.filter(({ locationId }) => locationId === place.id);
          return (
            <Flex key={place.id} direction="vertical" gap="100">
              <Text font="body-s-semibold">{place.name}</Text>
              {!own.length && (
                <Text font="body-s-regular" color="neutralFaded">
                  {__('No resources')}
                </Text>
              )}
              {own.map((requirement) => {
                // The type can be undefined here, and both helpers below are called with it all
                // the same.
                const type = types.find(({ id }) => id === requirement.resourceTypeId);
                const label = getResourceRequirementLabel(requirement, type);
                // A requirement that no resource meets says so in place of its type's name.
                // Removing compares objects and not ids, which works because own holds the same
                // objects as requirements.
                return (
                  <RecordRow
                    key={requirement.id}
                    title={label}
                    description={
                      resourcesMeeting(requirement, type).length
                        ? type?.name
                        : __('Not available at this location')
                    }
                    onOpen={() => open(requirement.id)}
                  >
                    <RemoveButton
                      name={label}
                      onAction={() => onChange(requirements.filter((other) => other !== requirement))}
                    />
                  </RecordRow>
                );
              })}
            </Flex>
          );
        })}
        {add}
      </>
    );
  }

  // The dialog's route is mounted only once there are types. It works out its starting values a
  // single time, so on a page opened directly at the dialog's address it would otherwise start
  // with an empty type.
  return (
    <FormSection title={__('Resources')} description={__('The rooms and equipment this service needs.')}>
      {content()}
      {types.length > 0 && (
        <RequirementModal.Route
          requirements={requirements}
          types={types}
          locations={locations}
          onChange={onChange}
        />
      )}
    </FormSection>
  );
}
