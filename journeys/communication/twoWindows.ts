/*
 * Describes the editors of the communication pages in one common form, SharedEditors. Each entry
 * opens its form, offers two separate changes, saves, and can tell when saving is done; writes
 * names the requests that belong to it. A change pairs make, which enters it, with stands, which
 * looks for it on a page, and clash, where there is one, puts a different value into the field of
 * the first change. The writes under others have no editor here, and each gives its reason in
 * words.
 */
import type { Page } from '@playwright/test';
import { expect } from '#journeys/harness.ts';
import { button, field, heading } from '#journeys/locators.ts';
import type { SharedEditors } from '#journeys/whole/twoWindows.ts';

/**
 * Playwright refuses to click when several buttons match, so the last Save in the document is
 * taken.
 */
const save = (page: Page) => button(page, 'Save').last().click();
/**
 * Counts the dialogs of the whole page, so it fits only editors that leave no dialog open after
 * saving.
 */
const isClosed = (page: Page) => expect(page.getByRole('dialog')).toHaveCount(0);

/**
 * Both halves share label and text, so stands looks for exactly what make has typed.
 */
const fill = (label: string, text: string) => ({
  make: (page: Page) => field(page, label).fill(text),
  stands: (page: Page) => expect(field(page, label)).toHaveValue(text),
});

const MESSAGE = '/marketing/automated-messages/configure/confirmation';

/**
 * The menu names the next action and not the present state. Once Text message has been enabled,
 * its menu offers Disable, so after is the opposite of action.
 */
const switchChannel = (name: string, action: string, after: string) => ({
  async make(page: Page) {
    await button(page, `Actions for ${name}`).click();
    await page.getByRole('menuitem', { name: action }).click();
  },
  async stands(page: Page) {
    await button(page, `Actions for ${name}`).click();
    await expect(page.getByRole('menuitem', { name: after })).toBeVisible();
    // Looking must leave the page as it was, so the menu is closed before the next step.
    await page.keyboard.press('Escape');
  },
});

const timeOf = (service: string, time: string) => ({
  async make(page: Page) {
    // Without exact, a group whose name merely contains the service's name would match as well.
    const typed = page.getByRole('group', { name: service, exact: true }).getByRole('textbox');
    await typed.fill(time);
    // fill puts the text in without pressing keys, so Enter is sent after it to confirm the time.
    await typed.press('Enter');
  },
  stands: (page: Page) =>
    expect(page.getByRole('group', { name: service, exact: true }).getByRole('textbox')).toHaveValue(time),
});

const DELAYS = '/marketing/automated-messages/configure/reminder-to-rebook/service-delays';

