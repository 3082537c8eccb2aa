/*
 * Checks the amounts an appointment shows while it is edited, after it is saved and at the
 * checkout: manual prices, discounts, memberships, packages, deposits, tax and service charges.
 * Most tests start a booking with begin, open one line with edit, change it, close it with done
 * and compare the footer's total; openBooked, openEdit and saveEdit then repeat that on the stored
 * appointment. The first group runs once per pricing mode, and its tests use the name of that
 * mode's preview operation to count or delay requests. Expected amounts are written out, so a
 * change to the demo prices changes them too.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { bookings, findCase, SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { expect, SANDBOX, test, type World } from '#journeys/harness.ts';
import { typeAtCaret } from '#journeys/keys.ts';
import { chooseStatus } from './acting.ts';
import {
  drawer,
  FREE_DAY,
  items,
  offers,
  openFreeDay,
  pickClient,
  pickService,
  press,
  pressSlot,
  save,
} from './booking.ts';
import { boxOf, button } from '#journeys/locators.ts';

/**
 * Both flags are switched off together. The group that uses them expects the same texts and
 * amounts as the group with price modifiers.
 */
const MODIFIERS_OFF = {
  MURVEX_SINGLE_DISCOUNT_PRICE_MODIFIERS_ENABLED: false,
  MURVEX_MULTIPLE_DISCOUNTS_PRICE_MODIFIERS_ENABLED: false,
};
/**
 * The preview field names the GraphQL operation that calculates prices in that mode. Tests that
 * count or delay price requests have to use it, because a fixed name would match nothing in the
 * other mode.
 */
const PRICINGS = [
  { pricing: 'with price modifiers', flags: {}, preview: 'orderPreviewV2' },
  { pricing: 'without price modifiers', flags: MODIFIERS_OFF, preview: 'purchaseOrderPreview' },
];

const editor = (page: Page) => page.getByRole('region', { name: 'Edit service' });
/**
 * Takes the last match because more than one textbox with the same name can be on the page at
 * once; the most recently opened one comes last in the document.
 */
const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true }).last();
const total = (page: Page) => page.locator('[data-qa="appointment-expandable-footer-action"]').last();
const summary = (page: Page) => page.locator('[data-qa="appointment-expandable-footer"]').last();

/**
 * Leaves an unsaved booking at Tomasz's 10 o'clock slot with one service in it. The client, if
 * given, is picked before the service, so the first price already takes the client's membership or
 * package into account.
 */
async function begin(page: Page, world: World, service: string, client?: string) {
  await openFreeDay(page, world);
  await pressSlot(page, 'Tomasz', 10);
  if (client) await pickClient(page, client);
  await pickService(page, service);
}

/**
 * The place counts from 0 in the order of the booked lines, so edit(page, 1) opens the second
 * service.
 */
async function edit(page: Page, place = 0) {
  await items(page).nth(place).getByRole('button').first().click();
  await expect(editor(page)).toBeVisible();
}

/**
 * Waiting for the editor to disappear matters: the total and the lines behind it are read straight
 * afterwards.
 */
async function done(page: Page) {
  await editor(page).getByRole('button', { name: 'Done' }).click();
  await expect(editor(page)).toBeHidden();
}

/** Tabs from the current focus to the footer, which must not cover any control on the way. */
async function tabToFooter(page: Page) {
  // Ends when focus reaches the total. If focus never got there, the loop would run until the
  // test's time limit, which is then the failure.
  for (;;) {
    await page.keyboard.press('Tab');
    if (await total(page).evaluate((element) => element === document.activeElement)) return;
    // The footer moves while prices arrive.
    await expect
      .poll(async () => {
        // The bottom edge of the focused control minus the top edge of the footer. A control
        // ending at 600 above a footer starting at 640 gives -40 and passes; one ending at 660
        // gives 20 and is covered.
        const [focused, footer] = [await boxOf(page.locator(':focus')), await boxOf(total(page))];
        return focused.y + focused.height - footer.y;
      })
      .toBeLessThanOrEqual(0);
  }
}

