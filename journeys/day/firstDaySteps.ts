// What every owner does on the first day with a salon of their own, by the screens alone.
import type { Page } from '@playwright/test';
import { codeField, emailField, latestCode, passwordField } from '#journeys/accounts/signInSteps.ts';
import { press } from '#journeys/appointments/booking.ts';
import { continueToPayment, saleTitle } from '#journeys/checkout/counter.ts';
import { option } from '#journeys/checkout/sales.ts';
import { expect, goTo } from './gettingAround.ts';
import type { World } from '#journeys/harness.ts';
import { button, field, qa } from '#journeys/locators.ts';
import { typeCard } from '#journeys/payment-processing/typedCard.ts';
import { goOn, seeStep } from '#journeys/payment-processing/verificationSteps.ts';
import { picture } from '#journeys/pictures.ts';
import { rows as listed } from '#journeys/settings/settingsPage.ts';

/**
 * Retries until the dialogs are gone, with the 30-second patience of the shared expect, so that a
 * step after it doesn't click into a dialog that is still closing.
 */
export const noDialog = (page: Page) => expect(page.getByRole('dialog')).toHaveCount(0);
const mobileNumber = (page: Page) => page.getByRole('textbox', { name: 'Mobile number' });

/**
 * Each entry is handed to test.use as it is. The empty one overrides nothing. The phone's width of
 * 390 lies under the 768 at which isPhone decides, so the shared helpers take their phone branch.
 */
export const DEVICES = {
  desktop: {},
  phone: { viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true },
};

/** The number is typed in its national form. Without `country`, the form preselects the browser's country. */
export async function signUp(page: Page, world: World, number: string, country?: string) {
  await page.goto('/');
  await button(page.getByRole('region', { name: 'Cookies' }), 'Necessary only').click();
  await button(page, 'Create an account').click();
  await seeStep(page, 'Create your account');
  await emailField(page).fill('robin@mail.example');
  await field(page, 'First name').fill('Robin');
  await field(page, 'Last name').fill('Vale');
  await mobileNumber(page).fill(number);
  await passwordField(page).fill('scissors42');
  await page.getByLabel('Business type').selectOption('Barbershop');
  if (country) {
    await button(page, 'Edit country, currency and time zone').click();
    // Names match by substring unless exact is set, and the button just pressed shows that the
    // form speaks of more than the country.
    await page.getByRole('combobox', { name: 'Country', exact: true }).selectOption(country);
  }
  await button(page, 'Create account').click();
  await button(page, 'Send code').click();
  // The latest code is read before fill runs, so waiting for the field is what keeps that read
  // from following right on the click that asks for the code.
  await expect(codeField(page)).toBeVisible();
  await codeField(page).fill(await latestCode(world));
}

/**
 * The three parts of one search for an address: what is typed, which suggestion is then taken, and
 * the postcode that must appear as proof. With “kastanien”, /Kastanienallee/ is picked and “10119”
 * has to show.
 */
interface Place {
  typed: string;
  street: RegExp;
  postcode: string;
}

/**
 * Carries on where signUp stops, with the code just filled in, and ends on the calendar with no
 * dialog open. The questions come in a fixed order, and a step that is missing or moved makes the
 * next expectation fail.
 */
export async function setUpBusiness(page: Page, name: string, { typed, street, postcode }: Place) {
  await seeStep(page, 'What’s your business name?');
  await expect(field(page, 'Business name')).toBeFocused();
  await field(page, 'Business name').fill(name);
  await goOn(page);
  // Nothing is ticked here: the business type chosen in signUp has to arrive by itself.
  await expect(page.getByRole('checkbox', { name: 'Barbershop' })).toBeChecked();
  await goOn(page);
  await page.getByRole('radio', { name: '2 to 5 people' }).check();
  await goOn(page);
  await page.getByLabel('Where’s your business located?').fill(typed);
  // The typed text only searches. The address comes from the suggestion, and the postcode below
  // shows that it was taken over.
  await page.getByRole('option', { name: street }).click();
  await expect(page.getByText(postcode, { exact: true })).toBeVisible();
  // Each round leaves the current step before it looks for the next title, so the first round
  // leaves the address. The last screen has its own button, which is why “Go to calendar” comes
  // after the loop.
  for (const title of [
    'What software do you use today?',
    'How did you hear about Quorvel?',
    'You’re all set',
  ]) {
    await goOn(page);
    await seeStep(page, title);
  }
  await button(page, 'Go to calendar').click();

  // The tip at this button would cover the next pages.
  await button(page, 'Continue setup').click();
  // Escape needs something to close. Pressed too early, it would be lost, and noDialog could pass
  // before the guide appears.
  await expect(button(page, 'Start: Book your first appointment')).toBeVisible();
  await page.keyboard.press('Escape');
  await noDialog(page);
}

