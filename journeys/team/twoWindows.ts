/*
 * Describes the editors of the team area as data for the shared journeys, which open each one,
 * change it, save it and look at it again, alone and in two windows. An entry says how to reach
 * its form, which writes it sends, two changes that must both survive and, where `clash` is given,
 * a third that contradicts the first. Helpers from `formChanges` build the usual steps, and the
 * functions written out here cover forms that behave differently. `others` gives, for writes
 * without an editor here, the reason in words.
 */
import type { Page } from '@playwright/test';
import { expect } from '#journeys/harness.ts';
import { pickEntry } from '#journeys/locators.ts';
import { button, dialog, field } from '#journeys/settings/settingsPage.ts';
import {
  addContacts,
  alike,
  chooses,
  edits,
  inDialog,
  inSection,
  sets,
  toStep,
  types,
} from '#journeys/whole/formChanges.ts';
import type { PartBehind, SharedEditor, SharedEditors } from '#journeys/whole/twoWindows.ts';
import { pickDay } from '#journeys/working-time/roster.ts';

const ROLES = '/setup/team/roles';

/**
 * Given to `sets` as the place to look in, for checkboxes that stand on the page itself and not in
 * a dialog.
 */
const wholePage = (page: Page) => page.locator('body');

/** The team member form, opened at one of its sections. */
const member = (section: string): Pick<SharedEditor, 'writes' | 'open' | 'save' | 'isSaved'> => ({
  writes: ['PATCH /api/v2/employees/:id'],
  // Waits for Save to be enabled, so that no change is made to a form that isn't ready. The
  // section in the address spares the journeys the way through the navigation.
  async open(page) {
    await page.goto(`/team/5000003/edit?section=${section}`);
    await expect(button(page, 'Save')).toBeEnabled();
  },
  // Returns after the click without waiting for the outcome. The journeys call `isSaved` for that,
  // or first answer the question about a colleague's change.
  save: (page) => button(page, 'Save').click(),
  // It is also the title of what follows a new merchant agreement.
  isSaved: (page) => expect(page.getByText('Team member updated').first()).toBeVisible(),
});

/**
 * Kept under one name because `add` and `open` of the first part both need it: `add` is called
 * before `open` and has to get to the section by itself.
 */
const inSettings = inSection('Settings', (page) => page.getByLabel('Permission role'));

/**
 * These sections belong to one form with one Save, so none has an `apply`. The journey fills them
 * in this order, saves once, and then visits them again to compare each with what was entered.
 */
const MEMBER_PARTS: readonly PartBehind[] = [
  {
    // Picks a role before the journey reads the section, so that this choice is among the values
    // expected later.
    async add(page) {
      await inSettings(page);
      await pickEntry(page, 'Permission role', 'Manager');
    },
    open: inSettings,
  },
  { open: inSection('Services', (page) => page.getByRole('checkbox', { name: 'Silk press' })) },
  { open: inSection('Locations', (page) => page.getByRole('checkbox', { name: 'Marylebone' })) },
  { open: inSection('Wages and timesheets', (page) => page.getByLabel('Pay per hour')) },
  { open: inSection('Merchant agreement', (page) => page.getByRole('switch')) },
];

/**
 * The step is named by its heading. It serves to reach the dates both for filling them in and for
 * checking them after the save.
 */
const toDates = toStep('When does this commission apply?');

/**
 * The order matters: the dialog of the services is opened from the form's first step and closed
 * with Apply, and only then does the second part move on to the dates.
 */
const COMMISSION_PARTS: readonly PartBehind[] = [
  {
    // Shows the dialog with the special rates. Waiting for one of its fields keeps the journey
    // from reading the form beneath.
    async open(page) {
      await page
        .getByRole('button', { name: /^Services/ })
        .last()
        .click();
      await expect(field(page, 'Commission on Silk press')).toBeVisible();
    },
    // Hands the rates over to the commission and returns to it. The journey also calls this when
    // it only compares, since the next part can't be reached while the dialog is open.
    apply: (page) => button(page, 'Apply').click(),
  },
  {
    // Runs before `open`, so it goes to the step itself. The specific date is chosen first because
    // the last day is picked for that choice.
    async add(page) {
      await toDates(page);
      await page.getByRole('radio', { name: 'On a specific date' }).check();
      await pickDay(page, 'Last day', 'March 27');
    },
    open: toDates,
  },
];

