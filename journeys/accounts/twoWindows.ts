/*
 * Describes the account forms as data for a check of editors open in two windows. Each entry tells
 * how to reach a form, which request writes it and which changes to make, and `satisfies` holds
 * the table to the shared type. Forms in a dialog take their remaining steps from `inDialog`,
 * while the professional profile brings its own.
 */
import { expect } from '#journeys/harness.ts';
import { button, dialog } from '#journeys/settings/settingsPage.ts';
import { edits, inDialog, sets, types } from '#journeys/whole/formChanges.ts';
import type { SharedEditors } from '#journeys/whole/twoWindows.ts';

const SETTINGS = '/user-account/workspaces/5/settings';

/**
 * Where an entry has a `clash`, it writes another value to the field of the first change, such as
 * "Jones" against "Nair-Jones". Calendar sync needs a separate `look`, because its first change
 * renames the entry from "Football training" to "Training".
 */
export default {
  editors: [
    {
      name: 'personal details',
      writes: ['POST /api/profile-update-requests'],
      async open(page) {
        await page.goto('/user-account/personal-details/edit');
        await expect(dialog(page)).toBeVisible();
      },
      changes: [types('Last name', 'Nair-Jones'), types('About you', 'Owner since 2012')],
      clash: types('Last name', 'Jones').make,
      ...inDialog,
    },
    {
      name: 'calendar sync',
      writes: ['PATCH /api/calendar-sync-settings/:id'],
      person: 'manager',
      open: edits(SETTINGS, 'Football training'),
      changes: [types('Name', 'Training'), types('Calendar address', 'https://club.example/all.ics')],
      clash: types('Name', 'Football').make,
      ...inDialog,
      look: edits(SETTINGS, 'Training'),
    },
    {
      name: 'notification locations',
      writes: ['Partners_updateNotificationLocations'],
      async open(page) {
        await page.goto(`${SETTINGS}/location-selection`);
        // Waits for a checkbox and not just the dialog, since the changes need the locations to be
        // listed.
        await expect(dialog(page).getByRole('checkbox').first()).toBeVisible();
      },
      changes: [sets('checkbox', 'Marylebone', false), sets('checkbox', 'Shoreditch', false)],
      ...inDialog,
    },
    {
      name: 'professional profile',
      writes: ['ProfessionalProfiles_professionalProfileUpdate'],
      async open(page) {
        await page.goto('/user-account/professional-profile/basics/about');
        await expect(page.getByLabel('Headline')).toBeVisible();
      },
      changes: [
        {
          // `make` enters the value and `stands` checks that the field still shows it.
          make: (page) => page.getByLabel('Headline').fill('Curls'),
          stands: (page) => expect(page.getByLabel('Headline')).toHaveValue('Curls'),
        },
        {
          make: (page) => page.getByLabel('About you').fill('Twelve years'),
          stands: (page) => expect(page.getByLabel('About you')).toHaveValue('Twelve years'),
        },
      ],
      clash: (page) => page.getByLabel('Headline').fill('Colour'),
      save: (page) => button(page, 'Continue').click(),
      // Continue saves and moves on, so arriving at the next step is the sign of success.
      isSaved: (page) => expect(page).toHaveURL(/basics\/interests/),
    },
  ],
  others: {
    'PUT /api/session': 'begins a session',
    'src/accounts/calendar-sync/CalendarSyncWizard.tsx#SyncForm': 'creates a calendar sync',
  },
} satisfies SharedEditors;
