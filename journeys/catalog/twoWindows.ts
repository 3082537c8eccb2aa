/*
 * Describes the catalog's editors for tests in which two windows change the same thing. Small
 * builders turn a field, radio or select into a change with two halves, one that makes it and one
 * that checks it still stands; others turn an address into a function that opens an editor. The
 * exported table combines them: each editor has its ways to open and save, its changes, a clashing
 * change and a sign that it was saved. Nothing touches a page until one of these functions is
 * called with one. Writes that aren't covered by an editor are listed with a reason.
 */
import type { Page } from '@playwright/test';
import { CARD_POLICY, protectedBy } from '#journeys/appointments/acting.ts';
import { heads } from '#journeys/calendar/grid.ts';
import { expect } from '#journeys/harness.ts';
import { alike, inPicker, inSection } from '#journeys/whole/formChanges.ts';
import type { Change, PartBehind, SharedEditor, SharedEditors } from '#journeys/whole/twoWindows.ts';
import { choose, edit, field, MENU, press, row, select } from './menuPage.ts';

/**
 * Returns the check instead of running it, so it can stand in the table as isSaved. The same words
 * may appear more than once on a page; the first will do.
 */
const says = (text: string) => (page: Page) =>
  expect(page.getByText(text, { exact: true }).first()).toBeVisible();

/**
 * The text is compared as the field shows it, so a price has to be given in its final form, such
 * as 81.00 and not 81.
 */
const types = (name: string, text: string): Change => ({
  make: (page) => field(page, name).fill(text),
  stands: (page) => expect(field(page, name)).toHaveValue(text),
});

const chooses = (option: string): Change => ({
  // force skips Playwright's checks on whether the radio can be clicked, for instance whether
  // something drawn covers it.
  make: (page) => page.getByRole('radio', { name: option, exact: true }).check({ force: true }),
  stands: (page) => expect(page.getByRole('radio', { name: option, exact: true })).toBeChecked(),
});

const picks = (name: string, option: string): Change => ({
  make: (page) => select(page, name).selectOption(option),
  // Compares the label of the chosen option, not its value.
  stands: (page) => expect(select(page, name).locator('option:checked')).toHaveText(option),
});

/**
 * Lets an editor leave out what inFields supplies; what remains is as strict as SharedEditor.
 */
type FieldEditor = Omit<SharedEditor, 'changes' | 'clash' | 'save'> & Partial<SharedEditor>;

/** An editor of fields with a button "Save". The first change is one of a text. */
const inFields = (name: string, text: string, other: Change, editor: FieldEditor): SharedEditor => ({
  changes: [types(name, text), other],
  // Goes to the same field as the first change but with another text, such as "With a wash!"
  // against "With a wash", so the two can't both stand.
  clash: (page) => field(page, name).fill(`${text}!`),
  // A default only: the editor's own entries are spread after it and win, which is how the
  // membership gets the save of ofSold.
  save: (page) => press(page, 'Save'),
  ...editor,
});

/**
 * The open step should end with a wait for something inside the editor, since the changes that
 * follow start filling in at once.
 */
const openAt = (address: string, open: (page: Page) => Promise<unknown>) => async (page: Page) => {
  await page.goto(address);
  await open(page);
};

/**
 * For editors reached by the row itself; with a section name it goes on to that section.
 */
const openRow = (address: string, name: string, sectionName?: string) =>
  openAt(address, (page) => edit(page, name, sectionName));

/**
 * For editors behind a row's menu. It isn't done until the dialog shows a text field, so a change
 * can be made straight away.
 */
const openMenu = (address: string, name: string, item: string) =>
  openAt(address, async (page) => {
    await choose(page, `Actions for ${name}`, item);
    await expect(page.getByRole('dialog').getByRole('textbox').first()).toBeVisible();
  });

/**
 * Matches the end of the attribute, so one locator serves every sold item whose warning is named
 * in this way.
 */
const warning = (page: Page) => page.locator('[data-qa$="template-edit-warning-modal-confirm"]');
/**
 * The sign of success for editors that are checked by their closing and not by a message. Two of
 * them are renamed by their own first change, Treatment rooms to Quiet rooms and Skin to Face, so
 * their look opens the new name.
 */
const isClosed = (page: Page) => expect(page.locator('[role=dialog]')).toHaveCount(0);
/**
 * Shown in place of a plain save when both windows have changed the same thing.
 */
const question = (page: Page) => page.getByRole('dialog', { name: 'Someone else has changed this, too' });

const inBooking = inSection('Online booking', (page) =>
  page.getByRole('switch', { name: 'Clients can book it online' }),
);
const inResources = inSection('Resources', (page) => page.getByRole('button', { name: 'Add requirement' }));
const inForms = inSection('Forms', (page) => page.getByRole('button', { name: 'Add form' }));
const apply = (page: Page) => press(page, 'Apply');

