/*
 * Works out where a dragged package or category lands. Packages and categories share one drag
 * area, so their ids carry a prefix that tells them apart. `packagesCollisionDetection` picks the
 * target under a drag, `keyboardPlacesFor` lists the targets for the arrow keys, and
 * `applyPackageDrop` turns the final pair of ids into the new order and the move to be saved. The
 * functions that compute an order leave the given groups untouched.
 */
import {
  closestCenter,
  type CollisionDetection,
  pointerWithin,
  rectIntersection,
  type UniqueIdentifier,
} from '@dnd-kit/core';
import { arrayMove } from '@dnd-kit/sortable';

export const PACKAGES_VIEW_MODES = { CATEGORIES_AND_PACKAGES: 'all', CATEGORIES_ONLY: 'categories' } as const;

export const PACKAGES_SORTABLE_CONSTANTS = {
  SLOW_SAVE_MS: 2500,
  SCROLL_DELAY_MS: 100,
  SCROLL_MARGIN: '150px',
  ACTIVATION_DISTANCE: 3,
  CANCEL_ZONE_Z_INDEX: 8998,
  OVERLAY_Z_INDEX: 9000,
  DROP_ANIMATION_MS: 300,
} as const;

/**
 * A category and a package may have the same id, so the prefix keeps them distinct. Neither prefix
 * may be the beginning of the other, or `is` would accept both kinds.
 */
export const SORTABLE_ID_PREFIX = { CATEGORY: 'category-', PACKAGE: 'package-' } as const;
/**
 * Starts with neither prefix and belongs to no group, so a drop on it makes `applyPackageDrop`
 * return null.
 */
export const CANCEL_ZONE_ID = 'cancel-zone';

function sortableIds(prefix: string, kind: string) {
  const is = (id: UniqueIdentifier) => String(id).startsWith(prefix);
  function parse(id: UniqueIdentifier) {
    if (!is(id)) throw new Error(`Invalid sortable ${kind} ID: "${id}"`);
    // Cuts off the leading prefix alone, so hyphens in the id survive: 'package-a-b' gives 'a-b'.
    return String(id).slice(prefix.length);
  }
  return { make: (id: string) => prefix + id, is, parse };
}

export const {
  make: toSortableCategoryId,
  is: isSortableCategoryId,
  parse: parseSortableCategoryId,
} = sortableIds(SORTABLE_ID_PREFIX.CATEGORY, 'category');
export const {
  make: toSortablePackageId,
  is: isSortablePackageId,
  parse: parseSortablePackageId,
} = sortableIds(SORTABLE_ID_PREFIX.PACKAGE, 'package');

export const packagesCollisionDetection: CollisionDetection = (args) => {
  // Any overlap of the dragged rectangle with the zone is enough, wherever the pointer is. This
  // has to come first, because the zone can lie over a category.
  const cancelZone = rectIntersection(args).find(({ id }) => id === CANCEL_ZONE_ID);
  if (cancelZone) return [cancelZone];

  // The drag is canceled only on the cancel zone, not near it.
  const closest = closestCenter(args).filter(({ id }) => id !== CANCEL_ZONE_ID);
  // A dragged category may land on a package too; `applyPackageDrop` then takes the category that
  // holds it.
  if (!isSortablePackageId(args.active.id)) return closest;

  // Empty when dragging with the keyboard, as there is no pointer; the closest target is used
  // then.
  const underPointer = pointerWithin(args);
  if (underPointer.some(({ id }) => isSortablePackageId(id))) {
    const packages = closest.filter(({ id }) => isSortablePackageId(id));
    return packages.length ? packages : closest;
  }
  // The pointer is in a category but on none of its packages. Without this step an empty category
  // would lose to a package whose centre is nearer.
  const category = underPointer.find(({ id }) => isSortableCategoryId(id));
  return category ? [category] : closest;
};

interface Group {
  id: string;
  packages: readonly { templateId: string }[];
}

/** Without a template, the category itself is moved. Without `beforeId`, it moves to the end. */
export interface PackageMove {
  templateId?: string;
  categoryId: string;
  beforeId?: string;
}

const packageIdsOf = ({ packages }: Group) =>
  packages.map(({ templateId }) => toSortablePackageId(templateId));

/**
 * Takes a prefixed id of either kind. For the cancel zone or an id that has disappeared, the
 * result is undefined.
 */
export const groupHolding = <Row extends Group>(groups: readonly Row[], id: string) =>
  groups.find((group) => toSortableCategoryId(group.id) === id || packageIdsOf(group).includes(id));

/** The places through which the arrow keys lead, top down. */
export function keyboardPlacesFor(groups: readonly Group[], activeId: string) {
  const own = groupHolding(groups, activeId);
  const places = groups.flatMap((group) => {
    if (isSortableCategoryId(activeId)) return toSortableCategoryId(group.id);
    // The package's own category is left out: a drop on it puts the package first, which a drop on
    // the first package does already.
    return group === own ? packageIdsOf(group) : [toSortableCategoryId(group.id), ...packageIdsOf(group)];
  });
  return [...places, CANCEL_ZONE_ID];
}

/**
 * Null if nothing changes. A package dropped on a category becomes its first; dropped on a package in another category,
 * it comes after that one.
 */
export function applyPackageDrop<Row extends Group>(
  groups: readonly Row[],
  activeId: string,
  overId: string,
): { groups: Row[]; move: PackageMove } | null {
  const [from, to] = [groupHolding(groups, activeId), groupHolding(groups, overId)];
  if (!from || !to) return null;

  if (isSortableCategoryId(activeId)) {
    if (from === to) return null;
    // Category 1 dropped on 2 in [1, 2, 3] gives [2, 1, 3]. It now stands at the old index of 2,
    // so the one after it, 3, becomes `beforeId`.
    const order = arrayMove([...groups], groups.indexOf(from), groups.indexOf(to));
    return {
      groups: order,
      move: { categoryId: parseSortableCategoryId(activeId), beforeId: order[groups.indexOf(to) + 1]?.id },
    };
  }

  const [start, over] = [packageIdsOf(from).indexOf(activeId), packageIdsOf(to).indexOf(overId)];
  // `over` is -1 if the target is the category itself, which gives place 0 in both cases.
  // Otherwise the package takes the target's index in its own category, or the one after it in
  // another.
  const place = from === to ? Math.max(0, over) : over + 1;
  if (from === to && place === start) return null;
  // Removed before it is inserted, so `place` counts without it: a dropped on b in [a, b, c]
  // leaves [b, c], and place 1 gives [b, a, c] with c as `beforeId`.
  const left = from.packages.toSpliced(start, 1);
  const joined = (from === to ? left : to.packages).toSpliced(place, 0, from.packages[start]!);
  return {
    groups: groups.map((group) => {
      // `to` is checked first, because within one category both conditions hold and `joined` is
      // the list that still has the package. Untouched groups remain the same objects.
      if (group === to) return { ...group, packages: joined };
      return group === from ? { ...group, packages: left } : group;
    }),
    move: {
      templateId: parseSortablePackageId(activeId),
      categoryId: to.id,
      beforeId: joined[place + 1]?.templateId,
    },
  };
}