async function openBooked(page: Page) {
  await bookings(page).first().click();
  await expect(button(page, 'Options')).toBeVisible();
}

/**
 * Pressing a service line in the view leads into the edit form with that service's editor open;
 * done closes it and leaves the form. The pattern lists the services these tests book, so a test
 * with another service has to add its name here.
 */
async function openEdit(page: Page) {
  await expect(total(page)).toBeVisible();
  await press(page, /^(Roots and gloss|Blow-dry|Body wrap|Cut and finish)/);
  await done(page);
}

/**
 * "Options" belongs to the view of a booked appointment, so seeing it again tells that the save
 * went through and the form is closed.
 */
async function saveEdit(page: Page) {
  await press(page, 'Save');
  await expect(button(page, 'Options')).toBeVisible();
}

for (const { pricing, flags, preview } of PRICINGS) {
  test.describe(pricing, () => {
    test.use({ flags });

    test('a discount holds through saving, a reload, an edit of the note and the checkout', async ({
      page,
      world,
    }) => {
      await begin(page, world, 'Roots and gloss');
      await expect(total(page)).toHaveText('Total £95.00');
      await edit(page);
      // Counted before typing, so the requests already made for the first price don't matter
      // below.
      const asked = (await world.log(preview)).length;
      await field(page, 'Manual discount').pressSequentially('15.5');
      // 15.5% off £95.00 is £14.725, which leaves £80.275, shown rounded up as £80.28.
      await expect(editor(page)).toContainText('£95.00£80.28');
      await expect(field(page, 'Manual discount')).toBeFocused();
      // Four characters were typed one by one, yet one preview may be sent for them. Typing with
      // pressSequentially instead of fill is what puts this to the test.
      expect(await world.log(preview)).toHaveLength(asked + 1);
      expect(await violations(page, '.root-container')).toEqual([]);
      await done(page);
      await expect(items(page)).toContainText(/£95.00£80.28.*15.5% off/);
      await expect(total(page)).toHaveText('Total£95.00 £80.28');
      // The new total also has to stand in a status element, which is what screen readers
      // announce; attached is enough, as it need not be visible.
      await expect(drawer(page).getByRole('status').filter({ hasText: 'Total £80.28' })).toBeAttached();
      await save(page);

      await page.reload();
      await openBooked(page);
      await expect(drawer(page)).toContainText(/£95.00£80.28.*15.5% off/);
      await expect(total(page)).toHaveText('Total£95.00 £80.28');
      await openEdit(page);
      // An edit that has nothing to do with prices: saving the note must send the discount back
      // unchanged, which the total of £80.28 then shows.
      await page.getByRole('textbox', { name: 'Note' }).fill('Parks behind the salon');
      await saveEdit(page);
      await expect(drawer(page)).toContainText('Parks behind the salon');
      await expect(total(page)).toHaveText('Total£95.00 £80.28');
      await press(page, 'Checkout');
      await expect(page).toHaveURL(/checkout-order-id/);
      await expect(page.getByRole('dialog').last()).toContainText(/Roots and gloss.*£80.28/);
    });

    test('a typed price is told and reset; what is no price is refused at its field', async ({
      page,
      world,
    }) => {
      await begin(page, world, 'Roots and gloss');
      await edit(page);
      await expect(field(page, 'Price')).toHaveValue('95.00');
      // From £95.00 to £100.00 is told as an increase of £5.00, and Reset brings back the list
      // price. Further down, £90.00 is told as a discount of £5.00 in the same way.
      await field(page, 'Price').fill('100');
      await expect(editor(page)).toContainText('£5.00 manual increase applied. Reset');
      await press(page, 'Reset');
      await expect(field(page, 'Price')).toHaveValue('95.00');
      await expect(editor(page)).not.toContainText('£100.00');

      // Letters are dropped at the field, so the value stays 95.00 without a message. An empty
      // field and a negative amount are accepted as text but answered with an error.
      await field(page, 'Price').fill('abc');
      await expect(field(page, 'Price')).toHaveValue('95.00');
      await field(page, 'Price').fill('');
      await expect(editor(page)).toContainText('Enter a price');
      await field(page, 'Price').fill('-5');
      await expect(editor(page)).toContainText('The amount can’t be negative');
      // With -5 still in the field, Done must not close the editor; it puts focus back on the
      // field that is wrong.
      await press(page, 'Done');
      await expect(field(page, 'Price')).toBeFocused();
      await field(page, 'Price').fill('90');
      await expect(editor(page)).toContainText('£5.00 manual discount applied. Reset');
      await field(page, 'Manual discount').pressSequentially('101');
      await expect(editor(page)).toContainText('A discount can’t be more than 100%');
      // Escape closes the editor while 101% is still refused. The valid price of £90.00 stays and
      // the refused discount leaves no trace in the total.
      await page.keyboard.press('Escape');
      await expect(total(page)).toHaveText('Total £90.00');
      await save(page);
      await bookings(page).first().hover();
      await expect(page.locator('[data-qa=event-popover]')).toContainText('£90.00');
      await openBooked(page);
      await expect(total(page)).toHaveText('Total £90.00');
    });

    test('a membership that is taken off stays off, whatever answers late', async ({ page, world }) => {
      await begin(page, world, 'Blow-dry', 'Hannah Weiss');
      await expect(items(page)).toContainText(/£0.00.*Care club/);
      await edit(page);
      // Holds back the answer to the next preview, so that the request for the price of 40 is
      // still open when the membership is taken off.
      await world.rule({ operation: preview, late: 2500 });
      const isPreview = (request: { postData(): string | null }) =>
        Boolean(request.postData()?.includes(`query ${preview}`));
      // The wait starts before the field is filled; started afterwards, it could miss a request
      // that had already left.
      const leaving = page.waitForRequest(isPreview);
      await field(page, 'Price').fill('40');
      const older = await leaving;
      const membership = editor(page).getByRole('checkbox', { name: 'Care club' });
      await membership.press('Space');
      await expect(editor(page)).toContainText(/£40.00.*Manual price/);
      // The older answer was calculated with the membership still on. It arrives after the newer
      // one has been shown, and the checkbox must not be ticked again by it.
      await (await older.response())!.finished();
      await expect(membership).not.toBeChecked();
      await done(page);
      await expect(total(page)).toHaveText('Total £40.00');
      await save(page);
      await openBooked(page);
      await openEdit(page);
      await expect(total(page)).toHaveText('Total £40.00');
    });

    // The package covers the whole price, so the line reads £0.00 both before and after the edit.
    // Saving a note must not turn the visit back into one that is paid for.
    test('a package pays for a visit, and still does after an edit', async ({ page, world }) => {
      await begin(page, world, 'Cut and finish', 'Hannah Weiss');
      await expect(items(page)).toContainText(/£0.00.*Five cuts/);
      await save(page);
      await openBooked(page);
      await openEdit(page);
      await page.getByRole('textbox', { name: 'Note' }).fill('Parks behind the salon');
      await saveEdit(page);
      await expect(drawer(page)).toContainText('Parks behind the salon');
      await expect(drawer(page)).toContainText(/£0.00.*Five cuts/);
    });

    test('two who discount one appointment at once both keep what they gave', async ({
      page,
      world,
      openAs,
    }) => {
      await begin(page, world, 'Roots and gloss');
      await press(page, 'Add service');
      await pickService(page, 'Blow-dry');
      await save(page);
      const colleague = await openAs('owner');
      await openFreeDay(colleague, world);
      // Both windows have the edit form open before either of them saves; otherwise the second
      // would simply load the first one's discounts.
      for (const window of [page, colleague]) {
        await openBooked(window);
        await openEdit(window);
      }
      await edit(colleague, 0);
      await field(colleague, 'Manual discount').fill('10');
      await done(colleague);
      await press(colleague, 'Add discount');
      // With £95.00 at 10% off and £38.00 untouched, the lines make £123.50. The 20 typed here is
      // a percentage of that, which leaves £98.80.
      await typeAtCaret(colleague, '20');
      await saveEdit(colleague);

      // The open form takes over what the colleague has given.
      await expect(total(page)).toHaveText('Total£133.00 From £98.80');
      // This window now discounts the other service by half, £38.00 to £19.00. The lines make
      // £85.50 + £19.00 = £104.50, and the colleague's 20% off still applies: £83.60.
      await edit(page, 1);
      await field(page, 'Manual discount').fill('50');
      await done(page);
      await saveEdit(page);
      await expect(drawer(page)).toContainText(/£95.00£85.50.*10% off.*£38.00From £19.00.*50% off/);
      await expect(total(page)).toHaveText('Total£133.00 From £83.60');
    });

    test('two equal services and their add-ons keep their own discounts', async ({ page, world }) => {
      // Both bookings of "Body wrap" get the same add-on, so neither the service's name nor the
      // add-on's can tell the lines apart. Discounts have to stick to the line they were given on.
      const withScrub = async () => {
        await page.getByRole('checkbox', { name: 'Foot scrub' }).check();
        await press(page, 'Continue');
      };
      await begin(page, world, 'Body wrap');
      await withScrub();
      await press(page, 'Add service');
      await pickService(page, 'Body wrap');
      await withScrub();
      await edit(page, 0);
      await editor(page).getByRole('checkbox', { name: 'Student' }).check();
      await done(page);
      await edit(page, 1);
      await field(page, 'Manual discount').fill('25');
      // The add-on has an editor of its own in a dialog on top of the service's. It is closed
      // first, then the service's editor.
      await editor(page).getByRole('button', { name: 'Foot scrub' }).click();
      const modal = page.getByRole('dialog', { name: 'Foot scrub' });
      await modal.getByRole('textbox', { name: 'Manual discount' }).fill('50');
      await modal.getByRole('button', { name: 'Done' }).click();
      await done(page);
      // Fixes the order as well as the amounts: the Student deal on the first line, 25% off on the
      // second, and 50% off, £18.00 to £9.00, on the second line's add-on alone.
      const own = /£72.00.*Student.*Foot scrub.*£60.00.*25% off.*Foot scrub£18.00£9.00.*50% off/;
      await expect(drawer(page)).toContainText(own);
      // The total as it stands before saving becomes the measure for the edit form and for the
      // view after a second save, so no sum has to be written out here.
      const agreed = (await total(page).textContent())!;
      await save(page);
      await openBooked(page);
      await openEdit(page);
      await expect(total(page)).toHaveText(agreed);
      await saveEdit(page);
      await expect(drawer(page)).toContainText(own);
      await expect(total(page)).toHaveText(agreed);
    });
  });
}