/**
 * Stays on the Catalog page, and addService relies on that because it doesn't navigate by itself.
 */
export async function addCategory(page: Page) {
  await goTo(page, 'Catalog');
  await button(page, 'New category').click();
  // Waiting for the focus means that the dialog has settled before anything is typed into it.
  await expect(field(page.getByRole('dialog'), 'Category name')).toBeFocused();
  await field(page.getByRole('dialog'), 'Category name').fill('Hair');
  await button(page.getByRole('dialog'), 'Save').click();
  await noDialog(page);
}

/**
 * Has to start on the Catalog page and returns there, so calls can follow one another. The price
 * is typed as a bare number: “45” here is what payByCard later expects as “€45.00”.
 */
export async function addService(page: Page, name: string, price: string) {
  await button(page, 'Add').click();
  await option(page, 'Service').click();
  await field(page, 'Service name').fill(name);
  await field(page, 'Price').fill(price);
  await button(page, 'Save').click();
  await noDialog(page);
}

/**
 * Walks through the profile from the description to publishing. `setHours` runs once, while the
 * opening hours are on the screen; by default it does nothing, and the hours stay as the form
 * offers them.
 */
export async function publishProfile(page: Page, setHours = () => Promise.resolve()) {
  await goTo(page, 'Online booking');
  await listed(page, 'Locations').first().click();
  await button(page, 'Set up profile').click();
  await field(page, 'Description').fill('Short hair, and patience.');
  for (const title of ['Where clients can find you', 'Opening hours']) {
    await goOn(page);
    await seeStep(page, title);
  }
  // The titles are split into separate loops for this call: one more goOn would already have left
  // the opening hours.
  await setHours();
  for (const title of ['What kind of business is it?', 'Photos of your salon']) {
    await goOn(page);
    await seeStep(page, title);
  }
  await page.locator('input[type=file]').setInputFiles(await picture(page, 'chairs.png'));
  // The upload has to show up in the list before the next step is opened.
  await expect(page.getByRole('list', { name: 'Photos' }).getByRole('listitem')).toHaveCount(1);
  for (const title of ['Who can clients book?', 'Ready to publish']) {
    await goOn(page);
    await seeStep(page, title);
  }
  await button(page, 'Publish').click();
  // Without exact, “Online booking” would match as well, and the check would say nothing about
  // publishing.
  await expect(page.getByText('Online', { exact: true }).first()).toBeVisible();
}

/** The address of the page to which the owner's button leads. */
export async function publicPage(page: Page) {
  // The wait has to be in place before the click, or a tab that opens quickly would be missed.
  const [profile] = await Promise.all([
    page.context().waitForEvent('page'),
    button(page, 'View page').click(),
  ]);
  // A new tab can start out blank, so its address is read only after it has reached a public page.
  // The address can still be read once the tab is closed.
  await profile.waitForURL(/\/a\//);
  await profile.close();
  return profile.url();
}

/** From the open appointment. */
export async function payByCard(page: Page, world: World, price: string) {
  await press(page, 'Checkout');
  await continueToPayment(page);
  await button(page, 'Manual card entry').press('Enter');
  await typeCard(page, '4242 4242 4242 4242');
  // The same text names the button and is looked for on the receipt, so it has to be formatted as
  // on the screen: “€45.00” finds “Charge €45.00”.
  await button(page, `Charge ${price}`).click();
  // The payment goes by the world's clock, so three seconds are added there instead of being
  // waited for.
  await world.advance('PT3S');
  await expect(saleTitle(page)).toBeVisible();
  await expect(qa(page, 'paid')).toContainText(price);
  await press(page, 'Done');
  await noDialog(page);
}
