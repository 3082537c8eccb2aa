import { expect, test } from '#journeys/harness.ts';
import { edit, field, MENU, press, row, save, titles } from './menuPage.ts';

test('in a long menu a drag scrolls on and keeps its row', async ({ page, world }) => {
  await world.control('seed', { salon: 'main', counts: { services: 2000 } });
  await page.goto(`${MENU}/menu-order`);
  const dialog = page.getByRole('dialog');
  const handle = page.getByRole('button', { name: 'Reorder Cut and finish' });
  await handle.hover();
  await page.mouse.down();
  await page.mouse.move(500, page.viewportSize()!.height - 10, { steps: 8 });
  await expect(dialog.getByText('Wash and style')).toHaveCount(0);
  await expect(handle).toBeInViewport();
  await page.mouse.move(500, 400, { steps: 4 });
  await page.mouse.up();
  await expect(handle).toBeInViewport();
  // The kit swallows the click that ends a drag.
  await expect(() => save(page)).toPass();
  expect((await titles(page))[0]).toBe('Restyle');
});

test.describe('on a phone', () => {
  test.use({ viewport: { width: 360, height: 740 }, hasTouch: true });

  test('a finger drags a service, and the editor saves', async ({ page }) => {
    await page.goto(`${MENU}/menu-order`);
    const handle = page.getByRole('button', { name: 'Reorder Cut and finish' });
    await handle.hover();
    const { x, y } = (await handle.boundingBox())!;
    const browser = await page.context().newCDPSession(page);
    const touch = (type: 'touchStart' | 'touchMove', down: number) =>
      browser.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x: x + 20, y: y + 20 + down }] });
    await touch('touchStart', 0);
    for (const down of [10, 25, 45, 66]) await touch('touchMove', down);
    await expect(page.locator('[id^="DndLiveRegion"]')).toContainText('position 3');
    await browser.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
    await expect(() => save(page)).toPass();
    expect((await titles(page)).slice(0, 2)).toEqual(['Restyle', 'Cut and finish']);

    await edit(page, 'Restyle');
    await field(page, 'Price').fill('75');
    await page.getByRole('tab', { name: /Locations/ }).click();
    await press(page, 'Save');
    await expect(row(page, 'Restyle')).toContainText('£75');
  });
});
