/*
 * Tests how clients are merged: two chosen by hand, whole groups of duplicates, both again by
 * keyboard, and a stylist who is offered none of it. The tests steer the server through `world`:
 * `control` sets how long a merge takes and whether it fails, `advance` moves the clock, `rule`
 * disturbs single requests. `expectFailure` is called just before a step that has to end in a 404.
 * The test of the smart merge goes through failure, second try, reload and success in one run, so
 * its later counts build on the earlier steps.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { bookings, findCase } from '#journeys/calendar/grid.ts';
import { expect, SANDBOX, test, type World } from '#journeys/harness.ts';
import { missedByTab, tabTo } from '#journeys/keys.ts';
import { button } from '#journeys/locators.ts';
import { openClient, panel } from './clientDrawer.ts';

const banner = (page: Page) => page.locator('[data-qa=duplicates-indicator]');
const groups = (page: Page) => page.locator('[data-qa=merge-group]');
const count = (page: Page) => page.locator('[data-qa=list-count]');
const RUNNING = 'Merge process in progress. Please wait until it is completed.';

/**
 * `kept` is the client whose profile is to stay, `gone` the one that is merged into it. The cast
 * by way of `unknown` only tells the compiler the form; nothing checks it at run time.
 */
const twoClients = async (world: World) =>
  (await findCase(world, 'two clients who come tomorrow')) as unknown as Record<
    'kept' | 'gone',
    { id: string; name: string; email: string; tag: string }
  >;

test('two clients who both come tomorrow become one', async ({ page, world }) => {
  const { kept, gone } = await twoClients(world);
  // The calendar draws only what is in view.
  await page.setViewportSize({ width: 2000, height: 2400 });
  // The day is written out, so it is tomorrow only while the clock of the test world stands at
  // March 19.
  const tomorrow = '?view=day&date=2026-03-20&location_id=5000001&calendar_selected_resources=e-working';
  // Each client gets a note of their own, to show later that the notes of both have come along.
  // `failOnStatusCode` stops the test here if this preparation fails, instead of at a puzzling
  // check further down.
  for (const { id, name } of [kept, gone])
    await page.request.post(`${SANDBOX}/services/customers/customers/${id}/notes`, {
      headers: { 'X-Requested-With': 'journey' },
      data: { data: { attributes: { body: `Written down for ${name}` } } },
      failOnStatusCode: true,
    });
  // Starts in the drawer of the client who will disappear, so the history holds addresses that the
  // merge makes invalid.
  await page.goto(`/calendar/drawer/clients/${gone.id}${tomorrow}`);
  for (const { name } of [kept, gone]) await expect(bookings(page).filter({ hasText: name })).toHaveCount(1);

  // From here on without a reload: nothing that the page has kept may show the one who is gone.
  await button(page, 'Actions').first().click();
  await page.getByRole('menuitem', { name: 'Merge profiles' }).click();
  const own = page.getByRole('checkbox', { name: gone.email });
  // With nobody ticked Continue is disabled. With one client it can be pressed but brings only a
  // message, as a merge needs a second one.
  await own.uncheck();
  await expect(button(page, 'Continue')).toBeDisabled();
  await own.check();
  await button(page, 'Continue').click();
  await expect(page.getByText('At least one customer should be selected.')).toBeVisible();
  expect(await violations(page)).toEqual([]);

  await button(page, 'Add another client').click();
  await page.getByRole('combobox').fill(kept.email);
  await page.getByRole('option', { name: kept.name }).click();
  await expect(page.getByRole('checkbox', { name: kept.email })).toBeChecked();
  await button(page, 'Continue').click();
  // This choice decides whose profile stays, whatever drawer the merge was begun from.
  await page.getByRole('radio', { name: kept.email }).check();
  // Read in order: the name that stays, the tags of both, then the name and e-mail that are given
  // up. The backslash of `\\s` is doubled because a template string would swallow a single one.
  await expect(page.locator('[data-qa=merge-outcome]')).toContainText(
    new RegExp(
      `Name${kept.name}.*${kept.tag}\\s· ${gone.tag}.*These details won’t be kept${gone.name}\\s· ${gone.email}`,
    ),
  );
  expect(await violations(page)).toEqual([]);

  await world.rule({ method: 'POST', address: 'customer-merge/manual', lost: true, times: 2 });
  // Presses Merge until the success shows, as the disturbed requests may take several tries. A
  // click that finds no button within a second is ignored, since the page may have moved on;
  // `toPass` repeats the block while the message is absent.
  await expect(async () => {
    await button(page, 'Merge')
      .click({ timeout: 1000 })
      .catch(() => {});
    await expect(page.getByText('Merge successful')).toBeVisible({ timeout: 1000 });
  }).toPass();

  const drawer = page.getByRole('dialog', { name: kept.name });
  // The order of the tags in the panel is not fixed, so both are accepted.
  await expect(drawer.locator('[data-qa=client-panel]')).toContainText(
    new RegExp(`${kept.tag}.*${gone.tag}|${gone.tag}.*${kept.tag}`),
  );
  await drawer.getByRole('tab', { name: 'Notes' }).click();
  for (const { name } of [kept, gone])
    await expect(drawer.getByText(`Written down for ${name}`)).toBeVisible();

  // The first step back leads to the merge page of the client who is gone, the second to that
  // client's drawer. They ask different addresses, so each has its own 404 to announce.
  world.expectFailure('404 GET /services/customers/customer-merge/candidates/:id');
  await page.goBack();
  await expect(page.getByText('This client no longer exists')).toBeVisible();
  world.expectFailure('404 GET /services/customers/v2/customers/:id');
  await page.goBack();
  await expect(page).toHaveURL(new RegExp(`/calendar/drawer/clients/${gone.id}`));
  await expect(page.getByText('This client no longer exists')).toBeVisible();
  // Before the merge each client had one booking in view; now both must stand under the one who
  // stayed.
  await expect(bookings(page).filter({ hasText: kept.name })).toHaveCount(2);
  await expect(bookings(page).filter({ hasText: gone.name })).toHaveCount(0);
});

