import { expect, test } from '#journeys/harness.ts';

const ENTRY_SCRIPT = /\/assets\/index-|\/src\/entry\.ts/;

test.use({ expectedError: /ERR_FAILED/ });

test('a page whose scripts stay away says so, and can be loaded again', async ({ page }) => {
  let asked = 0;
  await page.route(ENTRY_SCRIPT, (route) => {
    asked++;
    return route.abort();
  });
  await page.goto('/calendar');
  await expect(page.getByText("Quorvel couldn't start.")).toBeVisible();
  expect(asked).toBe(6);

  await page.unroute(ENTRY_SCRIPT);
  await page.getByRole('button', { name: 'Reload' }).click();
  await expect(page.getByRole('banner')).toBeVisible();
});
