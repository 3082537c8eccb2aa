/*
 * Follows card terminals from a request or a purchase through activation to the checkout, and
 * looks at the list when it can't be read or is shown in Arabic. row, field and choose find things
 * on these pages, and reachPayment fills in an order up to its payment. Failures are set on the
 * world before the press that meets them. orders then counts the purchases sent, so that a lost
 * answer or a second visit to the bank's return can't go unnoticed as another order.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { add, continueToPayment, openNewSale } from '#journeys/checkout/counter.ts';
import { expect, test, type World } from '#journeys/harness.ts';
import { button, heading, pickEntry } from '#journeys/locators.ts';
import { typeCard } from './typedCard.ts';

const PAGE = '/setup/payments/card-terminals';

/**
 * Matches any part of the row's text, so after a rename the row has to be looked up by its new
 * name.
 */
const row = (page: Page, name: string) => page.getByRole('listitem').filter({ hasText: name });
const field = (page: Page, name: string) => page.getByRole('textbox', { name });
/**
 * The button carries the terminal's present name, so that name has to be passed, not an earlier
 * one.
 */
const choose = async (page: Page, of: string, action: string) => {
  await button(page, `Actions for ${of}`).click();
  await page.getByRole('menuitem', { name: action }).click();
};

test('a terminal is activated in three steps, renamed, and offered at the checkout by its new name', async ({
  page,
  world,
}) => {
  world.expectFailure('422 PATCH /api/terminals/:id/activate');
  // The terminal gives no answer for now, which makes the activation fail with the 422 announced
  // above.
  await world.control('world', { terminal: 'silent' });
  await page.goto(PAGE);
  await expect(row(page, 'Upstairs')).toContainText('Ready to activate');
  await choose(page, 'Upstairs', 'Activate');
  await expect(page).toHaveURL(/payment-processing\/\d+\/activate$/);
  await button(page, 'Continue').click();
  // Emptied to see that a name is demanded before the terminal is activated.
  await field(page, 'Name').fill('');
  await button(page, 'Activate').click();
  await expect(page.getByText('Enter a name')).toBeVisible();
  await field(page, 'Name').fill('Upstairs');
  await pickEntry(page, 'Location', 'Shoreditch');
  await button(page, 'Activate').click();
  await expect(page.getByText('The terminal isn’t responding.')).toBeVisible();
  // Checked while the error is showing, so that the dialog is examined together with its message.
  expect(await violations(page, '[role=dialog]')).toEqual([]);

  await world.control('world', { terminal: 'approve' });
  // Name and location have survived the failed attempt, so pressing again is enough.
  await button(page, 'Activate').click();
  await expect(heading(page, 'Upstairs can now take cards')).toBeVisible();
  await button(page, 'Done').click();
  await expect(row(page, 'Upstairs')).toContainText('Online');

  await choose(page, 'Upstairs', 'Rename');
  await field(page, 'Name').fill('First floor');
  await button(page, 'Save').click();
  // The menu is already found under the new name, which also shows that the rename has reached the
  // list.
  await choose(page, 'First floor', 'Enable manual charges');
  await button(page, 'Enable').click();
  await expect(row(page, 'First floor')).toContainText('Takes manual charges');

  await choose(page, 'First floor', 'Activate at another location');
  await button(page, 'Continue').click();
  // The first activation was for Shoreditch, so Marylebone in the row proves the move.
  await pickEntry(page, 'Location', 'Marylebone');
  await button(page, 'Activate').click();
  await button(page, 'Done').click();
  await expect(row(page, 'First floor')).toContainText('Marylebone');

  await openNewSale(page, world);
  await add(page, 'Fringe trim');
  await continueToPayment(page);
  // The sale is opened after the rename, and the button must carry the new name and be ready to
  // press.
  await expect(button(page, /Terminal.*First floor/)).toBeEnabled();
});

test('a request for a terminal knows who asks, and stays open when it is refused', async ({
  page,
  world,
}) => {
  await page.goto(PAGE);
  await button(page, 'Request a terminal').click();
  await button(page, 'Continue').click();
  await button(page, /^Marylebone/).click();
  // Nobody typed these values; the form fills in who is asking. Email and phone number are checked
  // by their pattern alone.
  await expect(field(page, 'First name')).toHaveValue('Priya');
  await expect(field(page, 'Email')).toHaveValue(/@/);
  await expect(field(page, 'Phone number')).toHaveValue(/\d{4}/);

  // Indexes start at 0, so this takes the third option.
  await page.getByRole('combobox', { name: 'Monthly card payments' }).selectOption({ index: 2 });
  await page.getByRole('radio', { name: 'Yes' }).check();
  await field(page, 'Which terminal do you use? (optional)').fill('Another bank');
  // Names are matched by any part of them, so without exact a longer label containing "no" would
  // fit as well.
  await page.getByRole('radio', { name: 'No', exact: true }).check();
  // The first press of "Send request" meets this 500. The second sends the same form again without
  // retyping and gets through.
  await world.rule({ address: 'terminal-inquiry', method: 'POST', status: 500 });
  await button(page, 'Send request').click();
  await expect(page.getByText('Oops, something went wrong')).toBeVisible();
  await expect(field(page, 'First name')).toHaveValue('Priya');
  await button(page, 'Send request').click();
  await expect(heading(page, 'You’ve requested a card terminal!')).toBeVisible();
  // The refused request can be in the log too, so the last POST is taken.
  const sent = (await world.log('terminal-inquiry')).filter(({ method }) => method === 'POST').at(-1)!;
  expect(JSON.stringify(sent.body)).not.toMatch(/solution/i);
  await button(page, 'Ok, got it').click();
  await expect(page.getByText('We’re looking into your request')).toBeVisible();
  // While a request is open, no second one is offered.
  await expect(button(page, 'Request a terminal')).toBeHidden();
});