test('a smart merge takes the ticked groups; while it runs the banner has no button, also after a reload', async ({
  page,
  world,
}) => {
  // 3600 seconds keep the merge running until the test itself moves the clock by an hour, so the
  // state in between can be looked at without haste.
  await world.control('world', { mergeSeconds: 3600, mergesFail: true });
  await page.goto('/clients/list');
  // The reference for the counts below: each merged pair takes one client off the list.
  const before = Number(await count(page).textContent());
  await banner(page).getByRole('button', { name: 'Review and merge' }).click();
  await expect(groups(page)).toHaveCount(2);
  expect(await violations(page)).toEqual([]);
  // Of two groups one stays ticked, which is the 1 that `start` expects on the button and in the
  // address.
  await groups(page).first().getByRole('checkbox').uncheck();
  await groups(page).last().getByRole('button').click();
  await expect(page.locator('[data-qa=merge-customer-row]')).toHaveCount(2);
  await expect(page.getByText('After the merge')).toBeVisible();
  // Opening a group only shows what it would become; after Escape the same single group is still
  // chosen.
  await page.keyboard.press('Escape');

  // Leads from the groups to the running merge. It returns only once the message is there, so the
  // caller may move the clock or leave the page.
  async function start() {
    await page.getByRole('button', { name: /^Merge 1 duplicate/ }).click();
    await expect(page).toHaveURL(/confirm-merge\/1$/);
    await button(page, 'Merge').click();
    await expect(page.getByText(RUNNING)).toBeVisible();
  }
  await start();
  await world.advance('PT1H');
  await expect(page.getByText('We are sorry, there was a problem during merging clients.')).toBeVisible();

  await world.control('world', { mergesFail: false });
  // `start` presses Merge once only, so in spite of this rule the page has to reach the running
  // state without further help.
  await world.rule({ method: 'POST', address: 'customer-merge/auto', lost: true, times: 2 });
  // `uncheck` also passes when the box is empty already, so it doesn't matter whether the failure
  // has brought the tick back.
  await groups(page).first().getByRole('checkbox').uncheck();
  await start();
  await button(page, 'Back to clients').click();
  // A pattern may match a part of the banner's text, while a plain string would have to be all of
  // it.
  await expect(banner(page)).toHaveText(new RegExp(RUNNING));
  await page.reload();
  await expect(banner(page)).toHaveText(new RegExp(RUNNING));
  // The message is awaited first, since a count of 0 would also pass before the banner has been
  // drawn.
  await expect(page.locator('[data-qa=duplicates-indicator-button]')).toHaveCount(0);

  await world.advance('PT1H');
  await expect(page.getByText('Merge successful')).toBeVisible();
  await expect(page.getByText('There are still duplicates left')).toBeVisible();
  await expect(count(page)).toHaveText(String(before - 1));

  // Short enough for the last merge to end without `advance`.
  await world.control('world', { mergeSeconds: 1 });
  // Clears what may be left of the rules, so that the last merge runs undisturbed.
  await world.control('rules', undefined, 'DELETE');
  await banner(page).getByRole('button', { name: 'Review and merge' }).click();
  // No group is unticked this time: only one is left.
  await start();
  await expect(count(page)).toHaveText(String(before - 2));
  await expect(banner(page)).toBeHidden();
  await button(page, 'Options').click();
  await page.getByRole('menuitem', { name: 'Merge clients' }).click();
  await expect(page.getByText('No duplicates found')).toBeVisible();
});

