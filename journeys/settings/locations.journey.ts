/*
 * Adds, edits and deletes locations as a person would, with the world fixture holding back or
 * failing single requests on the way. The two address helpers carry a test through the first steps
 * of the wizard, so they must be called in order: name and category first, then the address. Later
 * tests cover the extra billing steps behind a flag, a deletion that is refused twice over, and
 * the French numbers a location needs before it is certified. Those last ones depend on a set date
 * and on the Paris salon being seeded before the first page opens.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, test } from '#journeys/harness.ts';
import { button, chooseAction, dialog, field, rows, save, writes } from './settingsPage.ts';

const goOn = (page: Page) => button(page, 'Continue').click();
const progress = (page: Page) => page.getByRole('progressbar');

/**
 * Expects the wizard on its first step and leaves it on the address step. The category is ticked
 * on the way because the wizard asks for it in between.
 */
async function fillUpToAddress(page: Page, name: string) {
  await field(page, 'Location name').fill(name);
  await goOn(page);
  await page.getByRole('checkbox', { name: 'Barbershop' }).check();
  await goOn(page);
}

/**
 * Picks a suggestion and then waits for its postcode. Without that wait the caller could press
 * Continue before the parts of the address have been filled in.
 */
async function chooseAddress(page: Page) {
  await field(page, 'Where’s your business located?').fill('5 camden');
  await page.getByRole('option', { name: /Camden High Street/ }).click();
  await expect(page.getByText('NW1 7JE', { exact: true })).toBeVisible();
}

test('a new location can be booked at once, and stands in every list', async ({ page, world }) => {
  await page.goto('/setup/locations');
  await button(page, 'Add').click();
  // Pressed with the name still empty, to see that the wizard stays on this step and says why at
  // the field.
  await goOn(page);
  await expect(field(page, 'Location name')).toHaveAccessibleDescription(/This field is required/);
  await fillUpToAddress(page, 'Camden Lock');

  // The value and the spoken name are checked apart, because the value need not be the share of
  // steps done: here step 3 of 4 stands at 75, but with billing profiles step 4 of 5 stands at 70,
  // not 80.
  await expect(progress(page)).toHaveAttribute('aria-valuenow', '75');
  await expect(progress(page)).toHaveAccessibleName('Step 3 of 4');
  await goOn(page);
  await expect(field(page, 'Where’s your business located?')).toHaveAccessibleDescription(
    /City and street address are required when adding or saving a new address/,
  );
  await chooseAddress(page);
  await page.getByRole('button', { name: /Location on the map/ }).press('ArrowUp');
  expect(await violations(page, '[role=dialog]')).toEqual([]);
  await goOn(page);

  // Spoils a single POST: the first press ends in an error message, the second goes through.
  // Whether the two presses left one location or two is seen in the lists at the end.
  await world.rule({ address: '/api/locations', method: 'POST', lost: true });
  await button(page, 'Add location').click();
  await expect(page.getByText(/went wrong|try again/i).first()).toBeVisible();
  await button(page, 'Add location').click();
  await expect(page.getByRole('heading', { name: 'Camden Lock' })).toBeVisible();

  await page.getByRole('link', { name: 'Calendar' }).click();
  await page.getByRole('button', { name: 'Marylebone' }).click();
  await page.getByRole('menuitemradio', { name: 'Camden Lock' }).click();
  // She keeps her shifts where she has worked so far.
  await button(page, 'View all team members').click();
  await expect(page.getByText('Priya Nair').first()).toBeVisible();
  await page.getByRole('link', { name: 'Settings' }).click();
  // Exactly one row in each list: none would mean that the new location was left out, two that the
  // repeated press had added it twice.
  for (const [link, list] of [
    ['Taxes', 'Tax defaults'],
    ['Receipts', 'Receipt numbering'],
  ] as const) {
    // The name matches any link that contains it, and Playwright refuses to click when several
    // match, hence first().
    await page.getByRole('link', { name: link }).first().click();
    await expect(rows(page, list).filter({ hasText: 'Camden Lock' })).toHaveCount(1);
  }
});

test('one press leaves a half-typed address and opens the fields for it', async ({ page }) => {
  await page.goto('/setup/location/new');
  await fillUpToAddress(page, 'Camden Lock');
  await field(page, 'Where’s your business located?').fill('Stall 7');
  // Holds the mouse button: by then the validation message has appeared and pushed the link down.
  await page.getByText('Enter the address manually').click({ delay: 300 });
  await expect(field(page, 'City')).toBeVisible();
});

