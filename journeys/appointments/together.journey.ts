// Two people edit one appointment, and one of them isn't told about the other's changes until they save.
import type { Page } from '@playwright/test';
import { bookings, SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { expect, test, type World } from '#journeys/harness.ts';
import { button } from '#journeys/locators.ts';
import { choose, drawer, items, openFreeDay, pickService, press, pressSlot, save } from './booking.ts';

test.use({ isFirstVisit: true });

const note = (page: Page) => page.getByRole('textbox', { name: 'Note' });
const choice = (page: Page) => page.getByRole('dialog', { name: 'Someone else has changed this, too' });

/**
 * For saves that go straight through: the "Options" button shows that the form has given way to
 * the drawer. A save that ends in a question needs a plain press instead.
 */
async function saveEdit(page: Page) {
  await press(page, 'Save');
  await expect(button(page, 'Options')).toBeVisible();
}

async function addService(page: Page, name: string) {
  await press(page, 'Add service');
  await pickService(page, name);
}

/**
 * Changes only the form in this window; nothing is sent until the caller saves.
 */
async function chooseMember(page: Page, name: RegExp) {
  await items(page).first().getByRole('button').first().click();
  await choose(page, /Team member/, name);
  await press(page, 'Done');
}

/** A booked cut, open for editing in two windows. Gives the way to open both again. */
async function openTwice(page: Page, world: World, openAs: (person: string) => Promise<Page>) {
  await openFreeDay(page, world);
  await pressSlot(page, 'Tomasz', 10);
  await pickService(page, 'Cut and finish');
  await save(page);
  await bookings(page).first().click();
  await expect(button(page, 'Options')).toBeVisible();
  // Takes the path without its query, so both windows load the same edit address.
  const address = `${new URL(page.url()).pathname}/edit`;
  const colleague = await openAs('owner');
  // Both forms must be loaded before either is changed. A window loaded after the other's save
  // would already hold that change, and nothing would be left to join.
  for (const window of [page, colleague]) {
    await window.goto(address);
    await expect(note(window)).toBeVisible({ timeout: SALON_IS_BUILT });
  }
  return colleague;
}

test('a note here and a service there both stand', async ({ page, world, openAs }) => {
  const colleague = await openTwice(page, world, openAs);
  await note(page).fill('Oat milk');
  // Offline, this window can't hear of the colleague's save. It comes back just before its own, so
  // the two changes first meet on saving.
  await page.context().setOffline(true);
  await addService(colleague, 'Fringe trim');
  await saveEdit(colleague);
  await page.context().setOffline(false);
  await saveEdit(page);
  await expect(drawer(page)).toContainText(/Cut and finish.*Fringe trim.*Oat milk/);
});

// The same meeting the other way round: the service is now the unsaved change and the note the one
// already stored.
test('a service here and a note there both stand', async ({ page, world, openAs }) => {
  const colleague = await openTwice(page, world, openAs);
  await addService(page, 'Fringe trim');
  await page.context().setOffline(true);
  await note(colleague).fill('Oat milk');
  await saveEdit(colleague);
  await page.context().setOffline(false);
  await saveEdit(page);
  await expect(drawer(page)).toContainText(/Cut and finish.*Fringe trim.*Oat milk/);
});

test('who saves the same service later sees both versions, and chooses', async ({ page, world, openAs }) => {
  const colleague = await openTwice(page, world, openAs);
  await chooseMember(page, /Priya/);
  await page.context().setOffline(true);
  await chooseMember(colleague, /Mei/);
  await saveEdit(colleague);
  await page.context().setOffline(false);
  // Pressed directly, because saveEdit would wait for a drawer that the question holds back.
  await press(page, 'Save');
  await expect(choice(page)).toContainText(/Your change.*Priya.*Their change.*Mei/);
  // Leaving the question must neither save nor lose anything: Priya stays in the form, and the
  // next save asks again.
  await page.keyboard.press('Escape');
  await expect(items(page).first()).toContainText('Priya');
  await press(page, 'Save');
  await choice(page).getByRole('radio', { name: 'Their change' }).check();
  await choice(page).getByRole('button', { name: 'Save' }).click();
  await expect(button(page, 'Options')).toBeVisible();
  // Taking the other version drops this window's Priya for the colleague's Mei.
  await expect(drawer(page)).toContainText(/Cut and finish.*Mei/);
});
