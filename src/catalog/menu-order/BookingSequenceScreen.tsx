/*
 * Lets the user build the order in which services are booked: add services, drag them, remove them
 * and save. The rows are a draft on top of the sequence stored in the menu, so edits stay local
 * until saving. Saving applies the draft to a menu that is read for the write, sends the ids in
 * order, and then refetches the service list.
 */
import { useState } from 'react';
import { RecordRow } from '#src/catalog/lists/RecordRow.tsx';
import { AddButton, RemoveButton } from '#src/catalog/lists/rowButtons.tsx';
import { catalogApi } from '#src/catalog/services/catalogApi.ts';
import { returnToMenu } from '#src/catalog/services/menuFlows.ts';
import { formatItemDurations, type MenuCategory } from '#src/catalog/services/MenuItem.ts';
import { activeServices, MenuPicker, toPick } from '#src/catalog/services/MenuPicker.tsx';
import {
  allMenuItems,
  findMenuItem,
  readMenu,
  refetchServiceList,
  useMenuCategories,
} from '#src/catalog/services/serviceMenuItemsStore.ts';
import { __ } from '#src/catalog/texts.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { writeJoined } from '#src/core/rest/joinedWrites.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { SortableRows } from './GroupedSortableList.tsx';
import { OrderScreen } from './OrderScreen.tsx';
import { useOrderDraft } from './useOrderDraft.ts';

/**
 * A service belongs to the sequence when its bookingSortingId isn't null; 0 is a valid position.
 * The filter has to come before the sort, because the sort relies on there being no nulls.
 * Services with 2, null and 0 come out as the one with 0, then the one with 2.
 */
const toSequence = (categories: readonly MenuCategory[]) =>
  allMenuItems(categories)
    .filter(({ bookingSortingId }) => bookingSortingId !== null)
    .toSorted((a, b) => a.bookingSortingId! - b.bookingSortingId!);

export default function BookingSequenceScreen() {
  const categories = useMenuCategories();
  // The rows are whole menu items and not just ids, since each row shows a name and durations.
  // Archived services aren't filtered out of the sequence: they stay in it, marked as archived,
  // until they are removed.
  const { rows: sequence, isDirty, setRows, joinWith } = useOrderDraft(toSequence(categories));
  const [isPicking, setIsPicking] = useState(false);
  // The choices for the picker, which leaves out those already in the sequence. That keeps ids
  // unique, and SortableRows needs this because it keys rows and looks them up by id.
  const services = activeServices(categories);
  const explanation = __(
    'Services will be booked in the order clients select them when booking online. Add a service to control the order in which it is booked.',
  );

  // The draft is joined with the sequence of the menu passed in here, not with the one on screen,
  // so changes stored in the meantime aren't overwritten by an old list. The position of an id in
  // the array is its only ordering information.
  const send = () =>
    writeJoined(readMenu, (menu) =>
      catalogApi.saveBookingSequence(
        menu,
        joinWith(toSequence(menu)).map(({ catalogItemId }) => catalogItemId),
      ),
    );
  // OrderScreen waits for this promise before it closes. The refetch is chained to the outcome, so
  // it is skipped if that promise rejects.
  const save = () =>
    withOutcome(send(), {
      done: __('Booking sequence saved'),
      failed: __('The booking sequence couldn’t be saved. Please try again.'),
    }).then(refetchServiceList);

  // One element for two places: below the rows, or inside the empty state. Only one of them is
  // rendered at a time, and the qaType is set only for the empty one.
  const add = (
    <AddButton
      qaType={sequence.length ? undefined : 'empty-state-add-service'}
      onAction={() => setIsPicking(true)}
    >
      {__('Add service')}
    </AddButton>
  );
  return (
    <OrderScreen onClose={returnToMenu} title={__('Set booking sequence')} isDirty={isDirty} onSave={save}>
      {sequence.length ? (
        <>
          <Text color="neutralFaded">{explanation}</Text>
          <SortableRows rows={sequence} idOf={({ id }) => id} nameOf={({ name }) => name} onReorder={setRows}>
            {(item, handle) => (
              <RecordRow
                title={item.name}
                description={item.archivedAt ? __('Archived') : formatItemDurations(item)}
                prefix={handle}
              >
                <RemoveButton
                  name={item.name}
                  onAction={() => setRows(sequence.filter((other) => other !== item))}
                />
              </RecordRow>
            )}
          </SortableRows>
          {add}
        </>
      ) : (
        <EmptyState
          about="services"
          qaType="services-booking-sequence-empty-state"
          header={__('No services selected')}
          description={explanation}
        >
          {add}
        </EmptyState>
      )}
      {isPicking && (
        <MenuPicker
          title={__('Add service')}
          picks={services.filter(({ id }) => !sequence.some((item) => item.id === id)).map(toPick)}
          onPick={(id) => setRows([...sequence, findMenuItem(categories, 'service', id)!])}
          onClose={() => setIsPicking(false)}
        />
      )}
    </OrderScreen>
  );
}
