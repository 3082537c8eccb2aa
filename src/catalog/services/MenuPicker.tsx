/*
 * Lets a user search a list of services in a modal and choose one of them. `activeServices`
 * narrows the whole menu to unarchived services, and `toPick` reduces an item to the id, name and
 * duration text that a row shows, so a caller can chain the two to build `picks`. The picker
 * itself holds nothing but the search text, and the choice leaves it as an id through `onPick`.
 */
import { useState } from 'react';
import { RecordRow } from '#src/catalog/lists/RecordRow.tsx';
import { ListSearch } from '#src/shared-ui/pickers/ListSearch.tsx';
import { __ } from '#src/catalog/texts.ts';
import { matcherOf } from '#src/core/values/foldText.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { WindowedRows } from '#src/shared-ui/scrolling/WindowedRows.tsx';
import { formatItemDurations, type MenuCategory, type MenuItem } from './MenuItem.ts';
import { allMenuItems } from './serviceMenuItemsStore.ts';

interface MenuPick {
  id: string;
  name: string;
  description: string;
}

const spaced = css({ paddingBlockEnd: '100' });

/** The services that can be booked. */
export const activeServices = (categories: readonly MenuCategory[]) =>
  allMenuItems(categories).filter(({ kind, archivedAt }) => kind === 'service' && !archivedAt);

export const toPick = (item: MenuItem): MenuPick => ({
  id: item.id,
  name: item.name,
  description: formatItemDurations(item),
});

/** Chooses one row of any number, with a search. */
export function MenuPicker({
  title,
  picks,
  onPick,
  onClose,
}: {
  title: string;
  picks: readonly MenuPick[];
  onPick: (id: string) => void;
  onClose: () => void;
}) {
  const [search, setSearch] = useState('');
  const matches = matcherOf(search);
  // Compares the name alone, so words from the description find nothing. The order of `picks` is
  // kept.
  const found = picks.filter(({ name }) => matches(name));
  // Reports the choice before closing, so `onPick` has been called by the time the parent takes
  // the modal away. Closing doesn't wait for asynchronous work that `onPick` starts.
  function pick(id: string) {
    onPick(id);
    onClose();
  }
  return (
    <Modal isOpen title={title} onClose={onClose}>
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section>
          <Flex direction="vertical" gap="200">
            <ListSearch label={__('Search')} value={search} onChange={setSearch} />
            {!found.length && <EmptyState about="notFound" isWhole header={__('No services found')} />}
            <WindowedRows rows={found} rowHeight={68} keyOf={({ id }) => id}>
              {({ id, name, description }) => (
                <div className={spaced}>
                  <RecordRow title={name} description={description} onOpen={() => pick(id)} />
                </div>
              )}
            </WindowedRows>
          </Flex>
        </Modal.Body.Section>
      </Modal.Body>
    </Modal>
  );
}
