/*
 * Changes the payout account with the second factor in two places: asked for after Save, and asked
 * for as the form opens. Both tests first provoke refusals and check that the typed value is still
 * in its field. They then save with a right code and look at the result, one in the reopened form
 * and the other in the last command sent. openForm sets the provider before it loads the page.
 */
import type { Page } from '@playwright/test';
import { askForCode, passSecondFactor, sentCommands } from '#journeys/accounts/accountSteps.ts';
import { codeField } from '#journeys/accounts/signInSteps.ts';
import { expect, test, type World } from '#journeys/harness.ts';
import { button, field } from '#journeys/locators.ts';
import { PAYMENTS } from './verificationSteps.ts';

const UPDATE = 'checkout-bank-account-update-requests';

async function openForm(page: Page, world: World) {
  // Has to come before the page is loaded, so that the page is built for this provider.
  await world.control('world', { paymentsProvider: 'CHECKOUT' });
  await page.goto(PAYMENTS);
  await page.getByRole('link', { name: 'Change payout account' }).click();
}

const storedHolder = async (page: Page) => {
  // Works from the payments page, where the link is. The form is opened anew, so the value is what
  // it loads and not what was typed before.
  await page.getByRole('link', { name: 'Change payout account' }).click();
  return field(page, 'Account holder').inputValue();
};

test.describe('replacing the payout account', () => {
  test('nothing changes before the right code, and no failure loses what was typed', async ({
    page,
    world,
  }) => {
    // A 422 from this address belongs to the course of the test, so it is announced before the
    // first save.
    world.expectFailure('422 POST /api/checkout-bank-account-update-requests');
    await openForm(page, world);
    const holder = field(page, 'Account holder');
    await holder.fill('Fern 2 Fold');
    await button(page, 'Save').click();
    await expect(page.getByText('The name can’t contain digits.')).toBeVisible();

    await holder.fill('Fern Fold Holding');
    await world.rule({ address: UPDATE, lost: true });
    await button(page, 'Save').click();
    await expect(page.getByText('An unexpected error occurred. Please try again.')).toBeVisible();

    // Saved again without retyping anything, and this time it gets as far as the code.
    await button(page, 'Save').click();
    await askForCode(page);
    await codeField(page).fill('000000');
    await codeField(page).press('Enter');
    await expect(codeField(page)).toHaveAccessibleDescription(/code/i);
    // More than one Close button can be on the page; the last is pressed, and the form is still
    // there afterwards.
    await button(page, 'Close').last().click();
    await expect(holder).toHaveValue('Fern Fold Holding');

    await button(page, 'Save').click();
    await passSecondFactor(page, world);
    await expect(page).toHaveURL(PAYMENTS);
    expect(await storedHolder(page)).toBe('Fern Fold Holding');
  });
});

test.describe('where the screen asks for the code first', () => {
  test.use({ flags: { HESMAR_USE_OTP_FOR_STEP_UP_AUTHENTICATION: false } });

  test('one code is enough for one change, and an expired one keeps the form', async ({ page, world }) => {
    world.expectFailure('422 POST /api/checkout-bank-account-update-requests');
    await openForm(page, world);
    await passSecondFactor(page, world);
    await field(page, 'City').fill('Leeds');
    // The code was entered before this wait. After 31 minutes its token has expired, so the save
    // is refused and a new code is needed.
    await world.advance('PT31M');
    await button(page, 'Save').click();
    await expect(page.getByText('Two-factor authentication token expired.')).toBeVisible();
    await expect(field(page, 'City')).toHaveValue('Leeds');

    await button(page, 'Save').click();
    await passSecondFactor(page, world);
    await expect(page).toHaveURL(PAYMENTS);
    // The refused save can be in the log as well, so the last command is the one compared.
    expect((await sentCommands(world, UPDATE)).at(-1)).toMatchObject({ accountHolderCity: 'Leeds' });
  });
});
