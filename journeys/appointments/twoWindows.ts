/*
 * Describes the waitlist's two forms for tests that edit one thing in two windows. Each entry
 * tells how to open the form, which changes to make, how to save and how to see that it is saved,
 * and names the requests that write. A change pairs the act with a check that it still stands.
 * Writes that need no entry are listed under `others` with the reason.
 */
import type { Page } from '@playwright/test';
import { SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { expect } from '#journeys/harness.ts';
import { button, pickEntry } from '#journeys/locators.ts';
import { sets } from '#journeys/whole/formChanges.ts';
import type { Change, SharedEditors } from '#journeys/whole/twoWindows.ts';

const wholePage = (page: Page) => page.locator('body');
const wizard = (page: Page) => page.locator('[data-qa="waitlist-wizard"]');

/**
 * Filling replaces the whole text, so two notes with different words can't both stand. That is why
 * a second note serves as the clash to "Call first".
 */
const notes = (text: string): Change => {
  const note = (page: Page) => wizard(page).getByPlaceholder('Add a note');
  return {
    make: (page) => note(page).fill(text),
    stands: (page) => expect(note(page)).toHaveValue(text),
  };
};

/**
 * The check looks for the name anywhere in the wizard, so it only proves something for a member
 * who isn't shown there beforehand.
 */
const asksFor = (member: string): Change => ({
  async make(page) {
    await button(page, 'Change services').click();
    await pickEntry(wizard(page), /^Team member for/, member);
    await page.locator('[data-qa="next-button"]').click();
  },
  stands: (page) => expect(wizard(page)).toContainText(member),
});

export default {
  editors: [
    {
      name: 'settings of the waitlist',
      writes: ['Waitlists_updateWaitlistProviderSettings'],
      async open(page) {
        await page.goto('/setup/scheduling/waitlist');
        await expect(button(page, 'Save')).toBeVisible();
      },
      changes: [
        sets('switch', 'Clients can join the waitlist online', false, wholePage),
        sets('switch', 'Allow times outside opening hours', true, wholePage),
      ],
      save: (page) => button(page, 'Save').click(),
      isSaved: (page) => expect(page.getByText('Waitlist settings updated')).toBeVisible(),
    },
    {
      name: 'waitlist entry',
      writes: ['Waitlists_saveWaitlistEntry'],
      // Takes the first row, so the list needs at least one entry, and two windows meet in the
      // same one only while the order holds.
      async open(page) {
        await page.goto('/calendar/drawer/waitlist');
        await page.locator('[data-qa="waitlist-row"]').first().click({ timeout: SALON_IS_BUILT });
        await button(page, 'Edit').click();
        await expect(wizard(page).getByPlaceholder('Add a note')).toBeVisible();
      },
      changes: [notes('Call first'), asksFor('Priya Nair')],
      clash: notes('Write first').make,
      save: (page) => page.locator('[data-qa="save-waitlist-entry"]').click(),
      // This form closes once saved, whereas the settings stay open and are recognised by their
      // message.
      isSaved: (page) => expect(wizard(page)).toBeHidden(),
    },
  ],
  others: {
    'PATCH /api/bookings/:id': 'moves one booking',
    AppointmentProtection_updateAppointmentProtectionEnforcement: 'a step of one fee',
    Appointments_setAppointmentNote: 'one text, to which a colleague’s is joined',
    Appointments_setAppointmentStatusLabel: 'one choice',
    Appointments_updateAppointment: 'carries a version; the drawer joins, and asks (together.journey.ts)',
    'src/appointments/groups/groupRequests.ts#requestCreateAppointmentGroup': 'creates a group',
  },
} satisfies SharedEditors;
