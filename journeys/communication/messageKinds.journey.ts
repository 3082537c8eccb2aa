/*
 * Drives the automated messages pages in a real browser and checks what a person would read there.
 * The tests share no state of their own; each opens the address it needs and works from there. The
 * longest path runs through several areas: tips are switched on for a location and then as a
 * message, an appointment is booked and paid for, and the link in the resulting message is
 * followed in a second page. Where the screen can't show what was sent, the outbox or the request
 * log of the sandbox world is read instead.
 */
import { violations } from '#journeys/accessibility.ts';
import {
  FREE_DAY,
  openFreeDay,
  pickClient,
  pickService,
  pressSlot,
  save,
} from '#journeys/appointments/booking.ts';
import { waitForDay } from '#journeys/calendar/grid.ts';
import { amountField, continueToPayment, payNow } from '#journeys/checkout/counter.ts';
import { expect, test } from '#journeys/harness.ts';
import { button, qa } from '#journeys/locators.ts';

const PAGE = '/marketing/automated-messages';
const SERVICE = 'client-notifications-notification-types-v3';

test('who pays for messages sees what is left, and stops automatic top-ups', async ({ page }) => {
  await page.goto(PAGE);
  // A locator is looked up afresh at each assertion, so this one constant serves both before and
  // after the top-ups are disabled.
  const balance = qa(page, 'messaging-balance');
  await expect(balance).toContainText('£50.00');
  await expect(balance).toContainText('12 free messages left until 1 Apr');
  await button(page, 'Disable automatic top-ups').click();
  await button(page, 'Disable now').click();
  await expect(page.getByText('Automatic top-ups disabled')).toBeVisible();
  // The notice alone would not prove the change, so the balance itself must also lose its mention
  // of top-ups, without a reload.
  await expect(balance).not.toContainText('automatic');
  expect(await violations(page)).toEqual([]);
});

test('a milestone is made and removed, and a welcome needs a service', async ({ page }) => {
  await page.goto(PAGE);
  const milestones = page.getByRole('region', { name: 'Appointment milestones' });
  await button(milestones, 'Create new').click();
  await page.getByLabel('Number of appointments').selectOption('5 appointments');
  await button(page, 'Save').click();
  const card = qa(page, 'media-control-card-milestone-1');
  await expect(card).toContainText('5 appointments');
  await button(page, 'Actions for Appointment milestone 1').click();
  await page.getByRole('menuitem', { name: 'Remove' }).click();
  await button(page.getByRole('dialog'), 'Remove').click();
  // Hidden also holds for an element that has left the page, which is what removal should lead to.
  await expect(card).toBeHidden();

  await page.goto(`${PAGE}/configure/welcome-new-clients`);
  await button(page, 'Edit').click();
  // The click toggles the box. The refusal to save further down depends on this leaving no service
  // chosen.
  await page.getByRole('checkbox', { name: 'All services' }).click();
  await button(page, 'Apply').click();
  await button(page, 'Save').click();
  await expect(page.getByText('Automation needs to be enabled for at least one service')).toBeVisible();
  expect(await violations(page)).toEqual([]);
});

test('where tips are asked for, a client leaves one by the link in their thank-you', async ({
  page,
  world,
}) => {
  await page.goto(`${PAGE}/configure/appointment-thank-you`);
  await button(page, 'Choose where to ask for tips').click();
  await page.getByRole('switch', { name: 'Marylebone' }).click();
  await button(page, 'Save').click();
  await expect(page.getByText('Tip settings updated')).toBeVisible();
  expect(await violations(page)).toEqual([]);
  await page.goto(PAGE);
  // Choosing the locations and enabling the message are separate steps. The thank-you read from
  // the outbox below needs both.
  await button(qa(page, 'media-control-card-thank-you-tipping'), 'Enable').click();
  await expect(page.getByText('Message enabled')).toBeVisible();

  await openFreeDay(page, world);
  await pressSlot(page, 'Tomasz', 10);
  await pickClient(page);
  await pickService(page, 'Fringe trim');
  await save(page);
  await waitForDay(page, world, FREE_DAY);
  await page.locator('[id^="calendar-event-booking-"]').first().click();
  await button(page, 'Checkout').click();
  await continueToPayment(page);
  await button(page, 'Cash').click();
  await amountField(page).press('Enter');
  await payNow(page);
  // The outbox is read once, without retrying, and its last entry is taken. Nothing that sends
  // another message may come between the payment and this line.
  const { text, subject } = (await world.outbox()).at(-1)!;
  expect(subject).toBe('Thank you for your visit');
  const phone = await page.context().newPage();
  // The pattern takes the first address in the text that has /tip/ in its path, up to the next
  // white space. A message without one makes exec return null, and the test fails here.
  await phone.goto(/http\S+\/tip\/\S+/.exec(text)![0]);
  await phone.getByRole('button').first().click();
  await expect(phone.getByText(/^Your £.* tip went to/)).toBeVisible();
  await phone.close();
  // The first page has not been loaded again since the payment, so the tip given in the other page
  // has to reach it by itself.
  await expect(page.getByText('Tip to Tomasz - Online')).toBeVisible();
});

test('a channel that a business doesn’t have stays away', async ({ page, world }) => {
  await world.seed({ salon: 'New York' });
  await page.goto(`${PAGE}/configure/confirmation`);
  await expect(page.getByText('$0.03 per text')).toBeVisible();
  // Hidden would pass at once on a page that is still empty. Waiting for the price first makes
  // sure that the channels have been drawn.
  await expect(page.getByText('WhatsApp')).toBeHidden();
  await button(page, 'Save').click();
  await expect(qa(page, 'media-control-card-confirmation')).toBeVisible();
  // The card shows that saving is over, so the log can be read once. Reads of the same service are
  // filtered out, and the first PUT is the one checked.
  const [write] = (await world.log(SERVICE)).filter(({ method }) => method === 'PUT');
  expect(write!.body).toMatchObject({
    data: { attributes: { whatsappChannelAvailability: 'UNAVAILABLE', emailChannelAvailability: 'ENABLED' } },
  });
});
