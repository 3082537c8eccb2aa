// Strangers buy on the salon's page what the desk sells as well.
import type { Page } from '@playwright/test';
import { SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { expect, SANDBOX, test } from '#journeys/harness.ts';
import { button, heading } from '#journeys/locators.ts';

const SALON = `${SANDBOX}/a/fern-and-fold-marylebone-5000001`;
const EMAIL = 'odalys@example.com';

/**
 * A string matches any part of a link's name, whatever its case, and the first match wins. With
 * several products listed, /^Buy / therefore takes the topmost.
 */
const follow = (page: Page, name: string | RegExp) => page.getByRole('link', { name }).first().click();

/**
 * Needs a client who is already at the step that asks for name and email. It returns once the
 * confirmation shows, so a caller may leave the page or read the outbox afterwards. Both wordings
 * of the confirmation count.
 */
async function sendOrder(client: Page) {
  await client.getByLabel('First name').fill('Odalys');
  await client.getByLabel('Email', { exact: true }).fill(EMAIL);
  await button(client, 'Continue to payment').click();
  await button(client, 'Pay').click();
  await expect(client.getByText(/We’ve sent (everything|your receipt) to odalys@example.com/)).toBeVisible();
}

test('a stranger buys one of each kind online, gets it by email, and the desk finds it', async ({
  page,
  world,
  openAs,
}) => {
  const client = await openAs(null);
  for (const kind of ['Gift cards', 'Vouchers', 'Memberships', 'Packages']) {
    // Switched on for the vouchers' round only and off for the other three. It is set before the
    // salon's page is opened, so that the page loads with it.
    await world.flags({ KRENDAL_VOUCHERS_ENABLED: kind === 'Vouchers' });
    await client.goto(SALON);
    await follow(client, kind);
    await follow(client, /^Buy /);
    await sendOrder(client);
  }
  await client.goto(SALON);
  await follow(client, 'Online store');
  await follow(client, /^Add /);
  await follow(client, /^View order/);
  await client.getByLabel('Free delivery').check();
  await button(client, 'Continue to payment').click();
  // The address is asked for after a first "Continue to payment". sendOrder then fills in name and
  // email and presses the same button again.
  await client.getByLabel('Delivery address').fill('3 Bell Lane, London E1 7LA');
  await sendOrder(client);

  const mails = (await world.outbox()).filter(({ to }) => to === EMAIL);
  const text = mails.map((mail) => `${mail.subject}\n${mail.text}`).join('\n\n');
  // Four from the loop, one for each kind, and one for the store order.
  expect(mails.filter(({ subject }) => subject?.startsWith('Receipt'))).toHaveLength(5);
  expect(text).toMatch(/The code is \S+\. Show it when you pay/);
  expect(text).toMatch(/Voucher code +\S+/);

  await page.goto('/sales/store-orders');
  const newest = page.getByRole('row').filter({ hasText: 'Odalys' });
  await expect(newest).toContainText('Paid', { timeout: SALON_IS_BUILT });
  await newest.click();
  await expect(page.getByText('3 Bell Lane, London E1 7LA')).toBeVisible();
  await button(page, 'Mark as shipped').click();
  // Polled, as the mail may come after the click. The last message of the outbox has to be this
  // one, so nothing else may be sent in between.
  await expect
    .poll(async () => (await world.outbox()).at(-1))
    .toMatchObject({ to: EMAIL, subject: 'Your order #1010 is on its way' });
  await page.goto('/clients/list');
  await page.getByPlaceholder(/^Name, email/).fill(EMAIL);
  await page.getByRole('row').filter({ hasText: 'Odalys' }).click();
  await page.getByRole('tab', { name: 'Sales' }).click();
  // The same five purchases, now found as sales of one client: the shared email address ties them
  // together.
  await expect(page.locator('[data-qa="sale-card"]')).toHaveCount(5);
});

test('a new salon opens its store', async ({ page, world, openAs }) => {
  await world.seed({ salon: 'empty' });
  await page.goto('/quorvel/online-booking/store');
  await button(page, 'Open your store').click({ timeout: SALON_IS_BUILT });
  const dialog = page.getByRole('dialog', { name: 'Open your store' });
  // Saved once without a choice, to see that the dialog asks for one and stays open for the second
  // try.
  await button(dialog, 'Save').click();
  await expect(page.getByText('Choose where clients pick up their orders, or deliver them.')).toBeVisible();
  await dialog.getByRole('checkbox').first().check();
  await button(dialog, 'Save').click();
  await expect(page.getByText('Store saved')).toBeVisible();
  // The address is read and not clicked, because the store has to open in the stranger's window
  // and not in the desk's.
  const address = await page.getByRole('link', { name: 'Open store' }).getAttribute('href');
  const client = await openAs(null);
  await client.goto(address!);
  await expect(heading(client, 'Blank Canvas store')).toBeVisible();
});