/**
 * The journeys take `changes` as a pair: the first is made in one window, the second in the other.
 * Where a form has a single field, `alike` supplies both, and `clash` supplies a different value
 * for it. `look` is needed where the change alters the name by which the record is found: once
 * "Front desk" has become "Reception", `open` would search for a row that no longer exists.
 */
export default {
  editors: [
    {
      name: 'rights of a role',
      writes: ['Partners_updateProviderRolePermissions'],
      open: edits(ROLES, 'Stylist'),
      changes: [
        sets('switch', 'Block time on their own calendar', false),
        sets('switch', 'See the calendars of all team members'),
      ],
      ...inDialog,
    },
    {
      name: 'name of a role',
      writes: ['Partners_renameProviderRole'],
      open: edits(ROLES, 'Front desk', 'Rename'),
      changes: alike(types('Name', 'Reception')),
      clash: types('Name', 'Lobby').make,
      ...inDialog,
      look: edits(ROLES, 'Reception', 'Rename'),
    },
    {
      name: 'default role',
      writes: ['Partners_setDefaultProviderRole'],
      // This dialog belongs to the page and not to a row, so it can't be reached with `edits`.
      async open(page) {
        await page.goto(ROLES);
        await button(page, 'Default role').click();
        await expect(dialog(page)).toBeVisible();
      },
      changes: alike(sets('radio', 'Trainee')),
      clash: sets('radio', 'Manager').make,
      ...inDialog,
    },
    {
      name: 'team member',
      ...member('personal'),
      keeps: /"(Year of birth|Allow calendar bookings)"/,
      // Fills in what a member may lack, a first day and contacts, before the journey changes the
      // remaining fields and notes what must be there later.
      async add(page) {
        await pickDay(page, 'First day', '17');
        await addContacts(page);
      },
      behind: MEMBER_PARTS,
      changes: [types('Job title', 'Senior stylist'), types('Team member number', 'T-12')],
      clash: types('Job title', 'Colorist').make,
    },
    {
      name: 'services of a team member',
      ...member('services'),
      // The server asks first, because of upcoming appointments for these services.
      prepare: async (world) => world.expectFailure('422 PATCH /api/v2/employees/:id'),
      // One click may lead to a question, to success or to an error. The wait covers all three,
      // because `isVisible` doesn't wait and would miss a question that is still on its way. Only
      // the question needs another click; the other outcomes are left to the journey to judge.
      async save(page) {
        await button(page, 'Save').click();
        const question = button(page, 'Save anyway');
        const answers = page.getByText('Team member updated').or(page.getByRole('alert'));
        await expect(question.or(answers.filter({ visible: true })).first()).toBeVisible();
        if (await question.isVisible()) await question.click();
      },
      changes: [
        sets('checkbox', 'Silk press', false, wholePage),
        sets('checkbox', 'Blow-dry', false, wholePage),
      ],
    },
    {
      name: 'timesheet settings',
      writes: ['updateProviderSettings'],
      // Waits for the dialog, since the journeys begin to change or read fields as soon as this
      // returns.
      async open(page) {
        await page.goto('/setup/team/timesheets');
        await button(page, 'Edit').click();
        await expect(dialog(page)).toBeVisible();
      },
      changes: [sets('switch', 'Automatic clock-in'), sets('switch', 'Automatic breaks')],
      ...inDialog,
    },
    {
      name: 'time off type',
      writes: ['updateTimeOffType'],
      open: edits('/setup/team/time-off-types', 'Training'),
      changes: alike(types('Reason', 'Course')),
      clash: types('Reason', 'School').make,
      ...inDialog,
      look: edits('/setup/team/time-off-types', 'Course'),
    },
    {
      name: 'pay periods',
      writes: ['updatePayRunSettings'],
      // The settings stand on the page as text, and the form exists only after Edit has been
      // pressed.
      async open(page) {
        await page.goto('/setup/team/pay-runs');
        await button(page, 'Edit').click();
        await expect(dialog(page)).toBeVisible();
      },
      changes: [chooses('Periods start on', 'Wednesday'), chooses('Frequency', 'Every two weeks')],
      clash: chooses('Periods start on', 'Friday').make,
      asksAnew: /^radio /,
      ...inDialog,
    },
    {
      name: 'timesheet',
      writes: ['updateTimesheet'],
      // Name and day together single out one timesheet. The clock-out field then tells the form
      // from the drawer, which is a dialog too.
      async open(page) {
        await page.goto('/team/timesheets');
        await page.getByRole('row').filter({ hasText: 'Amara' }).filter({ hasText: 'Mar 18' }).click();
        await button(page, 'Edit').click();
        await expect(field(page, 'Clock-out')).toBeVisible();
      },
      changes: [
        chooses('Clock-out', '4:30 PM'),
        {
          // The second change adds a part instead of filling in a field. It must survive beside a
          // clock-out changed in the other window.
          make: (page) => button(page, 'Add break').click(),
          // Looks for a break in the form after it has been opened again, whatever its times are.
          stands: (page) => expect(dialog(page).getByRole('group', { name: 'Break' }).last()).toBeVisible(),
        },
      ],
      clash: chooses('Clock-out', '4:00 PM').make,
      keeps: /"(Clock-in|Break start|Break end)"/,
      // Written out in place of `inDialog`, because success is told here by a message.
      save: (page) => button(page, 'Save').click(),
      isSaved: (page) => expect(page.getByText('Timesheet saved')).toBeVisible(),
    },
    {
      name: 'commission',
      writes: ['saveCommissionCampaign'],
      // Leads from the person's list of commissions into the form. The wait for a field of its
      // first step makes sure that the changes below find their fields.
      async open(page) {
        await page.goto('/team/5000003/edit?section=commissions');
        // The first commission is the current one; replaced ones are listed below it.
        await page
          .getByRole('button', { name: /^Actions for .*%/ })
          .first()
          .click();
        // Exact, so that an entry whose name merely contains the word isn't taken.
        await page.getByRole('menuitem', { name: 'Change', exact: true }).click();
        await expect(field(page, 'Late cancellation fees')).toBeVisible();
      },
      // A change begins today.
      keeps: /^combobox |"On another day"/,
      asksAnew: /"(As planned|Today|On another day)"/,
      behind: COMMISSION_PARTS,
      changes: [types('Late cancellation fees', '50'), types('No-show fees', '40')],
      clash: types('Late cancellation fees', '60').make,
      // Works from any step. In the journey with the parts behind it, the form already stands at
      // the dates, while in two windows it is still at its first step.
      async save(page) {
        const last = dialog(page).getByRole('button', { name: 'Save', exact: true });
        // Looks again after each Continue and stops at the step that has a Save button, so the
        // number of steps needn't be known.
        while (!(await last.isVisible()))
          await dialog(page).getByRole('button', { name: 'Continue' }).click();
        await last.click();
      },
      // Kept apart from `save`, because with a clash the question comes first and the message only
      // after it has been answered.
      isSaved: (page) => expect(page.getByText('Commission saved')).toBeVisible(),
    },
  ],
  others: {
    Partners_updateProviderRolesOrder: 'moves one role within the order as it is stored',
    updateGlobalCommissionSettings: 'sends the one switch that was pressed',
    updatePayRunFeeSettings: 'changes the one fee that was pressed among those that are stored',
    updatePayRunAdjustments: 'adds corrections and takes back single ones by their ids',
    Partners_updateRequestToJoin: 'answers one request',
    updatePayMethod: 'one choice',
    'PATCH /api/employees/:id/place': 'moves one person',
    'src/team/roles/permissionRoles.ts#useReassignPermissionRole': 'moves the people just chosen',
    'src/team/roles/permissionRoles.ts#useDeletePermissionRole': 'moves those who have the deleted role',
    'src/team/roles/roleModals.tsx#OrderRoles': 'moves one role in the newest order',
  },
} satisfies SharedEditors;
