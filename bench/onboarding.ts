import { followLoadedCode } from '#journeys/loadedCode.ts';
import type { Measurement } from '../scripts/bench.ts';
import { openStage } from '../scripts/stage.ts';

/** Text that occurs only in the code of the wizard, the guides, their tips and the checklists. */
const MARKS = [
  'onboarding-steps',
  'onboarding-guides-drawer',
  'simple-tooltip',
  'onboarding-checklist-drawer',
  'employee-onboarding-checklist-drawer',
];

/** A salon that is already set up doesn't pay for the code that guides a new one. */
export default async function onboarding(): Promise<Measurement[]> {
  await using stage = await openStage();
  const { page, world } = await stage.visit();
  const loadedCode = followLoadedCode(page);
  await page.goto('/calendar');
  await page.locator('.timeline-column > a').first().waitFor();
  // Anything that opens automatically does so after some seconds.
  await page.waitForTimeout(6000);
  await page.waitForLoadState('networkidle');

  const code = await loadedCode();
  const requests = (await world.log()).filter(({ address, operation = '' }) =>
    /onboarding/i.test(`${address} ${operation}`),
  );
  return [
    {
      what: 'Parts of the set-up that an open calendar loads',
      unit: 'parts',
      value: MARKS.filter((mark) => code.includes(mark)).length,
      limit: 0,
    },
    { what: 'Requests for them', unit: 'requests', value: requests.length, limit: 0 },
  ];
}
