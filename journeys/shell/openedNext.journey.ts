import { expect, test } from '#journeys/harness.ts';
import { followLoadedCode } from '#journeys/loadedCode.ts';

for (const savesData of [false, true])
  test.describe(`with a browser that ${savesData ? 'saves data' : 'may fetch'}`, () => {
    test.use({ savesData });

    test(`the checkout's code ${savesData ? 'waits for a press' : 'comes once the calendar stands'}`, async ({
      page,
    }) => {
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
