/*
 * Follows what a sale leaves behind, namely gift cards, memberships and packages, from the sales
 * lists into their drawers and pages and back to the sale. Tests take ids from named seed cases or
 * find a thing in its list by its text, act on it, and then look at it from another side: the
 * balance, the history, the mail, a second window or the client's page. Several steps are made to
 * fail or to lose their answer, to see that repeating them doesn't do the work twice. Amounts and
 * counts come from the seed, so they hold only while nothing else has touched the same thing.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { expect, test, type World } from '#journeys/harness.ts';
import { add, cart, openNewSale, total } from './counter.ts';
import { choose, openSale, refundTitle } from './sales.ts';
import { act, closeDrawer, openList, row, rows, sendRefund, voidOpenSale } from './salesLists.ts';
import { button, qa } from '#journeys/locators.ts';

/**
 * More than one dialog can be open at a time; the first is taken to be the drawer.
 */
const drawer = (page: Page) => page.getByRole('dialog').first();
const showTab = (page: Page, name: string) => page.getByRole('tab', { name }).click();

/**
 * Gives the ids of one seed case. The assertion is for the compiler only: an unknown name yields
 * undefined and fails where the caller takes the result apart.
 */
async function seeded(world: World, name: string) {
  const { cases } = (await world.control('seed')) as { cases: Record<string, Record<string, string>> };
  return cases[name]!;
}

async function openCard(page: Page, code: string) {
  await openList(page, 'gift-cards');
  await page.getByRole('link', { name: code }).click();
  // Waits for the code, so callers can read the balance or switch tabs at once.
  await expect(qa(page, 'gift-card-code')).toHaveText(code);
}

test('a refund goes back onto the gift card that paid, and its activity leads there', async ({
  page,
  world,
}) => {
  await openCard(page, 'MAYA-8K3D');
  await expect(qa(page, 'gift-card-balance')).toHaveText('£70.00');
  expect(await violations(page, '[role="dialog"]')).toEqual([]);
  await showTab(page, 'Activity');
  await expect(qa(page, 'claimed')).toContainText(/Added to \w+/);
  // This entry stands for the payment made with the card, and its link leads to the sale that is
  // refunded next.
  await qa(page, 'redeemed').getByRole('link').click();
  await choose(page, 'Refund sale');
  await sendRefund(page);
  // Kept in order to recognise the same refund when it is reached from the card.
  const refund = await refundTitle(page).innerText();

  const { giftCardId } = await seeded(world, 'a sale paid by gift card');
  await page.goto(`/sales/gift-cards/drawer/gift-card/${giftCardId}/details`);
  // £70.00 plus the £30.00 that the sale had taken from the card.
  await expect(qa(page, 'gift-card-balance')).toHaveText('£100.00');
  await showTab(page, 'Activity');
  await expect(qa(page, 'topped-up')).toContainText('£30.00 refunded to gift card');
  expect(await violations(page, '[role="dialog"]')).toEqual([]);
  await qa(page, 'gift-card-topped-up-sale-link').click();
  await expect(refundTitle(page)).toHaveText(refund);
});

