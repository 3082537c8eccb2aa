/*
 * Drives a single browser test through the life of a monthly membership, from a cash sale, through
 * a renewal by the link in the client's message, to a cancellation at the desk. The page shows
 * what staff and client see, while the outbox is read for what the client was told. The steps
 * depend on each other: the link comes from the newest message, and the card entered by link is
 * what the desk reads later.
 */
import { violations } from '#journeys/accessibility.ts';
import { expect, test, type World } from '#journeys/harness.ts';
import { button, qa } from '#journeys/locators.ts';
import { add, cart, openSaleFor } from './counter.ts';
import { payInCash } from './sales.ts';

const PLAN = 'Barber monthly';

/** The link in the latest message about a membership, and what it says. */
async function latestLink(world: World) {
  // Searches from the end, since older messages can carry a membership link too. With no such
  // message, the assertion lets the property read throw, and the test fails here.
  const messages = (await world.outbox()) as { text: string }[];
  const text = messages.findLast((message) => message.text.includes('/membership/'))!.text;
  return { text, link: /http\S+/.exec(text)![0] };
}

test('a recurring membership is renewed by the client’s link or at the desk, and canceled beside “Pause”', async ({
  page,
  world,
}) => {
  test.slow();
  await openSaleFor(page, world, 'test cards');
  await add(page, PLAN);
  await expect(cart(page)).toContainText('For 1 month, renewable');
  await payInCash(page, '55');
  expect((await latestLink(world)).text).toContain('It costs £55.00 every month.');

  // Three days before its end.
  await world.advance('PT672H');
  await page.goto('/sales/paid-plans');
  await page.getByRole('link', { name: PLAN }).first().click();
  // Kept because the test leaves for the client's page and comes back to this membership
  // afterwards.
  const details = page.url();
  await expect(qa(page, 'membership-details')).toContainText('£55.00, paid by link or at the salon');
  expect(await violations(page, 'main')).toEqual([]);
  await button(page, 'Renew').click();
  await expect(cart(page).getByRole('button', { name: `Remove ${PLAN}` })).toBeVisible();

  const { text, link } = await latestLink(world);
  expect(text).toMatch(/ends on .* Renew it until .* for £55\.00/);
  await page.goto(link);
  await page.getByLabel(/Renew it with this card from now on/).check();
  await button(page, 'Pay £55.00').click();
  await expect(page.getByText('Thank you! You’ve paid.')).toBeVisible();
  await button(page, 'Cancel membership').click();
  await expect(page.getByLabel('Code')).toBeVisible();
  // Backing out at the code leaves the membership active, so the desk still has something to
  // cancel.
  await button(page, 'Keep it').click();
  await expect(button(page, 'Cancel membership')).toBeVisible();

  await page.goto(details);
  await expect(qa(page, 'membership-history')).toContainText('Membership renewed');
  await button(page, 'Memberships sold').click();
  await page.getByRole('link', { name: PLAN }).first().click();
  await expect(qa(page, 'membership-details')).toContainText('£55.00, charged to Visa *4242');
  await expect(button(page, 'Pause')).toBeVisible();
  await button(page, 'Cancel membership').click();
  await page.getByLabel('Note for client').fill('See you again soon');
  await qa(page, 'confirm-cancel-button').click();
  await expect(page.getByText('Membership canceled').first()).toBeVisible();
  await expect(button(page, 'Cancel membership')).toBeHidden();
  await expect(qa(page, 'membership-details')).toContainText('Inactive');
  // The newest message has to be the cancellation carrying the typed note.
  expect(((await world.outbox()) as { text: string }[]).at(-1)!.text).toContain('See you again soon');
});
