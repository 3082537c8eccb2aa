// What the journeys that act on an open appointment look at and do.
import type { Page } from '@playwright/test';
import { mutateAsOwner } from '#journeys/asOwner.ts';
import { bookings, findCase, SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { expect, SANDBOX, type World } from '#journeys/harness.ts';
import { setAppointmentProtectionSetting } from '#src/payment-processing/payment-policy/policySettings.graphql.ts';
import { drawer, openFreeDay, pickClient, pickService, pressSlot, save } from './booking.ts';

export const dialog = (page: Page, name: string | RegExp) => page.getByRole('dialog', { name });
export const toast = (page: Page, text: string) => page.getByText(text, { exact: true }).first();
export const status = (page: Page) => drawer(page).getByRole('button', { name: /^Status:/ });

export async function openCase(page: Page, world: World, name: string, index = 0) {
  const found = await findCase(world, name);
  await page.goto(`/appointments/${found.bookingIds[index]}`);
  await expect(drawer(page).getByRole('heading', { name: 'Services' })).toBeVisible({
    timeout: SALON_IS_BUILT,
  });
  return found;
}

/** Reloads the page at a later moment, such as when a visit has begun. */
export async function waitUntil(page: Page, world: World, moment: string) {
  await world.control('clock', { at: moment });
  await page.clock.setSystemTime(moment);
  await page.reload();
}

export async function chooseStatus(page: Page, name: string) {
  // The menu of the last choice may still be fading out.
  await expect(page.locator('[role=menu]')).toHaveCount(0);
  await status(page).click();
  await page.getByRole('menuitemradio', { name, exact: true }).click();
}

export async function chooseOption(page: Page, name: string, menu = 'Options') {
  await drawer(page).getByRole('button', { name: menu, exact: true }).click();
  await page.getByRole('menuitem', { name, exact: true }).click();
}

type Policy = Record<string, unknown>;

export const CARD_POLICY = { strategy: 'CARD_CONFIRMATION', noShowFeePercentage: '10' };
export const DEPOSIT_POLICY = {
  strategy: 'DEPOSIT',
  depositFee: { type: 'FIXED', value: '20' },
  noShowFeePercentage: '100',
};

const policyInput = (policy: Policy) => ({
  input: { lateCancellationAndRescheduleWindowInMinutes: 1440, ...policy },
});

/** For a journey that begins with this policy. */
export const protectedBy = (policy: Policy) => (world: World) =>
  mutateAsOwner(world, setAppointmentProtectionSetting, policyInput(policy));

/** As the owner would in the settings. */
export async function setPolicy(page: Page, policy: Policy) {
  const response = await page.request.post(`${SANDBOX}/graphql`, {
    headers: { 'X-Requested-With': 'XMLHttpRequest' },
    data: {
      query: setAppointmentProtectionSetting,
      variables: policyInput(policy),
    },
  });
  expect(await response.json()).not.toHaveProperty('errors');
}

export const policyCard = (page: Page) => page.locator('[data-qa="protection-card"]').last();

/** Fills in a new appointment up to the summary, without saving it. */
export async function plan(
  page: Page,
  world: World,
  service: string,
  client: string | null = 'Hannah Weiss',
  date?: string,
) {
  await openFreeDay(page, world, date);
  await pressSlot(page, 'Leila', 19);
  if (client) await pickClient(page, client);
  await pickService(page, service);
}

export async function book(page: Page, world: World, service: string) {
  await plan(page, world, service);
  await expect(policyCard(page)).toBeVisible();
  await save(page);
  await bookings(page).filter({ hasText: service }).click();
}

/** The client opens the latest link and answers with a test card. */
export async function confirmByLink(page: Page, world: World, card = '4242') {
  const [link] = /http\S+\/confirm\/\S+/.exec((await requests(world)).at(-1)!.text)!;
  const phone = await page.context().newPage();
  await phone.goto(link);
  await phone.getByLabel('Test card').selectOption(card);
  await phone.getByRole('button').first().click();
  await expect(phone.getByRole('heading')).toHaveText('Confirmed');
  await phone.close();
}

/** Those by email: the same request goes to the client’s phone. The outbox also contains the requests to fill in a form. */
export const requests = async (world: World) =>
  (await world.outbox()).filter(({ kind, text }) => kind === 'email' && text.includes('/confirm/'));