test('what is typed while an address is looked up stays', async ({ page, world }) => {
  await page.goto('/setup/location/new');
  await fillUpToAddress(page, 'Camden Lock');
  // Holds the look-up for the first address while a second one is chosen and answered. Camden’s
  // answer then arrives last, and must not replace Marylebone in the field.
  const answer = await world.hold({ address: 'location-address-taxonomies' });
  const search = field(page, 'Where’s your business located?');
  await search.fill('5 camden');
  await page.getByRole('option', { name: /Camden High Street/ }).click();
  await search.fill('12 mary');
  await page.getByRole('option', { name: /Marylebone High Street/ }).click();
  await expect(page.getByText('W1U 4PB', { exact: true })).toBeVisible();
  await answer();
  await expect(search).toHaveValue('12 Marylebone High Street, London W1U 4PB');

  // From here the look-up fails instead of being late, and the person is sent to the fields for
  // typing the address.
  await world.rule({ address: 'location-address-taxonomies', status: 500 });
  await search.fill('48 baker');
  await page.getByRole('option', { name: /Baker Street/ }).click();
  await expect(page.getByText('Something went wrong, please update location address manually')).toBeVisible();
});

test.describe('with billing profiles', () => {
  // The flag adds a step for the billing profile, and one for the bank account when the chosen
  // profile has any.
  test.use({ flags: { TALMOR_LOCATION_BILLING_STEPS: true } });

  test('the location is assigned to one, and a profile without accounts leads on', async ({
    page,
    world,
  }) => {
    // The Academy has no account yet.
    await page.route(/graphql/, async (route) => {
      // Many operations may share this address, so the body decides; anything else goes on to the
      // next handler or the network.
      if (!route.request().postData()?.includes('settings_legalEntities')) return route.fallback();
      const response = await route.fetch();
      const answer = (await response.json()) as { data: { legalEntities: { bankAccounts: unknown[] }[] } };
      // Empties the accounts of the last profile in the answer. The radio named Academy below must
      // be that last one, so a change of order in the seeded profiles would break this test.
      answer.data.legalEntities.at(-1)!.bankAccounts = [];
      return route.fulfill({ response, json: answer });
    });
    await page.goto('/setup/location/new');
    await fillUpToAddress(page, 'Camden Lock');
    await chooseAddress(page);
    await goOn(page);
    await expect(progress(page)).toHaveAttribute('aria-valuenow', '70');
    await expect(progress(page)).toHaveAccessibleName('Step 4 of 5');

    await page.getByRole('radio', { name: 'Academy' }).check();
    await goOn(page);
    // Without accounts there is nothing to choose, so Continue skips the account step and goes
    // straight to the opening hours. Back must likewise return to the profiles and not to the
    // skipped step.
    await expect(page.getByRole('heading', { name: 'Opening hours' })).toBeVisible();
    await button(page, 'Back').click();
    // The first profile still has its accounts, so this time the account step appears.
    await page.getByRole('radio').first().check();
    await goOn(page);
    await page.getByRole('radio', { name: /Account ending in/ }).check();
    await goOn(page);
    await button(page, 'Add location').click();
    await expect(page.getByRole('heading', { name: 'Camden Lock' })).toBeVisible();
    // Two profiles were chosen on the way, but only the final choice may be sent.
    expect(await world.log('settings_assignLocationToLegalEntity')).toHaveLength(1);
  });
});

test('a location stays while somebody works only there, or when its deletion fails', async ({
  page,
  world,
}) => {
  const shoreditch = rows(page, 'Locations').filter({ hasText: 'Shoreditch' });
  // Delete is pressed twice on purpose: once in the actions of the row, once to confirm.
  async function remove() {
    await chooseAction(page, 'Shoreditch', 'Delete');
    await button(page, 'Delete').click();
  }
  // The first deletion is meant to be refused, so its 422 is announced before it happens.
  world.expectFailure('422 DELETE /api/locations/:id');
  await page.goto('/setup/locations');
  await remove();
  // One box for each person who works only in Shoreditch. The count also makes the test wait for
  // them, because all() below takes what is there at that moment and would return an empty list
  // too early.
  await expect(dialog(page).getByRole('combobox')).toHaveCount(3);
  for (const member of await dialog(page).getByRole('combobox').all()) {
    await member.click();
    await page.getByRole('option', { name: 'Marylebone' }).click();
  }
  // Saves where these people work from now on. That alone does not delete the location, so the row
  // is still expected and the deletion has to be asked for again.
  await save(page);
  await expect(shoreditch).toBeVisible();

  await world.rule({ method: 'DELETE', address: '/api/locations', status: 500 });
  await remove();
  await expect(page.getByText('The location couldn’t be deleted. Please try again.')).toBeVisible();
  await expect(shoreditch).toBeVisible();
  await remove();
  await expect(page.getByText('Location deleted')).toBeVisible();
  await expect(shoreditch).toHaveCount(0);
  // Three writes for three calls of remove(): the 422, the 500 and the one that succeeds.
  expect(await writes(world, '/api/locations/')).toHaveLength(3);
});

