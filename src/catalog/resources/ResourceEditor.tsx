/*
 * Creates, edits or duplicates a resource in a form split into sections, with the mode and
 * resource id taken from the route. The starting values are either blank or built from two reads,
 * the resource and its availability, and a waiting view stands in until they are there. The form
 * then shows the section named in the address, while its values are shared by all sections. Saving
 * turns the values into an input for the create or update flow, and success leaves the editor
 * before telling the caller.
 */
import { useReachableLocations } from '#src/accounts/access/useReachableLocations.ts';
import { useFirstValue } from '#src/catalog/section-form/useFirstValue.ts';
import { __ } from '#src/catalog/texts.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Editor } from '#src/shared-ui/editor/Editor.tsx';
import {
  addressWithSection,
  useEditorPlace,
  useSectionInAddress,
} from '#src/shared-ui/editor/editorAddress.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { AvailabilitySection } from './AvailabilitySection.tsx';
import { BasicDetailsSection } from './BasicDetailsSection.tsx';
import { LocationSection } from './LocationSection.tsx';
import { useCreateResource, useUpdateResource } from './resourceFlows.ts';
import {
  isExistingResourceId,
  RESOURCE_FORM_MODES,
  RESOURCE_FORM_SECTIONS,
  RESOURCE_MODAL_PATTERN,
  type ResourceFormSection,
} from './resourceFormConstants.ts';
import {
  basicDetailsCompleteWithoutLocation,
  blankResourceValues,
  CHECKED_FIELDS,
  locationChosenWithoutBasicDetails,
  type ResourceFormValues,
  toResourceInput,
  toResourceValues,
  validateResource,
} from './resourceFormValues.ts';
import { useResourceAvailability } from './resourceReads.ts';
import { resources_getResource, resources_getResourceAvailability } from './resources.graphql.ts';
import { MoveWarning, ServicesSection } from './ServicesSection.tsx';

const Fields = FormBinding.of<ResourceFormValues>();

const { NEW, EDIT, DUPLICATE } = RESOURCE_FORM_MODES;

/**
 * Indexed by the active section, so each key in RESOURCE_FORM_SECTIONS needs an entry here.
 */
const BODIES = {
  'basic-details': BasicDetailsSection,
  location: LocationSection,
  availability: AvailabilitySection,
  services: ServicesSection,
};

export const useResourceFormSection = () => ({
  activeSection: useSectionInAddress(RESOURCE_FORM_SECTIONS),
  navigateToSection: (key: ResourceFormSection) => navigateTo(addressWithSection(key)),
  // Goes to the bare path, dropping the query and hash.
  clearSection: () => navigateTo(currentHistory().location.pathname),
});

/**
 * Reads the stored state of a saved resource again for the form. Both reads run at once, and
 * either one failing rejects the whole.
 */
async function readValues(resourceId: string) {
  const [{ resources }, { resourceAvailability }] = await Promise.all([
    readOrThrow(resources_getResource, { input: { resourceIds: [resourceId] } }),
    readOrThrow(resources_getResourceAvailability, { resourceId }),
  ]);
  if (!resources[0]) throw GONE;
  // The last argument is false because this is the resource itself, not a duplicate of it.
  return toResourceValues(resources[0], resourceAvailability.week, false);
}

function useInitialValues(mode: string, resourceId: string | undefined, locationId: string | undefined) {
  // An edit or duplicate address without a usable id is treated as a new resource. The resource
  // query is then paused, so the placeholder empty id isn't sent.
  const isBlank = mode === NEW || !isExistingResourceId(resourceId);
  const locations = useReachableLocations();
  const availability = useResourceAvailability(resourceId, isBlank ? NEW : mode);
  const [{ data, error }, readResource] = useGatewayQuery({
    query: resources_getResource,
    variables: { input: { resourceIds: [resourceId ?? ''] } },
    requestPolicy: 'network-only',
    pause: isBlank,
  });

  const [resource] = data?.resources ?? [];
  const week = availability.resourceAvailability?.week;
  // A null week is a finished answer, meaning the resource follows its location. Only undefined
  // means the availability hasn't arrived, so a plain truthiness test would wait forever on such
  // resources.
  const loaded =
    resource && week !== undefined ? toResourceValues(resource, week, mode === DUPLICATE) : undefined;
  // The caller's location comes first, then the only reachable one. With two or more the field
  // starts empty, so the user has to choose.
  const blank = blankResourceValues(locationId ?? (locations.length === 1 ? locations[0]!.id : ''));
  // An answer that lacks the resource counts as GONE, ahead of any error from the two reads.
  return {
    values: useFirstValue(isBlank ? blank : loaded),
    error: data && !resource ? GONE : (error ?? availability.error),
    // Repeats both reads, whichever of them failed.
    onRetry() {
      readResource();
      availability.refetch();
    },
  };
}

