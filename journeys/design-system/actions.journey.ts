/*
 * Presses buttons, links, chips and cards on their gallery pages and checks that a press does its
 * own action, once, and nothing else. Every test opens its page afresh and shares nothing with the
 * others. Outcomes are read from what the page shows: its address, the focus, or a line of text
 * that records what was run. The first test also stops the page's clock, so that it decides how
 * long an action takes.
 */
import { expect, test } from '#journeys/harness.ts';

test('one press runs one action, and a failed one can be tried again', async ({ page }) => {
  await page.goto('/dev/gallery/button?bare=1');
  const save = page.getByRole('button', { name: 'Save appointment' });
  const attempts = page.getByText('Attempts:');
  // Measured before the first press, to show below that the busy button keeps its width.
  const width = (await save.boundingBox())!.width;

  // The clock is stopped, so that the action is still running at the third press.
  await page.clock.pauseAt('2026-03-19T12:00:00Z');
  await save.focus();
  for (let i = 0; i < 3; i++) await page.keyboard.press('Enter');
  await expect(save).toHaveAttribute('aria-busy', 'true');
  await expect(attempts).toHaveText('Attempts: 1');
  expect((await save.boundingBox())!.width).toBe(width);

  // Time moves only by this call. The half second lets the first attempt end, and the fourth press
  // then counts as attempt 2.
  await page.clock.runFor(500);
  await expect(save).not.toHaveAttribute('aria-busy');
  await expect(save).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(attempts).toHaveText('Attempts: 2');
});

test('a link changes the page without loading it anew', async ({ page }) => {
  await page.goto('/dev/gallery/link?bare=1');
  // A full load would make a new window without this mark, so its presence at the end proves that
  // the page stayed.
  await page.evaluate(() => Object.assign(window, { isSamePage: true }));
  const link = page.getByRole('link', { name: 'payment policy' });

  // Waiting starts before the click, as the tab could otherwise open unnoticed.
  const newTab = page.context().waitForEvent('page');
  await link.click({ modifiers: ['ControlOrMeta'] });
  await expect(await newTab).toHaveURL('/dev/gallery/link?tab=1#x');
  await expect(page).toHaveURL('/dev/gallery/link?bare=1');

  await link.click();
  await expect(page).toHaveURL('/dev/gallery/link?tab=1#x');
  expect(await page.evaluate(() => 'isSamePage' in window)).toBe(true);
});

test('a disabled link neither leads anywhere nor costs what was typed', async ({ page }) => {
  await page.goto('/dev/gallery/link?bare=1');
  const note = page.getByRole('textbox', { name: 'Note' });
  await note.fill('Prefers oat milk');
  // force skips the wait for an enabled link, which a disabled one would never pass.
  await page.getByRole('link', { name: 'Appointments' }).click({ force: true });
  await expect(note).toHaveValue('Prefers oat milk');
  await note.press('Tab');
  await expect(page.getByRole('link', { name: 'Appointments' })).not.toBeFocused();
  await expect(page).toHaveURL('/dev/gallery/link?bare=1');
});

test('the cross of a chip is not the chip', async ({ page }) => {
  await page.goto('/dev/gallery/chip?bare=1&state=Filters');
  await page.getByRole('button', { name: 'Dismiss' }).first().click();
  await expect(page.getByRole('button', { name: 'Regulars' })).toHaveCount(0);
  await expect(page.getByText('Opened')).toHaveCount(0);
  await page.getByRole('button', { name: 'Female' }).click();
  await expect(page.getByText('Opened Female')).toBeVisible();
});

test('a card leads to its page, the actions on it elsewhere', async ({ page }) => {
  await page.goto('/dev/gallery/card?bare=1');
  await page.getByRole('link', { name: 'Joana Costa' }).click();
  await expect(page).toHaveURL(/gallery\/avatar/);
  await page.goBack();
  await page.getByRole('button', { name: 'Remove' }).click();
  await expect(page).toHaveURL(/gallery\/card\?bare=1/);
  // The row's own action fills the row, in a card as elsewhere.
  await page.getByText('Elif Kaya').click({ force: true });
  await expect(page.getByText('Opened: Elif Kaya')).toBeVisible();
  await page.getByRole('link', { name: 'Balayage' }).click({ position: { x: 30, y: 30 } });
  await expect(page).toHaveURL(/gallery\/card\?service=1/);
});
