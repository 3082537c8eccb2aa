import { haveReadHints } from '#journeys/haveReadHints.ts';
import type { World } from '#journeys/harness.ts';
import type { Driver } from './Driver.ts';
import { Screen } from './Screen.ts';

/** What every salon does every day, by mouse and keyboard. Each step gives its name when it has been seen to work. */
export async function* doCommonTasks(driver: Driver, origin: string, world: World) {
  const screen = new Screen(driver);
  const go = (path: string) => driver.open(origin + path);
  const BOOKING = 'a.calendar-event';

  await driver.resize(1440, 900);
  await go('/favicon.svg');
  await screen.run((name) => void (document.cookie = `sandbox-world=${name}; path=/`), world.name);
  await screen.run(haveReadHints);

  // One of the page's files breaks off. Firefox remembers that until the page is reloaded: "Retry" fails, then
  // "Reload" works.
  await go('/calendar');
  for (const way of ['Retry', 'Reload']) {
    await screen.until('the day, or a way to it', async () => (await screen.has('Today')) || screen.has(way));
    if (await screen.has(way)) await screen.press(way);
  }
  await screen.find('', BOOKING);
  yield 'the calendar opens';

  // Safari gives a pressed button no focus.
  await screen.press('Visibility Filters');
  await screen.find('', '[role=dialog]');
  await screen.type('Escape');
  await screen.until('the focus on the button that opened the drawer', () =>
    screen.run(() => document.activeElement?.textContent === 'Visibility Filters'),
  );
  yield 'a closed drawer gives the focus back';

  const day = Temporal.Now.plainDateISO().add({ days: 7 });
  await go(`/calendar/drawer/new-appointment?date=${day}&appt_startDate=${day}&appt_startTime=${12 * 3600}`);
  await screen.fill('Search client', 'hannah w');
  // Waits for one client and "Add new client". Until then the list is still moving.
  await screen.until('one client', () =>
    screen.run(() => document.querySelectorAll('[role=option]').length === 2),
  );
  await screen.press('Hannah Weiss', '[role=option]');
  await screen.press('Fringe trim');
  await screen.press('Save');
  await screen.until('an appointment', () => screen.has('Appointment created'));
  yield 'an appointment is booked';

  const booking = await screen.find('Hannah Weiss', BOOKING);
  await screen.drag(booking, 96);
  await screen.press('Update');
  await screen.until(
    'the moved booking',
    // The booking's name contains its hour. Its position proves nothing, because the day may have scrolled.
    async () => (await screen.find('Hannah Weiss', BOOKING)).name !== booking.name,
  );
  yield 'it is dragged to another hour';

  await go('/sales/list/drawer/new-sale');
  await screen.press('Colour shampoo');
  await screen.press('Continue to tips');
  await screen.press('Continue to payment');
  await screen.press('Cash');
  await screen.press('Add payment');
  await screen.press('Pay now');
  await screen.until('a paid sale', () => screen.has('Completed'));
  yield 'a sale is paid';

  await screen.press('Done');
  await screen.press('PN, Priya Nair');
  await screen.press('Sign out', '[role=menuitem]');
  await screen.fill('Email', 'amara@fern-and-fold.example');
  await screen.type('Enter');
  await screen.fill('Password', 'amara-demo');
  await screen.type('Enter');
  await screen.find('Visibility Filters', 'button');
  yield 'somebody signs out, and the next one in';
}
