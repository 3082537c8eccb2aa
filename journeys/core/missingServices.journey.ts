import { expect, test } from '../harness.ts';

test('a service that the settings leave out is named where its answers would stand', async ({ page }) => {
  await page.addInitScript(() => {
    let given: typeof BRAMTIC_VARS;
    Object.defineProperty(globalThis, 'BRAMTIC_VARS', {
      get: () => given,
      set(all) {
        given = { ...all, PAY_RUNS_API_URL: undefined, TIMESHEETS_API_URL: undefined };
      },
    });
  });
  for (const [address, question] of [
    ['/team/pay-runs', 'payRunItems'],
    ['/team/timesheets', 'timesheets'],
  ] as const) {
    await page.goto(address);
    await expect(page.getByText(`The settings name no service for "${question}".`)).toBeVisible();
  }
});