test.describe('when prices fail', () => {
  test('a new appointment tells so and keeps its choices; an existing one shows the banner', async ({
    page,
    world,
  }) => {
    // A rule set this way fails one preview and is then used up, which is why "Recalculate"
    // succeeds without the rule being removed and why fail is called again before each further
    // failure.
    const fail = () => world.rule({ operation: 'orderPreviewV2', status: 500 });
    await fail();
    await begin(page, world, 'Roots and gloss');
    await expect(page.getByText('Could not calculate prices. Please try again.').first()).toBeVisible();
    await press(page, 'Recalculate');
    await expect(total(page)).toHaveText('Total £95.00');
    await fail();
    await press(page, 'Add discount');
    await typeAtCaret(page, '10');
    await expect(page.getByText('Could not update prices. Please try again.').first()).toBeVisible();
    await press(page, 'Recalculate');
    // The 10 typed before the failure was kept: 10% off £95.00 gives £85.50 without typing it
    // again.
    await expect(total(page)).toHaveText('Total£95.00 £85.50');
    await save(page);

    await page.getByRole('button', { name: 'Today' }).click();
    await expect(page.getByText(/^Could not/)).toHaveCount(0);
    // Set before the booking is opened, so that the view's own price request is the one that
    // fails.
    await fail();
    await bookings(page).first().click();
    await expect(drawer(page)).toContainText(
      'We couldn’t calculate prices. The amounts shown may be incorrect.',
    );
    // With prices missing, the view must not present the discounted total as if it were known. It
    // shows the banner instead of the "Could not" messages of a new appointment.
    await expect(drawer(page)).not.toContainText('£85.50');
    await expect(page.getByText(/^Could not/)).toHaveCount(0);
    await press(page, 'Retry');
    await expect(drawer(page)).not.toContainText('We couldn’t calculate prices.');
  });
});

