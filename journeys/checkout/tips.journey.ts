/*
 * These browser tests follow a tip from the settings that define it to the sale that charges it.
 * The settings are changed on the tipping page or with a request as the owner, and then a new sale
 * shows which buttons the till offers and for what amounts. Many amounts rest on one Fringe trim
 * at £12.00, so 10%, 15% and 20% come to £1.20, £1.80 and £2.40. Several tests make the test world
 * fail or fall silent first, to see that the till keeps its state. The helpers leave the page at a
 * known step, and a test must call them in the order of the sale: cart, tips, payment.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { saveAsOwner } from '#journeys/asOwner.ts';
import { findCase, SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { expect, SANDBOX, test, type World } from '#journeys/harness.ts';
import { tabTo } from '#journeys/keys.ts';
import { button, qa } from '#journeys/locators.ts';
import { dialog, field, rows, save, writes } from '#journeys/settings/settingsPage.ts';
import { checkout_updateOrderItems } from '#src/checkout/data/checkoutMutations.graphql.ts';
import { order as orderQuery } from '#src/checkout/data/checkoutOrder.graphql.ts';
import { add, cart, checkout, lineUpCash, openNewSale, saleTitle, SHAMPOO, toPay, total } from './counter.ts';

const TIPPING = '/setup/sales/tipping';
const DRAWER = '[role="dialog"].root-container';
/**
 * Matches a name that begins with a number, a percent sign and a pound amount, such as "12.5%
 * £7.50". "No tip" and "Custom tip" do not match, so a count of these buttons is a count of the
 * percentages on offer.
 */
const percentages = (page: Page) => checkout(page).getByRole('button', { name: /^[\d.]+% £/ });
/**
 * A text may stand on the page more than once, and a strict locator would fail on that, so the
 * first match is enough.
 */
const shown = (page: Page, text: string | RegExp) => expect(page.getByText(text).first()).toBeVisible();

async function expectOffered(page: Page, ...names: string[]) {
  for (const name of names) await expect(button(page, name)).toBeVisible();
  // The loop proves that the named tips are there; the count proves that there are no others.
  // After a change of location, a leftover button of the old one would make it four instead of
  // three.
  await expect(percentages(page)).toHaveCount(names.length);
}

async function openTipping(page: Page) {
  await page.goto(TIPPING);
  await expect(button(page, 'Edit default tip values')).toBeVisible({ timeout: SALON_IS_BUILT });
}

/**
 * Ends on the tips step with one item of £12.00 in the cart, which the amounts on the tip buttons
 * of the calling tests are worked out from.
 */
async function reachTips(page: Page, world: World) {
  await openNewSale(page, world);
  await add(page, 'Fringe trim');
  await button(page, 'Continue to tips').click();
}

/**
 * Overrides the price of an item by request, without going through the item's dialog. The order
 * must already exist, because its id is read from the address of the page. The request leaves from
 * the page's own browser context and so carries its cookies. Nothing here waits for the screen to
 * catch up, so the caller has to expect the new total before it goes on.
 */
async function priceFirstItem(page: Page, basePrice: string) {
  const orderId = new URL(page.url()).searchParams.get('checkout-order-id');
  const ask = async (query: unknown, variables: object) => {
    const headers = { 'X-Requested-With': 'XMLHttpRequest' };
    const answer = await page.request.post(`${SANDBOX}/graphql`, { headers, data: { query, variables } });
    return (await answer.json()).data;
  };
  // The item's id is known only to the server, so the order is fetched first. Just the first item
  // is priced, and an order without items would throw here.
  const [{ id }] = (await ask(orderQuery, { id: orderId })).order.items;
  await ask(checkout_updateOrderItems, { input: { orderId, items: [{ id, overrides: { basePrice } }] } });
}

test('what is added is read out with the new total, and a refused tip keeps the focus', async ({
  page,
  world,
}) => {
  await reachTips(page, world);
  await expect(qa(page, 'said-polite')).toHaveText(/^Fringe trim added. The total is now £\d+/);
  await button(page, /^Custom/).click();
  await page.getByRole('textbox', { name: 'Custom tip' }).fill('0');
  // The button is reached and pressed by keyboard because the next line is about focus: after the
  // refusal of 0 it has to be back in the field that needs correcting.
  await tabTo(button(page, 'Add tip'), 'Enter');
  await expect(page.getByRole('textbox', { name: 'Custom tip' })).toBeFocused();
});

