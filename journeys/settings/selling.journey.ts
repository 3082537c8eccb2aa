/*
 * Drives the sales part of the setup pages in a browser: service charges, receipt numbers and
 * texts, payment types and Pay now. A test usually loads a page, edits through the dialog on top,
 * and then checks two sides: what the page shows, and which writes the log of `world` holds.
 * `world` is also how a test seeds another salon, slows or fails a request with a rule, or names a
 * refusal it is going to provoke. Tests that need a second person open another window with
 * `openAs` and let both edit from the same starting point.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, test } from '#journeys/harness.ts';
import { button, chooseAction, dialog, field, rows, save, writes } from './settingsPage.ts';
import { fingerOf } from '#journeys/finger.ts';

/**
 * A name given as a string matches any part of a radio's name and ignores case, so `Percentage`
 * must not also occur in another radio of the dialog, or `check` fails on two matches.
 */
const choose = (page: Page, name: string) => dialog(page).getByRole('radio', { name }).check();

test('a service charge is checked at its fields, and sends only what was chosen last', async ({
  page,
  world,
}) => {
  // The refusal comes from the second Save, when `Green fee` is taken. The first Save is stopped
  // in the form and sends no request.
  world.expectFailure('422 POST /api/service-charge-templates');
  await page.goto('/setup/sales/service-charges');
  await button(page, 'Add').click();
  // 0 lies below the smallest flat rate of 0.01, and the 100 typed further down lies above the
  // largest percentage of 99.99, so one Save brings up both limits.
  await field(page, 'Flat rate amount').fill('0');
  await choose(page, 'Both');
  await field(page, 'Percentage amount').fill('100');
  await choose(page, 'Certain item types');
  await button(page, 'Save').click();
  // The messages are looked up as descriptions of their fields, so a text that is merely somewhere
  // on the page would not pass.
  await expect(field(page, 'Name')).toHaveAccessibleDescription(/This field is required/);
  await expect(field(page, 'Flat rate amount')).toHaveAccessibleDescription(
    /Rate value must be at least 0.01/,
  );
  await expect(field(page, 'Percentage amount')).toHaveAccessibleDescription(
    /Percentage must be at most 99.99/,
  );
  await expect(page.getByText('Choose at least one item type')).toBeVisible();
  // The log is read once, without polling. That is enough here because the messages are already
  // showing, so the form has made its decision.
  expect(await writes(world, 'service-charge-templates')).toEqual([]);
  expect(await violations(page, '[role=dialog]')).toEqual([]);

  await field(page, 'Name').fill('Green fee');
  // The 5 and the tick at Products are left behind on purpose: the next choices, Percentage and
  // The whole sale, make them void. The request further down must carry no trace of either.
  await field(page, 'Flat rate amount').fill('5');
  await choose(page, 'Percentage');
  await field(page, 'Percentage amount').fill('10');
  await dialog(page).getByRole('checkbox', { name: 'Products' }).check();
  await choose(page, 'The whole sale');
  await field(page, 'Apply service charge on').selectOption('Subtotal before taxes');
  await button(page, 'Save').click();
  await expect(page.getByText('This is already in use')).toBeVisible();
  await field(page, 'Name').fill('Home visit');
  await save(page);

  // The refused attempt with the name `Green fee` is a write too, so the last one is taken.
  // Without hyphens, and with case ignored below, `flat-rate` and `flatRate` both read as
  // `flatrate`, so the check doesn't hang on how the keys are spelled.
  const sent = JSON.stringify((await writes(world, 'service-charge-templates')).at(-1)?.body).replaceAll(
    '-',
    '',
  );
  // The pattern depends on the order of the keys: the flat rate first, and the tax rate straight
  // after the net price. The flat rate has to be 0 although 5 was typed before the switch to a
  // percentage.
  expect(sent).toMatch(/"flatrate":0,.*"appliedtonetprice":true,"taxrateid":null/i);
  // With the `g` flag `match` returns every hit, so a list of one proves that a single target is
  // set. Were the tick at Products sent too, there would be two entries.
  expect(sent.match(/"applyto\w+":true/gi)).toEqual([expect.stringMatching(/fullvalue/i)]);
  // An array asks for exactly these rows in this order. `Green fee` still shows £1.50, so the
  // refused attempt has not touched the charge that owned the name.
  await expect(rows(page, 'Service charges')).toHaveText([
    /Green fee.*£1\.50/,
    /Home visit.*10%/,
    /Out of hours/,
  ]);

  await chooseAction(page, 'Green fee', 'Delete');
  await button(page, 'Delete').click();
  await expect(rows(page, 'Service charges')).toHaveCount(2);
});

