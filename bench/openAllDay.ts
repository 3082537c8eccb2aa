/*
 * Repeats a round of front desk actions in one window and compares the number of DOM nodes after
 * 100 actions with that after 1,000. The window is not reloaded in between, so whatever a closed
 * drawer, menu or screen leaves behind adds up.
 */
import type { Measurement } from '../scripts/bench.ts';
import { openStage } from '../scripts/stage.ts';

// A window that stays open all day must not keep what it has closed.

export default async function openAllDay(): Promise<Measurement[]> {
  await using stage = await openStage();
  const { page } = await stage.visit({ counts: { clients: 300, visits: 30 } });
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Performance.enable');
  // Collects garbage first, so that removed nodes merely waiting for collection are not counted as
  // kept.
  async function countNodes() {
    await devtools.send('HeapProfiler.collectGarbage');
    const { metrics } = await devtools.send('Performance.getMetrics');
    return metrics.find(({ name }) => name === 'Nodes')!.value;
  }

  const drawer = page.getByRole('dialog');
  const search = page.getByPlaceholder('Name, email or phone');
  const row = page.locator('tbody').getByRole('row').filter({ hasText: 'Vera Often' });
  await page.goto('/clients/list');
  /** What somebody at the front desk does over and over again, one action each. */
  const actions = [
    () => search.fill('Vera Often'),
    () => row.click(),
    () => drawer.getByRole('tab', { name: 'Appointments' }).click(),
    () => page.locator('[data-qa=appointment-card]').nth(9).scrollIntoViewIfNeeded(),
    () => page.keyboard.press('Escape').then(() => drawer.waitFor({ state: 'detached' })),
    () => page.getByRole('button', { name: 'Options' }).first().click(),
    () => page.keyboard.press('Escape'),
    () => page.getByRole('link', { name: 'Calendar' }).first().click(),
    () => page.locator('[data-column]').first().waitFor(),
    () =>
      page
        .getByRole('link', { name: 'Clients' })
        .first()
        .click()
        .then(() => page.locator('tbody').getByRole('row').nth(5).waitFor()),
  ];
  // The list has ten actions and each call starts again at the first, so times should be a
  // multiple of ten: 100 makes ten full rounds, 900 makes 90. Both counts are then taken on the
  // client list with the drawer closed.
  async function act(times: number) {
    for (let count = 0; count < times; count++) await actions[count % actions.length]!();
  }
  await act(100);
  const baseline = await countNodes();
  await act(900);
  return [
    {
      what: 'Nodes in the page after 1,000 actions, beside 100',
      unit: 'nodes',
      value: await countNodes(),
      baseline,
      limit: 2,
    },
  ];
}