test.describe('in France, after the deadline', () => {
  // The tests in this block run at this time, which lies after the deadline.
  test.use({ at: '2026-09-07T09:00:00Z' });

  test('the numbers are typed once, for the business, and its location takes them over', async ({
    page,
    world,
  }) => {
    await world.seed({ salon: 'Paris' });
    await page.goto('/quorvel/card-processing/billing-details/edit-billing');
    await field(page, 'SIREN or SIRET number').fill('303265045');
    // A French VAT number is FR, two characters and the SIREN, so it ends in the same nine digits
    // as the number above.
    await field(page, 'VAT number (optional)').fill('FR40303265045');
    await field(page, 'NAF/APE code (optional)').fill('96.02A');
    await button(page, 'Save').click();
    await expect(page.getByText('Billing details saved')).toBeVisible();

    await page.goto('/setup/locations');
    await rows(page, 'Locations').first().click();
    // Several sections have an Edit link, and the fourth opens the billing details. A section
    // added before it would shift this index.
    await page.getByRole('link', { name: 'Edit' }).nth(3).click();
    const billing = page.getByRole('dialog', { name: 'Billing details', exact: true });
    await billing.getByRole('checkbox', { name: 'Use the business’s billing details' }).check();
    // Once the box is ticked no text field is left, so the numbers cannot be typed a second time
    // for the location.
    await expect(billing.getByRole('textbox')).toHaveCount(0);
    await button(page, 'Apply').click();
    // The inner dialog has to be gone before save(), which is meant for the form beneath it.
    await expect(billing).toHaveCount(0);
    await save(page);
    await expect(page.getByText('Certified', { exact: true })).toBeVisible();
    await expect(page.getByText('303265045', { exact: true })).toBeVisible();
  });

  test('a location with all its numbers is certified, and sells again', async ({ page, world }) => {
    await world.seed({ salon: 'Paris' });
    await page.goto('/setup/locations');
    await rows(page, 'Locations').first().click();
    await expect(page.getByText('Not certified yet')).toBeVisible();
    await page.getByRole('link', { name: 'Edit' }).nth(3).click();
    const billing = page.getByRole('dialog', { name: 'Billing details', exact: true });
    await billing.getByLabel('VAT number').fill('FR40303265045');
    // Twelve digits, which is neither a SIREN with 9 nor a SIRET with 14. The later entry has 9
    // and 5, so 14, and shows that spaces between the groups are accepted.
    await billing.getByLabel('SIREN or SIRET number').fill('303265045000');
    await billing.getByLabel('NAF/APE code').fill('96.02A');
    await button(page, 'Apply').click();
    await expect(billing.getByText('A SIREN number has 9 digits, and a SIRET number has 14')).toBeVisible();
    await billing.getByLabel('SIREN or SIRET number').fill('303 265 045 00011');
    await button(page, 'Apply').click();
    await expect(billing).toHaveCount(0);
    await save(page);
    await expect(page.getByText('Certified', { exact: true })).toBeVisible();
    // Opening an empty cart is the proof that selling is possible again after the certification.
    await page.goto('/calendar/drawer/new-sale');
    await expect(page.getByRole('heading', { name: 'Your cart is empty' })).toBeVisible();

    // Moves the clock on by eight weeks, before the page is opened, so that it loads its records
    // at the later date.
    await world.control('clock', { at: '2026-11-02T09:00:00Z' });
    await page.goto('/setup/business/fiscal-records');
    await page.getByRole('button', { name: /^Actions for/ }).click();
    await page.getByRole('menuitem', { name: 'Tax archives' }).click();
    const archives = page.getByRole('dialog', { name: 'Tax archives' });
    await archives.locator('[data-qa="tax-archive-card"] button').first().click();
    // Set up before the press, so that the address of the download cannot arrive until answer() is
    // called.
    const answer = await world.hold({ operation: 'settings_generateNf525TaxArchiveDownloadUrl' });
    await button(page, 'Download').click();
    // After this time the browser no longer treats the new window as opened by the click.
    await page.waitForTimeout(6000);
    await answer();
    // Gives the page time to notice that somebody is looking at it, which counts as a click.
    await page.waitForTimeout(1500);
    // The window can no longer open by itself, so the dialog has to offer a link that the person
    // presses.
    await expect(archives.getByText('Your tax archive is ready')).toBeVisible();
    await expect(archives.getByRole('link', { name: 'Open' })).toHaveAttribute('href', /^http/);
    await world.rule({ operation: 'settings_generateNf525TaxArchiveDownloadUrl', status: 500 });
    await button(page, 'Download').click();
    await expect(page.getByText('Download failed. Please try again.')).toBeVisible();
  });
});
