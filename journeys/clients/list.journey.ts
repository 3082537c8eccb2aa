/*
 * Works through the client list and its settings: search, selection, bulk commands, export, tags
 * and sources. The expected numbers belong together: 300 clients, 299 of them not blocked, with 30
 * to a page or ten on a phone. Bulk blocking is checked both in what the page shows and in the
 * request that world.log kept. Where a colleague's page is used, it is loaded before the change
 * and must follow it without a reload.
 */
import { readFile } from 'node:fs/promises';
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, test } from '#journeys/harness.ts';
import { button } from '#journeys/locators.ts';

/**
 * Limited to the table body, so that the heading row doesn't count.
 */
const rowsOf = (page: Page) => page.getByRole('table', { name: 'Clients' }).locator('tbody').getByRole('row');
const searchOf = (page: Page) => page.getByPlaceholder('Name, email or phone');
/**
 * Looks inside the dialog because the button that opened it can have the same name, as with
 * 'Block'. It needs a single match, so where a drawer is open as well, the test takes the last
 * dialog itself.
 */
const confirmWith = (page: Page, name: string) =>
  page.getByRole('dialog').getByRole('button', { name, exact: true }).click();

test('a search returns to the first page, outlives a reload and is not replaced by a slow answer', async ({
  page,
  world,
}) => {
  // With 30 to a page, offset 60 is the third page. A search that kept it could skip past its few
  // results.
  await page.goto(
    '/clients/list?client-list-offset=60&client-list-sort-by=first-name&client-list-sort-order=asc',
  );
  await expect(rowsOf(page)).toHaveCount(30);
  expect(await violations(page, 'main')).toEqual([]);

  // The & ends the value, so the rule slows the search for 'an' but not the one for 'ann'. The
  // delay also leaves time to start waiting for the response after the text is filled in.
  await world.rule({ method: 'GET', address: 'query=an&', delay: 1500 });
  await searchOf(page).fill('an');
  const slow = page.waitForResponse(/query=an&/);
  await expect(page).toHaveURL(/client-list-query=an/);
  await expect(page).not.toHaveURL(/offset=60/);
  await searchOf(page).fill('ann');
  // The older answer has to arrive before the rows are checked; otherwise they would be right
  // simply because it was still on its way.
  await slow;
  // A row without 'ann' would come from the older, wider search.
  await expect(rowsOf(page).filter({ hasNotText: /ann/i })).toHaveCount(0);

  await page.reload();
  await expect(searchOf(page)).toHaveValue('ann');
  await expect(button(page, 'First name (A-Z)')).toBeVisible();
});

test('28 of a page are blocked with one command, hidden by the filter and unblocked', async ({
  page,
  world,
}) => {
  await page.goto('/clients/list?client-list-blocked=false');
  await expect(rowsOf(page)).toHaveCount(30);
  await page.getByRole('checkbox', { name: 'Select all rows' }).check();
  // 30 ticked less these two gives the 28 in the dialog, the command and the count below.
  for (const index of [0, 1]) await rowsOf(page).nth(index).getByRole('checkbox').uncheck();
  await button(page, 'Block').click();
  const dialog = page.getByRole('dialog', { name: 'Block 28 clients?' });
  await dialog.getByRole('combobox').selectOption('Other');
  await dialog.getByRole('textbox', { name: 'Note' }).fill('A test');
  await confirmWith(page, 'Block');

  // 299 unblocked clients less 28.
  await expect(page.locator('[data-qa=list-count]')).toHaveText('271');
  const commands = (await world.log('bulk-block-customers')).filter(({ method }) => method === 'POST');
  // The array has one entry, so 28 separate commands, or even two, would fail here.
  expect(commands.map(({ body }) => body)).toMatchObject([
    { data: { attributes: { ids: { length: 28 }, blockNote: 'A test' } } },
  ]);

  await page.getByRole('button', { name: /^Filters/ }).click();
  await button(page, 'Blocked clients').click();
  await page.locator('[data-qa=blocked-clients-true]').click();
  await button(page, 'Apply').click();
  // The 28 and the one client who was blocked from the start. The unblocking therefore takes in
  // that one too, and leaves the filtered list empty.
  await expect(rowsOf(page)).toHaveCount(29);
  await page.getByRole('checkbox', { name: 'Select all rows' }).check();
  await button(page, 'Unblock').click();
  await confirmWith(page, 'Unblock');
  await expect(page.getByText('No clients found')).toBeVisible();
});

