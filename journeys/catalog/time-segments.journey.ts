/*
 * Adds, lengthens and moves stretches of a service's time in a gallery page and checks the two
 * sums after each step.
 */
import { violations } from '#journeys/accessibility.ts';
import { expect, test } from '#journeys/harness.ts';

test("a service's time is put together from its stretches", async ({ page }) => {
  await page.goto('/dev/gallery/time-segment-row?bare=1');
  const sum = page.getByText('Clients see');
  const durations = page.getByRole('combobox', { name: 'Duration', exact: true });
  await expect(sum).toHaveText('Total time: 1 hr. Clients see 45 min.');
  // Leaves out hidden options, so the 44 are the ones a person can choose.
  const options = await durations.first().locator('option:not([hidden])').allTextContents();
  expect([options.length, options[0], options.at(-1)]).toEqual([44, '5 min', '12 hr']);
  expect(await violations(page)).toEqual([]);

  // The blocked five minutes are now between two stretches in which the client is in the chair.
  await page.getByRole('button', { name: 'Add extra time' }).click();
  await page.getByRole('menuitem', { name: 'Extra servicing time' }).click();
  // 45 minutes, the new 10 and the 5 blocked ones now enclosed make 60.
  await expect(sum).toHaveText('Total time: 1 hr, 10 min. Clients see 1 hr.');
  await durations.last().selectOption({ label: '20 min' });
  await expect(sum).toHaveText('Total time: 1 hr, 20 min. Clients see 1 hr, 10 min.');

  await page.getByRole('button', { name: 'More' }).nth(1).click();
  await expect(page.getByRole('menuitem', { name: 'Remove' })).toBeDisabled();
  await page.getByRole('menuitem', { name: 'Move up' }).click();
  // The move brings in the 10 minutes that clients didn't see before: 70 and 10 make 80.
  await expect(sum).toHaveText('Total time: 1 hr, 20 min. Clients see 1 hr, 20 min.');
});
