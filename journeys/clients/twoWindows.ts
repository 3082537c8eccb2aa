/*
 * Describes editors for clients, loyalty, forms and reviews as data, so that one record can be
 * edited in two windows at once. An entry tells how to reach the editor, which two changes people
 * make, how to save and how success shows; most also have a clashing change. The functions take a
 * page and do nothing until they are called with one, so the same entry can drive either window.
 * Helpers above the export pair the making of a change with the check that it stands, or share the
 * opening steps among similar editors.
 */
import type { Page } from '@playwright/test';
import { expect } from '#journeys/harness.ts';
import { button, field, qa } from '#journeys/locators.ts';
import { addContacts, alike, chooses, edits, inDialog, inPicker, sets } from '#journeys/whole/formChanges.ts';
import type { Change, SharedEditor, SharedEditors } from '#journeys/whole/twoWindows.ts';
import { choose, content, openClient, picture } from './clientDrawer.ts';

/**
 * Returns the check instead of running it, so that it can serve as `isSaved`. Exact matching keeps
 * longer texts out, and `first` allows the message to occur twice.
 */
const says = (text: string) => (page: Page) =>
  expect(page.getByText(text, { exact: true }).first()).toBeVisible();

/**
 * Filling and checking use the same locator, the last field of that name, so the check reads the
 * field that was filled even where a label occurs more than once.
 */
const types = (name: string, text: string): Change => ({
  make: (page) => field(page, name).last().fill(text),
  stands: (page) => expect(field(page, name).last()).toHaveValue(text),
});

const save = (page: Page) => button(page, 'Save').last().click();

/**
 * Works from either step: where Continue is missing, the form is already on its second step.
 * `isVisible` answers at once without waiting, so the editor has to be settled before this is
 * called.
 */
async function toLastStep(page: Page) {
  if (await button(page, 'Continue').isVisible()) await button(page, 'Continue').click();
  await expect(page.getByLabel('Form name')).toBeVisible();
}

/** A questionnaire is saved from its second step. */
async function saveForm(page: Page) {
  // Needed because one of the questionnaire's changes ends on the second step and the other on the
  // first.
  await toLastStep(page);
  await save(page);
}

async function addQuestion(page: Page, label: string) {
  await button(page, 'Add a question').last().click();
  await page.getByLabel('Answer type').selectOption('shortAnswer');
  // The label's field goes by either name, and the anchors keep out fields whose names merely
  // contain one of them.
  await page.getByRole('textbox', { name: /^(Question|Text)$/ }).fill(label);
  await button(page, 'Apply').last().click();
  // Waits until the dialog is gone, so that the caller's next click reaches the form beneath it.
  await expect(page.getByRole('dialog', { name: 'Add a question' })).toBeHidden();
}

/**
 * Unlike `says`, this finds the question inside a longer text as well.
 */
const asks = (question: string) => (page: Page) => expect(page.getByText(question).first()).toBeVisible();

/** She has an allergy and a patch test. */
const WITH_CARE = '5000292';

/** The editor of a client's record, opened from its line in the client's drawer. */
const inClient = (line: RegExp, saved: string): Pick<SharedEditor, 'open' | 'save' | 'isSaved'> => ({
  async open(page) {
    await openClient(page, '', WITH_CARE);
    await button(page, line).first().click();
    // The note is a field of both kinds of record opened this way, so its appearance tells that
    // the editor is ready for changes.
    await expect(field(page, 'Note').last()).toBeVisible();
  },
  save,
  isSaved: says(saved),
});

const opensBy = (address: string, name: string | RegExp) => async (page: Page) => {
  await page.goto(address);
  await button(page, name).first().click();
  // Save belongs to the editor and not to the page beneath, so waiting for it keeps changes from
  // starting too early.
  await expect(button(page, 'Save')).toBeVisible();
};

const LOYALTY = '/clients/loyalty';

/**
 * Both people have to switch the limit on before they can change it. A press just after the other's change has
 * arrived would switch it off, so it retries.
 */
const limitsBy = (change: Change): Change => ({
  async make(page) {
    await expect(() => sets('switch', 'Limit rewards per client').make(page)).toPass();
    // Stays outside the retried block, so the change itself is made once, after the switch is
    // known to be on. `stands` then looks at this change and not at the switch.
    await change.make(page);
  },
  stands: change.stands,
});

const noteEditor = (page: Page) => qa(page, 'note-editor');

