/*
 * Gives the catalogue tests their shared steps: finding controls, opening and saving editors, and
 * dragging rows by keyboard or touch. Lookups that end in last() take the last match in document
 * order when several fit. Both drags follow the text of the live region to learn when a row is
 * lifted and when it has moved, and neither saves the result.
 */
import type { Page } from '@playwright/test';
import { expect } from '#journeys/harness.ts';
import { fingerOf } from '#journeys/finger.ts';
import { centerOf } from '#journeys/locators.ts';

export const MENU = '/catalogue/services';

/**
 * The exact option matters for strings only; Playwright ignores it for a regular expression.
 */
export const press = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).last().click();
export const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true }).last();
export const select = (page: Page, name: string) => page.getByRole('combobox', { name, exact: true }).last();
export const row = (page: Page, name: string | RegExp) =>
  page
    .locator('[data-qa="record-row"]')
    .filter({ has: page.getByText(name, { exact: true }) })
    .last();
export const section = (page: Page, name: string) =>
  page.getByRole('navigation', { name: 'Sections' }).getByRole('button', { name });
export const titles = (page: Page) => page.locator('[data-texts] > :first-child').allTextContents();

export async function choose(page: Page, menu: string, item: string) {
  await press(page, menu);
  await page.getByRole('menuitem', { name: item, exact: true }).click();
}

/**
 * Waiting for Save keeps later lookups from running before the editor is there. Without a section
 * name, the editor stays on the section it opens with.
 */
export async function edit(page: Page, name: string, sectionName?: string) {
  await row(page, name).locator('[data-opens]').click();
  await expect(page.getByRole('button', { name: 'Save' })).toBeVisible();
  if (sectionName) await section(page, sectionName).click();
}

/**
 * If the click has no effect, the dialog stays and the count check throws, so a caller can wrap
 * this in toPass to press again.
 */
export async function save(page: Page) {
  await press(page, 'Save');
  // A dialog that fades out has lost its role already, but its texts would still be found.
  await expect(page.locator('[role=dialog]')).toHaveCount(0);
}

/** One place down or up, by the keyboard. */
export async function dragByKeys(page: Page, name: string, key: 'ArrowDown' | 'ArrowUp', steps = 1) {
  const said = page.locator('[id^="DndLiveRegion"]').last();
  await page.getByRole('button', { name: `Reorder ${name}`, exact: true }).press('Space');
  await expect(said).toContainText('is at position');
  for (let step = 0; step < steps; step++) {
    const before = (await said.textContent())!;
    await expect(async () => {
      // The key is pressed again only while the announcement is unchanged; otherwise a late
      // announcement would lead to a second move.
      if ((await said.textContent()) === before) await page.keyboard.press(key);
      await expect(said).not.toHaveText(before, { timeout: 1500 });
    }).toPass();
  }
  await page.keyboard.press('Space');
}

/** One place up, by a finger on the handle. */
export async function dragByFinger(page: Page, name: string) {
  const said = page.locator('[id^="DndLiveRegion"]').last();
  const handle = page.getByRole('button', { name: `Reorder ${name}`, exact: true });
  // Hovering scrolls the handle into view first, so the centre measured next is where the finger
  // can touch it.
  await handle.hover();
  const at = await centerOf(handle);
  const finger = await fingerOf(page);
  const moveOn = () => {
    // Changes the shared point, so each call goes 12 pixels further up: from y 300 to 288, then
    // 276.
    at.y -= 12;
    return finger.move(at);
  };
  await finger.down(at);
  await moveOn();
  await moveOn();
  await expect(handle).toHaveAttribute('aria-pressed', 'true');
  await expect(said).toContainText('is at position');
  const before = (await said.textContent())!;
  await expect(async () => {
    // Stops at the first new announcement, which keeps the move to one place however tall the rows
    // are. The zero interval retries without a pause.
    if ((await said.textContent()) === before) await moveOn();
    await expect(said).not.toHaveText(before, { timeout: 150 });
  }).toPass({ intervals: [0] });
  await finger.up();
}

/** The button of a field that shows a value and changes it elsewhere. */
export const preview = (page: Page, label: string) =>
  page
    .getByText(new RegExp(`^${label}$`))
    .last()
    .locator('xpath=following::button[1]');
