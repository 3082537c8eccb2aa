/*
 * Exercises what opens above the page: menus, popovers, tooltips, suggestions and the photo
 * viewer, by keyboard, mouse and touch. Most tests follow one path: open from a button, check
 * where the focus went, choose or dismiss, then check that the layer is gone and the focus is
 * back. Choices are read from the "Chosen:" text that the gallery prints. The last tests scan the
 * same parts for accessibility, closed and then open.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { fingerOf } from '#journeys/finger.ts';
import { expect, test } from '#journeys/harness.ts';
import { button } from '#journeys/locators.ts';

const item = (page: Page, name: string) => page.getByRole('menuitem', { name });

test('a menu is usable by keyboard alone', async ({ page }) => {
  await page.goto('/dev/gallery/dropdown?bare=1&state=Actions');
  const options = button(page, 'Options');
  await options.focus();

  await page.keyboard.press('Enter');
  await expect(item(page, 'Edit note')).toBeFocused();
  // Typed letters move the focus to the entry that begins with them.
  await page.keyboard.type('arch');
  await expect(item(page, 'Archive')).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(page.getByRole('menu')).toHaveCount(0);
  // A plain text search would also match a longer list such as "archive, archive"; `exact` makes
  // sure that one choice was reported.
  await expect(page.getByText('Chosen: archive', { exact: true })).toBeVisible();
  await expect(options).toBeFocused();

  // ArrowUp on the closed button opens the menu at its last entry, whereas Enter opens it at the
  // first.
  await page.keyboard.press('ArrowUp');
  await expect(item(page, 'Cancel')).toBeFocused();
  // Starts from "Cancel", where ArrowUp left the focus. The last row steps down from the end and
  // has to come round to the first entry.
  for (const [key, name] of [
    ['Home', 'Edit note'],
    ['ArrowDown', 'Rebook'],
    ['ArrowDown', 'Archive'],
    ['ArrowDown', 'CSV'],
    ['End', 'Cancel'],
    ['ArrowDown', 'Edit note'],
  ] as const) {
    await page.keyboard.press(key);
    await expect(item(page, name), key).toBeFocused();
  }
  // Every round closes the menu with one key and opens it again, so the next key finds it open.
  for (const key of ['Escape', 'Tab']) {
    await page.keyboard.press(key);
    await expect(page.getByRole('menu'), key).toHaveCount(0);
    await expect(options).toBeFocused();
    await page.keyboard.press('Enter');
    await expect(item(page, 'Edit note')).toBeFocused();
  }
  // Still the one choice from before: neither Escape nor Tab chose anything.
  await expect(page.getByText('Chosen: archive', { exact: true })).toBeVisible();
});

test('a menu closes when its button is pressed again, and marks what is chosen', async ({ page }) => {
  await page.goto('/dev/gallery/dropdown?bare=1&state=Sorting');
  const sort = button(page, 'Sort by');
  const name = page.getByRole('menuitemradio', { name: 'Name' });
  await sort.click();
  await expect(page.getByRole('menuitemradio', { name: 'Newest first' })).toBeChecked();
  await name.click();
  await expect(page.getByRole('menu')).toHaveCount(0);
  await sort.click();
  await expect(name).toBeChecked();
  await expect(name).toBeFocused();
  // Choosing the entry that is already chosen must not clear it.
  await name.click();
  await sort.click();
  await expect(name).toBeChecked();
  // Presses a bare point, because a click on the button would first wait until nothing covers it,
  // and an open menu may lie over the page. The second press must close the menu, not close and
  // reopen it.
  const { x, y } = (await sort.boundingBox())!;
  await page.mouse.click(x + 10, y + 10);
  await expect(page.getByRole('menu')).toHaveCount(0);
  await expect(sort).toBeFocused();
});

test('a menu whose code comes on demand gives the focus back, too', async ({ page }) => {
  await page.goto('/dev/gallery/shell');
  await button(page, 'PN, Priya Nair').focus();
  await page.keyboard.press('Enter');
  await expect(item(page, 'Sign out')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(button(page, 'PN, Priya Nair')).toBeFocused();
});

test('an entry that leads to a page is a link', async ({ page }) => {
  await page.goto('/dev/gallery/dropdown?bare=1&state=Links');
  // A mark on the window is lost when a new document loads. Finding it after the address has
  // changed shows that the link was followed within the same page.
  await page.evaluate(() => Object.assign(window, { isSamePage: true }));
  await button(page, 'Go to').focus();
  await page.keyboard.press('Enter');
  await expect(item(page, 'Buttons')).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(page).toHaveURL(/gallery\/button/);
  expect(await page.evaluate(() => 'isSamePage' in window)).toBe(true);
});

test('on a phone a menu is a sheet at the bottom', async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 800 });
  await page.goto('/dev/gallery/dropdown?bare=1&state=Actions');
  await button(page, 'Options').click();
  const sheet = page.getByRole('dialog', { name: 'Appointment' });
  await expect(sheet).toHaveCSS('width', '390px');
  // The sheet moves in from below, so its lower edge is polled until it rests at the bottom, 800
  // px.
  await expect
    .poll(async () => {
      const { y, height } = (await sheet.boundingBox())!;
      return Math.round(y + height);
    })
    .toBe(800);
  await item(page, 'Rebook').click();
  await expect(sheet).toHaveCount(0);
  await expect(page.getByText('Chosen: rebook')).toBeVisible();
});

test('on a phone a press that begins while the menu rises chooses nothing', async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 800 });
  await page.goto('/dev/gallery/dropdown?bare=1&state=Actions');
  const finger = await fingerOf(page);
  // A point in the lower part of the screen, where the menu comes to lie once it has risen.
  const place = { x: 195, y: 700 };
  // Gives the finger the same two methods as the mouse, so one loop can serve both.
  const touch = { down: () => finger.down(place), up: finger.up };
  for (const pointer of [page.mouse, touch]) {
    // The mouse presses wherever it is, so it has to be brought to the place beforehand.
    await page.mouse.move(place.x, place.y);
    // Opens the menu from inside the page and pauses its animations before they get anywhere. The
    // awaited promise lets the work queued by the click run first, so that there are animations to
    // pause.
    await button(page, 'Options').evaluate(async (trigger: HTMLElement) => {
      trigger.click();
      await Promise.resolve();
      for (const animation of document.getAnimations()) animation.pause();
    });
    await expect(page.getByRole('menu')).toBeVisible();
    await pointer.down();
    // The menu jumps to its final place under the pressed pointer. Letting go there must not count
    // as a choice, and the click that follows shows that the menu is still open.
    await page.evaluate(() => document.getAnimations().forEach((animation) => animation.finish()));
    await pointer.up();
    await item(page, 'Rebook').click();
  }
  // Two rounds, two deliberate clicks: a choice made by letting go would make the list longer.
  await expect(page.getByText('Chosen: rebook, rebook', { exact: true })).toBeVisible();
});

test('a popover opened in a dialog lies above it, however high the dialog is', async ({ page }) => {
  await page.goto('/dev/gallery/dropdown?bare=1&state=In a dialog');
  await button(page, 'Edit service').click();
  await button(page, 'Colour').click();
  // The click waits until the entry itself receives the pointer, so it fails if the dialog covers
  // the menu.
  await item(page, 'Violet').click();
  await expect(page.getByRole('menu')).toHaveCount(0);
  await expect(page.getByRole('dialog', { name: 'Edit service' })).toBeVisible();
});

test('a row and the button in it do different things', async ({ page }) => {
  await page.goto('/dev/gallery/list-item?bare=1&state=With a button and a footer');
  await button(page, 'More').click();
  await expect(page.getByText('Pressed: button')).toBeVisible();
  // `force` skips the check that the text itself receives the pointer; the press goes to whatever
  // lies at that point.
  await page.getByText('2 h 30 min').click({ force: true });
  await expect(page.getByText('Pressed: row')).toBeVisible();
});

test('suggestions come while typing, without accents and without leaving the field', async ({ page }) => {
  await page.goto('/dev/gallery/autocomplete?bare=1');
  const field = page.getByRole('combobox', { name: 'Client' });
  await field.pressSequentially('zoe');
  const zoe = page.getByRole('option', { name: 'Zoë Marsh' });
  await expect(zoe).toBeVisible();
  await expect(page.getByRole('option', { name: 'Elif Kaya' })).toHaveCount(0);
  await page.keyboard.press('ArrowDown');
  await expect(field).toBeFocused();
  // The focus stays in the field, so the field names the active option by its id; that is how
  // assistive technology learns of it.
  await expect(field).toHaveAttribute('aria-activedescendant', (await zoe.getAttribute('id'))!);
  await page.keyboard.press('Enter');
  await expect(page.getByText('Chosen: Zoë')).toBeVisible();
  await expect(page.getByRole('listbox')).toHaveCount(0);

  await field.fill('e');
  await page.getByRole('option', { name: 'Elif Kaya' }).click();
  await expect(page.getByText('Chosen: Elif')).toBeVisible();
  await expect(field).toBeFocused();
  await field.fill('joa');
  // Escape closes the list but keeps what was typed.
  await page.keyboard.press('Escape');
  await expect(page.getByRole('listbox')).toHaveCount(0);
  await expect(field).toHaveValue('joa');
});

test('a tooltip comes with the pointer or the focus, and Escape takes it away', async ({ page }) => {
  await page.goto('/dev/gallery/tooltip?bare=1&state=On hover and focus');
  const tooltip = page.getByRole('tooltip');
  await expect(button(page, 'Filters')).toBeVisible();
  // Moves the pointer off first, so that the hover is a real entry into the button.
  await page.mouse.move(600, 600);
  await button(page, 'Filters').hover();
  await expect(tooltip).toHaveText('Filters');
  await page.mouse.move(600, 600);
  await expect(tooltip).toHaveCount(0);
  await page.keyboard.press('Tab');
  await expect(tooltip).toHaveText('Filters');
  await expect(button(page, 'Filters')).toHaveAccessibleDescription('Filters');
  await page.keyboard.press('Escape');
  await expect(tooltip).toHaveCount(0);
});

test.describe('by touch', () => {
  test.use({ contextOptions: { hasTouch: true, isMobile: true } });

  test('a tap shows what an "i" explains, and the next one hides it, wherever it is', async ({ page }) => {
    await page.goto('/dev/gallery/tooltip?bare=1&state=By tap');
    const tooltip = page.getByRole('tooltip');
    const about = button(page, 'About deposits');
    await about.tap();
    await expect(tooltip).toHaveText('Clients pay it when they book.');
    await about.tap();
    await expect(tooltip).toHaveCount(0);
    // Opens it a third time, now to close it with a tap elsewhere on the page.
    await about.tap();
    await expect(tooltip).toBeVisible();
    await page.touchscreen.tap(300, 400);
    await expect(tooltip).toHaveCount(0);
  });
});

test('photos change by button and by arrow key', async ({ page }) => {
  await page.goto('/dev/gallery/gallery-fullscreen?bare=1');
  await button(page, 'Show photos').click();
  // The viewer starts at the second photo, so one step forward reaches the end, where the button
  // for the next one is gone.
  await expect(page.getByText('Photo 2 of 3')).toBeAttached();
  await button(page, 'Next photo').click();
  await expect(page.getByText('Photo 3 of 3')).toBeAttached();
  await expect(button(page, 'Next photo')).toHaveCount(0);
  await page.keyboard.press('ArrowLeft');
  await expect(page.getByText('Photo 2 of 3')).toBeAttached();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

// The names are the buttons to open in turn; an empty list means that the part is scanned only as
// it first appears.
for (const [entry, openers] of Object.entries({
  dropdown: ['Options', 'Sort by'],
  popover: ['Below', 'Services'],
  tooltip: [],
  menu: ['Sales'],
  'list-item': [],
  'gallery-fullscreen': ['Show photos'],
  'onboarding-highlight': [],
})) {
  test(`${entry}: no hurdle for assistive technology, open or closed`, async ({ page }) => {
    await page.goto(`/dev/gallery/${entry}?bare=1`);
    await expect(page.locator('section').first()).toBeVisible();
    expect(await violations(page), 'closed').toEqual([]);
    const parts = page.locator('[role=menu], [role=listbox], [role=dialog], [aria-expanded=true]');
    // Some of these elements may be there from the start, so opening is recognised by a changed
    // count and not by a count above zero.
    const closed = await parts.count();
    for (const opener of openers) {
      await button(page, opener).click();
      // Lets a second of the page's time pass, so that timers started by opening have run before
      // the scan.
      await page.clock.runFor(1000);
      await expect(parts).not.toHaveCount(closed);
      expect(await violations(page), opener).toEqual([]);
      // Closes the layer again, so the next opener starts from the same count.
      await page.keyboard.press('Escape');
    }
  });
}

test('autocomplete: no hurdle for assistive technology, open or closed', async ({ page }) => {
  await page.goto('/dev/gallery/autocomplete?bare=1');
  const field = page.getByRole('combobox', { name: 'Client' });
  await expect(field).toBeVisible();
  expect(await violations(page), 'closed').toEqual([]);
  await field.pressSequentially('a');
  // Makes an option active, so the scan covers the list together with the field's reference to it.
  await page.keyboard.press('ArrowDown');
  expect(await violations(page), 'open').toEqual([]);
});
