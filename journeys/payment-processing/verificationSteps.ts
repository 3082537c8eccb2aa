// How a business says who runs it, screen by screen.
import { expect, type Page } from '@playwright/test';
import type { World } from '#journeys/harness.ts';
import { button, field, heading } from '#journeys/locators.ts';

export const PAYMENTS = '/quorvel/card-processing';

/** Something that the provider can look at, whatever it is called. */
export const statement = {
  name: 'photo.png',
  mimeType: 'image/png',
  buffer: Buffer.from('%PDF-1.4 statement'),
};

/**
 * The click doesn't wait for the next screen. Follow it with seeStep or with an action that waits
 * for its own field.
 */
export const goOn = (page: Page) => button(page, 'Continue').click();
export const seeStep = (page: Page, title: string) => expect(heading(page, title)).toBeVisible();
export async function upload(page: Page) {
  await page.locator('input[type=file]').setInputFiles(statement);
  // Waits until the file has arrived, so that Continue isn't pressed during the upload.
  await expect(page.getByText('Uploaded', { exact: true })).toBeVisible();
}

const LONDON = { city: 'London', postcode: 'SW1A 1AA' };

/**
 * The last field is labelled differently from form to form, so either label will do.
 */
export async function fillAddress(page: Page, street: string, { city, postcode } = LONDON) {
  await field(page, 'Address').fill(street);
  await field(page, 'City').fill(city);
  await page.getByLabel(/^(ZIP code|Postal code)$/).fill(postcode);
}

/** From the payments page to the first question. */
export async function beginSetup(page: Page, world: World) {
  // The seed comes before the first page is opened, so that the page already shows a business
  // without payments.
  await world.seed({ salon: 'new business' });
  await page.goto('/setup/sales/tipping');
  await page.getByRole('link', { name: 'Learn more' }).click();
  await page.getByRole('link', { name: 'Get started' }).click();
  await button(page, 'Get started').click();
  await seeStep(page, 'Who runs your business?');
}

/**
 * Begins on the person's details and ends after the passport's photo. With `isOwner` the names
 * stay as the form has them. The street differs from the 1 Long Lane used for the business, so the
 * two addresses can be told apart.
 */
export async function fillPerson(page: Page, { isOwner = false, place = LONDON } = {}) {
  if (!isOwner) {
    await field(page, 'First name').fill('Ana');
    await field(page, 'Last name').fill('Bell');
  }
  await page.getByRole('spinbutton', { name: 'Date of birth' }).fill('17');
  await page.getByRole('combobox', { name: 'Month' }).selectOption('May');
  await page.getByRole('spinbutton', { name: 'Year' }).fill('1990');
  await field(page, 'Email').fill('ana@bell.example');
  await field(page, 'Mobile number').fill('7700900123');
  await goOn(page);
  await seeStep(page, 'Home address');
  await fillAddress(page, '2 Short Lane', place);
  await goOn(page);
  await page.getByRole('radio', { name: 'Passport' }).check();
  await goOn(page);
  await upload(page);
  await goOn(page);
}

/**
 * Begins at the choice of how to add the account, passes the question about legal proceedings with
 * its preset answer, and ends on the summary, ready for Submit.
 */
export async function fillBankAccount(page: Page) {
  await page.getByRole('radio', { name: 'Enter the details manually' }).check();
  await goOn(page);
  await field(page, 'Sort code').fill('123456');
  // The field groups the digits by itself: 123456 becomes 12-34-56.
  await expect(field(page, 'Sort code')).toHaveValue('12-34-56');
  await field(page, 'Account number').fill('12345678');
  await upload(page);
  await goOn(page);
  await seeStep(page, 'Are there any ongoing legal proceedings?');
  await goOn(page);
  await seeStep(page, 'Check your details');
}

/**
 * Begins on the first question, where beginSetup stops, and ends where fillBankAccount can take
 * over.
 */
export async function fillCompany(page: Page) {
  await page.getByRole('combobox', { name: 'Type of business' }).selectOption('Company');
  await field(page, 'Legal name').fill('Novel Cuts Ltd');
  await goOn(page);
  await field(page, 'Company number').fill('01234567');
  await goOn(page);
  await fillAddress(page, '1 Long Lane');
  await goOn(page);
  await button(page, 'Add a person').click();
  // The first one is probably the owner.
  await expect(field(page, 'Last name')).toHaveValue(/\w/);
  // The form proposes a name, which `fill` replaces, so the list must then show Ana Bell.
  await fillPerson(page);
  await expect(page.getByRole('listitem').filter({ hasText: 'Ana Bell' })).toBeVisible();
  await goOn(page);
}
