/*
 * Holds the translated texts that tell screen reader users how to sort and what is happening. They
 * are functions, so each text is looked up when needed and not once on import. Positions are
 * counted from 1.
 */
import type { Announcements, UniqueIdentifier } from '@dnd-kit/core';
import { tellScreenReader } from '#src/core/notices/screenReader.ts';
import { __ } from '#src/design-system/texts.ts';

export const sortableRole = () => ({ roleDescription: __('sortable') });

export const sortableInstructions = () => ({
  draggable: __(
    'Press Space to pick up the item, use the arrow keys to move it, then press Space to drop it or Escape to cancel.',
  ),
});

type Place = {
  name: string;
  /** From 1. */
  position: number;
  total: number;
};

const describePlace = (place: Place) => __('%{name} is at position %{position} of %{total}.', place);

/** Announces the new place of an item that a button or a menu has moved. */
export const tellPlace = (place: Place) => tellScreenReader(describePlace(place));

/** The screen reader's announcements during a drag. */
export function sortableAnnouncements<Id extends UniqueIdentifier>(
  ids: readonly Id[],
  getLabel: (id: Id) => string,
): Announcements {
  // Names the moved item but counts the position of place. With Cash, Card and Other, dragging
  // Cash over Other gives position 3 of 3. An id missing from ids would give 0.
  const at = (moved: UniqueIdentifier, place = moved): Place => ({
    name: getLabel(moved as Id),
    position: ids.indexOf(place as Id) + 1,
    total: ids.length,
  });
  // The ids change only after a drop, so this still finds the place where the drag began.
  const putBack = (id: UniqueIdentifier) =>
    __('%{name} is back at position %{position} of %{total}.', at(id));

  // Returning undefined, when the item is over nothing, announces nothing.
  return {
    onDragStart: ({ active }) => __('Picked up %{name}.', at(active.id)),
    onDragOver: ({ active, over }) => (over ? describePlace(at(active.id, over.id)) : undefined),
    onDragEnd: ({ active, over }) =>
      over
        ? __('Dropped %{name} at position %{position} of %{total}.', at(active.id, over.id))
        : putBack(active.id),
    onDragCancel: ({ active }) => putBack(active.id),
  };
}