test('a till that is open follows when a colleague switches tips off', async ({ page, world }) => {
  await openNewSale(page, world);
  await add(page, 'Fringe trim');
  // Shows that tips were on when the sale began. Without this, the last line would also pass at a
  // till that had never offered them.
  await expect(button(page, 'Continue to tips')).toBeVisible();
  const attributes = { enabledInPointOfSale: false };
  // The page is not reloaded after this, so the changed button can only come from the open till
  // taking up the new setting.
  await saveAsOwner(world, 'PUT /api/provider-tip-settings-data/5?__pid=5', { attributes });
  await expect(button(page, 'Continue to payment')).toBeVisible();
});

test('the workspace and one location offer their own tips, and the sale names who gets it', async ({
  page,
  world,
}) => {
  await openTipping(page);
  expect(await violations(page, 'main')).toEqual([]);
  await button(page, 'Edit default tip values').click();
  // Two different mistakes go into one attempt: 10 repeats the first value and 120 is above the
  // limit of 100. Both messages must appear after the same click.
  await field(page, 'Tip value 2').fill('10');
  await field(page, 'Tip value 3').fill('120');
  await button(page, 'Save').click();
  await shown(page, 'This value already exists');
  await shown(page, 'Enter a percentage between 0 and 100');
  await field(page, 'Tip value 2').fill('15');
  await field(page, 'Tip value 3').fill('20');
  await save(page);

  await button(page, 'Edit tip calculation').click();
  await field(page, 'Products').uncheck();
  // The refusal holds for one request. The same form is saved again below without lifting the
  // rule, and that time it goes through.
  await world.rule({ method: 'PUT', address: 'provider-tip-settings-data', status: 500 });
  await button(page, 'Save').click();
  await shown(page, 'Something went wrong, couldn’t edit tip settings');
  // The unticked box has to survive the failed save, so that a second try sends the same choice
  // without entering it again.
  await expect(field(page, 'Products')).not.toBeChecked();
  await save(page);
  await shown(page, /^All items except Products/);
  await shown(page, '10% · 15% · 20%');

  await rows(page, 'Locations').filter({ hasText: 'Shoreditch' }).click();
  // A location that follows the workspace shows the values but does not let them be edited. They
  // open up once "Custom for location" is chosen.
  await expect(field(page, 'Tip value 1')).toBeDisabled();
  await field(page, 'Tipping').selectOption('Custom for location');
  // The last value goes first, so the label used by the next click cannot have shifted.
  await button(page, 'Remove Tip value 3').click();
  await button(page, 'Remove Tip value 2').click();
  // A decimal comma is accepted: "12,5" is saved and shown as 12.5%.
  await field(page, 'Tip value 1').fill('12,5');
  // This location counts products towards the tip while the workspace has just stopped doing so.
  // That difference is what the amounts in the sale below tell apart.
  await field(page, 'Products').check();
  expect(await violations(page, '[role="dialog"]')).toEqual([]);
  await save(page);
  await shown(page, 'Custom for location · 12.5%');

  await openNewSale(page, world);
  await button(page, 'Location: Marylebone').click();
  await page.getByRole('option', { name: 'Shoreditch' }).click();
  await add(page, 'Fringe trim', 'Colour conditioner, 250 ml');
  await priceFirstItem(page, '40');
  // The service now costs £40 and the conditioner adds £20. Waiting for the sum makes sure that
  // the tips are worked out from the new price.
  await expect(total(page)).toContainText('£60.00');
  await button(page, 'Continue to tips').click();
  // Products count here, so the tip is 12.5% of the whole £60.00, which is £7.50.
  await expectOffered(page, '12.5% £7.50');
  await button(page, 'Cart').click();
  await button(page, 'Location: Shoreditch').click();
  await page.getByRole('option', { name: 'Marylebone' }).click();
  await button(page, 'Continue to tips').click();
  // The same cart at a location with the workspace settings: the conditioner is left out, and 10%,
  // 15% and 20% are taken of £40.00 only.
  await expectOffered(page, '10% £4.00', '15% £6.00', '20% £8.00');
  await button(page, '15% £6.00').click();
  await shown(page, 'Tip goes to Priya Nair');
  expect(await violations(page, DRAWER)).toEqual([]);
  await button(page, 'Continue to payment').click();
  // £60.00 for the items and £6.00 for the tip.
  await lineUpCash(page, '66');
  await button(page, 'Pay now').click();
  await expect(qa(page, 'sale-total')).toContainText('£66.00');
  await expect(page.locator(DRAWER)).toContainText(/Tip.*Priya.*£6.00/);
});