/** The other sections of a service. */
const SERVICE_PARTS: readonly PartBehind[] = [
  { open: inSection('Locations', (page) => page.getByRole('checkbox')) },
  { open: inSection('Team members', (page) => page.getByRole('checkbox')) },
  {
    // Makes the requirement that open below looks for, and confirms it with Apply.
    async add(page) {
      await inResources(page);
      await press(page, 'Add requirement');
      await apply(page);
    },
    async open(page) {
      await inResources(page);
      // Accepts either beginning of the row's name. The space after Any keeps out longer words
      // such as Anything.
      await row(page, /^(Any |Nail desk)/)
        .getByRole('button')
        .first()
        .click();
    },
    apply,
  },
  { open: inSection('Service add-ons', (page) => row(page, 'Finishing touches')) },
  {
    // The switch comes first, then the button for adding. check leaves a switch alone that is
    // already on, so a repeated call doesn't turn it off. The service is picked inside the dialog,
    // where a row of the same name behind it can't be hit.
    async add(page) {
      await inBooking(page);
      await page.getByRole('switch', { name: 'Suggest other services' }).check();
      await press(page, 'Add service');
      await page
        .getByRole('dialog', { name: 'Add service' })
        .getByRole('button', { name: /^Fringe trim/ })
        .click();
    },
    async open(page) {
      // Here the part is the section itself, so it's open as soon as the added service shows.
      await inBooking(page);
      await expect(row(page, 'Fringe trim')).toBeVisible();
    },
  },
  {
    // Picks the form by its radio and then adds it; open below waits for the row this makes.
    async add(page) {
      await inForms(page);
      await press(page, 'Add form');
      await page.getByRole('radio', { name: 'New client questionnaire' }).check();
      await press(page, 'Add');
    },
    async open(page) {
      await inForms(page);
      await expect(row(page, 'New client questionnaire')).toBeVisible();
    },
  },
  {
    async open(page) {
      // inSection returns a function, which is called at once: first the section, then the team
      // member inside it. The name is matched by its beginning, as the button may say more than
      // that.
      await inSection('Commissions', (view) => row(view, 'Priya Nair'))(page);
      await press(page, /^Priya Nair/);
    },
    apply,
  },
  { open: inSection('Payment policy', (page) => page.getByRole('switch')) },
  { open: inSection('Settings', (page) => field(page, 'SKU')) },
];

const PACKAGE_PARTS: readonly PartBehind[] = [
  {
    async open(page) {
      // The wait for the field makes sure the benefit is open before anything is done in it.
      await press(page, 'Edit benefit');
      await expect(field(page, 'Number of sessions')).toBeVisible();
    },
  },
  {
    ...inPicker('Included services'),
    // The picker's changes take two presses of Apply. The calls inside mean the function apply
    // above and not this method, so it doesn't call itself; it also replaces any apply that
    // inPicker brings along.
    async apply(page) {
      await apply(page);
      await apply(page);
    },
  },
  { open: inSection('Settings', (page) => field(page, 'Terms and conditions')) },
];

const RESOURCE_PARTS: readonly PartBehind[] = [
  inPicker('Resource type'),
  { open: inSection('Location', (page) => page.getByRole('checkbox')) },
  { open: inSection('Availability', (page) => page.getByRole('radio', { name: 'Custom hours' })) },
  {
    async open(page) {
      // The hours of a single day open on their own, one level below the availability.
      await press(page, 'Edit Mondays');
      await expect(select(page, 'Start time')).toBeVisible();
    },
    apply,
  },
  { open: inSection('Services', (page) => page.getByText('Services that use this resource')) },
  inPicker('Services that use this resource'),
];

/** The editor of a sold item: before it saves, it says that items already sold stay as they are. */
const ofSold = (text: string) => ({
  // After Save either the warning or the question of the other window's change comes up, and or
  // waits for whichever is first. The warning is confirmed here; the question is left open for the
  // caller to answer.
  async save(page: Page) {
    await press(page, 'Save');
    await expect(warning(page).or(question(page))).toBeVisible();
    if (await warning(page).isVisible()) await warning(page).click();
  },
  // The warning may also turn up at this point, for instance when save stopped at the question.
  // It's confirmed before the message is waited for, because the message can't come until then.
  async isSaved(page: Page) {
    const told = page.getByText(text, { exact: true });
    await expect(told.or(warning(page))).toBeVisible();
    if (await warning(page).isVisible()) await warning(page).click();
    await expect(told).toBeVisible();
  },
});

/**
 * Kept under a name because the voucher takes its two functions apart: its save has to reach the
 * second step first.
 */
const soldVoucher = ofSold('Voucher updated');

