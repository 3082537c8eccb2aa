/*
 * Checks how layers lie on one another in the overlay, toast, modal and drawer galleries: which
 * one a press or Escape closes, where the focus goes, how long toasts stay and how wide dialogs
 * are. openReceipt brings two tests to the same start, a dialog opened from another dialog. The
 * time of a toast is passed by moving the page's clock with runFor, not by waiting. The last tests
 * check accessibility with the layers closed and then with each one open.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, test } from '#journeys/harness.ts';
import { button } from '#journeys/locators.ts';

/**
 * Leaves two dialogs open, the sale and the receipt above it; callers put the language menu on top
 * as a third layer.
 */
async function openReceipt(page: Page) {
  await page.goto('/dev/gallery/overlays?bare=1');
  await button(page, 'Open sale').click();
  await button(page, 'Send receipt').click();
  await expect(page.getByRole('dialog', { name: 'Send receipt' })).toBeVisible();
}

test('each Escape closes the top layer alone, and the focus goes back to what opened it', async ({
  page,
}) => {
  await openReceipt(page);
  await button(page, 'Language').click();
  await expect(page.getByRole('menuitem', { name: 'German' })).toBeVisible();

  // Three presses undo the three layers in turn; after each, the focus must be on the button that
  // opened the closed one.
  await page.keyboard.press('Escape');
  await expect(page.getByRole('menuitem')).toHaveCount(0);
  await expect(button(page, 'Language')).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog', { name: 'Send receipt' })).toHaveCount(0);
  await expect(button(page, 'Send receipt')).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(button(page, 'Open sale')).toBeFocused();
});

test('a press outside closes the top layer alone, a press in a toast none', async ({ page }) => {
  await openReceipt(page);
  await button(page, 'Send').click();
  const failure = page.getByText('The receipt could not be sent.');
  await expect(failure).toBeVisible();
  // Longer than the 5500 ms after which a success is gone: a failure has to stay until someone
  // acts on it.
  await page.clock.runFor(6000);
  await expect(failure).toBeVisible();

  await button(page, 'Retry').click();
  await expect(page.getByText('Attempts: 2')).toBeVisible();
  await expect(failure).toHaveCount(0);
  const success = page.getByText('Receipt sent');
  await expect(success).toBeVisible();
  // A toast waits under the pointer, which still rests where Retry was pressed, so it is moved
  // away first.
  await page.mouse.move(700, 20);
  await page.clock.runFor(5500);
  await expect(success).toHaveCount(0);

  await button(page, 'Language').click();
  // The same spot is pressed twice: the first press may close the menu only, the second the
  // receipt, and the sale stays.
  await page.mouse.click(20, 20);
  await expect(page.getByRole('menuitem')).toHaveCount(0);
  await expect(page.getByRole('dialog', { name: 'Send receipt' })).toBeVisible();
  await page.mouse.click(20, 20);
  await expect(page.getByRole('dialog', { name: 'Send receipt' })).toHaveCount(0);
  await expect(page.getByRole('dialog', { name: 'Sale 320' })).toBeVisible();
});

test('a toast waits while the pointer rests on it', async ({ page }) => {
  await page.goto('/dev/gallery/toast?bare=1&state=In the page');
  await button(page, 'Save').click();
  const toast = page.getByText('Client saved');
  await toast.hover();
  await page.clock.runFor(8000);
  await expect(toast).toBeVisible();
  await page.mouse.move(700, 20);
  await page.clock.runFor(5500);
  await expect(toast).toHaveCount(0);
});

test('toasts stack from their edge', async ({ page }) => {
  await page.goto('/dev/gallery/toast?bare=1&state=At the top');
  await button(page, 'Use the top edge').click();
  await button(page, 'Fail').click();
  await button(page, 'Save').click();
  const boxOf = async (text: string) => {
    const box = (await page.getByText(text).locator('../../..').boundingBox())!;
    return { top: Math.round(box.y), middle: box.x + box.width / 2 };
  };
  // The toast raised first keeps the edge at 16 px and the next stands 56 px below it, at 72.
  await expect.poll(() => boxOf('We couldn’t load the locations.')).toEqual({ top: 16, middle: 720 });
  await expect.poll(() => boxOf('Client saved')).toEqual({ top: 72, middle: 720 });
});

test('dialogs have their widths from 768 px on; below, the picture beside them is gone', async ({ page }) => {
  for (const [opener, width] of [
    ['Colour history', 512],
    ['Wide history', 720],
    ['Theme', 1088],
  ] as const) {
    // A dialog of 1088 px needs a wider window; the other two fit into 768, the narrowest with
    // fixed widths.
    await page.setViewportSize({ width: width === 1088 ? 1200 : 768, height: 900 });
    await page.goto('/dev/gallery/modal?bare=1');
    await button(page, opener).click();
    await expect(page.getByRole('dialog')).toHaveCSS('width', `${width}px`);
  }
  // The loop ends with Theme still open, and the checks below use it.
  await expect(page.getByText('Preview', { exact: true })).toBeVisible();
  await page.setViewportSize({ width: 767, height: 900 });
  await expect(page.getByText('Preview', { exact: true })).toBeHidden();
  await expect(page.getByRole('dialog')).toHaveCSS('width', '767px');
});

for (const [entry, openers] of Object.entries({
  modal: ['Colour history', 'Theme', 'Delete template', 'Preview voucher', 'Set up payments'],
  drawer: ['Ethan Cole, 12:30 pm', 'Chloé Dubois', 'New sale'],
  toast: ['Fail'],
})) {
  test(`${entry}: no hurdle for assistive technology, open or closed`, async ({ page }) => {
    await page.goto(`/dev/gallery/${entry}?bare=1`);
    await expect(button(page, openers[0]!).first()).toBeVisible();
    expect(await violations(page), 'closed').toEqual([]);
    for (const opener of openers) {
      await button(page, opener).first().click();
      // Half faded in, a text has too little contrast.
      await expect.poll(() => page.evaluate(() => document.getAnimations().length)).toBe(0);
      expect(await violations(page), opener).toEqual([]);
      // Closes the dialog, which would otherwise cover the next opener.
      await page.keyboard.press('Escape');
      await expect(page.getByRole('dialog')).toHaveCount(0);
    }
  });
}