/**
 * Stops before a payment method is chosen, since the tests differ in how they pay.
 */
async function reachPayment(page: Page) {
  await page.goto(`${PAGE}/purchase`);
  await button(page, /Mobile terminal/).click();
  await field(page, 'Address').fill('12 Chiltern Street');
  await field(page, 'ZIP code').fill('W1U 7PT');
  await field(page, 'City').fill('London');
  await button(page, 'Continue').click();
  await expect(heading(page, 'Review and pay')).toBeVisible();
}

/**
 * A POST about shipping has the same word in its address and would be counted as an order, so it
 * is left out.
 */
const orders = async (world: World) =>
  (await world.log('provider-purchases')).filter(
    ({ method, address }) => method === 'POST' && !/shipping/.test(address),
  );

// The purchase runs once with the flag on and once with it off, because the methods on file are
// read in two ways.
for (const isByGraphql of [true, false])
  test.describe(`with methods on file read by ${isByGraphql ? 'GraphQL' : 'REST'}`, () => {
    test.use({ flags: { TALMOR_USE_GRAPHQL_PAYMENT_METHODS_ON_FILE: isByGraphql } });

    test('a terminal is bought once with a new card, though the answer is lost', async ({ page, world }) => {
      await reachPayment(page);
      await page.getByRole('radio', { name: 'New card' }).check();
      await typeCard(page, '5555 5555 5555 4444');
      // The page gets no answer to its order and so can't tell from it whether the order was
      // placed. The count below must still be one.
      await world.rule({ address: 'api/provider-purchases', method: 'POST', lost: true });
      await button(page, /^Pay/).click();
      await expect(heading(page, 'Your terminal is on its way')).toBeVisible();
      expect(await orders(world)).toHaveLength(1);
      await page.reload();
      await expect(heading(page, 'Your terminal is on its way')).toBeVisible();
      await button(page, 'Done').click();
      // Listed once, even after the lost answer and the reload.
      await expect(page.getByText('Mobile terminal is on its way')).toHaveCount(1);

      await reachPayment(page);
      // The card from the first purchase is now on file and already chosen. This second order is
      // left unpaid.
      await expect(page.getByRole('radio', { name: /4444/ })).toBeChecked();
      await page.goto(PAGE);
      // Moves the world's time on by four days, after which the ordered terminal must be ready to
      // activate.
      await world.advance('P4D');
      await expect(row(page, 'Mobile terminal')).toContainText('Ready to activate');
    });
  });

test('in Amsterdam a terminal is paid through the bank, whose return counts once', async ({
  page,
  world,
}) => {
  await world.seed({ salon: 'Amsterdam' });
  await reachPayment(page);
  await page.getByRole('radio', { name: 'iDEAL' }).check();
  await button(page, 'Continue to your bank').click();
  await button(page, 'Agree').click();
  await expect(page.getByRole('radio', { name: /ING Bank/ })).toBeChecked();
  await button(page, /^Pay/).click();
  await expect(heading(page, 'Your terminal is on its way')).toBeVisible();
  // Going back and reloading repeats part of the way. Neither may place a second order or send the
  // payment details again.
  await page.goBack();
  await page.reload();
  expect(await orders(world)).toHaveLength(1);
  expect((await world.log('/details')).filter(({ method }) => method === 'PUT')).toHaveLength(1);
});

test('terminals that couldn’t be read are not none', async ({ page, world }) => {
  // The failed read must show an error and a way to retry, not the text for an empty list.
  await world.rule({ address: 'api/terminals', status: 500 });
  await page.goto(PAGE);
  await expect(page.getByText('Could not load terminals')).toBeVisible();
  await expect(page.getByText('No card terminals yet')).toBeHidden();
  await button(page, 'Retry').click();
  await expect(row(page, 'Front desk')).toBeVisible();
});

test('in Arabic, too, a serial number reads as it stands on the terminal', async ({ page }) => {
  await page.goto(`${PAGE}?lang=ar`);
  const number = page.getByText('401-220-118').last();
  await expect(number).toBeVisible();
  const [first, last] = await number.evaluate((box) => {
    // The number may sit inside nested elements, so the text nodes are walked until one contains
    // 401. That node has to hold the whole number, because both ranges below are set in it.
    const letters = document.createTreeWalker(box, NodeFilter.SHOW_TEXT);
    let text = letters.nextNode()!;
    while (!text.nodeValue!.includes('401')) text = letters.nextNode()!;
    const start = text.nodeValue!.indexOf('401');
    // "401-220-118" has 11 characters, so start + 10 is its final 8. With start at 0, the two
    // ranges cover places 0 to 1 and 10 to 11.
    return [start, start + 10].map((place) => {
      const digit = document.createRange();
      digit.setStart(text, place);
      digit.setEnd(text, place + 1);
      return digit.getBoundingClientRect().left;
    });
  });
  // The first digit lies to the left of the last, although Arabic runs from right to left.
  expect(first).toBeLessThan(last!);
});
