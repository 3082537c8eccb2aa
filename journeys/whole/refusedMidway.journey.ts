// Some forms send several requests. The later ones may be refused after the first have worked.
import workingTime from '#journeys/calendar/twoWindows.ts';
import { expect, test } from '#journeys/harness.ts';
import marketing from '#journeys/marketing/twoWindows.ts';
import type { SharedEditor } from './twoWindows.ts';

const editors: readonly SharedEditor[] = [...workingTime.editors, ...marketing.editors];

for (const [name, operation] of [
  ['time and calendar', 'calendar_updateCalendarProviderSettings'],
  ['Upselling', 'onlineBookings_updatePackagesUpsellingSettings'],
] as const)
  test(`${name}: what was refused midway is joined and sent again, and complete after another press`, async ({
    openAs,
    world,
  }) => {
    const { open, changes, save, isSaved, look = open } = editors.find((editor) => editor.name === name)!;
    const countSent = async () => (await world.log(operation)).length;
    const page = await openAs('owner');
    await open(page, world);
    for (const { make } of changes) await make(page);
    // First somebody else has saved in the meantime, then the service fails.
    for (const status of [412, 500]) await world.rule({ operation, status });
    await save(page);
    await expect(page.getByRole('alert').filter({ visible: true }).first()).toBeVisible();
    expect(await countSent(), 'the first refusal showed').toBe(2);
    // A press does nothing as long as the form is busy.
    await expect(async () => {
      await save(page);
      await expect.poll(countSent, { timeout: 5000 }).toBe(3);
    }).toPass();
    await isSaved(page);
    await look(page, world);
    for (const { stands } of changes) await stands(page);
  });