test('a command for all 299 clients reaches those on every page', async ({ page, world }) => {
  await page.goto('/clients/list?client-list-blocked=false');
  await page.getByRole('checkbox', { name: 'Select all rows' }).check();
  // The checkbox in the heading covers the page shown; this button extends the selection to the
  // other pages. The command must then carry 299 ids, not 30.
  await button(page, 'Select all 299').click();
  await button(page, 'Block').click();
  const dialog = page.getByRole('dialog', { name: 'Block 299 clients?' });
  await dialog.getByRole('combobox').selectOption('Other');
  await dialog.getByRole('textbox', { name: 'Note' }).fill('A test');
  await confirmWith(page, 'Block');
  await expect(page.getByText('No clients found')).toBeVisible();
  const [command] = (await world.log('bulk-block-customers')).filter(({ method }) => method === 'POST');
  expect(command!.body).toMatchObject({ data: { attributes: { ids: { length: 299 } } } });
});

test('tags are assigned and removed, and a deleted client keeps their name in the calendar', async ({
  page,
}) => {
  await page.goto('/clients/list?client-list-query=ines duarte');
  const row = rowsOf(page).first();
  for (const [action, confirm, count] of [
    ['Assign tags', 'Assign', 1],
    ['Remove tags', 'Remove', 0],
  ] as const) {
    // check() leaves a ticked box as it is, so each round works whether or not the command before
    // it cleared the selection. The first round adds the tag that the second takes away.
    await row.getByRole('checkbox').check();
    await button(page, action).click();
    await page.getByRole('checkbox', { name: 'Curls' }).check();
    await confirmWith(page, confirm);
    await expect(row.getByText('Curls')).toHaveCount(count);
  }
  await row.getByRole('checkbox').check();
  await button(page, 'Delete').click();
  await confirmWith(page, 'Delete');
  await expect(page.getByText('No clients found')).toBeVisible();

  await page.goto('/calendar?view=week&date=2026-03-12&calendar_selected_resources=e-all');
  // Attached rather than visible, since the appointment may lie outside the scrolled part of the
  // calendar.
  await expect(page.getByText('Ines Duarte').first()).toBeAttached();
});

test('a blast begins with the clients who were chosen, and its Close leads back to them', async ({
  page,
}) => {
  await page.goto('/clients/list');
  for (const index of [0, 1]) await rowsOf(page).nth(index).getByRole('checkbox').check();
  await button(page, 'Send a blast').click();
  await page.getByRole('radio', { name: /^Text message/ }).press('Space');
  await button(page, 'Continue').click();
  await expect(page.getByText('What do you want to tell your clients?')).toBeVisible();
  await button(page, 'Continue').click();
  await page.getByLabel('Message', { exact: true }).fill('We are open.');
  await button(page, 'Continue').click();
  // Nobody touched this choice: it is set because the blast began with a selection.
  await expect(page.getByRole('radio', { name: /Choose clients yourself/ })).toBeChecked();
  await button(page, 'Close').first().click();
  await button(page.getByRole('dialog', { name: 'Exit blast campaign?' }), 'Save as draft').click();
  await expect(page).toHaveURL(/\/clients\/list/);
});

test('who is deleted in their drawer leaves the selection and the list, for a colleague, too', async ({
  page,
  openAs,
}) => {
  const colleague = await openAs('manager');
  const count = colleague.locator('[data-qa=list-count]');
  await colleague.goto('/clients/list');
  await expect(count).toHaveText('300');
  for (const index of [0, 1]) await rowsOf(colleague).nth(index).getByRole('checkbox').check();
  // The colleague has ticked the same two rows and then leaves their page, so the deleted client
  // has to drop out of a selection that is no longer in view.
  await button(colleague, 'Go to next page').click();

  await page.goto('/clients/list');
  for (const index of [0, 1]) await rowsOf(page).nth(index).getByRole('checkbox').check();
  await rowsOf(page).first().click();
  await button(page, 'Actions').click();
  await page.getByRole('menuitem', { name: 'Delete client' }).click();
  // The drawer is a dialog as well, and the question comes after it in the document.
  await button(page.getByRole('dialog').last(), 'Delete').click();
  // Two were ticked and one of them is gone. The other has to stay selected on both pages.
  await expect(page.getByText('1 selected')).toBeVisible();
  await expect(count).toHaveText('299');
  await expect(colleague.getByText('1 selected')).toBeVisible();
});

