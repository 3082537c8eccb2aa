/*
 * Lets the user pick a resource type from the business's own types and the suggested ones, or
 * switch to a form for a new one. Both ways end in `apply`, which reuses an existing type where it
 * can and creates one otherwise. An existing type's id goes to onChoose, whereas a created type's
 * id goes into createdResourceTypeStore, from which the form's type field takes it. Picking a row
 * changes only local state until Apply is pressed.
 */
import { useState } from 'react';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { resourceRequestCache } from '#src/catalog/shared/resourceRequestCache.ts';
import { __ } from '#src/catalog/texts.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { ListSearch } from '#src/shared-ui/pickers/ListSearch.tsx';
import { NewResourceTypeModal } from './NewResourceTypeModal.tsx';
import { ResourceChoiceRow } from './ResourceChoiceRow.tsx';
import { resourceTypeIcon } from './resourceIcons.ts';
import { runCreateResourceType } from './resourceRunners.ts';
import {
  createdResourceTypeStore,
  resourceSuggestedTypesStore,
  useSuggestedResourceTypeFilter,
} from './resourceTypeChoices.ts';
import type { TypeDraft } from './ResourceTypeFields.tsx';
import { useResourceTypes } from './useResourceTypes.ts';

/** A suggested type has no id yet. */
type Choice = TypeDraft & { id?: string };

/** Suggestions are a convenience: without them a type can still be chosen or made. */
function useSuggestedTypes(): readonly TypeDraft[] {
  const { data: answer } = useLoadOnMount(resourceSuggestedTypesStore.fetchResourceSuggestedTypes);
  // Empty while loading and after a failed load, so the modal works the same without suggestions.
  return answer?.data?.suggestedTypes ?? [];
}

interface ResourceTypeModalProps {
  chosenId: string;
  onChoose: (id: string) => void;
  onClose: () => void;
}

/** One of the business's types, a suggested one, or a new one. */
export function ResourceTypeModal({ chosenId, onChoose, onClose }: ResourceTypeModalProps) {
  const { resourceTypes, error, refetch } = useResourceTypes({ locationIds: [] }, { isSilent: true });
  // Ignores case, so "room" finds a type called "Room".
  const existing = (name: string) =>
    resourceTypes.find((type) => type.name.toLowerCase() === name.toLowerCase());
  // A suggestion the business already has is dropped, so the same name doesn't show up in both
  // groups.
  const suggested = useSuggestedTypes().filter(({ name }) => !existing(name));
  const { getFilteredSuggestedTypes: matching } = useSuggestedResourceTypeFilter<Choice>([
    ...resourceTypes,
    ...suggested,
  ]);

  const [search, setSearch] = useState('');
  const [picked, setPicked] = useState<Choice>();
  const [isCreating, setIsCreating] = useState(false);
  // Until the user picks a row, the type already set on the resource counts as the choice. If that
  // isn't found either, Apply is disabled.
  const choice = picked ?? resourceTypes.find(({ id }) => id === chosenId);
  // The server refuses a second type with the same name, so a retry after a lost answer can't create two.
  const withKey = useIdempotencyKey<TypeDraft>(() => false);

  async function apply({ id, name, icon }: Choice) {
    // A draft without an id may still name an existing type. If "Room" exists, creating "room"
    // simply chooses it and sends no request.
    const knownId = id ?? existing(name)?.id;
    if (knownId) onChoose(knownId);
    else {
      // If this rejects, the lines after it don't run, so the modal stays open and the user can
      // try again.
      await withKey({ name, icon }, (idempotencyKey) =>
        runCreateResourceType(
          { name, icon, idempotencyKey },
          createdResourceTypeStore.setCreatedResourceTypeId,
        ),
      );
      // Cached lists don't contain the new type yet. The type field finds the name by id in such a
      // list, so it has to be read again.
      resourceRequestCache.invalidateCache();
    }
    onClose();
  }

  // Comes after all the hooks, so their order is the same in both views. Search and pick are kept
  // here, so going back restores them, and the search text becomes the new type's starting name.
  if (isCreating) {
    return (
      <NewResourceTypeModal
        name={search.trim()}
        onCreate={apply}
        onBack={() => setIsCreating(false)}
        onClose={onClose}
      />
    );
  }

  const found = matching(search.trim());
  // An id marks the business's own types, and its absence marks suggestions. Groups with no
  // matches are removed, which also lets the empty message below rely on `groups.length`.
  const groups = [
    { title: __('Your resource types'), types: found.filter(({ id }) => id) },
    { title: __('Suggested'), types: found.filter(({ id }) => !id) },
  ].filter(({ types }) => types.length);

  // Rows are keyed and compared by name, because suggestions have no id to compare.
  return (
    <Modal isOpen title={__('Resource type')} onClose={onClose}>
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section>
          <Flex direction="vertical" gap="200">
            <ListSearch label={__('Search types')} value={search} onChange={setSearch} />
            {Boolean(error) && (
              <LoadFailure
                isWhole
                headers={{ failed: __('Failed to fetch resource types') }}
                onRetry={refetch}
              />
            )}
            {groups.map(({ title, types }) => (
              <div key={title} role="radiogroup" aria-label={title}>
                <Text font="body-xs-medium" color="neutralFaded" mb="50">
                  {title}
                </Text>
                {types.map((type) => {
                  const Icon = resourceTypeIcon(type.icon);
                  return (
                    <ResourceChoiceRow
                      key={type.name}
                      id={type.id ?? type.name}
                      name={type.name}
                      prefixIcon={<Icon />}
                      content={<Text>{type.name}</Text>}
                      isSelected={type.name === choice?.name}
                      onSelect={() => setPicked(type)}
                    />
                  );
                })}
              </div>
            ))}
            {search && !groups.length && (
              <Text color="neutralFaded">{__('There’s no type with this name yet.')}</Text>
            )}
          </Flex>
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer align="end">
        <Button variant="secondary" icon={PlusIcon} iconPosition="left" onAction={() => setIsCreating(true)}>
          {__('New type')}
        </Button>
        <Button isDisabled={!choice} onAction={() => choice && apply(choice)}>
          {__('Apply')}
        </Button>
      </Modal.Footer>
    </Modal>
  );
}
