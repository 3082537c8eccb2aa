/*
 * Describes editors of the marketing pages as data: how a page gets to one, changes it, saves it
 * and shows that the saving worked, next to the write requests that go with it. Nothing runs on
 * import; the functions act on the Playwright page they are handed. A change is a pair, where
 * "make" edits the form and "stands" asserts that the edit can be seen. Small factories build the
 * entries that differ in labels alone, and an entry spreads one and adds its name, writes and
 * changes. The order is open, make, save, isSaved, and where an entry has "look", that leads to
 * the list on which "stands" reads the result.
 */
import type { Page } from '@playwright/test';
import { expect } from '#journeys/harness.ts';
import { button, field, heading } from '#journeys/locators.ts';
import { alike, inPicker, toStep } from '#journeys/whole/formChanges.ts';
import type { Change, PartBehind, SharedEditor, SharedEditors } from '#journeys/whole/twoWindows.ts';
import { pickDay } from '#journeys/working-time/roster.ts';

/** Opens an entry of a list to be edited. */
async function edit(page: Page, name: string) {
  await button(page, `Actions for ${name}`).click();
  await page.getByRole('menuitem', { name: 'Edit' }).click();
}

/** Goes through the steps of a wizard up to the button that saves. */
export async function saveAtEnd(page: Page) {
  // A locator is looked up afresh on each use, so this one constant serves for the check on every
  // step and for the click at the end.
  const last = button(page, 'Save');
  // isVisible answers at once without waiting. The waiting is done by the click, which Playwright
  // holds back until "Continue" can be clicked. On the last step the loop runs zero times.
  while (!(await last.isVisible())) await button(page, 'Continue').click();
  await last.click();
}

/** A step where somebody is left out of the team members. */
const withoutPriya = (step: string): PartBehind => ({
  async add(page) {
    await toStep(step)(page);
    await page.getByRole('combobox', { name: 'Team members' }).click();
    // The pattern is tied to the start, so whatever follows the first name in the label doesn't
    // matter. Unchecking a box that is already off does nothing.
    await page.getByRole('checkbox', { name: /^Priya/ }).uncheck();
    await page.keyboard.press('Escape');
  },
  open: toStep(step),
});

/**
 * Shared by both halves of the first deal part, so that "add" and "open" end on the same step.
 */
const toDiscount = toStep('How big is the discount, and when does it apply?');

/**
 * Parts that lie on later steps than the one the editor opens with. Those with "add" also change
 * something there; those written with "open" alone just go to the step.
 */
const DEAL_PARTS: readonly PartBehind[] = [
  {
    async add(page) {
      await toDiscount(page);
      await pickDay(page, 'Ends (optional)', 'March 27');
    },
    open: toDiscount,
  },
  { open: toStep('What does the deal apply to?') },
  inPicker('Services'),
  inPicker('Products'),
  withoutPriya('Are there any limits?'),
];

const PEAK_PARTS: readonly PartBehind[] = [
  withoutPriya('Whose prices should change?'),
  { open: toStep('Which bookings does peak pricing apply to?') },
  inPicker('Services'),
  { open: toStep('When should prices change?') },
];

/**
 * The checkbox for Saturday serves as the sign that the step with the days is reached. Once there
 * it returns without a click, so two days can be switched on in one go: Monday walks the wizard,
 * Tuesday finds itself on the step already.
 */
const toHours = async (page: Page) => {
  while (!(await page.getByRole('checkbox', { name: 'Saturday' }).isVisible()))
    await button(page, 'Continue').click();
};
/**
 * The two halves work on different pages: "make" inside the wizard, "stands" on the list that
 * "look" opens.
 */
const dayIsOn = (day: string) => ({
  async make(page: Page) {
    await toHours(page);
    await page.getByRole('checkbox', { name: day }).check();
  },
  // Looks for part of the entry's text, so Monday and Tuesday can both stand in it, next to
  // whatever else it says.
  stands: (page: Page) =>
    expect(page.getByRole('listitem').filter({ hasText: 'Shoreditch' })).toContainText(day),
});