test('voiding its sale disables an unused card, also in a window that has it open; a used card’s sale stays', async ({
  page,
  world,
  openAs,
}) => {
  // Opened before the void and not loaded again afterwards, so what it shows later must have
  // reached it by itself.
  const other = await openAs('owner');
  await openCard(other, 'NEWW-4T7P');
  await showTab(other, 'Activity');
  await openSale(page, world, 'an unused gift card');
  await voidOpenSale(page);
  await expect(qa(other, 'Voided')).toContainText(/Gift card disabled.*Original sale has been voided/);
  await expect(button(other, 'Send gift card')).toBeHidden();
  await showTab(other, 'Details');
  // The balance goes as well, not just the button for sending.
  await expect(qa(other, 'gift-card-balance')).toHaveText('£0.00');

  await openCard(page, 'MAYA-8K3D');
  // The link whose text starts with # leads from the card to the sale it was bought in. This card
  // has been used, so the check refuses the void.
  await drawer(page).getByRole('link', { name: /^#/ }).click();
  world.expectFailure('422 GET /api/sales/:id/check-voidance');
  await choose(page, 'Void sale');
  await expect(page.getByText(/can’t be voided because its gift card/)).toBeVisible();
});

test('a card gets a new expiry and new words, and is sent once though the answer is lost', async ({
  page,
  world,
}) => {
  await openCard(page, 'LATE-6R4V');
  await act(drawer(page), 'Change expiry date');
  await page.getByRole('combobox', { name: 'Expiry date' }).click();
  // Takes either order of day and month, since the name of a day depends on the language settings.
  await button(page, /March 28, 2026|28 March 2026/).click();
  await button(page, 'Save').click();
  await expect(qa(page, 'status').last()).toHaveText('Active');

  await act(drawer(page), 'Edit gift card');
  await page.getByLabel('Sender').fill('Aunt Bo');
  await page.getByLabel('Message').fill('Treat yourself');
  await button(page, 'Save').click();
  await expect(page.getByRole('dialog', { name: 'Edit gift card' })).toBeHidden();
  await expect(drawer(page)).toContainText('Treat yourself');

  await showTab(page, 'Activity');
  await button(page, 'Send gift card').click();
  await page.getByLabel('Email address').fill('kit@mail.example');
  // The request does its work but its answer goes missing, so the page reports a failure for a
  // card that has in fact been sent.
  await world.rule({ method: 'POST', address: '/share', lost: true });
  await button(page, 'Send').click();
  await expect(page.getByText('The gift card couldn’t be sent. Please try again.')).toBeVisible();
  // Repeats the lost attempt. One entry in the activity and one mail in the outbox show that it
  // was recognised and not carried out again.
  await button(page, 'Send').click();
  await expect(page.getByText('Gift card sent')).toBeVisible();
  await expect(qa(page, 'shared')).toHaveText([/Sent from Aunt Bo to kit@mail.example/]);
  await expect(qa(page, 'expiry-extended').first()).toContainText(
    'Expiry date changed from Feb 7, 2026 to Mar 28, 2026',
  );
  // The s flag lets the dots run across line breaks, as amount, message and code stand on
  // different lines. The list of one also rules out a second mail.
  expect(await world.outbox()).toMatchObject([
    { to: 'kit@mail.example', text: expect.stringMatching(/£25.*Treat yourself.*LATE-6R4V/s) },
  ]);
  // The list below was opened while the card was expired and has to show the new state without
  // being loaded again.
  await closeDrawer(page);
  await expect(row(page, 'LATE-6R4V')).toContainText('Active');
});

test('a paused membership covers nothing at the checkout until it is resumed', async ({ page, world }) => {
  test.slow();
  const { membershipId } = await seeded(world, 'a sold membership');
  const details = `/sales/paid-plans/details/${membershipId}`;
  const history = qa(page, 'membership-history');
  // Puts a blow-dry into a new cart for the member and checks the total. It doesn't pay, so no
  // session is used up, and it returns to the membership, where the callers go on.
  async function priceOfBlowDry(price: string) {
    await openNewSale(page, world);
    await cart(page)
      .getByRole('button', { name: /Add client/ })
      .click();
    await page.getByRole('combobox', { name: /Search client/ }).fill('Hannah Weiss');
    await page
      .getByRole('option', { name: /Hannah Weiss/ })
      .first()
      .click();
    await add(page, 'Blow-dry');
    await expect(total(page)).toContainText(price);
    await page.goto(details);
  }

  await openList(page, 'paid-plans');
  // Visits another membership first, whose history has a text of its own. The pause form opened
  // later must not show that text as a leftover.
  await page.getByRole('link', { name: 'Gold year' }).click();
  await expect(history).toContainText('Enjoy your travels');
  await button(page, 'Memberships sold').click();
  await act(row(page, 'Care club'), 'Pause membership');
  await expect(qa(page, 'modal-description')).toContainText(
    'When you pause Hannah Weiss’s Care club membership',
  );
  await expect(history).not.toContainText('Enjoy your travels');
  await expect(button(page, 'Go back')).toBeHidden();
  await page.getByLabel('Note for client').fill('See you in May');
  // Two ways to fail: a 500, and an answer lost on its way back. Either must leave the form open
  // with the note in it.
  for (const rule of [{ status: 500 }, { lost: true }]) {
    await world.rule({ method: 'POST', address: '/pause', ...rule });
    // Counted before the press, so the poll proves that this press sent a request. The message
    // alone wouldn't, as the one from the first round may still be showing.
    const asked = (await world.log('/pause')).length;
    await qa(page, 'confirm-pause-button').click();
    await expect.poll(async () => (await world.log('/pause')).length).toBeGreaterThan(asked);
    await expect(
      page.getByText('Membership couldn’t be paused, please try again later').first(),
    ).toBeVisible();
    // Waits until the button is ready again, so the next press isn't swallowed.
    await expect(qa(page, 'confirm-pause-button')).not.toHaveAttribute('aria-busy', 'true');
    await expect(page.getByLabel('Note for client')).toHaveValue('See you in May');
  }
  await qa(page, 'confirm-pause-button').click();
  await expect(page.getByText('Subscription paused')).toBeVisible();
  await expect(page).toHaveURL(details);
  // The attempt with the lost answer may have paused it already; one entry here and one mail below
  // show that the final press added nothing.
  await expect(history.getByText('Membership paused')).toHaveCount(1);
  expect(await world.outbox()).toMatchObject([{ text: expect.stringContaining('See you in May') }]);
  expect(await violations(page, 'main')).toEqual([]);

  // While paused, the full price is due. After the membership is resumed, the same cart comes to
  // £0.00.
  await priceOfBlowDry('£38.00');
  await button(page, 'Resume').click();
  await qa(page, 'confirm-resume-button').click();
  await expect(page.getByText('Subscription resumed')).toBeVisible();
  await expect(history).toContainText('Membership resumed');
  await priceOfBlowDry('£0.00');

  await page.getByRole('link', { name: 'Terms & Conditions' }).click();
  await expect(qa(page, 'terms-and-conditions-text')).toContainText('Sessions are personal');
  await page.keyboard.press('Escape');
  // The terms open over the page, so closing them must leave the address as it was.
  await expect(page).toHaveURL(details);
});

test('the sold memberships keep their page over a reload, and a filter returns to the first', async ({
  page,
  world,
}) => {
  // 60 memberships at 25 to a page make pages of 25, 25 and 10, which is why the third one has 10
  // rows.
  await world.seed({ salon: 'main', reset: true, counts: { soldMemberships: 60 } });
  await openList(page, 'paid-plans');
  await button(page, 'Go to next page').click();
  await expect(page.getByText('Viewing 26 - 50')).toBeVisible();
  await button(page, 'Go to next page').click();
  await expect(rows(page)).toHaveCount(10);
  await page.reload();
  await expect(rows(page)).toHaveCount(10);
  await button(page, /^Filters/).click();
  await page.getByRole('combobox', { name: 'Status' }).selectOption({ label: 'Paused' });
  await button(page, 'Apply').click();
  // The filter is applied from page three. Had the offset of 50 been kept, this one result would
  // not be in view.
  await expect(rows(page)).toHaveText([/Gold year/]);
});

test('what was sold stays in view when it can’t be read anew, and nobody relies on it unawares', async ({
  page,
  world,
}) => {
  const { giftCardId } = await seeded(world, 'a sale paid by gift card');
  // Each entry gives the path, the element that has to stay, the read that will fail, and the
  // table and ids to announce as changed. The first has no ids, so its list is empty.
  for (const [path, shown, address, table, ...ids] of [
    ['paid-plans', row(page, 'Gold year'), 'paid-plan-instances', 'memberships'],
    [
      `gift-cards/drawer/gift-card/${giftCardId}/activity`,
      qa(page, 'redeemed'),
      'activity-log',
      'giftCards',
      giftCardId,
    ],
  ] as const) {
    await page.goto(`/sales/${path}`);
    await expect(shown).toBeVisible({ timeout: SALON_IS_BUILT });
    // Sends something of no interest until one window is reached. Before that the page isn't
    // listening yet, and the real announcement below would be lost.
    await expect.poll(() => world.push({ topic: 'nobody' })).toMatchObject({ reached: 1 });
    // Enough failures to outlast the page's own attempts, so the notice stays while it is looked
    // at.
    await world.rule({ method: 'GET', address, status: 500, times: 99 });
    // Announcing a change makes the page read again, and that read now fails.
    await world.push({ payload: { table, ids } });
    const notice = page.getByText('this may be out of date');
    await expect(notice).toBeVisible();
    await expect(shown).toBeVisible();
    await expect(button(page, 'Retry')).toBeVisible();
    // Lifts the rule without pressing Retry, so the notice can go only if the page tries again on
    // its own.
    await world.control('rules', undefined, 'DELETE');
    await expect(notice, 'it is read again by itself').toBeHidden();
    await expect(shown).toBeVisible();
  }
});

test('a sold package shows its benefits and its story, after a failed read too', async ({ page, world }) => {
  const { packageId } = await seeded(world, 'a sold package');
  // Fails the first read only, so Retry gets through.
  await world.rule({ operation: 'soldPackage', status: 500 });
  await page.goto(`/sales/packages/drawer/package/${packageId}/rewards`);
  await expect(page.getByText('Oops, something went wrong')).toBeVisible({ timeout: SALON_IS_BUILT });
  await button(page, 'Retry').click();
  await expect(qa(page, 'package-benefit')).toHaveText([/Cut and finish.*3 of 5 left/]);
  expect(await violations(page, '[role="dialog"]')).toEqual([]);
  await showTab(page, 'Activity');
  // The list fixes the order: what is to come stands first, then the months from the latest back.
  await expect(drawer(page).getByRole('heading', { level: 3 })).toHaveText([
    'Upcoming',
    'February',
    'December',
  ]);
  await showTab(page, 'Summary');
  await expect(drawer(page)).toContainText('Hannah Weiss');
  await closeDrawer(page);
  // The drawer was opened by its address, with no list visited before, and closing it still has to
  // lead to one.
  await expect(page).toHaveURL('/sales/packages');
});

test('a half-used package is refunded for its rest, of which the client’s page then shows nothing', async ({
  page,
  world,
}) => {
  const { packageId, clientId } = await seeded(world, 'a sold package');
  const ofClient = `/clients/list/drawer/clients/${clientId}/memberships`;
  await page.goto(ofClient);
  // Three left of five agrees with the two used that the refund names below.
  await expect(qa(page, 'package')).toContainText('3 of 5 sessions left', { timeout: SALON_IS_BUILT });
  await page.goto(`/sales/packages/drawer/package/${packageId}`);
  await drawer(page)
    .getByRole('link', { name: /^#\w+-/ })
    .click();
  await choose(page, 'Refund sale');
  await expect(page.getByText('2 of 5 used. The refund will cancel the rest.')).toBeVisible();
  await sendRefund(page);
  await page.goto(ofClient);
  // A plain string has to match the whole text, so no count of sessions may be left beside the
  // name and the state.
  await expect(qa(page, 'package')).toHaveText('Five cutsCanceled');
});
