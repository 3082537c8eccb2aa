/*
 * Holds the dialogs for deleting a resource or type, for adding or editing a type, and for moving
 * a resource to another type. Deleting first asks the server for preconditions, and the answer
 * decides whether the dialog offers the deletion or can only be closed. The forms collect their
 * values in `FormBinding`, which hands them to the submit function. Deleting and moving go through
 * `resourceChanges.ts`, whose result tells whether to close.
 */
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { useUpdateResourceType } from '#src/catalog/resources/resourceFlows.ts';
import { runCreateResourceType } from '#src/catalog/resources/resourceRunners.ts';
import { ResourceTypeFields, type TypeDraft } from '#src/catalog/resources/ResourceTypeFields.tsx';
import { readResourceTypes, type ResourceType } from '#src/catalog/resources/useResourceTypes.ts';
import { ChoiceSelect } from '#src/catalog/section-form/formParts.tsx';
import { resourceRequestCache } from '#src/catalog/shared/resourceRequestCache.ts';
import { __, n__ } from '#src/catalog/texts.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormDialog } from '#src/shared-ui/forms/FormDialog.tsx';
import { deleteResource, deleteResourceType, moveResource } from './resourceChanges.ts';
import {
  resources_resourcePreconditions,
  resources_resourceTypePreconditions,
} from './resourceList.graphql.ts';

interface ResourceTypeValues extends TypeDraft {
  description: string;
}

/**
 * Ties the field names to `ResourceTypeValues`, so a misspelt name is a type error.
 */
const Fields = FormBinding.of<ResourceTypeValues>();

interface Doomed {
  id: string;
  name: string;
  isType: boolean;
}

export function DeleteDialog({ id, name, isType, onClose }: Doomed & { onClose: () => void }) {
  // Bookings and services can change at any time, so the preconditions are always fetched anew and
  // not taken from the cache.
  const [{ data, error }, retry] = useGatewayQuery({
    query: isType ? resources_resourceTypePreconditions : resources_resourcePreconditions,
    variables: { input: { id, operation: 'DELETE' } },
    requestPolicy: 'network-only',
  });
  const isBlocked = data?.preconditions.some(({ isBlocking }) => isBlocking);
  // Needs an answer as well as no blocking entry. While loading or after an error, the main button
  // therefore just closes the dialog.
  const canDelete = Boolean(data) && !isBlocked;
  // Both functions return whether they succeeded, so a failed deletion leaves the dialog open.
  const remove = async () => (await (isType ? deleteResourceType : deleteResource)(id)) && onClose();

  // Each precondition becomes a callout: an error if it blocks, otherwise a warning that still
  // allows deleting. A type used by 2 services without a blocking entry shows "Used by 2 services"
  // next to an active Delete button. The title is looked up by the precondition's type, so a type
  // that isn't in the table gets a callout without a title.
  return (
    <ConfirmationModal
      isOpen
      title={isBlocked ? __('%{name} can’t be deleted yet', { name }) : __('Delete %{name}?', { name })}
      description={canDelete && __('This can’t be undone.')}
      confirmButtonText={canDelete ? __('Delete') : __('Close')}
      confirmButtonVariant={canDelete ? 'destructive' : 'secondary'}
      cancelButtonText={canDelete ? __('Cancel') : null}
      onConfirm={canDelete ? remove : onClose}
      onClose={onClose}
    >
      <Flex direction="vertical" gap="100">
        {!data &&
          (error ? <LoadFailure isWhole error={error} onRetry={() => retry()} /> : <Skeleton height={56} />)}
        {data?.preconditions.map(({ type, isBlocking, count, names }) => (
          <Callout
            key={type}
            variant={isBlocking ? 'error' : 'warning'}
            description={names.join(comma())}
            title={
              {
                HAS_UPCOMING_BOOKINGS: n__(
                  'It has %{count} upcoming booking. Move or cancel the booking first.',
                  'It has %{count} upcoming bookings. Move or cancel them first.',
                  count,
                ),
                HAS_RESOURCES: n__(
                  'It has %{count} resource. Move or delete the resource first.',
                  'It has %{count} resources. Move or delete them first.',
                  count,
                ),
                USED_BY_SERVICES: n__('Used by %{count} service', 'Used by %{count} services', count),
              }[type]
            }
          />
        ))}
      </Flex>
    </ConfirmationModal>
  );
}

/**
 * Reads the type again for the form, cut down to the fields that can be edited, so it has the same
 * shape as the initial values.
 */
async function readType(typeId: string): Promise<ResourceTypeValues> {
  const type = (await readResourceTypes()).find(({ id }) => id === typeId);
  // The type is no longer in the list that was just read. `GONE` tells this apart from a failed
  // request.
  if (!type) throw GONE;
  const { name, icon, description } = type;
  return { name, icon, description };
}

export function TypeDialog({ type, onClose }: { type?: ResourceType; onClose: () => void }) {
  const { updateResourceType } = useUpdateResourceType({ onSuccess: onClose });
  // The server refuses a second type with the same name, so a retry after a lost answer can't create two.
  const withKey = useIdempotencyKey<object>(() => false);
  // Without a type, the form starts with these defaults for a new one.
  const { name = '', icon = 'door', description = '' } = type ?? {};

  // Editing adds the id to the typed values. Creating runs under an idempotency key and closes
  // through the `onClose` handed to `runCreateResourceType`. The cache is invalidated only after
  // success, and the rejection ends here because the user has already seen the error.
  async function save(typed: ResourceTypeValues) {
    if (type) return updateResourceType({ ...typed, id: type.id });
    // `runCreateResourceType` has shown the error.
    await withKey(typed, (idempotencyKey) =>
      runCreateResourceType({ ...typed, idempotencyKey }, onClose),
    ).then(resourceRequestCache.invalidateCache, () => {});
  }

  // Only an existing type has a stored version to read again, so a new one passes undefined.
  return (
    <FormBinding
      initialValues={{ name, icon, description }}
      stored={type && { read: () => readType(type.id), tables: ['resourceTypes'] }}
      onSubmit={save}
    >
      <FormDialog
        title={type ? __('Edit resource type') : __('New resource type')}
        submitLabel={__('Save')}
        asksBeforeClosing
        onClose={onClose}
      >
        <ResourceTypeFields />
        <Fields.TextArea name="description" label={__('Description')} maxLength={1000} />
      </FormDialog>
    </FormBinding>
  );
}

export function MoveResourceDialog({
  resource,
  typeId,
  types,
  onClose,
}: {
  resource: { id: string; name: string };
  typeId: string;
  types: readonly ResourceType[];
  onClose: () => void;
}) {
  // The number of resources in the chosen type is the position after its last one: with 3 there,
  // the places 0 to 2 are taken and the resource gets 3. The dialog closes only if the move
  // succeeded.
  const move = async (to: { typeId: string }) =>
    (await moveResource(
      resource.id,
      to.typeId,
      types.find(({ id }) => id === to.typeId)?.resources.length ?? 0,
    )) && onClose();
  // The form starts with the current type selected.
  return (
    <FormBinding initialValues={{ typeId }} onSubmit={move}>
      <FormDialog
        title={__('Move %{name}', { name: resource.name })}
        description={__(
          'If you change the resource’s type, services that need this specific resource will no longer require it.',
        )}
        submitLabel={__('Move')}
        onClose={onClose}
      >
        <ChoiceSelect<{ typeId: string }>
          name="typeId"
          label={__('Resource type')}
          options={types.map(({ id, name }) => [id, name] as const)}
        />
      </FormDialog>
    </FormBinding>
  );
}