test('by keyboard two clients are merged, and then the duplicates', async ({ page, world }) => {
  // Triples the time limit, as the controls are reached by pressing Tab again and again.
  test.slow();
  const { kept, gone } = await twoClients(world);
  await openClient(page, '', gone.id);
  await tabTo(panel(page).getByRole('button', { name: 'Actions', exact: true }), 'Enter');
  await expect(page.getByRole('menuitem').first()).toBeFocused();
  await page.keyboard.type('Merge');
  await page.keyboard.press('Enter');
  await tabTo(button(page, 'Add another client'), 'Enter');
  await expect(page.getByRole('combobox')).toBeFocused();
  await page.keyboard.type(kept.email);
  // An array with one entry demands exactly one option. Enter must wait for that, or it could
  // choose somebody else.
  await expect(page.getByRole('option')).toHaveText([new RegExp(kept.name)]);
  await page.keyboard.press('Enter');
  await expect(page.getByRole('checkbox', { name: kept.email })).toBeChecked();
  await tabTo(button(page, 'Continue'), 'Enter');
  await tabTo(page.getByRole('radio', { checked: true }));
  const staying = await page.locator('[data-qa=merge-outcome]').innerText();
  await page.keyboard.press('ArrowDown');
  // ArrowDown moves the choice to the other client, so the outcome has to change. `staying` was
  // read with `innerText`, so the comparison must use it too; against `textContent` mere
  // differences in spacing could make it pass.
  await expect(page.locator('[data-qa=merge-outcome]')).not.toHaveText(staying, { useInnerText: true });
  await tabTo(button(page, 'Merge'), 'Enter');
  await expect(page.getByText('Merge successful')).toBeVisible();

  await page.goto('/clients/list');
  await tabTo(banner(page).getByRole('button', { name: 'Review and merge' }), 'Enter');
  // Space takes the tick off one group, again leaving one to merge.
  await tabTo(groups(page).first().getByRole('checkbox'), 'Space');
  expect(await missedByTab(page.getByRole('main'))).toEqual([]);
  await tabTo(page.getByRole('button', { name: /^Merge 1 duplicate/ }), 'Enter');
  await tabTo(button(page, 'Merge'), 'Enter');
  await expect(page.getByText('Merge successful')).toBeVisible();
});

test('who may not see contact details is offered no merge', async ({ openAs, world }) => {
  const page = await openAs('stylist');
  await page.goto('/clients/list');
  await button(page, 'Options').click();
  await expect(page.getByRole('menuitem')).toHaveText(['Import clients']);
  await expect(banner(page)).toBeHidden();
  // Entering the address by hand must not get round the missing entry in the menu.
  await page.goto('/clients/list/merge/all');
  await expect(page.getByText(/permission/i).first()).toBeVisible();
  // The page doesn't even ask: no request for a merge has reached the log.
  expect(await world.log('customer-merge')).toEqual([]);
});