/** A card of the settings of online booking, with its dialog. */
const bookingSettings = (name: string) => ({
  name,
  // The control that opens the dialog may be a link or a button, and "or" takes either. Waiting
  // for the dialog matters for isSaved too, which would pass at once on a page that hasn't shown
  // it yet.
  async open(page: Page) {
    await page.goto('/setup/scheduling/online-booking');
    await page
      .getByRole('link', { name: `Edit ${name}` })
      .or(button(page, `Edit ${name}`))
      .click();
    await expect(page.getByRole('dialog', { name })).toBeVisible();
  },
  save: (page: Page) => button(page, 'Save').click(),
  // A closed dialog counts as saved. toBeHidden also passes where no such dialog exists, so this
  // says something only after "open" has seen it.
  isSaved: (page: Page) => expect(page.getByRole('dialog', { name })).toBeHidden(),
});

/**
 * The option is named by its visible text. A select's value can differ from that text, so "stands"
 * reads the text of the chosen option, for example "12 months ahead", instead of the value.
 */
const select = (label: string, option: string) => ({
  make: (page: Page) => page.getByLabel(label).selectOption(option),
  stands: (page: Page) => expect(page.getByLabel(label).locator('option:checked')).toHaveText(option),
});

const turnOn = (label: string) => ({
  // Does nothing where the switch is on already, so it sets a state and doesn't toggle.
  make: (page: Page) => page.getByRole('switch', { name: label }).check(),
  stands: (page: Page) => expect(page.getByRole('switch', { name: label })).toBeChecked(),
});
const turnOff = (label: string) => ({
  make: (page: Page) => page.getByRole('switch', { name: label }).uncheck(),
  stands: (page: Page) => expect(page.getByRole('switch', { name: label })).not.toBeChecked(),
});

/**
 * Works like the booking settings, but each dialog has an address of its own and needs no click to
 * open.
 */
const storeEditor = (name: string, path: string) => ({
  async open(page: Page) {
    await page.goto(`/quorvel/online-booking/store/${path}`);
    await expect(page.getByRole('dialog', { name })).toBeVisible();
  },
  save: (page: Page) => button(page, 'Save').click(),
  isSaved: (page: Page) => expect(page.getByRole('dialog', { name })).toBeHidden(),
});

