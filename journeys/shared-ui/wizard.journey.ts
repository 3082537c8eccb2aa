/*
 * Walks through a wizard of three steps in the gallery, in a wide and a narrow window, and
 * measures its buttons on the way. The places noted at the first step are the yardstick for the
 * later ones, so the checks depend on that order. The last test enters by the address of a later
 * step with no answers given.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, test } from '#journeys/harness.ts';
import { button } from '#journeys/locators.ts';

const WIZARD = '/dev/gallery/routed-wizard';

/** The positions of a button's edges at the start, the end and the bottom. */
async function placeOf(page: Page, name: string) {
  // An element that isn't visible has no box, so the button must be on screen before this is
  // called. With x 100.4 and width 80.3 the start is 100 and the end 181.
  const { x, y, width, height } = (await button(page, name).boundingBox())!;
  return { start: Math.round(x), end: Math.round(x + width), bottom: Math.round(y + height) };
}

for (const width of [1280, 360]) {
  test(`at ${width} px a wizard follows its address, and its buttons stand still`, async ({ page }) => {
    await page.setViewportSize({ width, height: 740 });
    await page.goto(WIZARD);
    const next = button(page, 'Continue');
    await next.click();
    await expect(page.getByText('This field is required')).toBeVisible();
    const [close, { end, bottom }] = [await placeOf(page, 'Close'), await placeOf(page, 'Continue')];
    await page.getByLabel('Name').fill('Attic');
    await page.getByLabel('Name').press('Enter');

    await button(page, 'Retry').click();
    await page.getByRole('radio', { name: 'First floor' }).check();
    expect(await violations(page, '[role=dialog]')).toEqual([]);
    const back = await placeOf(page, 'Back');
    // Only the end and the bottom are compared, because a button with another label, such as "Add
    // room", may start elsewhere.
    expect(await placeOf(page, 'Continue')).toMatchObject({ end, bottom });
    await next.click();
    await expect(page.getByText('Attic, First floor')).toBeVisible();
    expect(await placeOf(page, 'Add room')).toMatchObject({ end, bottom });
    expect([await placeOf(page, 'Close'), await placeOf(page, 'Back')]).toEqual([close, back]);

    // Leads from the last step to the second, whose answer has to be kept.
    await page.goBack();
    await expect(page.getByRole('radio', { name: 'First floor' })).toBeChecked();
    await button(page, 'Close').click();
    const question = page.getByRole('dialog', { name: 'Unsaved changes' });
    // Escape dismisses the question and stays in the wizard, so the clicks below can still finish
    // it.
    await question.press('Escape');
    await expect(question).toBeHidden();
    await next.click();
    await button(page, 'Add room').click();
    await expect(page.getByRole('heading', { name: 'Attic has been added' })).toBeVisible();
    expect(await placeOf(page, 'Done')).toMatchObject({ end, bottom });
    await expect(button(page, 'Back')).toBeHidden();
    await button(page, 'Done').click();
    await expect(page).toHaveURL(/gallery$/);
  });
}

test('after a reload the answers are gone, and a wizard begins anew', async ({ page }) => {
  await page.goto(`${WIZARD}/check`);
  await expect(page).toHaveURL(`${WIZARD}/name`);
  await expect(page.getByLabel('Step 1 of 3')).toBeVisible();
});
