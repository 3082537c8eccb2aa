/*
 * Walks a loan offer and a wallet transfer through their dialogs with keys alone, in a viewport
 * 360 pixels wide. A step is first checked by seeStep, which waits for its heading, and then
 * operated through press, tabTo or typed keys. That order matters, because the checks measure
 * whichever dialog is open at that moment.
 */
import type { Page } from '@playwright/test';
import { typeByKeys } from '#journeys/accounts/signInSteps.ts';
import { expect, test } from '#journeys/harness.ts';
import { missedByTab, tabTo } from '#journeys/keys.ts';
import { button, field, heading } from '#journeys/locators.ts';

test.use({ viewport: { width: 360, height: 740 } });

/** Tab reaches every control, and nothing is wider than the screen. */
async function seeStep(page: Page, title: string) {
  // The heading is awaited first, since the two measurements below are taken once and not
  // repeated.
  await expect(heading(page, title)).toBeVisible();
  // With several dialogs open, the last one in the document is measured.
  const dialog = page.getByRole('dialog').last();
  expect(await missedByTab(dialog)).toEqual([]);
  // The content may be as wide as the window but no wider: at 360 pixels, a scrollWidth of 361
  // fails.
  expect(await dialog.evaluate((root) => root.scrollWidth <= innerWidth)).toBe(true);
}
/**
 * Goes through tabTo instead of a click, so a button has to be reachable by Tab to be pressed.
 */
const press = (page: Page, name: string) => tabTo(button(page, name), 'Enter');

test('an offer among several is taken up to its terms by keyboard on a narrow screen', async ({
  page,
  world,
}) => {
  await world.seed({ salon: 'busy', counts: { members: 2, bookings: 4, clients: 20, days: 1 } });
  await page.goto('/business-loans/wizard');
  await seeStep(page, 'Get up to a £60,000.00 loan to support your business');
  await expect(button(page, 'Continue')).toBeDisabled();
  await press(page, '£25,000.00');
  await press(page, 'Continue');
  await seeStep(page, 'What will you use the loan for?');
  await tabTo(page.getByRole('checkbox', { name: 'Renovation' }), ' ');
  await press(page, 'Continue');
  await seeStep(page, 'Who will sign for the loan?');
  await tabTo(page.getByRole('radio').first());
  // Tab stops once at a radio group; the arrow key then moves the choice to the next radio, here
  // the signer who has to be confirmed.
  await page.keyboard.press('ArrowDown');
  await expect(page.getByText(/you must confirm that you are Idris Cole/)).toBeVisible();
  await press(page, 'Confirm');
  await seeStep(page, 'Which wallet should we pay the loan into?');
  await press(page, 'Oxford Street');
  await press(page, 'Continue');
  await seeStep(page, 'Terms of your business loan');
  await expect(page.getByText(/Idris Cole signs on behalf of/)).toBeVisible();
});

test('a transfer is filled in by keyboard on a narrow screen', async ({ page }) => {
  await page.goto('/quorvel/card-processing/drawer/wallet/location-5000001');
  await expect(button(page, 'Transfer')).toBeVisible();
  await press(page, 'Transfer');
  await seeStep(page, 'From');
  await press(page, 'Continue');
  await seeStep(page, 'Where should the money go?');
  await press(page, 'Another location');
  await seeStep(page, 'To');
  await press(page, 'Shoreditch');
  await seeStep(page, 'How much do you want to send?');
  await typeByKeys(field(page, 'Amount'), '12.5');
  await page.keyboard.press('Enter');
  await seeStep(page, 'Review your transfer');
  await typeByKeys(page.getByLabel('Your password'), 'priya-demo');
  await page.keyboard.press('Enter');
  // The journey ends at this question. No code is entered, so nothing is claimed about the money
  // arriving.
  await expect(page.getByRole('dialog', { name: 'Confirm it’s you' })).toBeVisible();
});
