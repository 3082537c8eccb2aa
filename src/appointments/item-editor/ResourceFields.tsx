/*
 * Shows a select for each resource row of a booking item and saves a pick to the change log store.
 * useResourceRows supplies the rows, with the current selection and the resources that can fill
 * it, while the conflicts store tells which resources are free. A pick alters one row but writes
 * the selections of all rows, so a row's position is what ties a select to the selection it
 * replaces.
 */
import { ResourceHints } from '#src/appointments/availability/BookingHints.tsx';
import { useItemConflicts } from '#src/appointments/availability/scheduleConflictsStore.ts';
import { NO_RESOURCE_ID } from '#src/appointments/booking-items/appointmentInputs.ts';
import type { BookingItem } from '#src/appointments/booking-items/BookingItem.ts';
import { withSelections } from '#src/appointments/booking-items/itemResources.ts';
import { appointmentChangeLogStore } from '#src/appointments/edit-drawer/appointmentChangeLogStore.ts';
import { __ } from '#src/appointments/texts.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { FieldWithHints } from './FieldWithHints.tsx';
import { useResourceRows } from './resourceRequirements.ts';

const update = appointmentChangeLogStore.updateBookingItem({
  operationType: 'updateSingle:resourceWasChanged',
  triggerComponent: 'ItemEditor:ResourceFields',
});

/** The rooms and other resources of an item, one field for each. */
export function ResourceFields({ item }: { item: BookingItem }) {
  const rows = useResourceRows(item);
  // Undefined as long as there is no answer for this item; no choice is then marked as
  // unavailable. Taken resources are marked but can still be picked.
  const free = useItemConflicts(item.key)?.availableResourceIds;

  function choose(index: number, resourceId: string) {
    const { selection, choices } = rows[index]!;
    const resourceName = choices.find(({ id }) => id === resourceId)?.name ?? null;
    // with() returns a copy. For index 1 of three rows, rows 0 and 2 keep their selections, and
    // row 1 keeps its requirement and type but gets the new id and name.
    const selections = rows
      .map((row) => row.selection)
      .with(index, { ...selection, resourceId, resourceName });
    // The flag keeps useAssignAvailableResources from replacing what was picked here.
    update(item.key, { ...withSelections(selections), areResourcesChosen: true });
  }

  return rows.map(
    ({ selection: { requirementId, resourceTypeName, resourceId, resourceName }, choices }, index) => (
      <FieldWithHints key={requirementId ?? index}>
        <Select
          label={resourceTypeName ?? __('Resource')}
          placeholder={
            resourceName ?? (resourceTypeName && __('Any %{resourceTypeName}', { resourceTypeName }))
          }
          value={resourceId}
          onSelectionChange={(id) => choose(index, id)}
        >
          {[
            ...choices.map(({ id, name }) => (
              <Select.Item
                key={id}
                title={name}
                description={free && !free.includes(id) ? __('Not available at this time') : undefined}
              />
            )),
            <Select.Item key={NO_RESOURCE_ID} title={__('No resource')} />,
          ]}
        </Select>
        {index === rows.length - 1 && <ResourceHints item={item} />}
      </FieldWithHints>
    ),
  );
}
