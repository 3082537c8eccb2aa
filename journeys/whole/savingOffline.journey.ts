// Forms that tell of a failed save in a toast: the form itself says that nothing could be saved yet.
import appointments from '#journeys/appointments/twoWindows.ts';
import calendar from '#journeys/calendar/twoWindows.ts';
import catalog from '#journeys/catalog/twoWindows.ts';
import communication from '#journeys/communication/twoWindows.ts';
import { expect, test } from '#journeys/harness.ts';
import settings from '#journeys/settings/twoWindows.ts';
import type { SharedEditor } from './twoWindows.ts';

/**
 * Each name must be that of an editor in one of the five areas. With an unknown one, taking the
 * editor apart below throws before any test runs.
 */
const NAMES = [
  'settings of the waitlist',
  'time and calendar',
  'settings of gift cards',
  'channel of the team',
  'PIN switching',
];
const editors: readonly SharedEditor[] = [appointments, calendar, catalog, communication, settings].flatMap(
  (area) => area.editors,
);

// In a reused window, going offline throws an error, so these journeys ask for a first visit.
test.use({ isFirstVisit: true });

for (const name of NAMES) {
  const { prepare, open, changes, save, isSaved, flags = {} } = editors.find((one) => one.name === name)!;

  test.describe(name, () => {
    test.use({ flags });

    test('says that it isn’t saved without a connection, and saves later', async ({ page, world }) => {
      await prepare?.(world);
      await open(page, world);
      await changes[0].make(page);
      // The connection is cut only now, because opening the editor and filling it in may still
      // need it.
      await page.context().setOffline(true);
      await save(page);
      const error = page.locator('[data-qa="form-error"]');
      await expect(error).toHaveText(/^You’re offline, so this didn’t go through/);
      await expect(error).toBeInViewport();
      await page.context().setOffline(false);
      // Nothing is filled in again: the second press has to send what the form has kept since the
      // refusal.
      await save(page);
      await isSaved(page);
    });
  });
}
