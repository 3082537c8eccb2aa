/*
 * Lists the editors of the calendar and its scheduling settings for a check of two windows that
 * change the same thing. Each entry names the writes it stands for, opens its form, and gives
 * changes that can be made and then looked for, mostly with a clashing one as well. The functions
 * that open a form return only once it can be filled in, since the changes follow at once. Saving
 * ends either with a closed dialog or with a message, and some forms ask a question in between.
 * Writes without an editor of their own are listed at the end, each with the reason.
 */
import type { Page } from '@playwright/test';
import { expect } from '#journeys/harness.ts';
import { button, dialog, field, rows } from '#journeys/settings/settingsPage.ts';
import { alike, chooses, edits, inDialog, sets, types } from '#journeys/whole/formChanges.ts';
import type { Change, SharedEditors } from '#journeys/whole/twoWindows.ts';
import { blocked, cellOf, choose, openCalendar, openRoster, pickDay } from '#journeys/working-time/roster.ts';

const SCHEDULING = '/setup/scheduling';

/**
 * The place to look for fields of settings that fill a page and don't stand in a dialog.
 */
const wholePage = (page: Page) => page.locator('body');

/** Opens an editor from the menu of Jun's Wednesday in the roster. */
const opensDay = (action: string) => async (page: Page) => {
  // April 13, 2026 is a Monday and the cells count from 0, so cell 2 is Wednesday, April 15.
  await openRoster(page, '2026-04-13');
  await cellOf(page, 'Jun', 2).getByRole('button').first().click();
  await choose(page, action);
  // The dialog may be there before its fields, and the changes need the fields.
  await expect(dialog(page).getByLabel('Start time').first()).toBeVisible();
};

/**
 * A change to the first shift of one weekday. The group's exact name keeps it apart from the other
 * days, whose fields have the same label. The time is the value of the option, with seconds, and
 * not the text shown.
 */
const startsOn = (day: string, time: string): Change => {
  // A function of the page and not a fixed locator, so that a change made in one window can be
  // looked for in another.
  const start = (page: Page) =>
    dialog(page).getByRole('group', { name: day, exact: true }).getByLabel('Start time').first();
  return {
    make: (page) => start(page).selectOption(time),
    stands: (page) => expect(start(page)).toHaveValue(time),
  };
};

/**
 * The date is a parameter because one entry below moves the blocked time and has to find it on its
 * new day.
 */
const opensTraining = (date: string) => async (page: Page) => {
  await openCalendar(page, date);
  await blocked(page, 'Training').first().click();
  await expect(field(page, 'Note')).toBeVisible();
};

async function opensTeamDay(page: Page) {
  await page.goto(`${SCHEDULING}/closed-periods`);
  await rows(page, 'Closed periods').filter({ hasText: 'Team day' }).getByRole('button').first().click();
  // Any single character will do: it shows that the saved description has arrived. Text typed
  // before that could be overwritten by it.
  await expect(field(page, 'Description')).toHaveValue(/./);
}

/** Saves, also if that is asked about because of appointments. */
async function saveAnyway(page: Page) {
  // Four things can follow the press: the question, a closed dialog, a choice between two people's
  // changes, or an error. All are awaited together, because isVisible answers at once and would
  // say no while the server is still busy. Only the question is answered here; the rest is left to
  // the caller.
  await button(page, 'Save').click();
  const question = button(page, 'Save anyway');
  // The absence of a dialog put as an element that can be found, so it can be joined with the
  // other outcomes.
  const closed = page.locator('body:not(:has([role=dialog]))');
  const clash = page.getByRole('radio', { name: 'Their change' });
  await expect(question.or(closed).or(clash).or(page.getByRole('alert')).first()).toBeVisible();
  if (await question.isVisible()) await question.click();
}

/**
 * Keys written after the spread of inDialog win over its own, which lets an entry keep the usual
 * saving and still bring its own way to look at the result. Entries for a form with its own
 * message or question give save and isSaved themselves. An entry without a clash leaves that key
 * out.
 */
