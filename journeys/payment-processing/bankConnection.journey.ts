/*
 * Walks a browser through the set-up of card payments: connecting a bank account, changing it for
 * one of two businesses, handing in identity documents, and selling while an account is in doubt.
 * The tests put the simulated world into a state first and load the page afterwards, so that the
 * page starts from that state. They then judge by what the page shows and, for documents, by the
 * commands that were sent.
 */
import type { Page } from '@playwright/test';
import { passSecondFactor, sentCommands } from '#journeys/accounts/accountSteps.ts';
import { findCase, SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { add, continueToPayment, tile } from '#journeys/checkout/counter.ts';
import { expect, test, type World } from '#journeys/harness.ts';
import { button } from '#journeys/locators.ts';
import { goOn, PAYMENTS, seeStep, statement } from './verificationSteps.ts';

/** One step of a set-up that has been begun. */
async function openStep(page: Page, world: World, step: string) {
  await world.control('card-payments', { state: 'IncompleteSetUp' });
  await page.goto(PAYMENTS);
  await page.getByRole('button', { name: 'Complete set up' }).click();
  await expect(page).toHaveURL(/\/verification\/\d+\/\w+/);
  // Replaces the last word of the address and keeps the id before it: /verification/7/company
  // becomes /verification/7/bank_account_method. An underscore counts as part of a word, so a
  // step's whole name is swapped.
  await page.goto(page.url().replace(/\w+$/, step));
}

test('the bank names one account, however often somebody goes back', async ({ page, world }) => {
  await openStep(page, world, 'bank_account_method');
  await goOn(page);
  // A first try that is broken off must lead back to the choice and leave no account behind.
  await button(page, 'Cancel').click();
  await seeStep(page, 'How do you want to add your bank account?');

  await goOn(page);
  await button(page, 'Connect').click();
  await seeStep(page, 'Your bank account is connected');
  await page.goBack();
  // Reloading drops what the page held in memory, so the step shown next can't rest on that.
  await page.reload();
  await page.getByRole('link', { name: 'Back to Quorvel' }).click();
  await seeStep(page, 'Your bank account is connected');
  await goOn(page);
  await seeStep(page, 'Are there any ongoing legal proceedings?');
  await page.goto(PAYMENTS);
  // The count is exact: a second connection made by going back would give two entries and fail
  // here.
  await expect(page.getByRole('listitem').filter({ hasText: 'Account ending in' })).toHaveCount(1);
});

test('of two businesses, each is asked about its own account', async ({ page, world }) => {
  // Starts from the list of the named business, since both businesses have such a menu. The menu
  // item is looked up on the whole page, not within the list.
  const change = async (name: string) => {
    await page
      .getByRole('list', { name: `Bank accounts for ${name}` })
      .getByRole('button')
      .last()
      .click();
    await page.getByRole('menuitem', { name: 'Change payout account' }).click();
    await seeStep(page, 'How do you want to add your bank account?');
  };
  await page.goto(PAYMENTS);
  await change('Fern & Fold Ltd');
  await goOn(page);
  await button(page, 'Connect').click();
  await seeStep(page, 'Your bank account is connected');
  await goOn(page);
  // Set before "Submit", so that it already holds when the details are sent.
  await world.control('world', { verification: 'ask' });
  await button(page, 'Submit').click();
  await passSecondFactor(page, world);
  await expect(page).toHaveURL(PAYMENTS);
  // Three hours as an ISO 8601 duration. The world's clock is moved on, so the test doesn't wait
  // for them.
  await world.advance('PT3H');
  await expect(page.getByRole('button', { name: 'Verify details' })).toBeVisible();

  // Opens and closes the other business's change, so that it is the last one touched when "Verify
  // details" is followed.
  await change('Fern & Fold Academy Ltd');
  await button(page, 'Close').click();
  await page.getByRole('button', { name: 'Verify details' }).click();
  await seeStep(page, 'Check your bank account');
});

test.describe('documents', () => {
  test('go by what they hold, one by one', async ({ page, world }) => {
    await openStep(page, world, 'list_of_representatives');
    await button(page, /^Priya Nair/).click();
    await expect(page).toHaveURL(/person=/);
    // Swaps the step by its name because the address now ends in the person, which has to stay.
    // The pattern in openStep would hit the end of that instead.
    await page.goto(page.url().replace('personal_details', 'choose_document_type'));
    await page.getByRole('radio', { name: 'ID card' }).check();
    await goOn(page);

    const [front, back] = [page.getByLabel('Front'), page.getByLabel('Back', { exact: true })];
    // The name ends in .pdf but the content is plain text, so the refusal shows that the content
    // decides.
    await front.setInputFiles({ ...statement, name: 'scan.pdf', buffer: Buffer.from('Dear bank') });
    await expect(page.getByText('Choose a PNG, JPG or PDF file.')).toBeVisible();
    // Resets the field: otherwise the browser wouldn't report the same file again.
    await expect(front).toHaveValue('');
    // Eleven times 2^20 bytes, 11,534,336, filled with "%PDF" over and over. It starts like a PDF
    // and so gets past the check of the type, then fails on the size.
    await front.setInputFiles({ ...statement, buffer: Buffer.alloc(11 * 2 ** 20, '%PDF') });
    await expect(page.getByText('Choose a file of up to 10 MB.')).toBeVisible();
    await front.setInputFiles(statement);
    await expect(page.getByText('Uploaded', { exact: true })).toBeVisible();
    // One command for three chosen files: the two refused ones sent nothing. The type is that of a
    // PDF although the name ends in .png.
    expect(await sentCommands(world, 'legal-entity-documents')).toEqual([
      { fileName: 'photo.png', fileType: 'application/pdf' },
    ]);

    // The test doesn't lift this rule, yet expects the next upload to work, so it relies on the
    // failure hitting one upload.
    await world.rule({ address: '/storage', status: 500 });
    await back.setInputFiles(statement);
    await expect(page.getByText('The file couldn’t be uploaded. Please try again.')).toBeVisible();
    await back.setInputFiles(statement);
    // Front and back together make two.
    await expect(page.getByText('Uploaded', { exact: true })).toHaveCount(2);
    await goOn(page);
    await seeStep(page, 'Who owns and runs the business?');
    await button(page, 'Add a person').click();
    await expect(page.getByLabel('First name')).toHaveValue('');

    // With this one field filled and not saved, going back in the browser must ask first.
    await page.getByLabel('Email').fill('ana@bell.example');
    await page.goBack();
    await page
      .getByRole('dialog', { name: 'Unsaved changes' })
      .getByRole('button', { name: 'Keep editing' })
      .click();
    await button(page, 'Back').click();
    // The page's own "Back" keeps the person, who is listed without a name because just the email
    // was entered.
    await expect(button(page, /^Unnamed person/)).toBeVisible();
  });
});

test('while a bank account is in doubt, the checkout still takes cards', async ({ page, world }) => {
  const { locationId } = await findCase(world, 'a deposit');
  // Set before the sale is opened, so the checkout loads with the account already in doubt.
  await world.control('card-payments', { state: 'ActionRequired' });
  await page.goto(`/calendar/drawer/new-sale?location_id=${locationId}`);
  await expect(tile(page, 'Fringe trim')).toBeVisible({ timeout: SALON_IS_BUILT });
  await add(page, 'Fringe trim');
  await continueToPayment(page);
  await expect(button(page, /Terminal/)).toBeEnabled();
});
