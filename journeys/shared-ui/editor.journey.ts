/*
 * Opens seven editor dialogs at a wide and a narrow window and notes where the save and close
 * buttons stand. Each address adds one serialized pair of corners to a shared set, which keeps a
 * single member only while the editors agree.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '#journeys/harness.ts';
import { button } from '#journeys/locators.ts';

const EDITORS = [
  '/clients/list/edit-client/5000002',
  '/catalogue/services/service/edit/5000001',
  '/catalogue/memberships/edit/5000001',
  '/catalogue/packages/package-modal/edit/5000001/none',
  '/catalogue/products/edit/5000001',
  '/catalogue/vouchers/edit/5000001/create-voucher',
  '/catalogue/vouchers/edit/5000001/customize-voucher',
];

async function endOf(page: Page, name: string | RegExp) {
  const { x, y, width } = (await button(page.getByRole('dialog').last(), name).boundingBox())!;
  // The right and top edges are compared, so a "Continue" wider than "Save" may still count as the
  // same place. Rounding absorbs differences below a pixel.
  return [Math.round(x + width), Math.round(y)];
}

test.use({ flags: { KRENDAL_VOUCHERS_ENABLED: true } });

for (const width of [1280, 390])
  test(`at ${width} px "Save" and × stand at the same places in every editor`, async ({ page }) => {
    await page.setViewportSize({ width, height: 800 });
    const places = new Set<string>();
    for (const address of EDITORS) {
      await page.goto(address);
      await expect(button(page, /^(Save|Continue)$/)).toBeEnabled();
      // Waits until the dialog has finished opening.
      await expect.poll(() => page.evaluate(() => document.getAnimations().length)).toBe(0);
      places.add(JSON.stringify([await endOf(page, /^(Save|Continue)$/), await endOf(page, 'Close')]));
    }
    expect([...places]).toHaveLength(1);
  });
