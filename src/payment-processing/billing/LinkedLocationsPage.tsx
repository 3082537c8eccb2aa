/*
 * Lists the locations with the legal entity that each is linked to, and lets the link be changed
 * in a modal with its own route. The page waits for two lists, locations and entities, and joins
 * them by legalEntityId. Editing navigates with the location's id, and EditLink finds the location
 * again by that id in the list it is given. After a save the locations are reloaded, so the page
 * behind the modal shows the new link.
 */
import { orFail } from '#src/core/graphql/answers.ts';
import { __ } from '#src/payment-processing/texts.ts';
import {
  getBilledEntityName,
  type LegalEntity,
  useLegalEntities,
  useLegalEntityLocations,
} from '#src/settings/shared/legalEntities.ts';
import { saveAndClose } from '#src/settings/shared/saveAndClose.ts';
import { SettingsEmptyStateCard } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsList } from '#src/settings/shared/SettingsList.tsx';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { SettingsErrorPlaceholder } from '#src/settings/shared/settingsPlaceholders.tsx';
import { SettingsSubpage } from '#src/settings/shared/SettingsSubpage.tsx';
import { useAssignLocationToLegalEntity } from '#src/settings/shared/useAssignLocationToLegalEntity.ts';
import { useOpenedRecord } from '#src/settings/shared/useOpenedRecord.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { LocationAvatarById } from '#src/shared-ui/location-avatar/LocationAvatarById.tsx';

/**
 * One element of the list that the hook returns, with null and undefined taken off, so the type
 * follows the hook without a second definition.
 */
type LinkedLocation = NonNullable<ReturnType<typeof useLegalEntityLocations>['data']>[number];

/** Which legal entity runs each location, and is paid for what it sells. */
export default function LinkedLocationsPage() {
  const locations = useLegalEntityLocations();
  const entities = useLegalEntities();
  // Keeps only the reads that failed and left no data, and the retry repeats just those: if the
  // locations arrived and the entities didn't, only the entities are read again. This has to come
  // before the skeleton, which would otherwise hide the failure.
  const failed = [locations, entities].filter(({ data, error }) => !data && error);
  if (failed.length)
    return <SettingsErrorPlaceholder onRetry={() => failed.forEach(({ retry }) => void retry())} />;
  if (!locations.data || !entities.data) return <SettingsPageSkeleton.Page />;

  // Gives the same text for a location without an entity and for one whose id isn't among the
  // loaded entities.
  const nameOf = (id: string | null | undefined) => {
    const entity = entities.data?.find((one) => one.id === id);
    return entity ? getBilledEntityName(entity) : __('No one yet');
  };
  // With a single entity there is nothing to switch to, so the items get no edit action.
  const canChoose = entities.data.length > 1;
  return (
    <SettingsSubpage
      title={__('Linked locations')}
      description={__('Who runs each location and receives its payments')}
    >
      {locations.data.length ? (
        <SettingsList label={__('Linked locations')}>
          {locations.data.map(({ id, name, legalEntityId }) => (
            <SettingsList.Item
              key={id}
              title={name}
              description={nameOf(legalEntityId)}
              prefix={<LocationAvatarById locationId={id} />}
              onEdit={canChoose ? () => EditLinkModal.navigateTo([id]) : undefined}
            />
          ))}
        </SettingsList>
      ) : (
        <SettingsEmptyStateCard about="places" header={__('No locations yet')} />
      )}
      <EditLinkModal.Route
        locations={locations.data}
        legalEntities={entities.data}
        onSaved={locations.reload}
      />
    </SettingsSubpage>
  );
}

interface EditLinkProps {
  locations: readonly LinkedLocation[];
  legalEntities: readonly LegalEntity[];
  onSaved: () => Promise<void>;
}

interface LinkValues {
  legalEntityId: string;
}

const Fields = FormBinding.of<LinkValues>();

function EditLink({
  locations,
  legalEntities,
  onSaved,
  match,
  closeModal,
}: EditLinkProps & RoutedModalProps) {
  const { assignLocationToLegalEntity } = useAssignLocationToLegalEntity();
  // The id comes from the address and may match no location, for instance through an old bookmark.
  // The lookup then gives undefined, and the hook receives closeModal along with it.
  const location = useOpenedRecord(
    locations.find(({ id }) => id === match.params.locationId),
    closeModal,
  );
  // Stands after the hooks, which React needs to run in the same order on every render. Everything
  // below can rely on a location.
  if (!location) return null;
  // The entity linked before the change, named in the modal because earlier payments still go to
  // it. For an unlinked location it is undefined, and the description is left out.
  const current = legalEntities.find(({ id }) => id === location.legalEntityId);

  const save = saveAndClose<LinkValues>({
    save: async ({ legalEntityId }) => {
      // The link is assigned before the reload below, or the page could fetch the old state again.
      // If the assignment rejects, the reload is skipped.
      await orFail(
        assignLocationToLegalEntity({ locationId: location.id, legalEntityId, bankAccountId: null }),
      );
      // Awaited, so that saving isn't finished until the list has been read again.
      await onSaved();
    },
    done: __('Location linked'),
    close: closeModal,
  });
  // LinkValues wants a string, while a location may have no entity yet, hence the fallback in the
  // initial value.
  return (
    <FormBinding initialValues={{ legalEntityId: location.legalEntityId ?? '' }} onSubmit={save}>
      <SettingsModalForm
        title={location.name}
        description={
          current &&
          __('Card payments taken so far will still be paid out to %{name}.', {
            name: getBilledEntityName(current),
          })
        }
        width="medium"
        isEdit
        onClose={closeModal}
      >
        <Fields.RadioMultipleField
          name="legalEntityId"
          label={__('Who runs this location?')}
          options={legalEntities.map((entity) => ({
            value: entity.id,
            label: getBilledEntityName(entity),
          }))}
        />
      </SettingsModalForm>
    </FormBinding>
  );
}

/**
 * The last argument names the route parameter and must match the one EditLink reads from
 * match.params; navigateTo([id]) on the page fills it. The page can use this constant although it
 * is defined further down, because it renders only after the module has loaded.
 */
const EditLinkModal = createModalRoute<EditLinkProps>(EditLink, 'link', 'locationId');