test.describe('on 19 December', () => {
  test.use({ at: '2026-12-19T10:00:00Z' });
  test('the export holds every client, and a failed one says so', async ({ page, world }) => {
    await page.goto('/clients/list');
    const start = async () => {
      await button(page, 'Options').click();
      await page.getByRole('menuitem', { name: /CSV/ }).click();
    };
    const saving = page.waitForEvent('download');
    await start();
    const file = await saving;
    expect(file.suggestedFilename()).toBe('export_customer_list_2026-12-19.csv');
    // One heading and 300 clients. trim() removes the final line break, which would otherwise add
    // an empty entry.
    expect((await readFile(await file.path(), 'utf8')).trim().split('\r\n')).toHaveLength(301);

    // Set after the first export has been saved, so that only the second one fails.
    await world.rule({ method: 'POST', address: 'exports/report', status: 500 });
    await start();
    await expect(
      page.getByText('We couldn’t generate this report at the moment. Try again later.'),
    ).toBeVisible();
  });
});

test.describe('on a phone', () => {
  test.use({ viewport: { width: 360, height: 740 } });
  test('a page has ten clients, and they can be selected', async ({ page }) => {
    await page.goto('/clients/list');
    // The names share a beginning and differ after it, so the prefix finds the boxes of the rows.
    const boxes = page.locator('[name^=select-checkbox-]');
    await expect(boxes).toHaveCount(10);
    await boxes.first().check();
    await button(page, 'Actions').click();
    await page.getByRole('menuitem', { name: 'Delete' }).click();
    await expect(page.getByRole('dialog', { name: 'Delete 1 client?' })).toBeVisible();
  });
});

test('an inactive source keeps its place and leaves the form; tags are checked and renamed', async ({
  page,
}) => {
  await page.goto('/setup/clients');
  await page.getByRole('button', { name: /^Instagram/ }).click();
  await page.getByRole('checkbox', { name: 'Active' }).uncheck();
  await button(page, 'Save').click();
  // nth(3) is the fourth place: switching the source off must not move it to the end.
  await expect(page.getByRole('list', { name: 'Client sources' }).getByRole('listitem').nth(3)).toContainText(
    /Instagram.*Inactive/,
  );

  await expect(page).toHaveURL(/client-sources$/);
  await page.getByRole('link', { name: 'Client tags' }).click();
  await page.getByRole('button', { name: /^Curls/ }).click();
  // ' vip ' collides with an existing tag only if spaces and capitals are ignored, and 16
  // characters are one over the limit. The dialog stays open after both errors, so the valid name
  // can follow.
  for (const [name, error] of [
    [' vip ', 'A tag with this name already exists'],
    ['x'.repeat(16), 'A tag can have up to 15 characters'],
  ] as const) {
    await page.getByLabel('Tag name').fill(name);
    await button(page, 'Save').click();
    await expect(page.getByText(error)).toBeVisible();
  }
  await page.getByLabel('Tag name').fill('Waves');
  await button(page, 'Save').click();
  await page.getByRole('link', { name: 'Clients list' }).click();
  // No client was edited: the rows show the new name because the tag itself was renamed.
  await expect(rowsOf(page).getByText('Waves').first()).toBeVisible();

  await button(page, 'Add client').click();
  // The array is the complete list in order, so an inactive source among the options would fail
  // it.
  await expect(page.getByLabel('Client source').locator('option')).toHaveText([
    'Not specified',
    'Walk-In',
    'Recommended by a friend',
    'Local flyer',
  ]);
});

test.describe('client sources', () => {
  test('one that was added is not called failed when the reload is; it can be deleted', async ({
    page,
    world,
  }) => {
    await page.goto('/setup/clients/client-sources');
    await button(page, 'Add').click();
    await page.getByLabel('Client source name').fill('Radio');
    // Set once the page has loaded, so it meets the reload after saving and not the first load.
    // The POST itself goes through.
    await world.rule({ method: 'GET', address: 'referral-sources', status: 500 });
    await button(page, 'Save').click();
    await expect(page.getByText('Could not load sources list')).toBeVisible();
    // Checked after the other message is visible, because a count of 0 would also hold before the
    // page had reacted.
    await expect(page.getByText('couldn’t add referral source')).toHaveCount(0);

    // The new source has to be in the list although the reload failed, or there would be nothing
    // to delete.
    await button(page, 'Actions for Radio').click();
    await page.getByRole('menuitem', { name: 'Delete' }).click();
    await confirmWith(page, 'Delete');
    await expect(page.getByText('Client source deleted')).toBeVisible();
    await expect(page.getByText('Radio')).toHaveCount(0);
  });
});
