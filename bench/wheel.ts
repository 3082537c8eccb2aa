import type { Measurement } from '../scripts/bench.ts';
import { openStage } from '../scripts/stage.ts';

// A wheel in the hand moves by its transform alone.

export default async function wheel(): Promise<Measurement[]> {
  await using stage = await openStage();
  const { page, time } = await stage.visit();
  // React tells its developer tools of every render that it commits.
  await page.addInitScript(() => {
    const onCommitFiberRoot = () => dispatchEvent(new Event('commit'));
    Object.assign(window, {
      __REACT_DEVTOOLS_GLOBAL_HOOK__: { supportsFiber: true, inject: () => 1, onCommitFiberRoot },
    });
  });
  await page.goto('/dev/gallery/scroll-wheel-picker?bare&state=Lengths');
  const box = (await page.getByRole('listbox').boundingBox())!;
  await time(() => page.mouse.move(box.x + 100, box.y + 250));
  const counted = await page.evaluateHandle(() => {
    const counts = { commits: 0 };
    addEventListener('commit', () => counts.commits++);
    return counts;
  });
  const commits = () => counted.evaluate((counts) => counts.commits);

  await page.mouse.down();
  await page.mouse.move(box.x + 100, box.y + 50, { steps: 100 });
  const during = await commits();
  await page.mouse.up();
  await page.getByText(/Reported: \d/).waitFor();
  if ((await commits()) === during) throw new Error('The renders are not counted.');
  return [{ what: 'Renders during a drag of 100 moves', unit: 'renders', value: during, limit: 0 }];
}