test('on a phone and by keys: ten pounds off three services, and the footer that unfolds', async ({
  page,
  world,
}) => {
  await begin(page, world, 'Fringe trim');
  // The window shrinks after begin, because the slot is pressed in the wide calendar.
  await page.setViewportSize({ width: 360, height: 740 });
  for (const place of [0, 1, 2]) {
    if (place) {
      await press(page, 'Add service');
      await pickService(page, 'Fringe trim');
    }
    await edit(page, place);
    // One walk along the form with one service in it is enough to check that the footer covers
    // nothing; the later rounds add lines of the same kind.
    if (!place) await tabToFooter(page);
    await field(page, 'Price').fill('10');
    await done(page);
  }
  await button(page, 'Add discount').press('Enter');
  await typeAtCaret(page, '10');
  // Two tabs and Enter switch the discount from percent to pounds and apply it. As a percentage,
  // 10 would leave £27.00 of the £30.00; the £20.00 below shows that pounds were chosen.
  await page.keyboard.press('Tab');
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  await expect(total(page)).toHaveText('Total£30.00 £20.00');
  await total(page).press('Enter');
  // The £20.00 left to pay contains its tax: £20.00 / 1.2 is about £16.67, and the rest, about
  // £3.33, is tax. The last digit is left open.
  await expect(summary(page)).toContainText(/discounts\)£30.00Cart discount−£10.00Subtotal£16.6\dTax£3.3\d/);
  expect(await violations(page, '.root-container')).toEqual([]);
  // The drawer's content may be no wider than the phone's window, otherwise it would scroll
  // sideways.
  expect(await drawer(page).evaluate(({ scrollWidth }) => scrollWidth)).toBeLessThanOrEqual(360);
});

