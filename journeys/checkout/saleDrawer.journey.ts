/*
 * Drives the drawer of a finished sale in a browser, against a world whose clock, settings, stock
 * and failing answers the tests steer. Each test gets its sale either from the seed, by case name,
 * or by ringing one up and paying for it, which leaves that sale open; the actions are then picked
 * from its Options menu. What the page says is compared with what the world kept: requests, mail,
 * downloads and stock. Rules and expected failures have to be in place before the press that runs
 * into them, and amounts to compare are read before the action that might change them.
 */
import { readFile } from 'node:fs/promises';
import { violations } from '#journeys/accessibility.ts';
import { findCase, SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { expect, test } from '#journeys/harness.ts';
import { continueToPayment, add, openNewSale, saleTitle, SHAMPOO, stockOfShampoo } from './counter.ts';
import { choose, openSale, option, payInCash, refundTitle } from './sales.ts';
import { button, pickEntry, qa } from '#journeys/locators.ts';

test('a void that is refused says why; an allowed one returns the stock', async ({ page, world }) => {
  await openSale(page, world, 'a refunded sale');
  // Declared before the choice is made, because choosing the entry is what leads to the 422.
  world.expectFailure('422 GET /api/sales/:id/check-voidance');
  await choose(page, 'Void sale');
  await expect(page.getByText('This sale can’t be voided because it has been refunded.')).toBeVisible();
  // A single GET means the refusal came from the check alone: no DELETE was tried.
  expect((await world.log('/api/sales/')).map(({ method }) => method)).toEqual(['GET']);

  await openNewSale(page, world);
  // Read before the sale so that the end can compare with it: from a stock of n the sale leaves n
  // - 1, and the void has to bring back n.
  const stock = await stockOfShampoo(page);
  await add(page, SHAMPOO);
  await payInCash(page, '22');
  // The first pass meets a 500 and must leave the sale completed; the second repeats the same
  // presses and succeeds. Nothing removes the rule in between, so the test relies on one DELETE
  // using it up.
  for (const fails of [true, false]) {
    if (fails) await world.rule({ method: 'DELETE', address: '/api/sales/', status: 500 });
    await choose(page, 'Void sale');
    // The menu entry only opens the question; this button of the same name confirms it.
    await button(page, 'Void sale').click();
    await expect(page.getByText(fails ? 'Oops, something went wrong' : 'Sale voided')).toBeVisible();
    await expect(qa(page, 'sale-status')).toHaveText(fails ? 'Completed' : 'Voided');
  }
  await openNewSale(page, world);
  expect(await stockOfShampoo(page)).toBe(stock);
});

test('a void puts back onto a gift card what its question names; if the card has expired since, it asks again', async ({
  page,
  world,
}) => {
  await openSale(page, world, 'a sale paid by gift card');
  await choose(page, 'Void sale');
  const question = page.getByRole('dialog', { name: 'Void this sale?' });
  // There is no space before the amount because the texts of neighbouring elements are joined.
  await expect(question).toContainText('Refund to Gift card£30.00');
  await expect(question).not.toContainText('Nothing will be refunded');

  // The id lets the card be changed behind the open dialog, which goes on showing the answer it
  // got earlier.
  const { giftCardId } = (await findCase(world, 'a sale paid by gift card')) as { giftCardId?: string };
  const { now } = (await world.control('clock')) as { now: string };
  // Cutting the clock's time to ten characters leaves the date, so 2026-03-19T08:30:00Z gives
  // 2026-03-19. The card then ends on the current day and is still valid until the clock moves.
  const changed = await page.request.patch(`${world.origin}/services/gift-cards/gift-cards/${giftCardId}`, {
    headers: { 'X-Requested-With': 'XMLHttpRequest' },
    data: { data: { type: 'gift-cards', attributes: { 'expiration-date': now.slice(0, 10) } } },
  });
  // A refused change would otherwise surface only later, as a question that is not asked again.
  expect(changed.ok()).toBe(true);
  // One day on, the expiry date lies in the past, while the dialog still promises the refund to
  // the card. The DELETE is therefore answered with 422.
  await world.advance('P1D');
  world.expectFailure('422 DELETE /api/sales/:id');
  await button(question, 'Void sale').click();
  // The same dialog, narrowed by its new text. It matches nothing until the question has changed,
  // so the second press can't land on the old one.
  const again = question.filter({ hasText: 'What the client gets back has changed.' });
  await expect(again).toContainText('Give the client £30.00 in cash');
  await button(again, 'Void sale').click();
  await expect(page.getByText('Sale voided')).toBeVisible();
});

test('voiding a refund says that its product leaves the stock again, and takes it out', async ({
  page,
  world,
}) => {
  await openNewSale(page, world);
  const stock = await stockOfShampoo(page);
  await add(page, SHAMPOO);
  await payInCash(page, '22');
  await choose(page, 'Refund sale');
  // The button's name goes on with the amount, hence the pattern.
  await button(page, /^Refund £/).click();
  await button(page, 'Confirm refund').click();
  await expect(refundTitle(page)).toBeVisible();
  await choose(page, 'Void refund');
  const question = page.getByRole('dialog', { name: 'Void this refund?' });
  await expect(question).toContainText('its returned products will be taken out of stock');
  await button(question, 'Void refund').click();
  await expect(page.getByText('Refund voided')).toBeVisible();
  await openNewSale(page, world);
  // From a stock of n the sale leaves n - 1, the refund brings back n, and voiding the refund
  // takes one out again.
  expect(await stockOfShampoo(page)).toBe(stock - 1);
});

test('voiding a sale of a month that is over names the month and suggests a refund of today', async ({
  page,
  world,
}) => {
  await openNewSale(page, world);
  await add(page, SHAMPOO);
  await payInCash(page, '22');
  await choose(page, 'Void sale');
  await expect(page.getByText('The sale will no longer count in your reports')).toBeVisible();
  // The question is known to be open from the line before, so a hidden month means it isn't named,
  // not that nothing has been drawn yet.
  await expect(page.getByText('March 2026')).toBeHidden();
  await page.keyboard.press('Escape');

  // 336 hours are 14 days, enough to carry the clock out of March while the sale stays in it.
  await world.advance('PT336H');
  await choose(page, 'Void sale');
  await expect(
    page.getByText('This will change your reports and accounts for March 2026. To avoid that, refund'),
  ).toBeVisible();
});

test('in Paris, what is sold after the fiscal activation stays as it is', async ({ page, world }) => {
  await world.seed({ salon: 'Paris' });
  // Switched on before either sale is looked at: the seeded one may still be voided, the one sold
  // below may not.
  await world.control('world', { fiscalActivation: true });
  await openSale(page, world, 'a sale in Paris');
  await button(page, 'Options').click();
  await expect(option(page, 'Void sale')).toBeVisible();

  await page.goto('/calendar/drawer/new-sale');
  await expect(button(page, 'Services')).toBeVisible({ timeout: SALON_IS_BUILT });
  await add(page, SHAMPOO);
  await payInCash(page, '22');
  await button(page, 'Options').click();
  // Seeing this entry first proves that the menu is open, which gives the hidden one below its
  // meaning.
  await expect(option(page, 'Refund sale')).toBeVisible();
  await expect(option(page, 'Void sale')).toBeHidden();
  await option(page, 'Edit team members').click();
  await expect(qa(page, 'edit-items')).toBeVisible();
  // The edit form offers the items only; the payments of such a sale are fixed.
  await expect(qa(page, 'edit-payments')).toBeHidden();
});

test('a sale is corrected, sent, downloaded and annotated', async ({ page, world }) => {
  const saleId = await openSale(page, world, 'split tips, by card');
  expect(await violations(page, '[role="dialog"]')).toEqual([]);
  // Read from the page rather than written down, so the checks after the edit, in the mail and in
  // the PDF hold for whatever amount the seed has.
  const total = (await qa(page, 'sale-total').locator('.c-pri').innerText()).trim();
  await choose(page, 'Edit team members');
  await pickEntry(page, 'Cut and finish', 'Amara Osei');
  await button(page, 'Save').click();
  await expect(qa(page, 'sale-item').first()).toContainText('Amara Osei');
  await expect(qa(page, 'sale-total')).toContainText(total);

  await button(page, 'Email receipt').click();
  // Pressed before a valid address is entered. The outbox below must hold exactly one mail, so
  // this attempt may not have sent any.
  await button(page, 'Send').click();
  await expect(page.getByText('This is an incorrect email format')).toBeVisible();
  await page.getByLabel('Email address').fill('ann@mail.example');
  await button(page, 'Send').click();
  await expect(page.getByText('Receipt sent')).toBeVisible();
  expect(await world.outbox()).toMatchObject([
    { to: 'ann@mail.example', text: expect.stringContaining(total) },
  ]);

  const number = (await saleTitle(page).innerText()).split(' ')[1]!;
  // The wait starts together with the press; started afterwards, it could miss a quick download.
  const [download] = await Promise.all([page.waitForEvent('download'), choose(page, 'Download PDF')]);
  expect(download.suggestedFilename()).toBe(`invoice_${saleId}.pdf`);
  // Latin-1 turns each byte into one character, so a binary file can be searched like text.
  // Strings in a PDF stand in parentheses, which is why the total is looked for with them.
  const pdf = await readFile(await download.path(), 'latin1');
  for (const text of ['%PDF-', number, `(${total})`]) expect(pdf).toContain(text);

  await page.getByRole('tab', { name: 'Activity' }).click();
  await expect(
    page.getByText(/^Reassigned Cut and finish from .+ to Amara Osei\. Edited by Priya Nair$/),
  ).toBeVisible();
  await expect(page.getByText('Email sent to ann@mail.example')).toBeVisible();
  const field = page.getByRole('textbox', { name: 'Add a note' });
  // Fails the first attempt only. The text has to stay in the field, because the second press
  // sends it without typing it again.
  await world.rule({ address: 'sale-activity-notes', status: 500 });
  await field.fill('Wants a paper copy');
  await button(page, 'Add note').click();
  await expect(page.getByText('The note couldn’t be saved.')).toBeVisible();
  await expect(field).toHaveValue('Wants a paper copy');
  await button(page, 'Add note').click();
  await button(page, 'Edit').click();
  // Without the exact match, "Note" would also find the field "Add a note", as names are matched
  // by part and regardless of case.
  await page.getByRole('textbox', { name: 'Note', exact: true }).fill('Has her copy');
  await button(page, 'Save').click();
  await expect(qa(page, 'activity-card').first()).toContainText('Has her copy');
  // The scan that follows takes in whatever has the dialog role, so the edit dialog has to be gone
  // first.
  await expect(page.getByRole('dialog', { name: 'Edit note' })).toBeHidden();
  expect(await violations(page, '[role="dialog"]')).toEqual([]);
  await button(page, 'Delete').click();
  // Looked up inside the question, since the button that opened it has the same name.
  await page.getByLabel('Delete this note?').getByRole('button', { name: 'Delete' }).click();
  await expect(page.getByText('Has her copy')).toBeHidden();
});

test('who reads German hands an English client an English receipt', async ({ page, world }) => {
  // The shared way to open a sale waits for a button called "Options", which a German page doesn't
  // have, so the id is fetched and the address built here.
  const { cases } = (await world.control('seed')) as { cases: Record<string, { saleId: string }> };
  await page.goto(`/calendar/drawer/sale/${cases['a refunded sale']!.saleId}?lang=de-DE`);
  await button(page, 'Optionen').click({ timeout: SALON_IS_BUILT });
  const [download] = await Promise.all([
    page.waitForEvent('download'),
    option(page, 'PDF herunterladen').click(),
  ]);
  // The menu was German, yet the label in the PDF is the English one.
  expect(await readFile(await download.path(), 'latin1')).toContain('(Total)');
});

test('a voucher is printed and sent', async ({ page, world }) => {
  const saleId = await openSale(page, world, 'a voucher and a package');
  await expect(page.getByText('1 benefit')).toBeVisible();
  await button(page, 'Print voucher').click();
  await page.getByLabel('First name').fill('Ann');
  const [download] = await Promise.all([page.waitForEvent('download'), button(page, 'Download PDF').click()]);
  expect(download.suggestedFilename()).toBe(`voucher_${saleId}.pdf`);
  await button(page, 'Email voucher').click();
  // The form for the mail asks for the name again; what was typed for the print isn't relied on.
  await page.getByLabel('First name').fill('Ann');
  await page.getByLabel('Email address').fill('ann@mail.example');
  await button(page, 'Send').click();
  await expect(page.getByText('Voucher has been sent.')).toBeVisible();
  expect((await world.outbox())[0]!.text).toContain('FERN-7Q2K');
});

test('once a receipt has been printed, the window reacts as before', async ({ page, world }) => {
  await openNewSale(page, world);
  await add(page, 'Fringe trim');
  await payInCash(page, '12');
  // Listening begins before the press, because the frame used for printing may be gone by the time
  // the press returns. The tab is tried only after that.
  const frame = page.waitForEvent('framedetached');
  await choose(page, 'Print');
  await frame;
  await page.getByRole('tab', { name: 'Activity' }).click();
  await expect(page.getByText('£12.00 paid by cash')).toBeVisible();
});

for (const printReceipts of [true, false]) {
  test(`with printing ${printReceipts ? 'on a checkout prints once' : 'off it prints nothing'}, and a reload nothing`, async ({
    page,
    world,
  }) => {
    await world.control('world', { printReceipts });
    await openNewSale(page, world);
    await add(page, 'Fringe trim');
    await payInCash(page, '12');
    // The expected count is 1 for true and 0 for false. It is polled because the receipt may be
    // requested after the title shows.
    await expect.poll(() => world.log('/receipt')).toHaveLength(Number(printReceipts));
    // Printing is switched on for both variants before the reload, so an unchanged count shows
    // that opening a finished sale doesn't print, even where it could.
    await world.control('world', { printReceipts: true });
    await page.reload();
    await expect(saleTitle(page)).toBeVisible();
    await page.getByRole('tab', { name: 'Activity' }).click();
    await expect(page.getByText('£12.00 paid by cash')).toBeVisible();
    // Read once, after the activity has loaded, so that a print started by the reload has had time
    // to be logged.
    expect(await world.log('/receipt')).toHaveLength(Number(printReceipts));
  });
}

test.describe('without the rights', () => {
  test.use({ person: 'stylist' });

  test('neither refund nor void is offered', async ({ page, world }) => {
    await openNewSale(page, world);
    await add(page, SHAMPOO);
    await continueToPayment(page);
    await button(page, 'Card machine').click();
    await button(page, 'Pay now').click();
    await expect(saleTitle(page)).toBeVisible();
    await button(page, 'Options').click();
    // Proves that the menu is open before the loop looks for entries that must be missing.
    await expect(option(page, 'Print')).toBeVisible();
    for (const name of ['Refund sale', 'Void sale', 'Edit team members'])
      await expect(option(page, name)).toBeHidden();
  });
});