/**
 * The two `changes` are one for each person. Usually they touch different fields, so that both can
 * survive; entries with equal changes cover two people doing the same thing. A `clash` gives
 * another value to something that the first change sets as well, such as "Okoro" against "Okafor".
 * `satisfies` checks the shape while keeping the precise inferred type.
 */
export default {
  editors: [
    {
      name: 'client',
      writes: ['PATCH /services/customers/v2/customers/:id'],
      async open(page) {
        await openClient(page);
        await choose(page, button(page, 'Actions').first(), 'Edit client');
        // The pattern needs at least one character, so this waits until the client's data has
        // filled the form. Typing before that could be overwritten.
        await expect(field(page, 'First name')).toHaveValue(/./);
      },
      add: addContacts,
      behind: [
        {
          async open(page) {
            // The button's wording varies, so both forms are accepted, and the anchors exclude
            // longer names.
            await button(page, /^(Add|Edit) tags$/)
              .last()
              .click();
            await expect(page.getByRole('checkbox', { name: 'VIP' })).toBeVisible();
          },
          apply: (page) => button(page, 'Done').click(),
        },
      ],
      changes: [types('Last name', 'Okafor'), types('Email', 'hannah@okafor.example')],
      clash: (page) => field(page, 'Last name').fill('Okoro'),
      save,
      isSaved: says('Client updated'),
    },
    {
      name: 'loyalty tier',
      writes: ['Loyalty_updateLoyaltyTierDefinition'],
      async open(page) {
        await page.goto('/clients/loyalty/tiers');
        // The second change renames the tier to Jewel, so opening it again has to work under the
        // old name and the new one.
        await choose(page, button(page, /^Actions for (Diamond|Jewel)$/), 'Edit');
      },
      changes: [types('Points needed', '7500'), types('Tier name', 'Jewel')],
      clash: (page) => field(page, 'Points needed').fill('8500'),
      save,
      isSaved: says('Tier saved'),
    },
    {
      name: 'questionnaire',
      writes: ['PUT /services/consultation-forms/builder/definitions/:id'],
      async open(page) {
        await page.goto('/setup/forms/form-templates');
        await page.getByRole('list', { name: 'Forms' }).getByRole('link').first().click();
        await button(page, 'Edit').first().click();
        await expect(button(page, 'Continue')).toBeVisible();
      },
      changes: [
        {
          // Touches both steps, the questions and then the name, and ends on the second. The other
          // person's change adds its question on the first step and stays there.
          async make(page) {
            await addQuestion(page, 'Any allergies?');
            await button(page, 'Continue').click();
            await page.getByLabel('Form name').fill('Health check');
          },
          stands: asks('Any allergies?'),
        },
        { make: (page) => addQuestion(page, 'Any medicine?'), stands: asks('Any medicine?') },
      ],
      async clash(page) {
        // The name is on the second step, so the clash has to go there first.
        await button(page, 'Continue').click();
        await page.getByLabel('Form name').fill('Your health');
      },
      behind: [{ open: toLastStep }, inPicker('Services')],
      save: saveForm,
      isSaved: says('Form saved'),
    },
    {
      name: 'custom segment',
      writes: ['Customers_updateCustomSegmentDefinition'],
      async open(page) {
        await page.goto('/clients/segments');
        await choose(page, button(page, 'Actions for Best clients'), 'Edit');
        // Moves on to the step with the badge name, which the changes need. The conditions are
        // therefore behind it, and the entry below reaches them with Back.
        await button(page, 'Next').click();
      },
      // Another attribute has other values.
      keeps: /"Attribute"/,
      behind: [
        {
          async open(page) {
            await button(page, 'Back').click();
            await expect(page.getByLabel('Attribute')).toBeVisible();
          },
          // Returns to the step that has Save and the badge name.
          apply: (page) => button(page, 'Next').click(),
        },
      ],
      changes: [types('Badge name', 'Best'), types('Badge name', 'Best')],
      // Both people enter "Best" above, which agrees; "Top" is the value that contradicts it.
      clash: (page) => field(page, 'Badge name').fill('Top'),
      save,
      // No message is looked for here, so the save counts as done when no dialog is left.
      isSaved: (page) => expect(page.getByRole('dialog')).toHaveCount(0),
    },
    {
      name: 'allergy',
      writes: ['Customers_saveAllergy'],
      ...inClient(/^Latex/, 'Allergy saved'),
      changes: [types('Note', 'Only nitrile gloves.'), chooses('Severity', 'Severe allergy')],
      // Contradicts the first change, the note about nitrile gloves, and leaves the severity
      // alone.
      clash: (page) => field(page, 'Note').last().fill('Vinyl gloves.'),
    },
    {
      name: 'patch test',
      writes: ['Customers_savePatchTest'],
      ...inClient(/^Permanent colour/, 'Patch test saved'),
      changes: [types('Note', 'Behind the ear'), types('Title', 'Permanent colour, dark')],
      clash: (page) => field(page, 'Note').last().fill('On the arm'),
    },
    {
      name: 'note',
      writes: ['PATCH /services/customers/customer-notes/:id'],
      async open(page) {
        await openClient(page, '/notes');
        await choose(page, button(page, /^Actions for Note/).first(), 'Edit');
      },
      form: (page) => noteEditor(page).last(),
      changes: [
        types('Edit note', 'Likes it quiet'),
        {
          // An attached file has no value to read back, so the button that removes it by name
          // proves that it is there.
          make: (page) => noteEditor(page).getByLabel('Attach files').setInputFiles(picture('fringe.png')),
          stands: (page) => expect(button(noteEditor(page), 'Remove fringe.png')).toBeVisible(),
        },
      ],
      clash: (page) => field(page, 'Edit note').fill('Likes to talk'),
      save,
      // Saving replaces the editor with the plain note, so the check is that no editor remains.
      isSaved: (page) => expect(noteEditor(page)).toHaveCount(0),
    },
    {
      name: 'client source',
      writes: ['PATCH /services/customers/referral-sources/:id'],
      open: edits('/setup/clients/client-sources', 'Instagram'),
      changes: [types('Client source name', 'Pictures'), sets('checkbox', 'Active', false)],
      // The first change renames the source, so `look` below searches for "Pictures" where `open`
      // still uses "Instagram".
      clash: (page) => field(page, 'Client source name').fill('Photos'),
      ...inDialog,
      look: edits('/setup/clients/client-sources', 'Pictures'),
    },
    {
      name: 'tag',
      writes: ['Customers_updateTagDefinition'],
      open: edits('/setup/clients/client-tags', 'VIP'),
      changes: alike(types('Tag name', 'Star')),
      // Both people rename the tag to "Star", and `look` goes by that name afterwards; this is the
      // name that disagrees.
      clash: (page) => field(page, 'Tag name').fill('Guest of honor'),
      ...inDialog,
      look: edits('/setup/clients/client-tags', 'Star'),
    },
    {
      name: 'standard segment',
      writes: ['Customers_updatePredefinedSegmentDefinition'],
      open: opensBy('/clients/segments', 'Loyal clients'),
      changes: [
        types('Minimum number of sales', '4'),
        {
          // The text box is reached through its group, which carries the label of the period, and
          // the check below takes the same way.
          make: (page) => page.getByRole('group', { name: 'In the last' }).getByRole('textbox').fill('9'),
          stands: (page) =>
            expect(page.getByRole('group', { name: 'In the last' }).getByRole('textbox')).toHaveValue('9'),
        },
      ],
      clash: (page) => field(page, 'Minimum number of sales').fill('7'),
      ...inDialog,
    },
    {
      name: 'expiry of loyalty points',
      writes: ['Loyalty_updateLoyaltyPointsSetting'],
      open: opensBy(`${LOYALTY}/points`, 'Settings'),
      changes: alike(chooses('Points expire after', '24 months')),
      clash: chooses('Points expire after', '6 months').make,
      ...inDialog,
    },
    {
      name: 'rule for loyalty points',
      writes: ['Loyalty_savePointsCampaign'],
      open: opensBy(`${LOYALTY}/points`, /^Book online/),
      changes: [
        types('Points', '20'),
        {
          // Nobody has set up these points yet, so both people have to fill in every field.
          async make(page) {
            // Enters the same 20 as the other person, so the points agree and the frequency is
            // what sets this change apart. `stands` accordingly checks the 3 alone.
            await field(page, 'Points').fill('20');
            await field(page, 'How often a client can earn these points').fill('3');
          },
          stands: types('How often a client can earn these points', '3').stands,
        },
      ],
      // Disagrees with the 20 that both changes enter.
      clash: (page) => field(page, 'Points').fill('25'),
      ...inDialog,
    },
    {
      name: 'settings of loyalty tiers',
      writes: ['Loyalty_updateLoyaltyTiersSetting'],
      open: opensBy(`${LOYALTY}/tiers`, 'Settings'),
      changes: [sets('radio', 'Crown'), chooses('How progress is counted', 'Over the last 12 months')],
      clash: sets('radio', 'Heart').make,
      ...inDialog,
    },
    {
      name: 'limit of referrals',
      writes: ['Loyalty_updateLoyaltyReferralsSetting'],
      open: opensBy(`${LOYALTY}/referrals`, 'Edit limit'),
      changes: [limitsBy(types('Number of friends', '3')), limitsBy(chooses('Within', '7 days'))],
      clash: limitsBy(types('Number of friends', '4')).make,
      ...inDialog,
    },
    {
      name: 'reward for loyalty points',
      writes: ['Rewards_saveRewardTemplate'],
      open: edits(`${LOYALTY}/points`, 'Free brow wax'),
      behind: [inPicker('Services')],
      changes: [types('Points value', '250'), types('Minimum purchase (optional)', '30.00')],
      // Goes against the 250 of the first change; the minimum purchase is not touched.
      clash: (page) => field(page, 'Points value').fill('300'),
      ...inDialog,
    },
    {
      name: 'what counts for loyalty',
      writes: ['Loyalty_updateLoyaltyWorkspaceSetting'],
      async open(page) {
        await page.goto('/setup/loyalty');
        // The section's edit button is found by its test attribute, and Save then shows that its
        // editor has opened.
        await qa(page, 'loyalty-settings-sale-items-section-edit').click();
        await expect(button(page, 'Save')).toBeVisible();
      },
      behind: [inPicker('Products'), inPicker('Services and packages')],
      changes: [sets('switch', 'Taxes', false), sets('switch', 'Service charges')],
      ...inDialog,
    },
    {
      name: 'file of a client',
      writes: ['PATCH /services/customers/customer-files/:id'],
      async open(page) {
        await openClient(page, '/files');
        const file = qa(page, 'client-file');
        const isNone = content(page).getByText('No files');
        // Waits until either a file or the empty message is shown, because `isVisible` below does
        // not wait and would report a list that is still loading as not empty. More than one match
        // would fail this check, so the client is expected to have at most one file.
        await expect(file.or(isNone)).toBeVisible();
        // Uploads when there is nothing to edit. The person who opens the page later finds that
        // file and adds no second one.
        if (await isNone.isVisible())
          await page.getByLabel('Upload files').setInputFiles([picture('left.png')]);
        await choose(page, button(file, /^Actions for/), 'Edit');
      },
      changes: [types('Name', 'Right'), sets('switch', 'Visible to the client')],
      clash: types('Name', 'Front').make,
      save,
      // Looks for the dialog by name, so another one that stays open does not count as a failed
      // save.
      isSaved: (page) => expect(page.getByRole('dialog', { name: 'Edit file' })).toHaveCount(0),
    },
    {
      name: 'reply to a review',
      writes: ['PUT /api/appointment-review-reply/:id'],
      async open(page) {
        await page.goto('/marketing/reviews');
        // Narrows the list to reviews that have a reply, since Edit reply needs one to exist.
        await page.getByRole('combobox', { name: 'Reply status' }).selectOption('With a reply');
        await button(page, 'Edit reply').first().click();
        // Waits for the existing reply to be filled in, so that loading it cannot replace what is
        // typed next.
        await expect(field(page, 'Your reply')).toHaveValue(/./);
      },
      changes: [
        types('Your reply', 'See you soon.'),
        sets('checkbox', 'Hide this reply from Quorvel marketplace'),
      ],
      clash: types('Your reply', 'Come again.').make,
      save,
      // The field is gone once the reply is saved, so its absence stands in for a message.
      isSaved: (page) => expect(field(page, 'Your reply')).toHaveCount(0),
    },
  ],
  others: {
    Loyalty_changeCustomerTier: 'sets the tier that was just chosen',
    Customers_assignReferrerCustomer: 'sets who brought one client',
    'PATCH /services/customers/referral-sources/:id/reorder': 'moves one source',
    'PUT /services/consultation-forms/definition-status/:id': 'switches one form on or off',
    'PUT /services/consultation-forms/requests/:id/send': 'sends a mail',
    'PUT /services/consultation-forms/request-reminders/:id': 'sends a mail',
    'src/clients/tags/clientTags.ts#assignTags': 'adds tags',
    'src/clients/tags/clientTags.ts#removeTags': 'removes the tags just chosen',
    'src/clients/shared/clientWrites.ts#deleteClients': 'deletes the clients just chosen',
    'src/clients/reviews/useReviewPage.ts#useReviewPage': 'only reads',
    'src/clients/notes/FileUpload.tsx#FileUpload': 'adds files',
  },
} satisfies SharedEditors;
