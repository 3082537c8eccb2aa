/*
 * Switches on the lock for inactivity, opens the calendar and sends it 1,000 mouse moves, counting
 * the renders and timers they cause. Locking the screen at the end proves that renders are counted
 * at all.
 */
import { switchPinsOn } from '../journeys/accounts/pinSteps.ts';
import type { Measurement } from '../scripts/bench.ts';
import { countCommits, openStage } from '../scripts/stage.ts';

// The lock watches every move of the mouse, and draws nothing for it.

export default async function lock(): Promise<Measurement[]> {
  await using stage = await openStage();
  const { page, world } = await stage.visit();
  await switchPinsOn(world, { lockWhenInactive: true, lockWhenInactiveTimeout: 300 });
  const commits = await countCommits(page);
  await Promise.all([page.waitForResponse(/heartbeat/), page.goto('/calendar')]);
  await commits.rest();

  const before = await commits.count();
  const timers = await page.evaluate(async () => {
    let started = 0;
    // The original function makes the pauses between bursts, so these are not counted as timers of
    // the app.
    const setTimer = window.setTimeout;
    const countTimer = (...args: Parameters<typeof setTimer>) => (started++, setTimer(...args));
    Object.assign(window, { setTimeout: countTimer });
    // 20 bursts of 50 moves with 50 ms after each make about a second. clientX runs from 0 to 999,
    // so no two moves share a position.
    for (let burst = 0; burst < 20; burst++) {
      for (let move = 0; move < 50; move++)
        document.body.dispatchEvent(
          new MouseEvent('mousemove', { bubbles: true, clientX: burst * 50 + move }),
        );
      await new Promise((resolve) => setTimer(resolve, 50));
    }
    return started;
  });
  const after = await commits.count();
  await page.keyboard.press('Shift+Control+L');
  await page.getByRole('dialog', { name: 'Lock screen' }).waitFor();
  // Showing the lock screen must render something. If the count stands still, the 0 measured above
  // would mean nothing.
  if ((await commits.count()) === after) throw new Error('The renders are not counted.');
  return [
    {
      what: 'Renders during 1,000 mouse moves in a second',
      unit: 'renders',
      value: after - before,
      limit: 0,
    },
    { what: 'Timers started by those moves', unit: 'timers', value: timers, limit: 20 },
  ];
}
