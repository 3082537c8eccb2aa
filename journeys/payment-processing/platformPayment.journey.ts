/*
 * Pays for text campaigns with a new card, the wallet, credits and iDEAL. reachPayment goes
 * through the wizard up to the payment step, where a test picks a method and presses Pay;
 * sendAgain reaches the same step from a completed campaign. What the screen says is backed by the
 * world's log, in which writesTo finds the requests that change something. Lost answers, a double
 * click or a reload therefore can't hide a second order.
 */
import type { Page } from '@playwright/test';
import { expect, SANDBOX, test, type World } from '#journeys/harness.ts';
import { button, field, heading, qa } from '#journeys/locators.ts';
import { cardNumber, typeCard } from './typedCard.ts';

const next = (page: Page) => button(page, 'Continue').click();
const method = (page: Page, name: RegExp) => page.getByRole('radio', { name });

/** A text campaign, up to its payment. */
async function reachPayment(page: Page) {
  await page.goto('/marketing/blast-campaigns');
  await button(page, 'New campaign').first().click();
  await method(page, /^Text message/).press('Space');
  await next(page);
  await expect(heading(page, 'What do you want to tell your clients?')).toBeVisible();
  await next(page);
  await field(page, 'Message').fill('Hello');
  await next(page);
  await page.getByRole('radio').first().press('Space');
  await next(page);
  await expect(heading(page, 'When should your message go out?')).toBeVisible();
  await next(page);
  // Waits until the payment methods are listed, so that callers can pick one at once.
  await expect(method(page, /New card/)).toBeVisible();
}

/**
 * GET requests are left out, so the length of the result counts writes alone. The logged method is
 * renamed to kind because method is already the helper above.
 */
const writesTo = async (world: World, address: string) =>
  (await world.log(address)).filter(({ method: kind }) => kind !== 'GET');

test.describe('over REST', () => {
  test.use({ flags: { TALMOR_USE_GRAPHQL_PAYMENT_METHODS_ON_FILE: false } });

  test('a new card pays once, however the answers get lost, and is on file from then on', async ({
    page,
    world,
  }) => {
    await reachPayment(page);
    // The card on file is chosen beforehand, so the new one has to be picked on purpose.
    await expect(method(page, /Visa •••• 4242/)).toBeChecked();
    await method(page, /New card/).press('Space');
    await typeCard(page, '4000 0000 0000 0002');
    await button(page, /^Pay /).click();
    await expect(page.getByText(/This card was declined, and nothing was paid/)).toBeVisible();

    // Just the number is replaced; whatever else typeCard entered stays as it was before the
    // refusal.
    await cardNumber(page).fill('5555 5555 5555 4444');
    // Two answers get lost during this one payment: that of the PUT to the payment and that of the
    // finalization.
    await world.rule({ method: 'PUT', address: '/payments/', lost: true });
    await world.rule({ method: 'POST', address: 'finalization', lost: true });
    // The second click of the pair would start another payment if the button let it through.
    await button(page, /^Pay /).dblclick();
    await expect(heading(page, 'Your campaign is on its way')).toBeVisible();
    // One finalization, in spite of the double click and the lost answer.
    expect(await writesTo(world, 'finalization')).toHaveLength(1);

    // Sent by the test itself and not by the page, so the query has to name the world.
    const onFile = await fetch(`${SANDBOX}/api/provider-card?sandbox-world=${world.name}`);
    expect(await onFile.json()).toMatchObject({
      providerCard: { cardBrand: 'mastercard', cardLast4: '4444' },
    });
  });
});

test('a wallet pays, too, and names what was bought', async ({ page }) => {
  await reachPayment(page);
  await method(page, /Wallet balance/).press('Space');
  await button(page, /^Pay /).click();
  await expect(heading(page, 'Your campaign is on its way')).toBeVisible();
  await page.goto('/calendar/drawer/wallet/all/activity');
  // The s flag lets the dot match line breaks, which may stand between the two texts of the entry.
  await expect(qa(page, 'wallet-entry').first()).toContainText(/Purchase.*Text messages/s);
});

test('credits pay for a campaign that goes out again, and are fewer afterwards', async ({ page, world }) => {
  // Anchored at both ends, so the whole text has to be an amount and the word, as in "£30.00
  // available".
  const credits = page.getByText(/^£[\d.]+ available$/).first();
  // Runs before and after the payment, so that the balance is read at the same step both times.
  async function sendAgain() {
    await page.goto(
      '/marketing/blast-campaigns?blast-campaigns-list-channel=sms&blast-campaigns-list-status=completed',
    );
    await page.locator('[data-qa^=campaign-5]').last().click();
    await button(page, 'Send again').click();
    await next(page);
    await expect(method(page, /^Credits/)).toBeVisible();
  }
  await sendAgain();
  await expect(credits).toHaveText('£30.00 available');
  await method(page, /^Credits/).press('Space');
  await button(page, /^Pay /).click();
  await expect(heading(page, 'Your campaign is on its way')).toBeVisible();
  const [order] = await writesTo(world, 'retargeting-finalization');
  expect(order!.body).toMatchObject({ data: { attributes: { paymentType: 'credits' } } });
  // The whole body is searched as text, so the field is missed at no depth: an order paid by
  // credits must not name a stored payment method.
  expect(JSON.stringify(order!.body)).not.toContain('paymentPreferenceId');
  await sendAgain();
  // Any amount other than £30.00 passes; the price of the campaign isn't fixed here.
  await expect(credits).not.toHaveText('£30.00 available');
});

test('in Amsterdam the bank is asked once, and what it said counts once after Back and a reload', async ({
  page,
  world,
}) => {
  // The salon is seeded before the wizard opens, because iDEAL is looked for among its payment
  // methods.
  await world.seed({ salon: 'Amsterdam' });
  await reachPayment(page);
  await method(page, /iDEAL/).press('Space');
  await button(page, /^Pay /).click();
  await expect(page.getByText('Please add a bank with iDeal')).toBeVisible();
  await button(page, 'Continue to your bank').click();
  await button(page, 'Agree').click();

  const account = method(page, /ING Bank •••• 4300/);
  await expect(account).toBeChecked();
  // The address must end in /payment, so no query may remain after the return from the bank.
  await expect(page).toHaveURL(/\/payment$/);
  // Two steps forward in the history lead to the bank's page again, which now says that it has had
  // its answer.
  await page.goForward();
  await page.goForward();
  await expect(page.getByRole('heading', { name: 'You’ve already responded' })).toBeVisible();
  await page.getByRole('link', { name: 'Back to Quorvel' }).click();
  await expect(account).toBeChecked();
  await page.reload();
  // Listed once, although the bank's page was left twice and this page was reloaded.
  await expect(account).toHaveCount(1);
  await button(page, /^Pay /).click();
  await expect(heading(page, 'Your campaign is on its way')).toBeVisible();
  expect(await writesTo(world, 'finalization')).toHaveLength(1);
});