/** A step of a campaign's draft, which "Continue" saves. */
const campaignStep = (campaign: string | RegExp, step: string, next: string) => ({
  async open(page: Page) {
    await page.goto('/marketing/blast-campaigns');
    // More than one campaign may fit the text, so the first is taken. A string is found regardless
    // of case, a pattern as it is written.
    await page.locator('[data-qa^=campaign-5]', { hasText: campaign }).first().click();
    // The next line reads the address at once, so the click must have led to the campaign before
    // that.
    await expect(page).toHaveURL(/\/campaign\/\d+\/\w+\//);
    // Swaps whatever follows the last slash for the wanted step: /campaign/512/text/audience
    // becomes /campaign/512/text/details. The id is kept, so it needn't be known here.
    await page.goto(page.url().replace(/[^/]*$/, step));
    await expect(button(page, 'Continue')).toBeEnabled();
  },
  save: (page: Page) => button(page, 'Continue').click(),
  // Saving shows itself by moving on, so "next" has to be the heading of the step that follows the
  // opened one.
  isSaved: (page: Page) => expect(heading(page, next)).toBeVisible(),
});

/**
 * Replaces the whole content of the field, and "stands" compares the whole value, not a part of
 * it.
 */
const fill = (label: string, text: string) => ({
  make: (page: Page) => field(page, label).fill(text),
  stands: (page: Page) => expect(field(page, label)).toHaveValue(text),
});

/** A part of what clients see of a location. */
const profilePart = (part: string, title: string): Pick<SharedEditor, 'open' | 'save' | 'isSaved'> => ({
  // The spread gives an entry these three functions; the type leaves name, writes and changes for
  // the entry to add.
  async open(page) {
    await page.goto(`/quorvel/online-booking/locations/5000001/edit/${part}`);
    await expect(heading(page, title)).toBeVisible();
  },
  save: (page) => button(page, 'Save').click(),
  isSaved: (page) => expect(page.getByText('Profile saved')).toBeVisible(),
});

const opensAt = (day: string, time: string) => {
  // The label "Opens at" isn't enough to tell the days apart, so the search stays within the group
  // of the day.
  const opening = (page: Page) =>
    page.getByRole('group', { name: day }).getByRole('combobox', { name: 'Opens at' });
  return {
    make: (page: Page) => opening(page).selectOption(time),
    // Here the value is compared, not the text, so times are given in the form of the option's
    // value, such as "08:00:00".
    stands: (page: Page) => expect(opening(page)).toHaveValue(time),
  };
};

/**
 * Kept as a constant because its entry both spreads it and calls its "open" from a longer one.
 */
const ADDRESS = profilePart('address', 'Where clients can find you');

/** Its address is changed in a dialog of its own. */
const hasSuite = (suite: string): Change => ({
  async make(page) {
    // Without "exact", names that merely contain "Edit" would match as well. Of those left, the
    // last on the page is taken.
    await page.getByRole('link', { name: 'Edit', exact: true }).or(button(page, 'Edit')).last().click();
    await field(page, 'Apartment or suite').fill(suite);
    await button(page, 'Apply').click();
    // "Apply" ends the dialog, not the editing: the page's own "Save" comes afterwards and has to
    // wait until the dialog is gone.
    await expect(field(page, 'Apartment or suite')).toHaveCount(0);
  },
  stands: (page) => expect(page.getByText(suite, { exact: true })).toBeVisible(),
});

const offers = (type: string): Change => ({
  // "force" skips Playwright's checks before the click, such as whether another element lies over
  // the box. Whether the box ends up checked is still verified.
  make: (page) => page.getByRole('checkbox', { name: type }).check({ force: true }),
  stands: (page) => expect(page.getByRole('checkbox', { name: type })).toBeChecked(),
});

const goesTo = (segment: string): Change => ({
  // Chosen by keyboard: press focuses the radio button first, and Space then selects it.
  make: (page) => page.getByRole('radio', { name: segment }).press('Space'),
  stands: (page) => expect(page.getByRole('radio', { name: segment })).toBeChecked(),
});

/**
 * "satisfies" checks the object against the type without widening it. The keys of "others" name
 * further writes, and the values say in a phrase what those do.
 */
export default {
  editors: [
    {
      name: 'deal',
      writes: ['PUT /api/deals/:id'],
      async open(page) {
        await page.goto('/marketing/deals');
        // Tied to the start of the name, so the deal is still found after the first change has
        // renamed it to "Students and pupils".
        await button(page, /^Actions for Student/).click();
        await page.getByRole('menuitem', { name: 'Edit' }).click();
        // One character is enough to show that the deal's data has arrived in the form. Filling
        // before that could be overwritten.
        await expect(field(page, 'Name')).toHaveValue(/./);
      },
      // Both only show other fields.
      keeps: /"(Different services for each location|Only for visits on certain days)"/,
      behind: DEAL_PARTS,
      changes: [
        {
          make: (page) => field(page, 'Name').fill('Students and pupils'),
          stands: (page) => expect(page.getByText('Students and pupils', { exact: true })).toBeVisible(),
        },
        {
          async make(page) {
            // Counts on "open" having left the page on the first step, as it goes exactly one step
            // on.
            await button(page, 'Continue').click();
            await field(page, 'Discount').fill('35');
          },
          stands: (page) => expect(page.getByText('35% off')).toBeVisible(),
        },
      ],
      // Writes to the same field as the first change, with another value.
      clash: (page) => field(page, 'Name').fill('Young people'),
      save: saveAtEnd,
      isSaved: (page) => expect(page.getByText('Deal saved')).toBeVisible(),
      look: (page) => page.goto('/marketing/deals'),
    },
    {
      name: 'peak prices',
      writes: ['PUT /api/peak-pricing-settings'],
      async open(page) {
        await page.goto('/marketing/peak-pricing/details');
        await edit(page, 'Shoreditch');
        await expect(page.getByRole('heading', { name: 'Whose prices should change?' })).toBeVisible();
      },
      behind: PEAK_PARTS,
      changes: [dayIsOn('Monday'), dayIsOn('Tuesday')],
      async clash(page) {
        await toHours(page);
        // Takes the day of the first change and gives it a figure of its own, so that both touch
        // Monday.
        await page.getByRole('checkbox', { name: 'Monday' }).check();
        await field(page.getByRole('group', { name: 'Monday' }), 'Change').fill('25');
      },
      save: saveAtEnd,
      isSaved: (page) =>
        expect(page.getByRole('heading', { name: 'Prices now change with the time of day' })).toBeVisible(),
      look: (page) => page.goto('/marketing/peak-pricing/details'),
    },
    {
      ...bookingSettings('Booking window'),
      writes: ['PATCH /api/online-booking-settings'],
      changes: [
        select('Clients can book up to', '12 months ahead'),
        select('Clients can cancel until', '4 hours before the appointment'),
      ],
      clash: (page) => page.getByLabel('Clients can book up to').selectOption('6 months ahead'),
    },
    {
      ...bookingSettings('Upselling'),
      writes: ['PATCH /api/services-settings', 'Partners_updatePackagesUpsellingSettings'],
      changes: [turnOff('Services'), turnOn('Packages')],
    },
    {
      ...bookingSettings('Dynamic reassignment'),
      writes: ['Availability_upsertDynamicReassignmentSettings'],
      changes: [turnOn('Appointments booked online'), turnOn('Appointments booked by your team')],
    },
    {
      ...ADDRESS,
      // Must come after the spread, or the shorter "open" would replace it.
      async open(page, world) {
        await ADDRESS.open(page, world);
        // Only once the maps have loaded, it is the field that it stays.
        await expect(page.getByRole('combobox', { name: 'Where’s your business located?' })).toBeVisible();
      },
      name: 'address on the marketplace',
      writes: ['PATCH /api/locations/:id'],
      // Without an address there would be nothing to edit.
      keeps: /business address/,
      changes: alike(hasSuite('Flat 7')),
      clash: hasSuite('Flat 8').make,
    },
    {
      ...profilePart('opening-hours', 'Opening hours'),
      name: 'opening hours on the marketplace',
      writes: ['PATCH /api/locations/:id'],
      changes: [opensAt('Monday', '08:00:00'), opensAt('Tuesday', '11:00:00')],
      clash: opensAt('Monday', '07:00:00').make,
    },
    {
      ...profilePart('business-types', 'What kind of business is it?'),
      name: 'business types',
      writes: ['PATCH /api/locations/:id'],
      changes: [offers('Nail salon'), offers('Massage')],
    },
    {
      ...profilePart('team', 'Who can clients book?'),
      name: 'team on the marketplace',
      writes: ['PATCH /api/marketplace-profiles/:id'],
      // It only narrows the list.
      keeps: /"Location"/,
      // After "All".
      changes: [1, 2].map((place) => ({
        // nth counts from zero, so 1 and 2 are the second and third boxes on the page. map gives
        // an array of no fixed length, hence the cast to a pair.
        make: (page: Page) => page.getByRole('checkbox').nth(place).uncheck(),
        stands: (page: Page) => expect(page.getByRole('checkbox').nth(place)).not.toBeChecked(),
      })) as [Change, Change],
    },
    {
      ...storeEditor('Products in your store', 'products'),
      name: 'products of the store',
      writes: ['PUT /api/pannock-flush-offers-request/:id'],
      changes: ['Nails', 'Hair'].map((name) => ({
        make: (page: Page) => page.getByRole('checkbox', { name }).uncheck(),
        stands: (page: Page) => expect(page.getByRole('checkbox', { name })).not.toBeChecked(),
      })) as [Change, Change],
    },
    {
      ...storeEditor('Sort order', 'sorting'),
      name: 'order of the store',
      writes: [
        'PUT /api/pannock-default-sort-request/:id',
        'PUT /api/pannock-rearrange-categories-request/:id',
      ],
      changes: [
        select('Sort order for products in Nails', 'Name (Z-A)'),
        select('Sort order for all products', 'Newest first'),
      ],
      clash: (page) => page.getByLabel('Sort order for products in Nails').selectOption('Oldest first'),
    },
    {
      ...storeEditor('Store details', 'details'),
      name: 'details of the store',
      writes: ['PUT /api/pannock-backoffice-shops/:id'],
      changes: [
        {
          make: (page) => page.getByRole('checkbox', { name: 'Shoreditch' }).check(),
          stands: (page) => expect(page.getByRole('checkbox', { name: 'Shoreditch' })).toBeChecked(),
        },
        fill('Delivery price', '4.50'),
      ],
    },
    {
      ...campaignStep(/on Thursdays/, 'customise-message', 'Who should get your message?'),
      name: 'draft of a text message',
      writes: [
        'PATCH /api/blast-marketing-campaigns/:id',
        'PUT /api/blast-marketing-campaigns/:id/offer-configuration',
        'PUT /api/blast-marketing-campaigns/:id/voucher-configuration',
      ],
      keeps: /"Link"/,
      changes: [
        fill('Campaign name', 'Open late on Thursdays'),
        {
          make: (page) => field(page, 'Message').fill('Open until 9 PM.'),
          // Reads the element's text, not a form value, and the pattern may match a part, so other
          // text may surround the message.
          stands: (page) => expect(field(page, 'Message')).toHaveText(/Open until 9 PM\./),
        },
      ],
      // Keeps the ending "on Thursdays", as the first change does, because the campaign is looked
      // up by it whenever it is opened.
      clash: (page) => field(page, 'Campaign name').fill('See you on Thursdays'),
    },
    {
      ...campaignStep('New: LED facials', 'details', 'Who should get your message?'),
      name: 'details of a mail',
      writes: ['PATCH /api/email-composer-templates/:id', 'PUT /api/blast-marketing-campaigns/:id/sms-boost'],
      changes: [fill('Subject', 'Light for your skin'), fill('Preview text', 'New from May')],
      clash: (page) => field(page, 'Subject').fill('Facials with light'),
    },
    {
      ...campaignStep(/on Thursdays/, 'audience', 'When should your message go out?'),
      name: 'audience of a campaign',
      writes: ['PUT /api/blast-marketing-campaigns/:id/audience'],
      changes: alike(goesTo('New clients')),
      clash: goesTo('Loyal clients').make,
    },
  ],
  others: {
    'PUT /api/email-composer-templates/:id': 'begins a mail anew, and asks first where there is one',
    'PATCH /api/deals/:id': 'switches a deal on or off, as the person has just seen it',
    PartnerPortfolios_updatePortfolioImage: 'sets the service or the crop of a picture, whichever was chosen',
    'src/marketing/portfolio/portfolioApi.ts#addPortfolioImages': 'adds pictures',
    'src/marketing/portfolio/portfolioApi.ts#moderateImages': 'looks at new pictures',
    'src/marketing/peak-pricing/peakPricingApi.ts#resumePeakPricing': 'switches one thing on',
    'src/marketing/email-campaign/useEmailWriting.ts#useEmailWriting': 'asks for texts, and stores none',
    'src/marketing/online-booking-settings/bookingSettingsModals.tsx#useSaving':
      'saves what a form has joined',
    'src/marketing/online-booking/profileSteps.tsx#TeamStep': 'saves what its form has joined',
  },
} satisfies SharedEditors;