test.describe('the stylist', () => {
  test.use({ person: 'stylist' });

  test('is offered no discount and no price, and is refused one that she sends all the same', async ({
    page,
    world,
  }) => {
    // The refusal also ends up in the console, so the harness is told to expect it before it
    // happens.
    world.expectFailure(
      'Console error: CombinedError: [GraphQL] You need the permission CAN_DISCOUNT_APPOINTMENTS for this.',
    );
    await page.goto(`/calendar/drawer/new-appointment?appt_startDate=${FREE_DAY}&appt_startTime=36000`);
    await expect(offers(page).first()).toBeVisible({ timeout: SALON_IS_BUILT });
    await pickService(page, 'Keratin smoothing');
    await expect(total(page)).toBeVisible();
    await expect(button(page, 'Add discount')).toBeHidden();
    // The service's editor still opens for her, but nothing in it may mention a discount, a deal
    // or a price.
    await edit(page);
    await expect(editor(page)).not.toContainText(/discount|Student|Price/i);
    await done(page);

    // The page gives her no way to enter a discount, so one is written into the request on its way
    // out. This checks that the server refuses it too and that the page shows the refusal.
    // Requests without a body or without an empty discount go on unchanged.
    await page.route('**/graphql*', (route) =>
      route.continue({
        postData: route
          .request()
          .postData()
          ?.replace('"discount":null', '"discount":{"type":"FIXED","value":"5"}'),
      }),
    );
    await press(page, 'Save');
    await expect(page.getByText('You don’t have permission').first()).toBeVisible();
  });
});

