/*
 * These tests check what the calendar prepares before anybody asks for it. The first pair compares
 * browsers by whether the checkout's code is loaded without a press. The last test watches the
 * document while drawers are drawn ahead, and demands that they stay invisible, order nothing and
 * are removed again.
 */
import { expect, test } from '#journeys/harness.ts';
import { followLoadedCode } from '#journeys/loadedCode.ts';

for (const savesData of [false, true])
  test.describe(`with a browser that ${savesData ? 'saves data' : 'may fetch'}`, () => {
    test.use({ savesData });

    test(`the checkout's code ${savesData ? 'waits for a press' : 'comes once the calendar stands'}`, async ({
      page,
    }) => {
      // Begins to follow before the page is opened, so that code from the first load counts too.
      const readCode = followLoadedCode(page);
      const hasCheckout = async () => (await readCode()).includes('Your cart is empty');
      await page.goto('/calendar', { waitUntil: 'networkidle' });
      await expect(page.getByRole('button', { name: 'Today' })).toBeVisible();
      if (savesData) {
        // As long as the other browser takes to begin.
        await page.clock.runFor(5000);
        expect(await hasCheckout()).toBe(false);
      } else await expect.poll(hasCheckout).toBe(true);
    });
  });

test.describe('with a browser that may fetch', () => {
  test.use({ savesData: false });

  test('the next drawers are drawn out of sight, start nothing and leave nothing', async ({ page }) => {
    const orders: string[] = [];
    // Listens before `goto`, as a request sent while the calendar loads would otherwise be missed.
    page.on('request', (request) => {
      if (request.postData()?.includes('checkout_initializeOrder')) orders.push(request.url());
    });
    await page.goto('/calendar');
    await expect(page.getByRole('button', { name: 'Today' })).toBeVisible();
    const wereSeen = await page.evaluate(
      () =>
        new Promise<boolean>((resolve) => {
          // The checkout, and an appointment with its record.
          const awaited = new Set(['Continue to payment', 'Add service']);
          let wereSeen = false;
          // Resolves only when both texts have appeared and no drawer is left. With the checkout
          // come and gone, one text is still awaited, so the empty document doesn't end the wait.
          // If a drawer never comes, the test runs into its timeout.
          const observer = new MutationObserver(() => {
            const drawers = [...document.querySelectorAll('[role=dialog]')];
            for (const text of awaited)
              if (drawers.some(({ textContent }) => textContent.includes(text))) awaited.delete(text);
            wereSeen ||= drawers.some((drawer) => drawer.checkVisibility());
            if (drawers.length || awaited.size) return;
            observer.disconnect();
            resolve(wereSeen);
          });
          observer.observe(document.body, { childList: true, subtree: true });
        }),
    );
    expect(wereSeen).toBe(false);
    expect(orders).toEqual([]);
  });
});
