import { switchPinsOn } from '../journeys/accounts/pinSteps.ts';
import type { Measurement } from '../scripts/bench.ts';
import { openStage } from '../scripts/stage.ts';

// The lock watches every move of the mouse, and draws nothing for it.

export default async function lock(): Promise<Measurement[]> {
  await using stage = await openStage();
  const { page, world } = await stage.visit();
  await switchPinsOn(world, { lockWhenInactive: true, lockWhenInactiveTimeout: 300 });
  await page.addInitScript(() => {
    const onCommitFiberRoot = () => dispatchEvent(new Event('commit'));
    Object.assign(window, {
      __REACT_DEVTOOLS_GLOBAL_HOOK__: { supportsFiber: true, inject: () => 1, onCommitFiberRoot },
    });
  });
  await Promise.all([page.waitForResponse(/heartbeat/), page.goto('/calendar')]);
  await page.waitForLoadState('networkidle');

  const counted = await page.evaluateHandle(async () => {
    const counts = { commits: 0, timers: 0 };
    addEventListener('commit', () => counts.commits++);
    const setTimer = window.setTimeout;
    const countTimer = (...args: Parameters<typeof setTimer>) => (counts.timers++, setTimer(...args));
    Object.assign(window, { setTimeout: countTimer });
    for (let burst = 0; burst < 20; burst++) {
      for (let move = 0; move < 50; move++)
        document.body.dispatchEvent(
          new MouseEvent('mousemove', { bubbles: true, clientX: burst * 50 + move }),
        );
      await new Promise((resolve) => setTimer(resolve, 50));
    }
    return counts;
  });
  const { commits, timers } = await counted.jsonValue();
  await page.keyboard.press('Shift+Control+L');
  await page.getByRole('dialog', { name: 'Lock screen' }).waitFor();
  if ((await counted.jsonValue()).commits === commits) throw new Error('The renders are not counted.');
  return [
    { what: 'Renders during 1,000 mouse moves in a second', unit: 'renders', value: commits, limit: 0 },
    { what: 'Timers started by those moves', unit: 'timers', value: timers, limit: 20 },
  ];
}
