// Two people have the same record open, and each changes something else: both changes are kept, no matter who saves
// first.
import { globSync, readFileSync } from 'node:fs';
import { resolve } from 'node:path';
import { expect, test } from '#journeys/harness.ts';
import { findRestDomains } from '#sandbox/http/routes.ts';
import type { SharedEditor, SharedEditors } from './twoWindows.ts';

const areas = await Promise.all(
  globSync('journeys/*/twoWindows.ts', { exclude: ['journeys/whole/**'] }).map(
    async (file) => ((await import(resolve(file))) as { default: SharedEditors }).default,
  ),
);

const documents = globSync('src/**/*.graphql').map((file) => readFileSync(file, 'utf8'));

/** How our document calls the mutation that sends this field. */
const operationWith = (field: string) =>
  documents
    .map((text) => new RegExp(`mutation (\\w+)[^{]*{\\s*(\\w+:\\s*)?${field}\\b`).exec(text)?.[1])
    .find(Boolean);

/** The next answer to the editor's write gets lost on the way, though the write has worked. */
const losing = ({ writes: [write] }: SharedEditor) => {
  const [, method, address] = /^([A-Z]+) \/(?:api\/)?([^:]*)/.exec(write) ?? [];
  return { ...(method ? { method, address } : { operation: operationWith(write) }), lost: true };
};

const question = { name: 'Someone else has changed this, too' };

/** Names of writes that overwrite stored values. */
const REPLACES = /(^|_)(assign|change|edit|move|rename|reorder|save|set|switch|update|upsert)/i;

test('every write that replaces something has its place', async ({ world }) => {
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
  const routes = (await findRestDomains())
    .flatMap(({ root, routes: handlers }) =>
      Object.keys(handlers).map((route) => route.replace(' ', ` ${root}`)),
    )
    .filter((route) => /^(PUT|PATCH) /.test(route));
  const named = areas.flatMap(({ editors, others }) => [
    ...editors.flatMap(({ writes }) => writes),
    ...Object.keys(others),
  ]);
  expect([...fields, ...routes].filter((write) => !named.includes(write))).toEqual([]);
});

test.use({
  isFirstVisit: true,
  expectedError: /Failed to load resource|WebSocket|ERR_|Failed to fetch|No answer came/,
});

for (const editor of areas.flatMap(({ editors }) => editors)) {
  const { name, prepare, open, changes, clash, save, isSaved, look = open } = editor;
  const { person = 'owner', flags = {}, findsOut = false } = editor;
  const [first, second] = changes;

  test.describe(name, () => {
    test.use({ flags });
    test.beforeEach(({ world }) => prepare?.(world));

    test('both changes stand, though the later one was offline', async ({ openAs, world }) => {
      const [ours, theirs] = [await openAs(person), await openAs(person)];
      for (const page of [ours, theirs]) await open(page, world);
      await first.make(ours);
      await theirs.context().setOffline(true);
      await save(ours);
      await isSaved(ours);
      await theirs.context().setOffline(false);
      await second.make(theirs);
      await save(theirs);
      await isSaved(theirs);
      await look(ours, world);
      for (const { stands } of changes) await stands(ours);
    });

    test('both changes stand, though an answer was lost', async ({ openAs, world }) => {
      const [ours, theirs] = [await openAs(person), await openAs(person)];
      for (const page of [ours, theirs]) await open(page, world);
      await first.make(ours);
      await second.make(theirs);
      await world.rule(losing(editor));
      await save(theirs);
      if (findsOut) await isSaved(theirs);
      else await expect(theirs.getByRole('alert').filter({ visible: true }).first()).toBeVisible();
      await save(ours);
      await isSaved(ours);
      if (!findsOut) await save(theirs);
      await isSaved(theirs);
      await look(ours, world);
      for (const { stands } of changes) await stands(ours);
    });

    if (!clash) return;
    test('who changes the same later is asked', async ({ openAs, world }) => {
      const [ours, theirs] = [await openAs(person), await openAs(person)];
      for (const page of [ours, theirs]) await open(page, world);
      await first.make(ours);
      await clash(theirs);
      await save(ours);
      await isSaved(ours);
      await save(theirs);
      await theirs
        .getByRole('dialog', question)
        .getByRole('radio', { name: 'Saved in the meantime' })
        .first()
        .check();
      await theirs.getByRole('dialog', question).getByRole('button', { name: 'Save' }).click();
      await isSaved(theirs);
      await look(theirs, world);
      await first.stands(theirs);
    });
  });
}