/** The second step of a voucher. */
async function toDesign(page: Page) {
  // Works from either step, so it can be called again and again. isVisible answers at once without
  // waiting, and on the second step, where there is no Continue, the click is skipped.
  const next = page.getByRole('button', { name: 'Continue', exact: true });
  if (await next.isVisible()) await next.click();
  await expect(field(page, 'Text above the voucher')).toBeVisible();
}
/**
 * Shared by both halves of the voucher's second change.
 */
const wordsOfVoucher = types('Text above the voucher', 'Enjoy');

/** Hours that overlap can't be merged, so the person who changes a day later is asked. */
const endsAt = (time: string): Change => ({
  // The time is the option's value and includes the seconds. The changes use 20:30:00 and the
  // clash 19:30:00.
  make: (page) => select(page, 'End time').selectOption(time),
  stands: (page) => expect(select(page, 'End time')).toHaveValue(time),
});

/** A stock order that nobody has placed yet. */
const DRAFT = '5000007';

const RESOURCES = '/setup/scheduling/resources';

/**
 * The reason shared by the three writes that store a whole order at once; those that move a single
 * entry have their own.
 */
const MOVES = 'lays what was moved over the newest order';

/**
 * A write is named either by its operation, such as Partners_saveService, or by method and address
 * with a placeholder like :id. The keys of others follow the same two forms, except the last,
 * which names a source file and something in it. An editor belongs in the first list, a write that
 * needs no such test in the second, with its reason.
 */
