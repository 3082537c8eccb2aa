/*
 * Drags the wheel with the mouse and compares React's commit count before and after the moves. The
 * release is kept outside that span and serves to show that the counter works.
 */
import type { Measurement } from '../scripts/bench.ts';
import { countCommits, openStage } from '../scripts/stage.ts';

// While the wheel is dragged only its transform changes: React renders nothing.

export default async function wheel(): Promise<Measurement[]> {
  await using stage = await openStage();
  const { page, time } = await stage.visit();
  const commits = await countCommits(page);
  await page.goto('/dev/gallery/scroll-wheel-picker?bare&state=Lengths');
  const box = (await page.getByRole('listbox').boundingBox())!;
  // The pointer arrives before counting, so renders caused by hovering are over.
  await time(() => page.mouse.move(box.x + 100, box.y + 250));
  await commits.rest();

  const before = await commits.count();
  await page.mouse.down();
  // Goes 200 pixels up in 100 steps of 2.
  await page.mouse.move(box.x + 100, box.y + 50, { steps: 100 });
  const after = await commits.count();
  await page.mouse.up();
  await page.getByText(/Reported: \d/).waitFor();
  if ((await commits.count()) === after) throw new Error('The renders are not counted.');
  return [{ what: 'Renders during a drag of 100 moves', unit: 'renders', value: after - before, limit: 0 }];
}
