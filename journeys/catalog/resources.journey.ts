/*
 * Browser journeys through the resource setup page and the resource calendar, each an independent
 * test with its own page. The first runs one long chain in which every step builds on the list the
 * earlier steps left behind, so its order matters. The next two open the form for a new resource
 * and look at values it has to keep or prefill. The last changes the hours of one date and
 * compares them with the same weekday a week later.
 */
import { violations } from '#journeys/accessibility.ts';
import { heads } from '#journeys/calendar/grid.ts';
import { expect, test } from '#journeys/harness.ts';
import { choose, dragByKeys, field, press, preview, row, save, section, select, titles } from './menuPage.ts';

test('resources are moved between types, and bookings stand in the way of deleting', async ({ page }) => {
  await page.goto('/setup/scheduling/resources');
  await choose(page, 'Options', 'Add resource type');
  await field(page, 'Type name').fill('Steam');
  await save(page);
  await choose(page, 'Actions for Steam', 'Edit');
  await field(page, 'Type name').fill('Saunas');
  await save(page);
  await expect(page.getByText('No resources', { exact: true })).toBeVisible();
  expect(await violations(page, 'main')).toEqual([]);

  // Read once, before anything moves. The last resource goes into the empty Saunas type below it
  // and so stays last, which keeps these positions valid for the steps that follow.
  const names = await titles(page);
  await dragByKeys(page, names.at(-1)!, 'ArrowDown');
  await expect(page.getByText('Resource moved')).toBeVisible();
  await choose(page, 'Actions for Saunas', 'Delete');
  // The name follows the sentence without a space because the text of neighbouring elements is
  // joined when it is matched.
  await expect(page.getByRole('dialog')).toContainText(`Move or delete the resource first.${names.at(-1)}`);
  await press(page, 'Close');
  await choose(page, `Actions for ${names[0]}`, 'Delete');
  await expect(page.getByRole('dialog')).toContainText('upcoming booking');
  await press(page, 'Close');

  await choose(page, 'Options', 'Change order');
  await dragByKeys(page, names[0]!, 'ArrowDown');
  await press(page, 'Save order');
  await expect(page.getByText('Resources reordered')).toBeVisible();
  await page.reload();
  // The reload shows that the new order was stored and not just drawn. `titles` reads the page a
  // single time, so the poll repeats it until the list has loaded.
  await expect.poll(async () => (await titles(page)).slice(0, 2)).toEqual([names[1], names[0]]);

  await choose(page, `Actions for ${names[0]}`, 'Duplicate');
  await page.getByRole('textbox', { name: /name/i }).first().fill('Cabin');
  await save(page);
  await choose(page, 'Actions for Cabin', 'Move to…');
  await select(page, 'Resource type').selectOption('Saunas');
  await press(page, 'Move');
  await expect.poll(async () => (await titles(page)).at(-1)).toBe('Cabin');
  await choose(page, 'Actions for Cabin', 'Delete');
  await press(page, 'Delete');
  await expect(page.getByText('Resource deleted')).toBeVisible();
  await expect.poll(() => titles(page)).not.toContain('Cabin');

  await dragByKeys(page, 'Saunas', 'ArrowUp');
  await expect(page.getByText('Resource type moved')).toBeVisible();
});

test('the first resource keeps what was typed while its type is being made', async ({ page, world }) => {
  await world.seed({ salon: 'empty' });
  await page.goto('/setup/scheduling/resources');
  await press(page, 'Add');
  await field(page, 'Resource name').fill('Window seat');
  await preview(page, 'Resource type').click();
  await press(page, 'New type');
  await field(page, 'Type name').fill('Chairs');
  await press(page, 'Create type');
  await save(page);
  // The name was typed before the type existed, so finding it in the saved row shows that the
  // detour through the type's form didn't clear it.
  await expect(row(page, 'Window seat')).toBeVisible();
});

test('a resource’s own hours begin as the salon’s, also before its location is chosen', async ({ page }) => {
  await page.goto('/setup/scheduling/resources');
  await press(page, 'Add');
  await section(page, 'Availability').click();
  await page.getByRole('radio', { name: 'Custom hours' }).check();
  await expect(page.getByRole('group', { name: 'Thursdays' })).toContainText('11 hours');
});

test('a room’s day warns after opening hours, and goes back to the usual week', async ({ page }) => {
  await page.goto('/calendar?view=day&date=2026-04-16&calendar_selected_resources=r-all');
  // Leaves the editor open after reading its end time, so the caller has to save, reset or
  // navigate away before calling it again.
  async function openDay() {
    await heads(page).first().click();
    await page.getByRole('menuitem', { name: 'Edit availability' }).click();
    return select(page, 'End time').inputValue();
  }
  const closing = await openDay();
  // An hour and a half after closing, provided the salon closes on the hour: 19:00:00 would give
  // 20:30:00.
  const later = `${Number(closing.slice(0, 2)) + 1}:30:00`;
  await select(page, 'End time').selectOption(later);
  await expect(page.getByText(/Ends 1 hr,? 30 min after opening hours/)).toBeVisible();
  await save(page);
  // Waits until the calendar shows the saved time, since the next `openDay` reads the field just
  // once.
  await expect(heads(page).first()).toContainText(/:30/);
  expect(await openDay()).toBe(later);
  // The Thursday after the changed one still has the usual closing time, so the edit applied to a
  // single date.
  await page.goto('/calendar?view=day&date=2026-04-23&calendar_selected_resources=r-all');
  expect(await openDay()).toBe(closing);
  await page.goto('/calendar?view=day&date=2026-04-16&calendar_selected_resources=r-all');
  await openDay();
  await press(page, 'Use regular hours');
  await expect(page.getByRole('dialog')).toBeHidden();
  expect(await openDay()).toBe(closing);
});
