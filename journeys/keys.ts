import type { Locator, Page } from '@playwright/test';
import { expect } from './harness.ts';

const MOST_STOPS = 80;

/** Tabs on until the focus is there, as somebody without a mouse does; then presses a key, if one is named. */
export async function tabTo(target: Locator, key?: string) {
  const { keyboard } = target.page();
  await expect(target).toBeAttached();
  for (let stop = 0; stop < MOST_STOPS; stop++) {
    if (await target.evaluate((element) => element === document.activeElement)) break;
    await keyboard.press('Tab');
  }
  await expect(target).toBeFocused();
  if (key) await keyboard.press(key);
}

/** Types without choosing a field, once the page has put the caret into one. */
export async function typeAtCaret(page: Page, text: string) {
  await expect(page.locator(':read-write:focus')).toBeVisible();
  await page.keyboard.type(text);
}

/** The controls that are shown and enabled, yet never get the focus on a walk with Tab. Groups count as one stop. */
export async function missedByTab(scope: Locator): Promise<string[]> {
  const missed = await scope.evaluateHandle((root) => {
    const GROUP = '[role=radiogroup], [role=tablist], [role=toolbar], [role=listbox], [role=grid]';
    // A row opens the address of its link, and gets the focus in its place.
    const stopOf = (control: Element) =>
      control.closest(GROUP) ?? (control.matches('.l-tab__row-link') ? control.closest('tr')! : control);
    const controls = [
      ...root.querySelectorAll('a[href], button, input, select, textarea, [role=button]'),
    ].filter(
      (control) =>
        control.checkVisibility() &&
        !control.matches(':disabled') &&
        !control.closest('[aria-hidden=true], [inert]'),
    );
    const stops = new Set(controls.map(stopOf));
    root.addEventListener('focusin', ({ target }) => stops.delete(stopOf(target as Element)));
    if (document.activeElement) stops.delete(stopOf(document.activeElement));
    return stops;
  });
  const countMissed = () => missed.evaluate(({ size }) => size);
  for (let left = MOST_STOPS + (await countMissed()); left > 0 && (await countMissed()); left--)
    await scope.page().keyboard.press('Tab');
  return missed.evaluate((stops) => [...stops].map(({ outerHTML }) => outerHTML.slice(0, 200)));
}
