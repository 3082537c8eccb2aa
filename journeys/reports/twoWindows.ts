/*
 * Describes to a shared test how two windows can edit the same thing in reports: a custom report's
 * columns and a data connection's name. Nothing runs here; the functions are called by whoever
 * takes the default export, and satisfies checks its shape. What stands under others has a reason
 * in words in place of an editor.
 */
import type { Page } from '@playwright/test';
import { mutateAsOwner } from '#journeys/asOwner.ts';
import { SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { expect } from '#journeys/harness.ts';
import { button, chooseAction, field } from '#journeys/settings/settingsPage.ts';
import { alike, inDialog, sets, types } from '#journeys/whole/formChanges.ts';
import type { SharedEditors } from '#journeys/whole/twoWindows.ts';

const CONNECTIONS = '/analytics/data-connector';

/**
 * Makes a function that opens the rename dialog of the connection with this name and waits until
 * the field holds it, so that typing doesn't start in a form still being filled. The name goes
 * into a RegExp unescaped and has to be plain text.
 */
const renames = (name: string) => async (page: Page) => {
  await page.goto(CONNECTIONS);
  await page.getByRole('link', { name: new RegExp(`^${name}`) }).click();
  await chooseAction(page, name, 'Rename');
  await expect(field(page, 'Connection name')).toHaveValue(name);
};

const panel = (page: Page) => page.getByRole('dialog', { name: 'Customize report' });

export default {
  editors: [
    {
      name: 'columns of a custom report',
      writes: ['updateCustomReportConfig'],
      async open(page) {
        await page.goto('/analytics/reports/5000001');
        // The first click waits for the report to load, hence the longer timeout.
        await button(page, 'Customize').click({ timeout: SALON_IS_BUILT });
        await expect(panel(page).getByRole('checkbox', { name: 'Taxes' })).toBeVisible();
      },
      changes: [sets('checkbox', 'Taxes', false, panel), sets('checkbox', 'Tips', false, panel)],
      save: (page) => panel(page).getByRole('button', { name: 'Save' }).click(),
      isSaved: (page) => expect(page.getByText('Report saved.')).toBeVisible(),
    },
    {
      name: 'name of a data connection',
      writes: ['updateConnectionDisplayName'],
      // The connection has to exist before open looks for its link. Later, look can find a link
      // named 'Nightly' only if the new name was stored.
      prepare: (world) =>
        mutateAsOwner(
          world,
          'mutation { createConnection(input: { tool: "tableau", displayName: "Night job" }) { connectionId } }',
        ),
      open: renames('Night job'),
      changes: alike(types('Connection name', 'Nightly')),
      clash: types('Connection name', 'Daily').make,
      ...inDialog,
      look: renames('Nightly'),
    },
  ],
  others: {
    updateConnectionPublicKey: 'a new key, which nobody sees before',
    'src/reports/exports/useReportExport.ts#useReportExport': 'makes a file',
    'src/reports/sharing/SharingDialog.tsx#SharingDialog': 'sends only the entries just changed',
  },
} satisfies SharedEditors;
