import type { Announcements, UniqueIdentifier } from '@dnd-kit/core';
import { __ } from '#src/design-system/texts.ts';

export const sortableRole = () => ({ roleDescription: __('sortable') });

export const sortableInstructions = () => ({
  draggable: __(
    'Press Space to pick it up, the arrow keys to move it, Space to drop it or Escape to cancel.',
  ),
});

/** The screen reader's announcements during a drag. */
export function sortableAnnouncements<Id extends UniqueIdentifier>(
  ids: readonly Id[],
  getLabel: (id: Id) => string,
): Announcements {
  const at = (moved: UniqueIdentifier, place = moved) => ({
    name: getLabel(moved as Id),
    position: ids.indexOf(place as Id) + 1,
    total: ids.length,
  });
  const putBack = (id: UniqueIdentifier) =>
    __('%{name} is back at position %{position} of %{total}.', at(id));

  return {
    onDragStart: ({ active }) => __('Picked up %{name}.', at(active.id)),
    onDragOver: ({ active, over }) =>
      over ? __('%{name} is at position %{position} of %{total}.', at(active.id, over.id)) : undefined,
    onDragEnd: ({ active, over }) =>
      over
        ? __('Dropped %{name} at position %{position} of %{total}.', at(active.id, over.id))
        : putBack(active.id),
    onDragCancel: ({ active }) => putBack(active.id),
  };
}
