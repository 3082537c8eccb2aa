/*
 * Books a far-off visit for a client created on the way, under a card policy, and checks that the
 * booking is marked as new and that nothing was sent to the client.
 */
import { bookings } from '#journeys/calendar/grid.ts';
import { expect, test } from '#journeys/harness.ts';
import { CARD_POLICY, setPolicy } from './acting.ts';
import { drawer, openFreeDay, pickService, press, pressSlot, save } from './booking.ts';

test('a new client who wants no messages books weeks ahead: marked as new, and left in peace', async ({
  page,
  world,
}) => {
  await setPolicy(page, CARD_POLICY);
  await openFreeDay(page, world);
  await pressSlot(page, 'Leila', 14);
  await page.getByRole('option', { name: 'Add new client' }).click();
  await expect(page.getByLabel('First name')).toBeFocused();
  await page.keyboard.type('Nova');
  await page.getByRole('textbox', { name: 'Email' }).fill('nova@example.com');
  const messages = page.getByRole('group', { name: 'Appointment notifications' });
  // all() doesn't wait, so the form must be open by now, which the steps above ensure. Boxes that
  // are already clear stay so.
  for (const channel of await messages.getByRole('checkbox').all()) await channel.uncheck();
  await press(page, 'Save');

  await pickService(page, 'Brow tint');
  await expect(drawer(page)).toContainText('This client has turned off notifications');
  await save(page);
  // A click needs exactly one match, which holds because the day was empty before.
  await bookings(page).click();
  await expect(drawer(page)).toContainText('New client');
  expect((await world.outbox()).filter(({ to }) => to === 'nova@example.com')).toEqual([]);
});
