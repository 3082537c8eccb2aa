/*
 * Checks that currentFilters drops an excluded id once its product is deleted or has left the
 * category, and keeps the others.
 */
import { expect, test } from 'vitest';
import { Visit } from '#sandbox/http/Visit.ts';
import { currentFilters } from './storeOffers.ts';

test('a product that was left out of the store and then deleted is not left out twice', () => {
  const { tables, workspace } = new Visit(`/?sandbox-world=${crypto.randomUUID()}`, {});
  const category = tables.productCategoriesOf(workspace.id).find(({ name }) => name === 'Nails')!;
  const [first, second, third] = tables.productList(workspace.id, {
    where: ({ categoryId }) => categoryId === category.id,
  }).rows;
  const exclude = [first, second, third].map((product) => Number(product!.id));
  // One product is deleted and another loses its category, so of the three excluded ids the third
  // alone still fits the filter.
  tables.products.change(first!.id, { deletedAt: '2026-03-19T11:38:00Z' });
  tables.products.change(second!.id, { categoryId: null });
  expect(currentFilters(tables, { filters: [{ categoryId: category.id, exclude }] })).toEqual([
    { categoryId: category.id, exclude: [Number(third!.id)] },
  ]);
});