export default {
  editors: [
    {
      name: 'shifts of a day',
      writes: ['setScheduleDayV2'],
      open: opensDay('Edit this day'),
      changes: alike(chooses('Start time', '10:00 AM')),
      clash: chooses('Start time', '11:00 AM').make,
      ...inDialog,
    },
    {
      name: 'repeating shifts',
      writes: ['setRecurringScheduleV2'],
      open: opensDay('Set repeating shifts'),
      changes: [startsOn('Wednesday', '07:00:00'), startsOn('Friday', '08:00:00')],
      clash: startsOn('Wednesday', '06:00:00').make,
      ...inDialog,
    },
    {
      name: 'time off',
      writes: ['saveTimeOff'],
      // Opened from the roster: the first annual leave in the period of March 19, then its menu.
      async open(page) {
        await openRoster(page, '2026-03-19');
        await page
          .getByRole('button', { name: /Annual leave/ })
          .first()
          .click();
        await choose(page, 'Edit time off');
        await expect(field(page, 'Note')).toBeVisible();
      },
      keeps: /"Type"/,
      changes: [types('Note', 'Back on Monday'), chooses('Type', 'Training')],
      clash: types('Note', 'Back on Tuesday').make,
      ...inDialog,
      // One of the changes turns the type into Training, after which a search for "Annual leave"
      // alone would no longer find the entry. Both names are accepted, as the change may or may
      // not have been saved.
      async look(page) {
        await openRoster(page, '2026-03-19');
        await page
          .getByRole('button', { name: /Training|Annual leave/ })
          .first()
          .click();
        await choose(page, 'Edit time off');
      },
    },
    {
      name: 'blocked time',
      writes: ['updateBlockedTime'],
      open: opensTraining('2026-03-20'),
      // The types also decide about its title.
      keeps: /^radio |"Repeats"/,
      changes: [types('Note', 'On the first floor'), chooses('End time', '4:30 PM')],
      clash: types('Note', 'In the kitchen').make,
      save: (page) => button(page, 'Save').click(),
      // Success is read from the message and not from the dialog having closed.
      isSaved: (page) => expect(page.getByText('Blocked time updated')).toBeVisible(),
    },
    {
      name: 'blocked time that is moved',
      writes: ['updateBlockedTime'],
      open: opensTraining('2026-03-20'),
      keeps: /^radio |"Repeats"/,
      changes: [
        {
          // Moves the blocked time from March 20 to March 22. That is why the entry has a look of
          // its own: on the old day there would be nothing left to open.
          make: (page) => pickDay(page, 'Date', 'March 22'),
          stands: (page) => expect(page.getByRole('combobox', { name: 'Date' })).toHaveValue(/22/),
        },
        types('Note', 'On the first floor'),
      ],
      // A third day, different from both the old one and the one in changes, so the two windows
      // really disagree.
      clash: (page) => pickDay(page, 'Date', 'March 29'),
      save: (page) => button(page, 'Save').click(),
      // A move may be asked about, so the question and the message are awaited together, and the
      // question is answered if it came. The message is expected in both cases, after an answer as
      // well as without one.
      async isSaved(page) {
        const [anyway, told] = [button(page, 'Save anyway'), page.getByText('Blocked time updated')];
        await expect(anyway.or(told)).toBeVisible();
        if (await anyway.isVisible()) await anyway.click();
        await expect(told).toBeVisible();
      },
      look: opensTraining('2026-03-22'),
    },
    {
      name: 'blocked time type',
      writes: ['saveBlockedTimeType'],
      open: edits(`${SCHEDULING}/blocked-time-types`, 'Training'),
      changes: [chooses('Duration', '2 hours'), sets('radio', 'Unpaid')],
      clash: chooses('Duration', '3 hours').make,
      ...inDialog,
    },
    {
      name: 'appointment status',
      writes: ['Appointments_saveAppointmentStatusLabel'],
      open: edits(`${SCHEDULING}/appointment-statuses`, 'Running late'),
      changes: [sets('radio', 'Purple'), sets('radio', 'Heart')],
      clash: sets('radio', 'Teal').make,
      ...inDialog,
    },
    {
      name: 'cancellation reason',
      writes: ['PUT /api/cancellation-reasons/:id'],
      open: edits(`${SCHEDULING}/cancellation-reasons`, 'Duplicate appointment'),
      changes: alike(types('Name', 'Booked twice')),
      clash: types('Name', 'Double').make,
      ...inDialog,
      look: edits(`${SCHEDULING}/cancellation-reasons`, 'Booked twice'),
    },
    {
      name: 'closed period',
      writes: ['PUT /api/closed-dates/:id'],
      open: opensTeamDay,
      changes: [types('Description', 'Team day on the hill'), sets('checkbox', 'Shoreditch', false)],
      clash: types('Description', 'Team day in the woods').make,
      save: saveAnyway,
      isSaved: inDialog.isSaved,
    },
    {
      name: 'time and calendar',
      writes: [
        'PATCH /api/provider-time-and-calendar-settings-update-requests',
        'updateCalendarProviderSettings',
      ],
      // These settings are a page of their own, so the changes below search the whole page, and
      // the Save button is the sign that the form is there.
      async open(page) {
        await page.goto(`${SCHEDULING}/time-and-calendar`);
        await expect(button(page, 'Save')).toBeVisible();
      },
      changes: [
        sets('radio', 'Status', true, wholePage),
        sets('switch', 'Highlight blocked time within appointments', true, wholePage),
      ],
      clash: sets('radio', 'Team member', true, wholePage).make,
      save: (page) => button(page, 'Save').click(),
      isSaved: (page) => expect(page.getByText('Account settings updated')).toBeVisible(),
    },
    {
      name: 'team of a location',
      writes: ['PATCH /api/locations/:id/employee_assignments'],
      // The roster is opened without a date, as the assignment belongs to the location and not to
      // a day.
      async open(page) {
        await openRoster(page);
        await page.getByRole('button', { name: 'Add', exact: true }).first().click();
        await choose(page, 'Assign team members');
        await expect(dialog(page)).toBeVisible();
      },
      // Announces the 422 with which the server asks back before people are taken off the
      // location. saveAnyway then confirms it.
      prepare: async (world) => world.expectFailure('422 PATCH /api/locations/:id/employee_assignments'),
      changes: [sets('checkbox', 'Jun Takeda', false), sets('checkbox', 'Priya Nair', false)],
      save: saveAnyway,
      isSaved: inDialog.isSaved,
    },
    {
      name: 'waitlist settings',
      writes: ['Waitlists_updateWaitlistProviderSettings'],
      // Both settings are switches on the page, one turned off and one turned on, so a save that
      // loses either direction is noticed.
      async open(page) {
        await page.goto(`${SCHEDULING}/waitlist`);
        await expect(button(page, 'Save')).toBeVisible();
      },
      changes: [
        sets('switch', 'Clients can join the waitlist online', false, wholePage),
        sets('switch', 'Allow times outside opening hours', true, wholePage),
      ],
      save: (page) => button(page, 'Save').click(),
      // The page stays open after saving, so only the message tells that it worked.
      isSaved: (page) => expect(page.getByText('Waitlist settings updated')).toBeVisible(),
    },
  ],
  others: {
    Resources_updateResourceBlockedTime: 'the same form as for a team member’s blocked time',
    saveCalendarFilterPreset: 'one’s own; who gives it a name that there is already has been told',
    Appointments_moveAppointmentStatusLabel: 'moves one label',
    'PATCH /api/cancellation-reasons/:id/sort': 'moves one reason',
    'src/calendar/shifts/shiftDeletions.ts#useShiftDeletions': 'deletes the shifts of the day just chosen',
  },
} satisfies SharedEditors;
