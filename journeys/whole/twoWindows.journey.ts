// Two people may have the same record open: every write that could take back the other's change is known to its area.
import { globSync } from 'node:fs';
import { resolve } from 'node:path';
import { expect, test } from '#journeys/harness.ts';
import { findRestDomains } from '#sandbox/http/routes.ts';
import { findBlindWrites } from '../../scripts/blindWrites.ts';
import type { SharedEditors } from './twoWindows.ts';

/** The areas whose editors have journeys of their own. */
const areas = await Promise.all(
  globSync('journeys/*/twoWindows.journey.ts', { exclude: ['journeys/whole/**'] }).map(
    async (file) =>
      ((await import(resolve(file.replace('.journey', '')))) as { default: SharedEditors }).default,
  ),
);

/** Names of writes that overwrite stored values. */
const REPLACES = /(^|_)(assign|change|edit|move|rename|reorder|save|set|switch|update|upsert)/i;

test('every write that replaces something has its place', async ({ world }) => {
  // The names come from the running service, so a new mutation is noticed without being added to a
  // list here.
  const query = '{ __schema { mutationType { fields { name } } } }';
  const answer = await fetch(`${world.origin}/graphql`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json', 'X-Requested-With': 'journey' },
    body: JSON.stringify({ query }),
  });
  const { data } = (await answer.json()) as {
    data: { __schema: { mutationType: { fields: { name: string }[] } } };
  };
  const fields = data.__schema.mutationType.fields
    .map(({ name }) => name)
    .filter((name) => REPLACES.test(name));
  // Puts the root into the key of each handler: “PATCH /:id” under “/api/locations” becomes “PATCH
  // /api/locations/:id”, the form in which the areas name their writes. POST and DELETE are left
  // out.
  const routes = (await findRestDomains())
    .flatMap(({ root, routes: handlers }) =>
      Object.keys(handlers).map((route) => route.replace(' ', ` ${root}`)),
    )
    .filter((route) => /^(PUT|PATCH) /.test(route));
  // A write has its place either with an editor or among the others with a reason. Keys that stand
  // for a place in the code match no write and change nothing here.
  const named = areas.flatMap(({ editors, others }) => [
    ...editors.flatMap(({ writes }) => writes),
    ...Object.keys(others),
  ]);
  // Comparing with an empty list makes a failure name the writes that are missing.
  expect([...fields, ...routes].filter((write) => !named.includes(write))).toEqual([]);
});

test('no place in the code saves a whole list without having read it anew', () => {
  // Only the others are excused. That a write belongs to an editor doesn't excuse a place in the
  // code.
  const excused = areas.flatMap(({ others }) => Object.keys(others));
  expect(findBlindWrites('.', excused)).toEqual([]);
});
