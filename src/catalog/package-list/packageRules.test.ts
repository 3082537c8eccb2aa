/*
 * Checks the rules of the package list that need no rendering: drops, keyboard places, collisions,
 * filters and the migration status. Orders are written as short strings, so that a whole result
 * can be compared at a glance. The collision cases run the real dnd-kit algorithms on a small
 * made-up layout.
 */
import { expect, test } from 'vitest';
import { countActivePackageFilters, DEFAULT_PACKAGE_FILTERS, toTemplateFilters } from './packageFilters.ts';
import {
  applyPackageDrop,
  keyboardPlacesFor,
  packagesCollisionDetection,
  parseSortablePackageId,
} from './packageOrder.ts';
import { readPackagesMigrationStatus } from './packagesMigration.ts';

/**
 * Every letter becomes a package, so 'abc' makes three and '' an empty category.
 */
const group = (id: string, templateIds: string) => ({
  id,
  packages: [...templateIds].map((templateId) => ({ templateId })),
});
const GROUPS = [group('1', 'abc'), group('2', 'de'), group('3', '')];
/**
 * Writes `GROUPS` as '1abc 2de 3': the category id, then its packages.
 */
const write = (groups: typeof GROUPS) =>
  groups.map(({ id, packages }) => id + packages.map(({ templateId }) => templateId).join('')).join(' ');

// The columns are the name, the dragged id, the id it is dropped on, the new order and the
// expected `beforeId`, which is undefined at the end of a category.
test.each([
  ['down among its neighbours', 'package-a', 'package-b', '1bac 2de 3', 'c'],
  ['up among its neighbours', 'package-c', 'package-a', '1cab 2de 3', 'a'],
  ['behind a package of another category', 'package-a', 'package-e', '1bc 2dea 3', undefined],
  ['to the top of a category', 'package-e', 'category-1', '1eabc 2d 3', 'a'],
  ['into an empty category', 'package-b', 'category-3', '1ac 2de 3b', undefined],
  ['a category on a package', 'category-1', 'package-d', '2de 1abc 3', '3'],
])('a drop: %s', (_, activeId, overId, order, beforeId) => {
  const dropped = applyPackageDrop(GROUPS, activeId, overId)!;
  expect([write(dropped.groups), dropped.move.beforeId]).toEqual([order, beforeId]);
});

// In turn: a package on itself, the first package on its own category, a drop on the cancel zone,
// and a category on one of its own packages.
test.each([
  ['package-a', 'package-a'],
  ['package-a', 'category-1'],
  ['package-a', 'cancel-zone'],
  ['category-2', 'package-e'],
])('%s on %s changes nothing', (activeId, overId) =>
  expect(applyPackageDrop(GROUPS, activeId, overId)).toBeNull(),
);

test('the keys reach every place once', () => {
  // Each drop starts from the same `GROUPS`, not from the result of the one before. The unchanged
  // order appears twice: for d on itself and, last, for the cancel zone.
  const orders = keyboardPlacesFor(GROUPS, 'package-d').map((id) =>
    write(applyPackageDrop(GROUPS, 'package-d', id)?.groups ?? GROUPS),
  );
  expect(orders).toEqual([
    ...['1dabc 2e 3', '1adbc 2e 3', '1abdc 2e 3', '1abcd 2e 3'],
    ...['1abc 2de 3', '1abc 2ed 3', '1abc 2e 3d', '1abc 2de 3'],
  ]);
});

/**
 * Left and width are the same for all, so the vertical position alone decides.
 */
const rect = (top: number, height: number) => ({
  top,
  height,
  bottom: top + height,
  left: 0,
  right: 100,
  width: 100,
});
/**
 * Package b lies inside category 1, and the cancel zone, from 350 to 390, inside category 3, which
 * runs from 100 to 400.
 */
const RECTS = {
  'category-1': rect(0, 100),
  'package-b': rect(50, 50),
  'category-3': rect(100, 300),
  'cancel-zone': rect(350, 40),
};

test.each([
  ['a package wins over the category round it', 'package-a', 55, 'package-b'],
  ['an empty category wins over a nearer package', 'package-a', 105, 'category-3'],
  ['the cancel zone wins over the category under the pointer', 'package-a', 345, 'cancel-zone'],
  ['being near the cancel zone is not being on it', 'category-1', 320, 'category-3'],
])('%s', (_, id, y, found) => {
  // The dragged rectangle is 20 high with the pointer at its centre. At 345 it reaches 355 and so
  // touches the cancel zone. At 320 it ends at 330; the zone's centre is 50 away and that of
  // category 3 is 70 away, yet the category is found.
  const args = {
    active: { id },
    collisionRect: rect(y - 10, 20),
    pointerCoordinates: { x: 50, y },
    droppableRects: new Map(Object.entries(RECTS)),
    droppableContainers: Object.keys(RECTS).map((key) => ({ id: key })),
  };
  expect(packagesCollisionDetection(args as never)[0]?.id).toBe(found);
});

test('an id of another kind is refused', () => {
  expect(() => parseSortablePackageId('category-1')).toThrow('Invalid sortable package ID: "category-1"');
});

// The columns are the chosen filters, their count and what is sent. The two prices count as one
// filter, and choosing both commission options sends nothing for them.
test.each([
  [{ status: ['active'] }, 0, { state: 'ACTIVE' }],
  [{ status: ['archived'], availableOnline: ['disabled'] }, 2, { state: 'ARCHIVED', availableOnline: false }],
  [{ status: ['active', 'archived'], priceMin: '10', priceMax: '50' }, 2, { priceMin: '10', priceMax: '50' }],
  [{ commissionOnSale: ['enabled', 'disabled'], priceMin: 'cheap' }, 2, { state: 'ACTIVE' }],
])('filters %j', (filters, count, sent) => {
  expect(countActivePackageFilters(filters)).toBe(count);
  // `toEqual` ignores properties that are undefined, so the expected objects name just the filters
  // that are set.
  expect(toTemplateFilters({ ...DEFAULT_PACKAGE_FILTERS, ...filters })).toEqual(sent);
});

test('only a known status of the migration counts', () => {
  const records = [null, { packagesMigrationStatus: 'done' }, { packagesMigrationStatus: 'failed' }];
  expect(records.map(readPackagesMigrationStatus)).toEqual([undefined, undefined, 'failed']);
});