test('two who change one service charge at once both keep their change', async ({ page, openAs }) => {
  const colleague = await openAs('owner');
  // Both windows open the editor before either saves. The first window therefore still holds the
  // old flat rate when its turn comes.
  for (const window of [page, colleague]) {
    await window.goto('/setup/sales/service-charges');
    await chooseAction(window, 'Green fee', 'Edit');
  }
  await choose(colleague, 'Percentage');
  await field(colleague, 'Percentage amount').fill('3');
  await save(colleague);
  // Only the name is changed here. If this save sent the amount it had loaded as well, the 3% of
  // the colleague would be lost.
  await field(page, 'Name').fill('Supplies');
  await save(page);
  await expect(rows(page, 'Service charges').filter({ hasText: 'Supplies' })).toContainText('3%');
});

test('receipts get their numbers, a note and their details', async ({ page, world }) => {
  const numberOf = (name: string) => rows(page, 'Receipt numbering').filter({ hasText: name });
  await page.goto('/setup/sales/receipts');
  await chooseAction(page, 'Marylebone', 'Edit');
  // `field` looks in the last dialog, so the test waits until there is just one.
  await expect(page.getByRole('dialog')).toHaveCount(1);
  await field(page, 'Receipt No. Prefix').fill('M26-');
  await field(page, 'Next receipt number').fill('90500');
  await save(page);
  await expect(numberOf('Marylebone')).toContainText('M26-90500');

  await page.getByRole('button', { name: 'Edit invoice note' }).click();
  // `fill` puts in 99 characters at once and leaves the focus in the box. The keys then bring `y`
  // as the 100th character, which fits, and `z` as the 101st, which must be dropped.
  await dialog(page).getByRole('textbox').fill('x'.repeat(99));
  await page.keyboard.type('yz');
  await save(page);
  await expect(page.getByText(`${'x'.repeat(99)}y`, { exact: true })).toBeVisible();

  await page.getByRole('button', { name: 'Edit receipt details' }).click();
  await field(page, 'Custom line 1').fill('VAT GB 123 4567 89');
  // The rule is expected to hit one request only: the save further down has to succeed although
  // nothing lifts the rule.
  await world.rule({ address: 'provider-invoice-settings-update-requests', status: 500 });
  await button(page, 'Save').click();
  await expect(page.getByText('Something went wrong, couldn’t update')).toBeVisible();
  await expect(field(page, 'Custom line 1')).toHaveValue('VAT GB 123 4567 89');
  await save(page);
  await expect(page.getByText('Sales & Receipts updated')).toBeVisible();
  await expect(page.getByText('VAT GB 123 4567 89')).toBeVisible();

  await page.setViewportSize({ width: 360, height: 740 });
  await page.goto('/setup/sales/receipts/bulk-edit');
  const shoreditch = dialog(page).getByRole('group', { name: 'Shoreditch' });
  await shoreditch.getByLabel('Receipt No. Prefix').fill('S-');
  await shoreditch.getByLabel('Next Receipt Number').fill('90007');
  await save(page);
  await expect(numberOf('Shoreditch')).toContainText('S-90007');
  await expect(numberOf('Marylebone')).toContainText('M26-90500');
  // One write is the edit of Marylebone at the start, the other the bulk edit of Shoreditch. A
  // third would mean that the bulk edit also sends rows nobody changed.
  expect(await writes(world, 'invoice-sequences')).toHaveLength(2);
});

