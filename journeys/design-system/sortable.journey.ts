/*
 * Reorders a grid and the rows of a dialog in the gallery by mouse, keyboard and touch. A step is
 * first confirmed by the message the page announces, then the outcome is read from its "Order:"
 * line. The helpers hold the waits that keep a drag from running ahead of the page: the mouse
 * helper makes a whole drag, while the keyboard helper stops in the middle, so that each test can
 * end it with Space or Escape.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, test } from '#journeys/harness.ts';
import { centerOf } from '#journeys/locators.ts';
import { fingerOf } from '#journeys/finger.ts';

const cell = (page: Page, name: string) => page.getByRole('main').getByText(name, { exact: true });

/**
 * Both centres are measured before the button goes down, because cells may shift during the drag.
 * With `heard`, the release waits until the page has announced the new position; leave it out for
 * a drag that should move nothing.
 */
async function dragByMouse(page: Page, from: Locator, to: Locator, heard?: string) {
  const [start, end] = [await centerOf(from), await centerOf(to)];
  await page.mouse.move(start.x, start.y);
  await page.mouse.down();
  // Several steps give the page a series of move events, as a real drag does, and not one jump.
  await page.mouse.move(end.x, end.y, { steps: 8 });
  if (heard) await expect(page.getByText(heard)).toBeAttached();
  await page.mouse.up();
}

/**
 * Leaves the item picked up: the caller has to drop it with Space or put it back with Escape.
 */
async function pickUpAndMove(page: Page, handle: Locator, key: string, heard: string) {
  await handle.press('Space');
  await expect(handle).toHaveAttribute('aria-pressed', 'true');
  // The drag library starts to listen for keys a moment later.
  await page.evaluate(() => new Promise((done) => setTimeout(() => requestAnimationFrame(done))));
  await page.keyboard.press(key);
  await expect(page.getByText(heard)).toBeAttached();
}

test('a grid is put in order by mouse, but for its fixed cells', async ({ page }) => {
  await page.goto('/dev/gallery/sortable?bare=1&state=Grid');
  await dragByMouse(page, cell(page, 'Fixed'), cell(page, 'Cut'));
  await dragByMouse(page, cell(page, 'Cut'), cell(page, 'Balayage'), 'Cut is at position 3 of 5.');
  // The grid starts as Cut, Color, Balayage, Gloss, Fixed. Cut goes to third place, and the drag
  // of Fixed onto Cut before it has left no trace.
  await expect(page.getByText('Order:')).toHaveText('Order: Color, Balayage, Cut, Gloss, Fixed');
  await expect(page.locator('.s-grdd__item')).toHaveCount(5);
  await expect(page.locator('.s-grdd__item', { hasText: 'Add' })).toHaveCount(0);
});

test('a grid is put in order by keyboard, and Escape puts a cell back', async ({ page }) => {
  await page.goto('/dev/gallery/sortable?bare=1&state=Grid');
  const color = page.getByRole('button', { name: 'Color' });
  await pickUpAndMove(page, color, 'ArrowRight', 'Color is at position 3 of 5.');
  await page.keyboard.press('Escape');
  await expect(page.getByText('Color is back at position 2 of 5.')).toBeAttached();
  // Escape sends the cell back with an animation. Picking it up again before that ends could start
  // from a place that is still changing.
  await expect.poll(() => page.evaluate(() => document.getAnimations().length)).toBe(0);
  await pickUpAndMove(page, color, 'ArrowLeft', 'Color is at position 1 of 5.');
  await page.keyboard.press('Space');
  // Color was back in second place, so one step to the left makes it first.
  await expect(page.getByText('Order:')).toHaveText('Order: Color, Cut, Balayage, Gloss, Fixed');
});

test('rows in a dialog are moved by their handles; Escape ends the drag, not the dialog', async ({
  page,
}) => {
  await page.goto('/dev/gallery/sortable?bare=1&state=In a dialog');
  await page.getByRole('button', { name: 'Change order' }).click();
  const handle = (name: string) => page.getByRole('button', { name: `Reorder ${name}` });
  await handle('Cash').hover();
  await pickUpAndMove(page, handle('Cash'), 'ArrowDown', 'Cash is at position 2 of 4.');
  await page.keyboard.press('Escape');
  await expect(page.getByText('Cash is back at position 1 of 4.')).toBeAttached();

  // The handle can be hovered again without opening anything, which shows that Escape left the
  // dialog open.
  await handle('Cash').hover();
  await dragByMouse(page, handle('Cash'), handle('Other'), 'Cash is at position 3 of 4.');
  await expect(page.getByText('Order:')).toHaveText('Order: Card, Bank transfer, Cash, Other');
});

test.describe('on a phone', () => {
  test.use({ contextOptions: { hasTouch: true, isMobile: true }, viewport: { width: 390, height: 600 } });

  test('a resting finger drags a cell, a swipe scrolls the page', async ({ page }) => {
    await page.goto('/dev/gallery/sortable?bare=1');
    const order = page.getByText('Order:').first();
    const finger = await fingerOf(page);

    // This is a place and not a cell: after the drag Cut lies here, so the swipe below starts on a
    // cell that can be dragged.
    const gloss = await centerOf(cell(page, 'Gloss'));
    // The finger doesn't move until the dragging class shows, so it is resting alone that starts
    // the drag.
    await finger.down(await centerOf(cell(page, 'Cut')));
    await expect(page.locator('.--is-dragging')).toBeVisible();
    await finger.move(gloss);
    await expect(page.getByText('Cut is at position 4 of 5.')).toBeAttached();
    await finger.up();
    await expect(order).toHaveText('Order: Color, Balayage, Gloss, Cut, Fixed');
    await expect.poll(() => page.evaluate(() => document.getAnimations().length)).toBe(0);

    // The clock is stopped, so that a slow machine doesn't turn the swipe into a rest.
    await page.clock.pauseAt('2026-03-19T12:00:00Z');
    await finger.down(gloss);
    // The finger goes up by 120 px in all, which scrolls the page down and makes `scrollY`
    // positive.
    for (const up of [30, 60, 90, 120]) await finger.move({ x: gloss.x, y: gloss.y - up });
    await finger.up();
    await expect.poll(() => page.evaluate(() => window.scrollY)).toBeGreaterThan(0);
    await expect(order).toHaveText('Order: Color, Balayage, Gloss, Cut, Fixed');
  });
});
