/*
 * Opens what each button in the `main` of three gallery pages leads to and fails if a box in a
 * dialog shows a scrollbar for less than 5 px of overflow. Each dialog is closed and gone before
 * the next button is clicked, so boxes are judged for one opener at a time.
 */
import { expect, test } from '#journeys/harness.ts';

/** Runs in the page: the boxes that show a scrollbar although there is almost nothing to scroll to. */
function findNeedlessScrollbars() {
  const isNeedless = (overflow: string, bar: number, beyond: number) =>
    /auto|scroll/.test(overflow) && bar > 2 && beyond < 5;
  return [...document.querySelectorAll<HTMLElement>('[role$=dialog], [role$=dialog] *')]
    .filter((box) => {
      const { overflowX, overflowY, borderInlineWidth, borderBlockWidth } = getComputedStyle(box);
      // `parseFloat` reads only the first width of a pair, so both sides count as equally thick. A
      // box 300 px wide with a client width of 283 and 1 px borders has a bar of 300 - 283 - 2 =
      // 15.
      const [sides, ends] = [borderInlineWidth, borderBlockWidth].map((width) => 2 * parseFloat(width));
      return (
        isNeedless(
          overflowY,
          box.offsetWidth - box.clientWidth - sides!,
          box.scrollHeight - box.clientHeight,
        ) ||
        isNeedless(overflowX, box.offsetHeight - box.clientHeight - ends!, box.scrollWidth - box.clientWidth)
      );
    })
    .map(({ className }) => className);
}

for (const part of ['modal', 'client-care', 'resource-editor'])
  test(`no dialog of ${part} has a scrollbar where nothing scrolls`, async ({ page }) => {
    await page.goto(`/dev/gallery/${part}?bare=1`);
    const openers = page.locator('main').getByRole('button');
    const dialog = page.locator('[role$=dialog]');
    await expect(openers.first()).toBeVisible();
    for (const opener of await openers.all()) {
      await opener.click();
      await expect(dialog.last()).toBeVisible();
      // The dialog may still be opening and growing.
      await page.clock.runFor(1000);
      // The function is sent to the page as text, so it can't use anything declared outside its
      // body.
      expect(await page.evaluate(findNeedlessScrollbars)).toEqual([]);
      await page.keyboard.press('Escape');
      await expect(dialog).toHaveCount(0);
    }
  });