for (const salon of ['main', 'Budapest']) {
  test(`${salon}: the lines add up with tax in the price, on top and as a group, and a service charge`, async ({
    page,
    world,
  }) => {
    await world.seed({ salon });
    const headers = { 'X-Requested-With': 'journey' };
    const send = async (method: string, path: string, data: object) =>
      (await page.request.fetch(SANDBOX + path, { method, headers, data, failOnStatusCode: true })).text();
    // Each query and mutation names its result "it", so one line can unpack all of them.
    const ask = async (query: string) => JSON.parse(await send('POST', '/graphql', { query })).data.it;
    const add = async (path: string, data: object) => JSON.parse(await send('POST', path, { data })).data.id;

    await page.goto('/calendar?view=day&date=2026-03-20');
    const box = await bookings(page).first().getAttribute('id', { timeout: SALON_IS_BUILT });
    // The number after the last dash in the grid element's id is the booking id, from which the
    // appointment and its location are looked up.
    const { id, location } = await ask(
      `{ it: Appointments_appointment(bookingId: ${box!.split('-').at(-1)}) { id location { id } } }`,
    );
    const drafts = await ask(
      '{ it: Checkout_orders(first: 9) { edges { node { serviceCharges { serviceChargeTemplateId } } } } }',
    );
    // Takes the first template id found in any of the salon's orders, by pattern from the JSON
    // text, as most orders may have no service charge at all.
    const templateId = /TemplateId":"(\d+)/.exec(JSON.stringify(drafts))![1];
    const write = (name: string, input: string) =>
      ask(`mutation { it: Checkout_${name}(input: { ${input} }) { order { id } } }`);
    // A ready piece of GraphQL input that the later mutations put in front of their own fields.
    const orderId = `orderId: ${(await write('initializeOrder', `appointmentIds: [${id}]`)).order.id}`;
    await write('addServiceCharge', `${orderId}, serviceChargeTemplateId: ${templateId}`);
    await write('keepOrder', orderId);

    async function totalThatAddsUp() {
      // The odd percentage makes the lines come out with fractions of the smallest coin, so the
      // rounding of the parts has to agree with the rounding of the whole. It is sent again on
      // each pass, after the tax settings have changed.
      await write('setOrderDiscount', `${orderId}, discount: { type: PERCENTAGE, value: "33.33" }`);
      await page.reload();
      await bookings(page).first().click();
      await expect(total(page)).toContainText('Sale total');
      await total(page).click();
      const amountOf = async (line: string) => {
        const text = await summary(page)
          .locator(`[data-qa^="appointment-expandable-footer-${line}"]`)
          .first()
          .textContent();
        // Takes the figure at the end of the text and keeps its digits: "£1,234.50" becomes
        // 123450. Whole numbers can be added and compared exactly, where 0.1 + 0.2 could not. It
        // works as long as amounts in one salon show the same number of decimals.
        return Number(/[\d,.]+$/.exec(text!)![0].replace(/\D/g, ''));
      };
      // Anchored to the end because the total can show the old amount before the new one, and the
      // last figure is what has to be paid.
      const shown = Number(/[\d,.]+$/.exec((await total(page).textContent())!)![0].replace(/\D/g, ''));
      expect((await amountOf('subtotal')) + (await amountOf('charge')) + (await amountOf('tax'))).toBe(shown);
      if (salon === 'Budapest') await expect(drawer(page)).not.toContainText('.00');
      // The drawer is closed so that the next pass can open the booking in the grid afresh.
      await press(page, 'Close');
      await expect(drawer(page)).toBeHidden();
      return shown;
    }

    const inThePrice = await totalThatAddsUp();
    await send('PUT', '/api/provider/prices-include-tax', {
      data: { attributes: { pricesIncludeTax: false } },
    });
    const onTop = await totalThatAddsUp();
    const rates = [];
    // Two rates that become one group: 4.5 and 3.375 make 7.875 percent together.
    for (const rate of ['4.5', '3.375'])
      rates.push({ id: await add('/api/tax-rates', { attributes: { name: `Levy ${rate}`, rate } }) });
    const group = await add('/api/tax-groups', {
      attributes: { name: 'Both' },
      relationships: { taxRates: { data: rates } },
    });
    await send('PATCH', `/api/locations/${location.id}/default-tax-rates`, {
      data: { relationships: { defaultServiceTaxRate: { data: { id: group } } } },
    });
    const asGroup = await totalThatAddsUp();
    // Tax that is already in the price adds nothing, so that total is the lowest. The group's
    // 7.875 percent on top comes next, and the location's former tax on top is the highest.
    expect(inThePrice).toBeLessThan(asGroup);
    expect(asGroup).toBeLessThan(onTop);
  });
}