test('nothing is saved before the settings are there; locations are edited together', async ({
  page,
  world,
}) => {
  // The first load of the settings fails. "Save" must stay away until they have arrived, or a form
  // without the real values could be written over them.
  await world.rule({ method: 'GET', address: 'provider-tip-settings-data', status: 500 });
  await page.goto(`${TIPPING}/tip-calculation`);
  await expect(button(page, 'Retry')).toBeVisible({ timeout: SALON_IS_BUILT });
  await expect(button(page, 'Save')).toBeHidden();
  await button(page, 'Retry').click();
  await field(page, 'Taxes').selectOption('Without taxes');
  await save(page);
  await shown(page, '10% · 15% · 20%');

  // The name has to match exactly, and looking fields up inside the row keeps equal labels of
  // different locations apart.
  const row = (name: string) => page.getByRole('group', { name, exact: true });
  await button(page, 'Bulk edit').click();
  // The row still follows the workspace, so its own fields are locked until its type is changed.
  await expect(row('Richmond').getByLabel('Online')).toBeDisabled();
  await row('Richmond').getByLabel('Type').selectOption('Custom for location');
  await row('Richmond').getByRole('button', { name: 'Edit tip calculation' }).click();
  await field(page, 'Products').uncheck();
  await dialog(page).getByRole('button', { name: 'Save' }).click();
  // The inner dialog has handed its choice back to the row. It is sent with the rest when the
  // outer dialog is saved.
  await expect(row('Richmond').getByRole('textbox')).toHaveValue(/^All items except Products/);
  await row('Richmond').getByLabel('Online').selectOption('Yes');
  for (const name of ['Marylebone', 'Shoreditch']) await row(name).getByRole('checkbox').check();
  // A ticked row is locked, since it is about to be edited together with the other ticked ones.
  await expect(row('Marylebone').getByLabel('Type')).toBeDisabled();
  await button(page, 'Edit 2 locations').click();
  await field(page, 'Tipping').selectOption('Custom for location');
  await dialog(page).getByRole('switch', { name: 'Ask for a tip at the point of sale' }).uncheck();
  await field(page, 'Tip value 1').fill('5');
  await dialog(page).getByRole('button', { name: 'Save' }).click();
  // Only the first value was changed. The other two are still the 15 and 20 the form started with.
  await expect(row('Shoreditch')).toContainText('5% · 15% · 20%');
  // The inner dialog is gone and the one for bulk editing is still open, so the save below is that
  // of the outer one.
  await expect(page.getByRole('dialog')).toHaveCount(1);
  expect(await violations(page, '[role="dialog"]')).toEqual([]);
  await save(page);
  // One write for each changed location: Richmond from its own row, Marylebone and Shoreditch from
  // the joint edit.
  expect(await writes(world, '/tip-settings')).toHaveLength(3);
  // An array asks for exactly as many rows as it has entries, so Hackney is the only location left
  // on the defaults.
  await expect(rows(page, 'Locations').filter({ hasText: 'Workspace defaults' })).toHaveText([/Hackney/]);

  await openNewSale(page, world);
  await add(page, 'Fringe trim');
  // Asking at the point of sale was switched off in the joint edit, so the sale skips the tips
  // step.
  await expect(button(page, 'Continue to payment')).toBeVisible();
});

test('without card payments only the counter asks for tips', async ({ page, world }) => {
  await world.seed({ salon: 'new business' });
  await openTipping(page);
  await shown(page, 'Low cost, safe and simple payments with Quorvel');
  const switches = page.getByRole('switch');
  await expect(switches.nth(1)).toBeDisabled();
  await expect(switches.nth(2)).toBeDisabled();
  await switches.first().check();
  // The switch saves by itself, without a button. The write has to be seen before the reload,
  // which could otherwise cut the request off.
  await expect.poll(() => writes(world, 'provider-tip-settings-data')).toHaveLength(1);
  await page.reload();
  await expect(switches.first()).toBeChecked();
});

test('a failed tip changes nothing; a changed one drops what was lined up', async ({ page, world }) => {
  await reachTips(page, world);
  // Set only after the tips step is reached, so that choosing the tip is what fails.
  await world.rule({ operation: 'checkout_setTipAmount', status: 500 });
  await button(page, '20% £2.40').click();
  await shown(page, 'Failed to apply the tip');
  // The choice falls back to what the order really has, instead of showing a tip that was not
  // taken.
  await expect(button(page, 'No tip')).toHaveAttribute('aria-pressed', 'true');
  await expect(cart(page)).not.toContainText('Tips');

  await button(page, '10% £1.20').click();
  await button(page, 'Split tip').click();
  await button(page, 'Add team member').click();
  await button(page, 'Save').click();
  await button(page, '20% £2.40').click();
  // £12.00 and 20% of it make £14.40. The split was made for the tip of £1.20 and must carry over
  // to the new amount, as the next line checks.
  await expect(toPay(page)).toContainText('£14.40');
  await shown(page, /^Split tip: 50% Priya Nair and 50% /);
  await button(page, 'Continue to payment').click();
  // More than the £14.40 that is due. Removing the tip then changes the total, and the payment
  // lined up for the old total has to go, which leaves the full £12.00 to pay.
  await lineUpCash(page, '20');
  await cart(page).getByRole('button', { name: 'Tips' }).click();
  await button(page, 'Remove tip').click();
  await shown(page, 'The total has changed, so the payments you added were removed.');
  await expect(toPay(page)).toContainText('To pay£12.00');
});