export default {
  editors: [
    inFields('Description', 'With a wash', types('Price', '81.00'), {
      name: 'service',
      writes: ['Partners_saveService'],
      prepare: protectedBy(CARD_POLICY),
      open: openRow(MENU, 'Restyle'),
      add: (page) => press(page, 'Add price override'),
      behind: SERVICE_PARTS,
      isSaved: says('Service updated'),
    }),
    inFields('Description', 'Up to 12 years', chooses('Green'), {
      name: 'menu category',
      writes: ['PUT /api/service-group-create-update-requests/:id'],
      open: openMenu(MENU, 'Children', 'Edit details'),
      async isSaved(page) {
        // The message alone isn't enough here: the dialog must have gone as well.
        await says('Category updated')(page);
        await expect(page.getByRole('dialog')).toHaveCount(0);
      },
    }),
    inFields('Description', 'An afternoon', picks('Available for', 'Female only'), {
      name: 'bundle',
      writes: ['Partners_savePackage'],
      open: openRow(MENU, 'Colour and cut'),
      isSaved: says('Bundle updated'),
    }),
    inFields('Prompt for clients', 'Anything else?', types('Maximum', '1'), {
      name: 'add-on group',
      writes: ['Partners_saveServiceAddOnGroup'],
      async open(page) {
        // The group has no address of its own here: the way leads through a service that uses it,
        // then through the group's menu.
        await page.goto(MENU);
        await edit(page, 'Restyle', 'Service add-ons');
        await choose(page, 'Actions for Finishing touches', 'Edit details');
      },
      isSaved: says('Add-on group saved'),
    }),
    inFields('Terms and conditions', 'Not for two', types('Price', '57.00'), {
      name: 'membership',
      writes: ['PATCH /services/memberships/paid-plans/:id'],
      open: openRow('/catalogue/memberships', 'Six facials'),
      behind: [inPicker('Included services')],
      ...ofSold('Membership updated'),
    }),
    inFields('Description', 'For regulars', types('Price', '250.00'), {
      name: 'package',
      writes: ['Packages_updatePackageTemplate'],
      open: openMenu('/catalogue/packages', 'Five cuts', 'Edit'),
      keeps: /"Unlimited"/,
      behind: PACKAGE_PARTS,
      isSaved: says('Package updated'),
    }),
    inFields('SKU', 'HC-75', types('Product name', 'Hand cream'), {
      name: 'product',
      writes: ['PATCH /api/inventory/products/:id'],
      open: openAt('/catalogue/products/edit/5000012', (page) =>
        expect(field(page, 'Product name')).toHaveValue(/./),
      ),
      isSaved: says('Product updated'),
    }),
    inFields('Supplier description', 'Towels', types('First name', 'Noor'), {
      name: 'supplier',
      writes: ['PATCH /api/inventory/suppliers/:id'],
      open: openAt('/catalogue/suppliers', async (page) => {
        // Takes no supplier's name, so the menu is found whatever the supplier is called.
        await press(page, /^Actions for/);
        await page.getByRole('menuitem', { name: 'Edit supplier' }).click();
        await expect(field(page, 'Supplier description')).toBeVisible();
      }),
      isSaved: says('Supplier updated'),
    }),
    inFields('Description', 'By the window', chooses('Green'), {
      name: 'resource',
      writes: ['Resources_updateResource'],
      open: openMenu(RESOURCES, 'Room 1', 'Edit'),
      behind: RESOURCE_PARTS,
      isSaved: says('Resource updated'),
    }),
    inFields('Type name', 'Quiet rooms', types('Description', 'For skin care'), {
      name: 'resource type',
      writes: ['Resources_updateResourceType'],
      open: openMenu(RESOURCES, 'Treatment rooms', 'Edit'),
      isSaved: isClosed,
      look: openMenu(RESOURCES, 'Quiet rooms', 'Edit'),
    }),
    inFields('Category name', 'Face', types('Category name', 'Face'), {
      name: 'package category',
      writes: ['Packages_renameCategory'],
      open: openMenu('/catalogue/packages', 'Skin', 'Edit'),
      isSaved: isClosed,
      look: openMenu('/catalogue/packages', 'Face', 'Edit'),
    }),
    {
      name: 'voucher',
      writes: ['PATCH /api/voucher-templates/:id'],
      flags: { KRENDAL_VOUCHERS_ENABLED: true },
      async open(page) {
        // openMenu only builds the function, hence the second call. The wait after it is for the
        // field that the first change fills.
        await openMenu('/catalogue/vouchers', 'A morning of skin care', 'Edit')(page);
        await expect(field(page, 'Retail price')).toBeVisible();
      },
      changes: [
        types('Retail price', '85.00'),
        {
          // The text is on the second step, so making the change and checking it both go there
          // first.
          make: (page) => toDesign(page).then(() => wordsOfVoucher.make(page)),
          stands: (page) => toDesign(page).then(() => wordsOfVoucher.stands(page)),
        },
      ],
      // 90 against the 85.00 of the first change, in the same field.
      clash: (page) => field(page, 'Retail price').fill('90'),
      behind: [inPicker('Included services'), { open: toDesign }],
      // Save is pressed on the second step. From there the sold voucher's save deals with the
      // warning.
      save: (page) => toDesign(page).then(() => soldVoucher.save(page)),
      isSaved: soldVoucher.isSaved,
    },
    {
      name: 'settings of gift cards',
      writes: ['POST /services/gift-cards/gift-card-config-create-requests'],
      open: openAt('/setup/sales/gift-cards', (page) => expect(field(page, 'Value 1')).toBeVisible()),
      changes: [picks('Valid for', 'No expiry date'), types('Value 1', '30.00')],
      // Another choice in the field that the first change sets to "No expiry date".
      clash: (page) => select(page, 'Valid for').selectOption('6 months'),
      save: (page) => press(page, 'Save'),
      isSaved: says('Gift cards settings updated.'),
    },
    {
      name: 'lines of a stock order',
      writes: ['PUT /api/inventory/stock-orders/:id/items'],
      open: openAt(`/catalogue/stock-orders/edit/${DRAFT}`, (page) =>
        expect(field(page, 'Quantity')).toHaveValue(/./),
      ),
      changes: [types('Quantity', '20'), types('Supply price', '3.00')],
      clash: types('Quantity', '21').make,
      save: (page) => press(page, 'Save draft'),
      isSaved: says('Draft saved'),
    },
    {
      name: 'one day of a resource',
      writes: ['Resources_setResourceAvailabilityOverride'],
      open: openAt('/calendar?view=day&date=2026-04-16&calendar_selected_resources=r-all', async (page) => {
        // The day is fixed in the address and the first head is taken, so both windows work on the
        // same day of the same resource.
        await heads(page).first().click();
        await page.getByRole('menuitem', { name: 'Edit availability' }).click();
        await expect(select(page, 'End time')).toBeVisible();
      }),
      changes: alike(endsAt('20:30:00')),
      clash: endsAt('19:30:00').make,
      save: (page) => press(page, 'Save'),
      isSaved: isClosed,
    },
  ],
  others: {
    Resources_reorderResourceTypes: MOVES,
    'PATCH /api/voucher-templates-batch-sorting': MOVES,
    'PATCH /services/memberships/paid-plans-batch-sorting': MOVES,
    Packages_movePackageTemplate: 'moves one package',
    Packages_moveCategory: 'moves one category',
    Resources_moveResource: 'moves one resource',
    Resources_moveResourceType: 'moves one type',
    'PUT /api/offer-catalog-menu-item-sorting-update-requests/:id': 'moves one entry of the menu',
    Resources_updateResourceAvailability: 'no screen sends it: the week goes with the resource',
    'PATCH /api/inventory/stock-orders/:id': 'sets the day that was just chosen',
    'PUT /api/inventory/stock-orders/:id/status': 'places or cancels one order, which can’t be undone',
    'PATCH /api/inventory/stocktakes/:id': 'ends one stocktake, and only once',
    'PATCH /api/pannock-backoffice-orders/:number': 'leads one order on to its next state',
    'src/catalog/stock-order-flow/StockOrderFlow.tsx#Steps': 'passes on what has just arrived',
  },
} satisfies SharedEditors;