export default function ResourceEditor({
  match,
  locationId,
  onSuccess,
}: RoutedModalProps & { onSuccess?: () => void; locationId?: string }) {
  const { mode = NEW, resourceId } = match.params;
  // What remains in `reading`, the error and the retry, goes to the waiting view.
  const { values, ...reading } = useInitialValues(mode, resourceId, locationId);
  const { basePath, leave } = useEditorPlace(RESOURCE_MODAL_PATTERN);

  // Runs only after a successful save. Closing the editor calls `leave` alone, so onSuccess isn't
  // triggered.
  function finish() {
    leave();
    onSuccess?.();
  }
  const { createResource } = useCreateResource({ onSuccess: finish });
  const { updateResource } = useUpdateResource({ onSuccess: finish });

  function save(typed: ResourceFormValues) {
    const input = toResourceInput(typed);
    // The id in the values decides, not the mode: values with a resourceId update that resource,
    // values without one create a new one.
    const saving = typed.resourceId
      ? updateResource({ ...input, id: typed.resourceId })
      : createResource(input);
    // The flows have shown the error, and the form stays as it is.
    return saving.catch(() => {});
  }

  const title =
    mode === EDIT ? __('Edit resource') : mode === DUPLICATE ? __('Duplicate resource') : __('New resource');
  // Only values with a resourceId get a `stored` reader, since there is nothing saved to read back
  // for a new resource.
  return (
    <Editor title={title} onClose={leave}>
      {values ? (
        <FormBinding
          initialValues={values}
          validate={validateResource}
          stored={
            values.resourceId
              ? { read: () => readValues(values.resourceId!), tables: ['resources'] }
              : undefined
          }
          onSubmit={save}
        >
          <ResourceForm basePath={basePath} />
        </FormBinding>
      ) : (
        <Editor.Waiting {...reading} />
      )}
    </Editor>
  );
}

/**
 * Separate from ResourceEditor because useFormContext has to be called below the FormBinding that
 * the editor renders.
 */
function ResourceForm({ basePath }: { basePath: string }) {
  const { values } = Fields.useFormContext();
  const { activeSection, navigateToSection } = useResourceFormSection();
  // Held under a capitalized name so that JSX treats it as a component.
  const ResourceFormSectionBody = BODIES[activeSection];

  // Built on render, so the texts are looked up then and not when the module loads.
  const titles = {
    'basic-details': __('Basic details'),
    location: __('Location'),
    availability: __('Availability'),
    services: __('Services'),
  };
  const sections = RESOURCE_FORM_SECTIONS.map((key) => ({
    key,
    title: titles[key],
    fields: CHECKED_FIELDS[key],
  }));

  // Becomes the key of the section to suggest, or false when neither condition holds, and then no
  // button is shown. If both held, 'location' would win.
  const nextSection =
    (basicDetailsCompleteWithoutLocation(activeSection, values) && 'location') ||
    (locationChosenWithoutBasicDetails(activeSection, values) && 'basic-details');

  return (
    <Editor.SectionedForm
      sections={sections}
      activeSection={activeSection}
      navigateToSection={navigateToSection}
      basePath={basePath}
    >
      <MoveWarning />
      <ResourceFormSectionBody />
      {nextSection && (
        <div>
          <Button variant="secondary" onAction={() => navigateToSection(nextSection)}>
            {nextSection === 'location' ? __('Next: choose a location') : __('Next: add the basic details')}
          </Button>
        </div>
      )}
    </Editor.SectionedForm>
  );
}
