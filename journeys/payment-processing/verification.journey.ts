/*
 * Takes a business through the payment set-up in a browser, from its type to the submitted
 * answers, and then checks both the header and what was sent. The shared steps drive the form,
 * while `world` sets what the provider refuses, moves the clock and keeps a log of requests. The
 * tests cover refusals that lead back to a screen, a second window whose form has been overtaken,
 * and a submit whose answer gets lost. In each of them a control or rule has to be set before the
 * press it is meant for.
 */
import { askForCode, enterCode, passSecondFactor } from '#journeys/accounts/accountSteps.ts';
import { expect, test, type World } from '#journeys/harness.ts';
import { button, field, pageTitle, qa } from '#journeys/locators.ts';
import {
  beginSetup,
  fillAddress,
  fillBankAccount,
  fillCompany,
  fillPerson,
  goOn,
  PAYMENTS,
  seeStep,
  upload,
} from './verificationSteps.ts';

const REFUSED = 'The payments provider didn’t accept this answer. Please check it.';

/**
 * The log gives bodies without a type, so this names just the part that is read here.
 */
interface Sent {
  variables: { input: { fields: { key: string; value: string }[] } };
}
/**
 * Joins the fields of every logged save into one list. A field saved twice stands in it twice, so
 * look for a key's presence or absence and don't count.
 */
const sentFields = async (world: World) =>
  (await world.log('verification_saveAnswers')).flatMap(({ body }) => (body as Sent).variables.input.fields);

test('a company tells who runs it, and takes cards once that is verified', async ({ page, world }) => {
  await beginSetup(page, world);
  await fillCompany(page);
  await fillBankAccount(page);
  await expect(page.getByRole('dialog')).toContainText('Novel Cuts Ltd');

  // No screen has this key, so the message must come as an alert on the summary. The next refusal
  // names a field of person 0 and must open that person's screen instead.
  await world.control('world', { refusedField: 'organization.unheardOf' });
  await button(page, 'Submit').click();
  await expect(page.getByRole('alert')).toHaveText(REFUSED);
  await world.control('world', { refusedField: 'individual.email', refusedPerson: 0 });
  await button(page, 'Submit').click();
  await seeStep(page, 'Tell us about this person');
  await expect(page.getByText(REFUSED)).toBeVisible();
  await page.goBack();

  // Nothing clears the last refusal, yet this third press is expected to get through to the second
  // factor.
  await button(page, 'Submit').click();
  await passSecondFactor(page, world);
  await expect(page).toHaveURL(PAYMENTS);
  await expect(page.locator('header').getByText('Being verified')).toBeVisible();
  await world.advance('PT3H');
  await expect(page.locator('header').getByText('Active')).toBeVisible();
  // The field shows 12-34-56 while it is filled in, but the bare digits have to be sent.
  expect(await sentFields(world)).toContainEqual(
    expect.objectContaining({ key: 'bankAccount.accountIdentification.sortCode', value: '123456' }),
  );
  // One request has to serve the whole set-up, through all its screens, both refusals and the step
  // back.
  expect(await world.log('settings_legalEntityFieldConfigurations')).toHaveLength(1);

  // beginSetup came in by the link on this page. The title is awaited first, because a link also
  // counts as hidden while the page is still empty.
  await page.goto('/setup/sales/tipping');
  await expect(pageTitle(page)).toBeVisible();
  await expect(page.getByRole('link', { name: 'Learn more' })).toBeHidden();
});

test('what one window has sent in, another asks no more', async ({ page, world, openAs }) => {
  await world.control('world', { verification: 'ask' });
  await world.control('card-payments', { state: 'Verifying' });
  await world.advance('PT3H');
  const other = await openAs('owner');
  // Both windows get as far as the upload before either submits, so the second one holds a
  // complete form when the first overtakes it.
  for (const window of [page, other]) {
    await window.goto(PAYMENTS);
    await window.getByRole('button', { name: 'Verify details' }).click();
    await window.getByRole('radio', { name: 'Passport' }).check();
    await upload(window);
  }
  await goOn(page);
  await button(page, 'Submit').dblclick();
  await passSecondFactor(page, world);
  await expect(page.locator('header').getByText('Being verified')).toBeVisible();

  await goOn(other);
  await expect(other.getByText('These details have already been sent.')).toBeVisible();
  // Going straight to the address of a new account must lead back to the payments page and leave a
  // single legal entity.
  await other.goto(`${PAYMENTS}/enable-payment-processing/new-account`);
  await button(other, 'Get started').click();
  await expect(other).toHaveURL(PAYMENTS);
  await expect(qa(other, 'legal-entity')).toHaveCount(1);
});

test.describe('on a line that drops an answer', () => {
  test('a sole trader mends what the provider refuses, and finds everything again another day', async ({
    page,
    world,
  }) => {
    await beginSetup(page, world);
    const type = page.getByRole('combobox', { name: 'Type of business' });
    await type.selectOption('Company');
    await field(page, 'Legal name').fill('Bell Ltd');
    await type.selectOption('Sole trader / Freelancer');
    await field(page, 'First name').fill('Ana');
    // Changing the type and back must not lose what was typed for the other type.
    await type.selectOption('Company');
    await expect(field(page, 'Legal name')).toHaveValue('Bell Ltd');
    await type.selectOption('Sole trader / Freelancer');
    await goOn(page);
    await fillAddress(page, '1 Long Lane');

    await button(page, 'Options').click();
    await page.getByRole('menuitem', { name: 'Save and exit' }).click();
    await expect(page.locator('header').getByText('Incomplete setup')).toBeVisible();
    await page.getByRole('button', { name: 'Complete set up' }).click();
    await expect(field(page, 'Address')).toHaveValue('1 Long Lane');
    // The reload empties the page's memory. The storage check further down shows that the address
    // isn't kept in the browser either.
    await page.reload();
    await expect(field(page, 'City')).toHaveValue('London');
    await goOn(page);

    await fillPerson(page, { isOwner: true });
    await fillBankAccount(page);
    await world.control('world', { refusedField: 'individual.phone.number' });
    await button(page, 'Submit').click();
    await seeStep(page, 'Tell us about you');
    await expect(page.getByText(REFUSED)).toBeVisible();
    await expect(field(page, 'Email')).toHaveValue('ana@bell.example');

    const keys = (await sentFields(world)).map(({ key }) => key);
    // Bell Ltd was typed, but the type ended as a sole trader, so nothing of the company may be
    // sent.
    expect(keys.filter((key) => key.startsWith('organization.'))).toEqual([]);
    expect(
      await page.evaluate(() => JSON.stringify([{ ...localStorage }, { ...sessionStorage }, location.href])),
    ).not.toContain('Long Lane');

    await field(page, 'Mobile number').fill('7700900124');
    await goOn(page);
    await seeStep(page, 'Check your details');
    await button(page, 'Submit').click();
    await askForCode(page);
    // Set after the code is asked for and before it is entered, so that the rule meets the submit
    // that follows the code and not the press above.
    await world.rule({ operation: 'verification_submit', lost: true });
    await enterCode(page, world);
    await expect(page.getByRole('alert')).toBeVisible();
    // The page may hear that everything has arrived, and close, before anybody can press again.
    await button(page, 'Submit')
      .click({ timeout: 5_000 })
      .catch(() => {});
    await expect(page.locator('header').getByText('Being verified')).toBeVisible();
    // Whether or not the second press happened, there must be one entity with one list item.
    await expect(qa(page, 'legal-entity')).toHaveCount(1);
    await expect(qa(page, 'legal-entity').getByRole('listitem')).toHaveCount(1);
  });
});
