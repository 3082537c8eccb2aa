// Most front desks have a tablet, and somebody turns it in the middle of a form.
import type { Page } from '@playwright/test';
import { drawer, openFreeDay, pickService, press, pressSlot } from '#journeys/appointments/booking.ts';
import appointments from '#journeys/appointments/twoWindows.ts';
import calendar from '#journeys/calendar/twoWindows.ts';
import { add, cart, continueToPayment, openNewSale } from '#journeys/checkout/counter.ts';
import checkout from '#journeys/checkout/twoWindows.ts';
import { expect, test } from '#journeys/harness.ts';
import { boxOf, button, field } from '#journeys/locators.ts';
import { fillGaps, readFields, topView } from './formChanges.ts';
import type { SharedEditors } from './twoWindows.ts';

// On the smallest tablets, a turn also changes between the layouts for a phone and for a desktop.
const ACROSS = { width: 1133, height: 744 };
/**
 * The same tablet with its sides swapped.
 */
const UPRIGHT = { width: 744, height: 1133 };

test.use({ viewport: ACROSS });

const clientSearch = (page: Page) =>
  page.getByRole('combobox', { name: 'Search client or leave empty for walk-in' });

/** Searches for a client and starts to add a new one, turning the tablet all the time. */
async function addClientWhileTurning(page: Page) {
  // The search is left unfinished, so that each turn happens in the middle of typing.
  await clientSearch(page).fill('Nov');
  // The tablet starts out lying across, so the first size is upright. The loop ends upright too,
  // and the next one begins across: each step is a real turn.
  for (const size of [UPRIGHT, ACROSS, UPRIGHT]) {
    await page.setViewportSize(size);
    await expect(clientSearch(page)).toHaveValue('Nov');
    // If a turn built the field anew, the text might survive, but the cursor wouldn't, and the
    // person would be typing into nothing.
    await expect(clientSearch(page)).toBeFocused();
  }
  await page.getByRole('option', { name: 'Add new client' }).click();
  await field(page, 'First name').fill('Nova');
  await field(page, 'Last name').fill('Reed');
  for (const size of [ACROSS, UPRIGHT]) {
    await page.setViewportSize(size);
    await expect(field(page, 'First name')).toHaveValue('Nova');
    // Filling in a field focuses it, so the cursor is in the last one that was filled. The first
    // name is checked for its text alone.
    await expect(field(page, 'Last name')).toBeFocused();
    await expect(field(page, 'Last name')).toBeInViewport();
  }
  await press(page, 'Save');
}

test('a client is found and added for an appointment while the tablet is turned', async ({ page, world }) => {
  await openFreeDay(page, world);
  await pressSlot(page, 'Leila', 14);
  await addClientWhileTurning(page);
  await expect(drawer(page)).toContainText('Nova Reed');
  // Booking has to go on as usual after the client was added in the other layout.
  await pickService(page, 'Brow tint');
});

test('a client is found and added for a sale while the tablet is turned', async ({ page, world }) => {
  await openNewSale(page, world);
  await cart(page).getByRole('button', { name: 'Add client' }).click();
  await addClientWhileTurning(page);
  await expect(cart(page)).toContainText('Nova Reed');
});

const areas: SharedEditors[] = [appointments, calendar, checkout];

const editors = areas.flatMap((area) => area.editors);
// An editor that names no form is read as a whole by `topView`, and one that names no person is
// opened by the owner.
for (const { name, prepare, open, changes, form = topView, flags = {}, person = 'owner' } of editors)
  test.describe(name, () => {
    test.use({ flags });

    test('keeps what was entered when the tablet is turned', async ({ openAs, world }) => {
      await prepare?.(world);
      // Nothing is saved here, so no save is refused.
      world.expected.length = 0;
      const page = await openAs(person);
      await open(page, world);
      await fillGaps(form(page));
      // The change comes after the gaps are filled, so that it has the last word on its own field
      // before everything is read.
      await changes[0].make(page);
      const entered = await readFields(form(page));
      await page.setViewportSize(UPRIGHT);
      await changes[0].stands(page);
      // The full comparison waits until the tablet lies as it did when the fields were read.
      // Upright, only the change itself is checked.
      await page.setViewportSize(ACROSS);
      await expect.poll(() => readFields(form(page))).toEqual(entered);
    });
  });

/** What the person sees of the page. A test can't open the keyboard or zoom in with two fingers. */
const seePart = (page: Page, part: { height: number; scale?: number; offsetTop?: number }) =>
  page.evaluate((values) => {
    const viewport = window.visualViewport!;
    // The properties are laid over those of the browser and stay until the page is left. They must
    // be configurable, or the next call couldn't set other values.
    for (const [name, value] of Object.entries(values))
      Object.defineProperty(viewport, name, { configurable: true, value });
    // Redefining a property tells nobody, so the page learns of the new size through this event.
    viewport.dispatchEvent(new Event('resize'));
  }, part);

test('the keyboard covers neither the field nor the button of a dialog', async ({ page, world }) => {
  await openNewSale(page, world);
  await add(page, 'Fringe trim');
  await continueToPayment(page);
  await button(page, 'Cash').click();
  // The lower edge of whichever is further down, the field or the button. If that one is above the
  // keyboard, both are.
  const end = async () => {
    const boxes = await Promise.all([field(page, 'Cash received'), button(page, 'Add payment')].map(boxOf));
    return Math.max(...boxes.map(({ y, height }) => y + height));
  };
  for (const size of [
    { width: 768, height: 1024 },
    { width: 1180, height: 820 },
  ]) {
    await page.setViewportSize(size);
    // The keyboard takes 430 pixels: 594 of 1024 remain upright, and 390 of 820 across.
    const visible = size.height - 430;
    await seePart(page, { height: visible, scale: 1, offsetTop: 0 });
    await expect.poll(end).toBeLessThanOrEqual(visible);
    // The position is compared below, so the dialog must have stopped moving before it is
    // measured.
    await expect.poll(() => page.evaluate(() => document.getAnimations().length)).toBe(0);

    const before = await end();
    // Zooming in halves the visible height as a keyboard might, but height times scale stays the
    // same: 297 × 2 is 594 again. So the dialog has no reason to move. The next round sets scale
    // and offset back.
    await seePart(page, { height: visible / 2, scale: 2, offsetTop: 100 });
    expect(await end(), 'the dialog stays while somebody has zoomed in').toBe(before);
  }
});
