/*
 * Checks how people are found in pickers and which of them an action reaches after they have been
 * ticked in a list. Large lists come from `world.seed`, which has to run before the page is
 * opened. The ids an action is given are read from the address it leads to, or its count from the
 * dialog it opens. Two tests change things between ticking and acting: one has a colleague
 * archived, the other holds back the answer to a search.
 */
import { saveAsOwner } from '#journeys/asOwner.ts';
import { expect, test } from '#journeys/harness.ts';
import { button, qa } from '#journeys/locators.ts';

/**
 * The numbers return below in `Select all 150`, `Select all 230`, the title of the dialog and the
 * count of ids, so they have to be changed together.
 */
const COUNTS = { members: 150, services: 60, clients: 230 };

test('in a chain, a colleague is found by phone number or location, and actions reach everybody', async ({
  page,
  world,
}) => {
  await world.seed({ salon: 'chain', counts: COUNTS });
  await page.goto('/team/timesheets');
  const member = page.getByRole('combobox', { name: 'Team member' });
  const found = page.getByRole('listbox', { name: 'Team member' }).getByRole('option');
  await member.click({ timeout: 20_000 });
  // Typed without naming a field, so opening the picker must have put the focus into its search.
  await page.keyboard.type('07700 900103');
  await expect(found).toHaveCount(1);
  await page.keyboard.press('Enter');
  await expect(member).toHaveText('Ines Duarte');
  await member.click();
  await page.getByRole('dialog').getByLabel('Location').selectOption('Hackney (opens in spring)');
  await expect(found).toHaveCount(13);
  await page.keyboard.press('Escape');

  await page.goto('/team/scheduled-shifts?variant=team-member');
  // Locators look up their element at each use, so `member` and `found` also work on this page.
  await member.click();
  await page.keyboard.type('07700 900103');
  await expect(found).toHaveCount(1);
  await page.keyboard.press('Enter');
  await expect(page.getByRole('rowheader')).toContainText(['Hackney (opens in spring)']);

  await page.goto('/sales');
  await button(page, 'Filters').click();
  await page.getByRole('combobox', { name: 'Location' }).click();
  // Clients read this name, the team has its own.
  await page.keyboard.type('Thirteen Mirrors Hackney');
  await page.getByRole('option', { name: 'Hackney (opens in spring)' }).click();
  await button(page, 'Apply').click();
  await expect(page.getByText('Location: Hackney (opens in spring)')).toBeVisible();
  await page.goto('/marketing/peak-pricing/details');
  await expect(page.getByRole('list', { name: 'Locations' })).toContainText('Hackney (opens in spring)');

  await page.goto('/team');
  await button(page, 'Options').click();
  await page.getByRole('menuitem', { name: 'Select team members' }).click();
  await page.getByRole('checkbox', { name: 'Select all rows' }).check();
  // The checkbox ticks only 49 people, fewer than the 150 of the team; the next button extends the
  // selection to the rest.
  await expect(qa(page, 'items-selected-count')).toHaveText('49 ');
  await button(page, 'Select all 150').click();
  await button(page, 'Set commissions').click();
  // Counts the ids in the address. `match` gives null when there are none, which becomes 0, and
  // the check repeats until the address has changed.
  await expect(page).toHaveURL((url) => (url.href.match(/41\d{6}/g) ?? []).length === 150);
});

test('an action on all clients reads those on other pages first', async ({ page, world }) => {
  await world.seed({ salon: 'chain', counts: COUNTS });
  await page.goto('/clients');
  await page.getByRole('checkbox', { name: 'Select all rows' }).check({ timeout: 20_000 });
  await button(page, 'Select all 230').click();
  await button(page, 'Unblock').click();
  await expect(page.getByRole('dialog', { name: 'Unblock 230 clients?' })).toBeVisible();
});

test('an action leaves out a colleague who has left since being ticked', async ({ page, world }) => {
  await page.goto('/team');
  await button(page, 'Options').click();
  await page.getByRole('menuitem', { name: 'Select team members' }).click();
  await page.getByRole('checkbox', { name: 'Select Amara Osei' }).check();
  await page.getByRole('checkbox', { name: 'Select Jun Takeda' }).check();
  // Archived through the server while the page still shows both as ticked. Done before the
  // ticking, it would leave nothing to drop from the selection.
  await saveAsOwner(world, 'POST /api/employee-archive-requests?__pid=5', {
    attributes: { employeeIds: ['5000003'], isConfirmed: true },
  });
  await expect(qa(page, 'items-selected-count')).toHaveText('1 ');
  await button(page, 'Set commissions').click();
  // Both halves are needed: the absence of one id alone would also hold for an address without any
  // ids.
  await expect(page).toHaveURL((url) => url.href.includes('5000004') && !url.href.includes('5000003'));
});

test.describe('on a phone', () => {
  test.use({ contextOptions: { hasTouch: true, isMobile: true }, viewport: { width: 390, height: 844 } });

  test('an action on the whole team leaves out the owner, who can’t be ticked', async ({ page }) => {
    await page.goto('/team');
    await button(page, 'Options').click();
    await page.getByRole('menuitem', { name: 'Select team members' }).click();
    await page.getByRole('checkbox', { name: 'Select all' }).check();
    const people = page.getByRole('checkbox', { name: /Actions for/ });
    await expect(people.and(page.locator(':disabled'))).toHaveCount(1);
    // The name is checked on exactly one element, so this also fails if a second person is left
    // unticked.
    await expect(people.and(page.locator(':not(:checked)'))).toHaveAccessibleName(/^Priya Nair/);
  });

  test('clients ticked while a search is on its way are no longer selected once it has come', async ({
    page,
    world,
  }) => {
    await page.goto('/clients');
    const all = page.getByRole('checkbox', { name: 'Select all' });
    await expect(all).toBeVisible();
    // Held before the typing, so that the answer can't arrive before the clients are ticked.
    const release = await world.hold({ address: 'query=emma' });
    await page.getByRole('searchbox').fill('emma');
    // Waits until the search is in the address; ticking earlier would test a selection made before
    // the search began.
    await expect(page).toHaveURL(/emma/);
    await all.check();
    await expect(qa(page, 'items-selected-text')).toBeVisible();
    await release();
    // The result has to be on the page first, as the selection is to go once it has come.
    await expect(page.getByText('Emma').first()).toBeVisible();
    await expect(qa(page, 'items-selected-text')).toBeHidden();
  });
});
