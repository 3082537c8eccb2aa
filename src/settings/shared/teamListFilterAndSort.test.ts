/*
 * Tests the filtering and sorting of the team on four people, comparing the names that remain, in
 * order. Each case overrides a few of the neutral filters.
 */
import { expect, test } from 'vitest';
import type { Employee } from '#src/core/entities/Employee.ts';
import { teamListFilterAndSort } from './teamListFilterAndSort.ts';

/**
 * The cast lets a person carry only the fields that the function and its matcher need.
 */
const person = (name: string, more: Partial<Employee> = {}) =>
  ({
    name,
    title: null,
    email: null,
    mobileNumber: null,
    locations: ['1'],
    deletedAt: null,
    ...more,
  }) as Employee;

/**
 * The array's order differs from the sortingId order, so a missing sort would show. Ann has no
 * rating and counts as 0, which puts her last when the best come first.
 */
const TEAM = [
  person('Zoë', { sortingId: 1, rating: 4 }),
  person('Émile', { sortingId: 3, rating: 5, locations: ['2'] }),
  person('Ann', { sortingId: 2, locations: ['1', '2'] }),
  person('Rhys', { sortingId: 0, deletedAt: '2026-01-01T00:00:00Z' }),
];
/**
 * An empty `sortBy` matches no field, so people are sorted by sortingId.
 */
const ALL = { query: '', locationIds: [], status: 'active', sortBy: '', sortOrder: 'asc' };

test.each([
  ['the team’s own order', {}, 'Zoë Ann Émile'],
  ['its own order has no other direction', { sortOrder: 'desc' }, 'Zoë Ann Émile'],
  ['nor has an unknown one', { sortBy: 'shoe-size', sortOrder: 'desc' }, 'Zoë Ann Émile'],
  ['by name, accents aside', { sortBy: 'firstName' }, 'Ann Émile Zoë'],
  ['the best first', { sortBy: 'rating', sortOrder: 'desc' }, 'Émile Zoë Ann'],
  ['of one location', { locationIds: ['2'] }, 'Ann Émile'],
  ['those who have left', { status: 'archived' }, 'Rhys'],
  ['everybody', { status: 'all' }, 'Rhys Zoë Ann Émile'],
])('%s', (_, filters, names) =>
  expect(
    teamListFilterAndSort(TEAM, { ...ALL, ...filters })
      .map(({ name }) => name)
      .join(' '),
  ).toBe(names),
);