test('a terminal asks the client, until they answer or somebody chooses', async ({ page, world }) => {
  // Sends the question to the terminal called Front desk. "Upstairs" must not be among the
  // choices.
  async function ask() {
    await button(page, 'Tip on terminal').click();
    await expect(button(page, 'Upstairs')).toBeHidden();
    await button(page, 'Front desk').click();
  }
  await world.control('world', { terminal: 'silent' });
  await reachTips(page, world);
  await ask();
  await shown(page, 'Waiting for the client on Front desk');
  // A choice made at the till ends the wait for a terminal that has not answered.
  await button(page, 'No tip').click();
  await expect(page.getByText('Waiting for the client')).toBeHidden();
  // From here the terminal answers, so asking again ends with a tip of 15%, £1.80 on £12.00.
  await world.control('world', { terminal: 'approve' });
  await ask();
  await expect(button(page, '15% £1.80')).toHaveAttribute('aria-pressed', 'true');
});

test.describe('on a small phone', () => {
  test.use({ viewport: { width: 360, height: 700 } });

  test('a custom tip is split between three by keyboard, to the penny', async ({ page, world }) => {
    const { locationId } = await findCase(world, 'a deposit');
    await page.goto(`/calendar/drawer/new-sale/services?location_id=${locationId}`);
    await button(page, 'Fringe trim').click({ timeout: SALON_IS_BUILT });
    await shown(page, 'To pay · £12.00');
    await tabTo(button(page, 'Continue to tips'), 'Enter');
    await tabTo(button(page, 'Custom tip'), 'Enter');
    await expect(field(page, 'Custom tip')).toBeFocused();
    await page.keyboard.type('10');
    await page.keyboard.press('Enter');
    await expect(button(page, /^Custom tip £10.00/)).toBeFocused();
    await tabTo(button(page, 'Split tip'), 'Enter');
    await tabTo(button(page, 'Add team member'), 'Enter');
    // Focus stays on "Add team member" after the first press, so a second Enter adds the third
    // person without tabbing again.
    await page.keyboard.press('Enter');
    const shares = page.getByRole('textbox', { name: /^Tip for/ });
    // £10.00 split by three is £3.33 each, which leaves a penny over. One share takes it, so the
    // three add up to £10.00 again and not to £9.99.
    for (const [index, amount] of ['3.33', '3.34', '3.33'].entries())
      await expect(shares.nth(index)).toHaveValue(amount);
    expect(await violations(page, '[aria-label="Edit tips"]')).toEqual([]);
    await tabTo(button(page, 'Save'), 'Enter');
    await shown(page, /^Split tip: 33% Priya Nair, 33% .+ and 33% /);
    // A ratio of 1 asks for the whole text to be in view, which a small screen could easily cut
    // off.
    await expect(page.getByText('To pay · £22.00')).toBeInViewport({ ratio: 1 });
    await expect(page.getByRole('dialog', { name: 'Edit tips' })).toBeHidden();
    await button(page, 'Cart (1)').click();
    await expect(cart(page)).toContainText('Tips£10.00');
    await cart(page).getByRole('button', { name: 'Continue to payment' }).click();
    await lineUpCash(page, '22');
    await button(page, 'Pay now').click();
    await expect(saleTitle(page)).toBeVisible();
    await expect(page.locator(DRAWER)).toContainText(/Tip.*£10.00/);
    await expect(qa(page, 'sale-total')).toContainText('£22.00');
  });
});

test.describe('without the right to add tips or to take cash', () => {
  test.use({ person: 'stylist' });

  test('there is no such step, also by its address, and cash says why it is off', async ({ page, world }) => {
    await openNewSale(page, world);
    await add(page, SHAMPOO);
    await expect(button(page, 'Continue to payment')).toBeVisible();
    // Swaps the step in the address for the tips step and keeps the query, so the same order is
    // opened. The pattern stops at the question mark.
    await page.goto(page.url().replace(/new-sale[^?]*/, 'new-sale/tips'));
    await expect(page.getByRole('heading', { name: 'Payment', exact: true })).toBeVisible();
    await expect(checkout(page)).not.toContainText('Tips');
    // The reason is part of the button's name, so it is also read out and not just shown.
    await expect(button(page, 'Cash No permission')).toBeDisabled();
  });
});
