import { arrayMove } from '@dnd-kit/sortable';

/** Categories with their services, or types with their resources. */
export interface OrderedGroup {
  id: string;
  name: string;
  items: readonly { id: string; name: string }[];
}

export const headerIdOf = ({ id }: { id: string }) => `header-${id}`;

/** The order after one row was dropped on the place of another; null when nothing changes. */
export function applyDrop<Group extends OrderedGroup>(
  groups: readonly Group[],
  movedId: string,
  overId: string,
): Group[] | null {
  const groupOf = (rowId: string) =>
    groups.findIndex((group) => headerIdOf(group) === rowId || group.items.some(({ id }) => id === rowId));
  const [from, over] = [groupOf(movedId), groupOf(overId)];
  if (from < 0 || over < 0 || movedId === overId) return null;
  const item = groups[from]!.items.find(({ id }) => id === movedId);
  if (!item) return from === over ? null : arrayMove([...groups], from, over);

  const overPlace = groups[over]!.items.findIndex(({ id }) => id === overId);
  // An item dragged up onto a header lands above it, at the end of the previous group.
  const isAboveHeader = overPlace < 0 && over <= from && over > 0;
  const to = isAboveHeader ? over - 1 : over;
  const place = isAboveHeader ? Infinity : Math.max(0, overPlace + Number(over > from));
  if (to === from && groups[from]!.items[place] === item) return null;
  return groups.map((group, index) => {
    if (index !== from && index !== to) return group;
    const others = group.items.filter((other) => other !== item);
    return { ...group, items: index === to ? others.toSpliced(place, 0, item) : others };
  });
}