test('the bulk numbering waits for the e-invoicing status, and stays away in Riyadh', async ({
  page,
  world,
}) => {
  await world.rule({ operation: 'settings_eInvoicingStatus', status: 500 });
  await page.goto('/setup/sales/receipts');
  // The list has to be there first. On a page that is still loading, the missing button would
  // prove nothing.
  await expect(rows(page, 'Receipt numbering').first()).toBeVisible();
  await expect(button(page, 'Bulk edit')).toHaveCount(0);

  await world.seed({ salon: 'Riyadh' });
  // The wait starts before the page is opened and is awaited only afterwards, since an answer that
  // arrives during loading would otherwise be missed. A request without a body has `null` as its
  // post data, hence the empty string.
  const answered = page.waitForResponse((response) =>
    /eInvoicingStatus/.test(response.request().postData() ?? ''),
  );
  await page.goto('/setup/sales/receipts/bulk-edit');
  // Once the answer has been read, the missing dialog below can't be put down to a status that is
  // still unknown.
  expect(await (await answered).text()).toContain('ENABLED');
  await expect(rows(page, 'Receipt numbering')).toHaveCount(1);
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('a salon without a terminal is told of them', async ({ page, world }) => {
  await world.seed({ salon: 'Berlin' });
  await page.goto('/setup/sales/payment-methods');
  await expect(page.getByText('In-store card payment terminals')).toBeVisible();
});

test('custom payment types are added, renamed and deleted; cash stays', async ({ page, world }) => {
  world.expectFailure('422 POST /api/payment-methods');
  await page.goto('/setup/sales/payment-methods');
  // A payment type that does have actions is awaited first, so that the count of 0 for Cash is
  // taken from a loaded list.
  await expect(button(page, 'Actions for Bank transfer')).toBeVisible();
  await expect(button(page, 'Actions for Cash')).toHaveCount(0);
  await button(page, 'Add').click();
  await field(page, 'Name').fill('Cash');
  await button(page, 'Save').click();
  await expect(page.getByText('This is already in use')).toBeVisible();
  await field(page, 'Name').fill('Cheque');
  await save(page);
  await chooseAction(page, 'Other', 'Edit');
  await field(page, 'Name').fill('Barter');
  await save(page);
  await chooseAction(page, 'Cheque', 'Delete');
  await button(page, 'Delete').click();
  // `Barter` stands where `Other` stood, so renaming keeps the place, and `Cheque` is gone.
  await expect(rows(page, 'Payment types')).toHaveText([/Cash/, /Barter/, /Card machine/, /Bank transfer/]);
});

test.describe('the order of the payment types', () => {
  const ordered = (page: Page) => dialog(page).getByRole('listitem');
  const handle = (page: Page, name: string) => button(page, `Reorder ${name}`);
  // Waits until no animation or transition runs in the document. A row that still slides into
  // place would give `wayUp` a position that is soon out of date.
  const settled = (page: Page) =>
    expect.poll(() => page.evaluate(() => document.getAnimations().length)).toBe(0);

  // Hovering scrolls the handle into view before its box is measured. The points climb from its
  // centre: for a centre at y 310 they are 310, 290, 270 and 244. The 66 px in all are meant to
  // carry a row past one neighbour, so a change in row height may call for another last step.
  async function wayUp(page: Page, name: string) {
    await handle(page, name).hover();
    const { x, y, width, height } = (await handle(page, name).boundingBox())!;
    return [0, 20, 40, 66].map((rise) => ({ x: x + width / 2, y: y + height / 2 - rise }));
  }

  // The keys become test titles. `finger` and `keyboard` wait for the announcement of position 2
  // of 4, so they suit only a row that starts third; `mouse` has no such wait and moves other rows
  // as well.
  const MOVES: Record<string, (page: Page, name: string) => Promise<void>> = {
    async mouse(page, name) {
      const [start, ...way] = await wayUp(page, name);
      // Presses 200 px to the left of the handle, so the mouse drags from elsewhere in the row.
      // The way up keeps the same offset.
      await page.mouse.move(start!.x - 200, start!.y);
      await page.mouse.down();
      for (const { x, y } of way) await page.mouse.move(x - 200, y, { steps: 2 });
      await page.mouse.up();
    },
    async finger(page, name) {
      const finger = await fingerOf(page);
      const [start, ...way] = await wayUp(page, name);
      await finger.down(start!);
      for (const point of way) await finger.move(point);
      await expect(page.getByText(`${name} is at position 2 of 4.`)).toBeAttached();
      await finger.up();
    },
    async keyboard(page, name) {
      await handle(page, name).hover();
      await handle(page, name).press('Space');
      // The pressed state shows that Space has picked the row up. An arrow key sent earlier would
      // not move it.
      await expect(handle(page, name)).toHaveAttribute('aria-pressed', 'true');
      // The drag library starts to listen for keys a moment later.
      await page.evaluate(() => new Promise((done) => setTimeout(() => requestAnimationFrame(done))));
      await page.keyboard.press('ArrowUp');
      // The second Space drops the row, so the announcement of the new position is awaited before
      // it.
      await expect(page.getByText(`${name} is at position 2 of 4.`)).toBeAttached();
      await page.keyboard.press('Space');
    },
  };

  test.beforeEach(({ page }) => page.goto('/setup/sales/payment-methods/change-order'));

  for (const [way, moveUp] of Object.entries(MOVES)) {
    test(`changes by ${way}`, async ({ page, world }) => {
      await moveUp(page, 'Card machine');
      await expect(page.getByText('Payment methods order updated')).toBeVisible();
      await expect(ordered(page)).toHaveText(['Cash', 'Card machine', 'Other', 'Bank transfer']);
      const sent = await writes(world, '/sort');
      // An array in `toMatchObject` also fixes the length: one move makes one request, however
      // many steps the pointer took.
      expect(sent).toMatchObject([
        { method: 'PATCH', address: expect.stringContaining('payment-methods/5000003/sort') },
      ]);
      // Places count from 1, so the second row is sent as 2.
      expect(JSON.stringify(sent[0]?.body)).toMatch(/"sorting-?id":2/i);
    });
  }

  test("takes two quick moves in turn, and shows the server's after a failure", async ({ page, world }) => {
    // The delay is there to keep the first move unanswered while the second is made.
    await world.rule({ address: '/sort', delay: 2000 });
    await MOVES.mouse!(page, 'Card machine');
    await settled(page);
    await MOVES.mouse!(page, 'Bank transfer');
    // Both answers have to be in before the reload, so that the order shown afterwards is the one
    // the server has kept.
    await expect
      .poll(async () => (await writes(world, '/sort')).map(({ status }) => status))
      .toEqual([204, 204]);
    await page.reload();
    const order = ['Cash', 'Card machine', 'Bank transfer', 'Other'];
    await expect(ordered(page)).toHaveText(order);

    await world.rule({ address: '/sort', status: 500 });
    await MOVES.mouse!(page, 'Other');
    await expect(page.getByText('The order could not be changed. Please try again later.')).toBeVisible();
    // `Other` was dragged from the fourth place to the third. After the failure the list must be
    // back at the order from before the drag.
    await expect(ordered(page)).toHaveText(order);
  });
});

test('Pay now takes two different methods, and keeps the choice when saving fails', async ({
  page,
  world,
}) => {
  const SAVE = 'settings_setQuickPayPriority';
  await page.goto('/setup/sales/pay-now');
  await button(page, 'Edit').click();
  await field(page, 'Secondary method').selectOption('Card on file');
  await button(page, 'Save').click();
  await expect(page.getByText('Select a primary method, or set secondary method to none')).toBeVisible();
  await field(page, 'Primary method').selectOption('Card on file');
  await button(page, 'Save').click();
  await expect(page.getByText('Primary and secondary methods must be different')).toBeVisible();
  // Both mistakes, a secondary method alone and the same method twice, are caught in the form: no
  // request for the operation has been logged.
  expect(await world.log(SAVE)).toEqual([]);

  await field(page, 'Primary method').selectOption('Tap to Pay');
  await world.rule({ operation: SAVE, status: 500 });
  await button(page, 'Save').click();
  await expect(page.getByText('Failed to update Pay now priority')).toBeVisible();
  // Nothing is chosen again before this save, so it passes only if the dialog has kept both
  // methods through the failure.
  await save(page);
  await expect(page.getByRole('definition')).toHaveText(['Tap to Pay', 'Card on file']);

  await world.seed({ salon: 'new business' });
  await page.reload();
  await expect(page.getByText('you need to enable card payments first')).toBeVisible();
  await expect(button(page, 'Edit')).toHaveCount(0);
});
