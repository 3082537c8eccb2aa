// What must hold for every editor of a record: what somebody enters is there when it is opened again, and if two people
// have it open at once, nobody's change is lost.
import { globSync, readFileSync } from 'node:fs';
import { expect, test } from '#journeys/harness.ts';
import { changeFields, emptyFields, expectFocusAtError, readFields, topView } from './formChanges.ts';
import type { SharedEditor, SharedEditors } from './twoWindows.ts';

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

/** Registers the journeys of an area's editors. */
export function testEditors({ editors }: SharedEditors) {
  for (const editor of editors) test.describe(editor.name, () => testEditor(editor));
}

/** Some fields show "5", others "5.00", once they are open again. */
const withoutPennies = (value: string) => value.replace(/\.0+(?=\D*$)/, '');

function testEditor(editor: SharedEditor) {
  const { prepare, open, changes, clash, save, isSaved, look = open, form = topView } = editor;
  const { person = 'owner', flags = {}, findsOut = false, asksAnew, keeps, add, behind = [] } = editor;
  const [first, second] = changes;

  test.use({ flags });
  test.beforeEach(({ world }) => prepare?.(world));

  test('everything that was entered is there later', async ({ openAs, world }) => {
    const page = await openAs(person);
    const read = async () => {
      // A price shows its pennies once it has been left.
      await page.evaluate(() => (document.activeElement as HTMLElement).blur());
      return readFields(form(page));
    };
    const expectAll = async (entered: Record<string, string>, isWhole: boolean) => {
      const lost = async () => {
        const shown = await readFields(form(page));
        return Object.entries(entered).filter(([name, value]) => {
          const now = shown[name] ?? (isWhole ? 'gone' : value);
          return !asksAnew?.test(name) && withoutPennies(now) !== withoutPennies(value);
        });
      };
      await expect.poll(lost, 'fields that have lost what was entered').toEqual([]);
    };

    await open(page, world);
    await add?.(page);
    await changeFields(form(page), keeps);
    await first.make(page);
    const entered = await read();
    const enteredBehind: (typeof entered)[] = [];
    for (const part of behind) {
      await part.add?.(page);
      await part.open(page);
      await changeFields(form(page), keeps);
      enteredBehind.push(await read());
      await part.apply?.(page);
    }
    await save(page);
    await isSaved(page);
    await look(page, world);
    await first.stands(page);
    if (behind.length && look !== open) await open(page, world);
    await expectAll(entered, false);
    for (const [index, part] of behind.entries()) {
      await part.open(page);
      await expectAll(enteredBehind[index]!, true);
      await part.apply?.(page);
    }
  });

  test('a refused save leads to a field that needs something', async ({ openAs, world }) => {
    const page = await openAs(person);
    await open(page, world);
    await emptyFields(form(page));
    const named = world.expected.splice(0);
    // Some forms can't be sent before their only field is filled in.
    if (await page.getByRole('button', { name: 'Save', exact: true, disabled: true }).count()) return;
    // Where nothing is needed, it is saved.
    const isSaving = save(page).then(() => isSaved(page));
    await Promise.any([isSaving, expectFocusAtError(page)]);
    // What the editor names only happens here if the form gets as far as the server.
    const answers = new Set((await world.log()).map(({ status, method }) => `${status} ${method}`));
    world.expected.push(...named.filter((failure) => answers.has(failure.split(' ', 2).join(' '))));
  });

  test.describe('in two windows', () => {
    test.use({ isFirstVisit: true });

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
      await theirs.getByRole('dialog', question).getByRole('radio', { name: 'Their change' }).first().check();
      await theirs.getByRole('dialog', question).getByRole('button', { name: 'Save' }).click();
      await isSaved(theirs);
      await look(theirs, world);
      await first.stands(theirs);
    });
  });
}