export default {
  editors: [
    {
      name: 'channels of an automated message',
      writes: ['PUT /api/client-notifications-notification-types-v3/:type'],
      async open(page) {
        await page.goto(MESSAGE);
        // Each open ends with a wait like this one, so that no change is made before the form is
        // there.
        await expect(button(page, 'Save')).toBeVisible();
      },
      changes: [
        switchChannel('Text message', 'Enable', 'Disable'),
        switchChannel('Email', 'Disable', 'Enable'),
      ],
      save,
      isSaved: (page) => expect(page.getByText('Message saved')).toBeVisible(),
    },
    {
      name: 'words of an automated message',
      writes: ['PUT /api/client-notifications-notification-types-v3/:type'],
      async open(page) {
        await page.goto(`${MESSAGE}/email`);
        // The pattern asks for at least one character. The form counts as open only when the
        // stored subject is in it; otherwise its late arrival could replace what was just typed.
        await expect(field(page, 'Subject')).toHaveValue(/./);
      },
      changes: [fill('Subject', 'See you soon'), fill('Important information', 'Ring twice.')],
      // Writes to the same field as the first change, but with other words, so only one of the two
      // can stand.
      clash: (page) => field(page, 'Subject').fill('You are booked'),
      save,
      isSaved: (page) => expect(page.getByText('Email saved')).toBeVisible(),
    },
    {
      name: 'rebooking times',
      writes: ['AutomatedNotifications_setServiceDelays'],
      async open(page) {
        await page.goto(DELAYS);
        await expect(heading(page, 'Cut and style')).toBeVisible();
      },
      // The boxes choose what is changed at once.
      keeps: /^checkbox /,
      changes: [timeOf('Cut and finish', '3'), timeOf('Restyle', '5')],
      clash: (page) => timeOf('Cut and finish', '7').make(page),
      save,
      isSaved: (page) => expect(page.getByText('Rebooking times saved')).toBeVisible(),
    },
    {
      name: 'answer of the receptionist',
      writes: ['Receptionist_saveQuestion'],
      async open(page) {
        await page.goto('/setup/di-vezavoriz/knowledge-base');
        // The first change below renames this very question. Once that is saved, the entry is
        // found only under its new name, so open accepts both.
        await button(page, 'Actions for Do you offer gift cards?')
          .or(button(page, 'Actions for Do you sell gift cards?'))
          .click();
        await page.getByRole('menuitem', { name: 'Edit' }).click();
        await expect(field(page, 'Answer')).toHaveValue(/./);
      },
      changes: [fill('Question', 'Do you sell gift cards?'), fill('Answer', 'Only online.')],
      clash: (page) => field(page, 'Question').fill('Are there gift cards?'),
      save,
      isSaved: isClosed,
    },
    {
      name: 'call transfers',
      writes: ['Receptionist_updateCallTransfers'],
      async open(page) {
        await page.goto('/setup/di-vezavoriz/calls');
        // The control may be a button or a link. first() is needed because a click fails when both
        // match.
        await button(page, /^Edit call transfers/)
          .or(page.getByRole('link', { name: /^Edit call transfers/ }))
          .first()
          .click();
        await expect(page.getByLabel('Number to transfer calls to')).toBeVisible();
      },
      changes: [
        {
          make: (page) => page.getByLabel('Number to transfer calls to').fill('2079460124'),
          // Compares only the last four digits, so that it holds however the field groups the
          // number.
          stands: (page) => expect(page.getByLabel('Number to transfer calls to')).toHaveValue(/0124$/),
        },
        {
          make: (page) => page.getByLabel('When clients want to speak to your team').selectOption('ALWAYS'),
          stands: (page) =>
            expect(page.getByLabel('When clients want to speak to your team')).toHaveValue('ALWAYS'),
        },
      ],
      // Differs from the first change in the last digit only, which is enough for /0124$/ to tell
      // them apart.
      clash: (page) => page.getByLabel('Number to transfer calls to').fill('2079460125'),
      save,
      isSaved: isClosed,
    },
    {
      name: 'receptionist',
      writes: ['Receptionist_updateAgentVoice', 'Receptionist_updateSkills'],
      async open(page) {
        await page.goto('/add-ons/di-vezavoriz');
        // More than one button may begin with Edit. The first is taken, and the filled Name field
        // then confirms that the form has opened with its data.
        await button(page, /^Edit /)
          .first()
          .click();
        await expect(field(page, 'Name')).toHaveValue(/./);
      },
      changes: [
        fill('Name', 'Robin'),
        {
          make: (page) => page.getByRole('checkbox', { name: 'Cancel appointments' }).uncheck(),
          stands: (page) =>
            expect(page.getByRole('checkbox', { name: 'Cancel appointments' })).not.toBeChecked(),
        },
      ],
      clash: (page) => field(page, 'Name').fill('Kim'),
      save,
      isSaved: isClosed,
    },
    {
      name: 'contact details beside a conversation',
      writes: ['CustomerConnect_updateContactDetails'],
      async open(page) {
        await page.goto('/messages/clients');
        await page.locator('[data-qa="conversation-row"]').first().click();
        // Steps up to the element around the heading, so that Edit is looked for beside these
        // details and nowhere else on the page.
        const details = page.getByRole('heading', { name: 'Contact details' }).locator('..');
        await details.getByText('Edit').click();
        await expect(field(page, 'Email')).toBeVisible();
      },
      changes: [
        fill('Email', 'new@client.example'),
        {
          // The label may occur more than once on this page. make and stands have to pick the same
          // field, so both take the last.
          make: (page) => page.getByLabel('Mobile number').last().fill('07700 900123'),
          // The saved number may come back in another notation, so only its last six digits are
          // compared.
          stands: (page) => expect(page.getByLabel('Mobile number').last()).toHaveValue(/900123$/),
        },
      ],
      clash: (page) => field(page, 'Email').fill('other@client.example'),
      save,
      isSaved: (page) => expect(page.getByText('Contact details saved')).toBeVisible(),
    },
    {
      name: 'channel of the team',
      writes: ['PATCH /services/team-chat/channels/:cid'],
      async open(page) {
        await page.goto('/messages/team');
        // The first change renames General to Everybody, so the channel has to be found under
        // either name.
        await button(page, /^Actions for (General|Everybody)$/).click();
        await page.getByRole('menuitem', { name: 'Edit channel' }).click();
        await expect(field(page, 'Name')).toHaveValue(/./);
      },
      changes: [fill('Name', 'Everybody'), fill('Description', 'For the whole team')],
      clash: (page) => field(page, 'Name').fill('All of us'),
      save,
      isSaved: isClosed,
    },
    {
      name: 'channels for new people',
      writes: ['PartnerConnect_updateDefaultChannels'],
      async open(page) {
        await page.goto('/setup/team-connect/channels/default-channels');
        await expect(page.getByRole('dialog').getByRole('checkbox').first()).toBeVisible();
      },
      changes: [
        {
          // uncheck does nothing to an empty box, so this is a change only if the first channel
          // starts out ticked. The other change takes the last box, which keeps the two apart as
          // long as there are at least two channels.
          make: (page) => page.getByRole('dialog').getByRole('checkbox').first().uncheck(),
          stands: (page) => expect(page.getByRole('dialog').getByRole('checkbox').first()).not.toBeChecked(),
        },
        {
          make: (page) => page.getByRole('dialog').getByRole('checkbox').last().check(),
          stands: (page) => expect(page.getByRole('dialog').getByRole('checkbox').last()).toBeChecked(),
        },
      ],
      save,
      isSaved: isClosed,
    },
  ],
  others: {
    'PUT /services/team-chat/channels/:cid/settings':
      'what a person wants to hear of a channel is only theirs',
    CustomerConnect_changeConversationStatus:
      'closes or opens a conversation, as the person has just seen it',
    CustomerConnect_updateChatSetting: 'sends the one switch that was pressed',
    MessageAccounting_setAutomaticTopUp: 'orders payments anew, with every amount just chosen and confirmed',
    Receptionist_setUp: 'makes receptionists where there are none',
    'src/communication/data/useMessageSending.ts#useMessageSending': 'sends a new message',
  },
} satisfies SharedEditors;
