/*
 * Sets up a company with keys at a width of 360 px, where only the file itself is put in directly.
 * Every screen passed to `step` is awaited by its heading and then checked for controls that Tab
 * misses and for content wider than the window. The calls follow the order of the screens, so a
 * screen added or moved in the set-up has to be added or moved here as well.
 */
import { typeByKeys } from '#journeys/accounts/signInSteps.ts';
import { expect, test } from '#journeys/harness.ts';
import { missedByTab, tabTo } from '#journeys/keys.ts';
import { followLoadedCode } from '#journeys/loadedCode.ts';
import { button, field } from '#journeys/locators.ts';
import { PAYMENTS, seeStep, statement } from './verificationSteps.ts';

test.use({ viewport: { width: 360, height: 740 } });

test('a company is set up by keyboard on a narrow screen', async ({ page, world }) => {
  await world.control('card-payments', { state: 'IncompleteSetUp' });
  // Starts listening before the page opens, so that code loaded at the very beginning counts too.
  const readCode = followLoadedCode(page);
  await page.goto(PAYMENTS);
  const goOn = page.getByRole('button', { name: 'Complete set up' });
  await expect(goOn).toBeVisible();
  // The set-up's code must not arrive with the payments page. The button is awaited first, so that
  // the page has had its chance to load.
  expect(await readCode().then((code) => code.includes('proof-of-id-header'))).toBe(false);

  /** Tab reaches every control, and nothing is wider than the screen. */
  async function step(title: string) {
    // Without this wait the checks could run on the screen that is just being left.
    await seeStep(page, title);
    const dialog = page.getByRole('dialog');
    expect(await missedByTab(dialog)).toEqual([]);
    expect(await dialog.evaluate((root) => root.scrollWidth <= innerWidth)).toBe(true);
  }
  const next = () => tabTo(button(page, 'Continue'), 'Enter');
  async function address() {
    await typeByKeys(field(page, 'Address'), '1 Long Lane');
    await typeByKeys(field(page, 'City'), 'London');
    await typeByKeys(field(page, 'ZIP code'), 'SW1A 1AA');
    // Enter in the last field has to send the form, without a way round by the Continue button.
    await page.keyboard.press('Enter');
  }

  await tabTo(goOn, 'Enter');
  await step('Tell us about the company');
  await typeByKeys(field(page, 'Company number'), '01234567');
  await page.keyboard.press('Enter');
  await step('Where is the business registered?');
  await address();
  await step('Who owns and runs the business?');
  await tabTo(button(page, /^Priya Nair/), 'Enter');

  await step('Tell us about this person');
  await typeByKeys(page.getByRole('spinbutton', { name: 'Date of birth' }), '17');
  await typeByKeys(page.getByRole('combobox', { name: 'Month' }), 'May');
  await typeByKeys(page.getByRole('spinbutton', { name: 'Year' }), '1985');
  await typeByKeys(field(page, 'Email'), 'priya@fern.example');
  await typeByKeys(field(page, 'Mobile number'), '7700900123');
  await next();
  await step('Home address');
  await address();
  await step('Choose an identity document');
  // Space is the key that checks a focused radio button; Enter doesn't.
  await tabTo(page.getByRole('radio', { name: 'Passport' }), 'Space');
  await next();
  await step('Upload the passport');
  const photo = page.getByLabel('Photo page');
  // Keys can't be sent to the system's file chooser, so reaching the input is proved first and the
  // file is then set on it.
  await tabTo(photo);
  await photo.setInputFiles(statement);
  await expect(page.getByText('Uploaded', { exact: true })).toBeVisible();
  // One Tab after the upload must land on the new Remove button, so focus may not get lost when
  // the screen changes.
  await page.keyboard.press('Tab');
  await expect(button(page, 'Remove Photo page')).toBeFocused();
  await next();
  await step('Who owns and runs the business?');
  await next();
  await step('How do you want to add your bank account?');
  await next();
  await tabTo(button(page, 'Connect'), 'Enter');
  await step('Your bank account is connected');
  await next();
  await step('Are there any ongoing legal proceedings?');
  await next();
  await step('Check your details');
  await tabTo(button(page, 'Submit'), 'Enter');
  await expect(page.getByRole('dialog', { name: 'Confirm it’s you' })).toBeVisible();
});