test('a deposit leaves less to pay, in the view and while it is edited', async ({ page, world }) => {
  const { bookingIds } = await findCase(world, 'a deposit');
  await page.goto(`/calendar/drawer/appointments/${bookingIds[0]}`);
  await expect(total(page)).toContainText('Left to pay', { timeout: SALON_IS_BUILT });
  // The text is kept from the view, then compared with the edit form and with the view again, so
  // all three have to agree on what the deposit leaves to pay.
  const left = (await total(page).textContent())!;
  await total(page).click();
  await expect(summary(page)).toContainText('−£20.00');
  await page.goto(`/calendar/drawer/appointments/${bookingIds[0]}/edit`);
  await expect(items(page).first()).toBeVisible();
  await expect(total(page)).toHaveText(left);

  await page.goto(`/calendar/drawer/appointments/${bookingIds[0]}`);
  await expect(total(page)).toHaveText(left);
  await chooseStatus(page, 'Cancel');
  await press(page, 'Cancel appointment');
  await expect(page.getByText('Appointment canceled', { exact: true }).first()).toBeVisible();
  await page.goto(`/calendar/drawer/appointments/${bookingIds[0]}`);
  // Once canceled, the appointment shows its plain total of £185.00, and the unfolded summary no
  // longer subtracts the £20.00.
  await expect(total(page)).toHaveText(/^Total\s*£185.00/);
  await total(page).click();
  await expect(summary(page)).toContainText('Subtotal');
  await expect(summary(page)).not.toContainText('−£20.00');
});

test('whoever gives a visit with a deposit to another client reads what to hand back', async ({
  page,
  world,
}) => {
  const { bookingIds } = await findCase(world, 'a deposit');
  await page.goto(`/calendar/drawer/appointments/${bookingIds[0]}/edit`);
  await expect(items(page).first()).toBeVisible({ timeout: SALON_IS_BUILT });
  // The deposit belongs to the client who paid it, so saving with somebody else first asks, and
  // the question names the amount and the way it was paid.
  await press(page, 'Change client');
  await pickClient(page);
  await press(page, 'Save');
  const question = page.getByRole('dialog', { name: 'Update appointment' });
  await expect(question).toContainText(/Give .+ the deposit back: £20.00 \(Cash\)/);
});

test('a membership follows the client', async ({ page, world }) => {
  await begin(page, world, 'Blow-dry');
  await expect(total(page)).toContainText('£38.00');
  // The client is added after the service has a price, the reverse of begin. The line has to be
  // priced again, from £38.00 to £0.00.
  await pickClient(page);
  await expect(items(page)).toContainText(/£0.00.*Care club/);
  await save(page);
  await openBooked(page);
  await expect(drawer(page)).toContainText(/£0.00.*Care club/);
});
