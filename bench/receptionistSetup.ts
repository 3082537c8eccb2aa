import { followLoadedCode } from '#journeys/loadedCode.ts';
import type { Measurement } from '../scripts/bench.ts';
import { openStage } from '../scripts/stage.ts';

/** Text that occurs only in the code of the voice and its orb. */
const MARKS = ['getUserMedia({audio', 'rgb(105 80 243 / 55%)'];

/** Setting up the receptionist begins with a question; its voice is only loaded with the first conversation. */
export default async function receptionistSetup(): Promise<Measurement[]> {
  await using stage = await openStage();
  const { page } = await stage.visit();
  // Stops the page from fetching code ahead for other pages.
  await page.addInitScript(() => (window.requestIdleCallback = () => 0));
  const loadedCode = followLoadedCode(page);
  await page.goto('/concierge/setup');
  await page.getByRole('heading', { level: 1, name: 'What should DI Vezavoriz answer?' }).waitFor();
  await page.waitForLoadState('networkidle');
  const code = await loadedCode();
  return [
    {
      what: 'The first step of the receptionist’s set-up',
      unit: 'kB',
      value: code.length / 1000,
      limit: 1600,
    },
    {
      what: 'Of them its voice and orb',
      unit: 'parts',
      value: MARKS.filter((mark) => code.includes(mark)).length,
      limit: 0,
    },
  ];
}
