// A barbershop in Berlin, closed on Sunday and Monday, with a colleague who only cuts.
import type { Page } from '@playwright/test';
import { passSecondFactor } from '#journeys/accounts/accountSteps.ts';
import { box, expect, goTo, link } from './gettingAround.ts';
import { test, type World } from '#journeys/harness.ts';
import { button, field, heading, qa } from '#journeys/locators.ts';
import { fillPerson, goOn, seeStep, upload } from '#journeys/payment-processing/verificationSteps.ts';
import { section } from '#journeys/team/formPage.ts';
import {
  addCategory,
  addService,
  DEVICES,
  noDialog,
  payByCard,
  publicPage,
  publishProfile,
  setUpBusiness,
  signUp,
} from './firstDaySteps.ts';

const SALON = 'Haus Lindner';
/**
 * `typed` finds the suggestion, and its postcode is the same as in BERLIN, which is filled in for
 * the owner in person.
 */
const PLACE = { typed: 'kastanien', street: /Kastanienallee/, postcode: '10119' };
const BERLIN = { city: 'Berlin', postcode: '10119' };

/**
 * A new colleague starts out with the services ticked, so “Cut” is only checked and “Colour” taken
 * away. Both services must exist before this runs; book later relies on the difference.
 */
async function addAnn(page: Page) {
  await goTo(page, 'Team');
  await qa(page, 'add-staff-button').click();
  await field(page, 'First name').fill('Ann');
  await section(page, 'services');
  await expect(page.getByRole('checkbox', { name: 'Cut', exact: true })).toBeChecked();
  await page.getByRole('checkbox', { name: 'Colour', exact: true }).uncheck();
  await button(page, 'Save').click();
  await expect(heading(page, 'Ann is on your team').first()).toBeVisible();
  await button(page, 'Done').click();
  await noDialog(page);
}

/**
 * Needs the opening hours on the screen, so it is handed to publishProfile, which calls it at that
 * step. A day that is already off stays off.
 */
async function closeOn(page: Page, ...days: string[]) {
  for (const day of days) await page.getByRole('switch', { name: day }).uncheck();
}

/**
 * Applies for card payments through the setup guide and waits until they are active. Without it,
 * payByCard at the end would have no account to charge through.
 */
async function takeCards(page: Page, world: World) {
  await button(page, 'Continue setup').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Learn more' }).click();
  await link(page, 'Get started').click();
  await button(page, 'Get started').click();
  await seeStep(page, 'Who runs your business?');
  await page.getByRole('combobox', { name: 'Type of business' }).selectOption('Sole trader / Freelancer');
  await goOn(page);
  // It is known from signing up.
  await expect(field(page, 'Address')).toHaveValue('Kastanienallee 52');
  // The city comes along with the suggestion picked in setUpBusiness, though it was never typed.
  await expect(field(page, 'City')).toHaveValue('Berlin');
  await goOn(page);
  await fillPerson(page, { isOwner: true, place: BERLIN });
  await page.getByRole('radio', { name: 'Enter the details manually' }).check();
  await goOn(page);
  await field(page, 'IBAN').fill('DE89 3704 0044 0532 0130 00');
  await upload(page);
  await goOn(page);
  await seeStep(page, 'Are there any ongoing legal proceedings?');
  await goOn(page);
  await button(page, 'Submit').click();
  // Codes only go to what has been confirmed: so far, that is the number.
  await passSecondFactor(page, world, /Text message/);
  await expect(page.locator('header').getByText('Being verified')).toBeVisible();
  // The verification goes by the world's clock. Three hours on it take the status from “Being
  // verified” to “Active”.
  await world.advance('PT3H');
  await expect(page.locator('header').getByText('Active')).toBeVisible();
  // The last four digits of the IBAN above, whose end reads 0130 00.
  await expect(page.getByRole('main')).toContainText('Account ending in 3000');
}

/**
 * A plain name also matches as part of a longer one; the patterns below tie theirs to the
 * beginning.
 */
const choice = (page: Page, name: string | RegExp) => page.getByRole('link', { name });

async function book(client: Page, address: string) {
  await client.goto(address);
  await expect(heading(client, SALON)).toBeVisible();

  // Ann doesn't colour.
  await choice(client, 'Book Colour').click();
  // Robin is awaited first. On a list that hasn't loaded, the absence of Ann would prove nothing.
  await expect(choice(client, 'Choose Robin')).toBeVisible();
  await expect(choice(client, 'Choose Ann')).toHaveCount(0);

  // Starts again from the salon's page, so the choice of “Colour” doesn't carry over.
  await client.goto(address);
  await choice(client, 'Book Cut').click();
  await choice(client, 'Choose Ann').click();
  // Shows that the times have loaded, so that the missing Sunday and Monday in the next check mean
  // closed days and not an empty list.
  await expect(choice(client, /^Saturday,? 21 March, 09:00/)).toBeVisible();
  await expect(choice(client, /^(Sunday|Monday),? \d+ March, /)).toHaveCount(0);
  // Whichever time comes first that Thursday. The owner therefore finds the appointment by name
  // and service, not by the hour.
  await choice(client, /^Thursday,? 19 March, /)
    .first()
    .click();
  await field(client, 'First name').fill('Odalys');
  await field(client, 'Email').fill('odalys@mail.example');
  await button(client, 'Book').click();
  await expect(heading(client, 'You’re booked')).toBeVisible();
}

test.use({ person: null });

for (const [name, device] of Object.entries(DEVICES))
  test.describe(`on a ${name}`, () => {
    test.use(device);

    test('a salon in Germany is booked only when it is open and with whom it should be, and takes a card', async ({
      page,
      world,
      openAs,
    }) => {
      test.setTimeout(600_000);
      // The number has no country code, so the country has to be chosen along with it.
      await signUp(page, world, '1512 3456789', 'Germany');
      await setUpBusiness(page, SALON, PLACE);
      // The order matters: addService needs the Catalog page that addCategory leaves open, and
      // Ann's form can offer only services that exist.
      await addCategory(page);
      await addService(page, 'Cut', '45');
      await addService(page, 'Colour', '90');
      await addAnn(page);
      await takeCards(page, world);
      await publishProfile(page, () => closeOn(page, 'Sunday', 'Monday'));
      // The client gets a window of their own and just the address, so the booking doesn't lean on
      // the owner's session.
      await book(await openAs(null), await publicPage(page));

      await goTo(page, 'Calendar');
      // Afternoon hours are written in the 24-hour way here, unlike the 4:30 of the salon in
      // London.
      await expect(page.getByRole('main')).toContainText('14:00');
      await box(page, 'Odalys, Cut').click();
      await payByCard(page, world, '€45.00');
      await noDialog(page);
    });
  });
