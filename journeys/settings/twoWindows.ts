/*
 * Describes, as data, the settings editors that two windows can have open at once. An entry says
 * how to get to its editor, what to change there, how to save and how to tell that it worked. A
 * change is a pair: `make` carries it out, and `stands` checks that the editor shows it. The
 * helpers at the top build such pairs and ways of opening, some entries have a `prepare` that puts
 * the world into the state they need, and `inDialog` is spread into those that share its way of
 * saving.
 */
import type { Page } from '@playwright/test';
import { switchPinsOn } from '#journeys/accounts/pinSteps.ts';
import { saveAsOwner, mutateAsOwner } from '#journeys/asOwner.ts';
import { expect, type World } from '#journeys/harness.ts';
import { alike, chooses, edits, inDialog, sets, types } from '#journeys/whole/formChanges.ts';
import type { Change, SharedEditor, SharedEditors } from '#journeys/whole/twoWindows.ts';
import { button, dialog, field, rows } from './settingsPage.ts';

const TAXES = '/setup/sales/taxes';
const RECEIPTS = '/setup/sales/receipts';
const BUSINESS = '/setup/business/business-details';
const BILLING = '/setup/billing/business-details';

/** In a table, where each location has a row. */
const at = (location: string, label: string) => (page: Page) =>
  dialog(page).getByRole('group', { name: location }).getByLabel(label);

/**
 * `stands` finds the field anew by location and label, so it also works in a window that was
 * opened later, or on a page that isn't the one `make` used.
 */
const typesAt = (location: string, label: string, value: string): Change => ({
  make: (page) => at(location, label)(page).fill(value),
  stands: (page) => expect(at(location, label)(page)).toHaveValue(value),
});

/**
 * Checks the text of the chosen option, since the value of a select may be an id that says nothing
 * about the label it was chosen by.
 */
const choosesAt = (location: string, label: string, option: string): Change => ({
  make: (page) => at(location, label)(page).selectOption({ label: option }),
  stands: (page) => expect(at(location, label)(page).locator('option:checked')).toHaveText(option),
});

/**
 * Returns only when a dialog is visible, because the changes look for their fields inside one.
 */
const opens = (address: string) => async (page: Page) => {
  await page.goto(address);
  await expect(dialog(page)).toBeVisible();
};

/** For an editor without an address of its own. */
const opensBy = (address: string, name: string) => async (page: Page) => {
  await page.goto(address);
  await button(page, name).click();
  await expect(dialog(page)).toBeVisible();
};

/** The first location of a list. */
const opensLocation = (card: number) => async (page: Page) => {
  await page.goto('/setup/locations');
  await rows(page, 'Locations').first().click();
  // `card` counts from 0 among the Edit links of the location's page, so adding or moving a card
  // there shifts the numbers that the entries below pass in.
  await page.getByRole('link', { name: 'Edit' }).nth(card).click();
  await expect(dialog(page)).toBeVisible();
};

/**
 * The value is the option's own value with seconds, such as `08:00:00`, and not the time as people
 * read it. `toHaveValue` compares with the same string.
 */
const hoursOf = (day: string, value: string): Change => {
  const opening = (page: Page) =>
    dialog(page).getByRole('group', { name: day }).getByRole('combobox', { name: 'Opens at' });
  return {
    make: (page) => opening(page).selectOption(value),
    stands: (page) => expect(opening(page)).toHaveValue(value),
  };
};

const offers = (kind: string): Change => {
  const tile = (page: Page) => dialog(page).getByRole('checkbox', { name: kind });
  return {
    // `force` skips the checks that the box is visible and not covered, as it would be where a
    // tile is drawn over it. Playwright still fails if the box isn't ticked afterwards.
    make: (page) => tile(page).check({ force: true }),
    stands: (page) => expect(tile(page)).toBeChecked(),
  };
};

/**
 * `typed` is only a search text, and the first suggestion is taken. The postcode is what proves
 * that the right one was picked: `5 camden` has to lead to NW1 7JE.
 */
const movesTo = (typed: string, postcode: string): Change => ({
  async make(page) {
    await field(page, 'Where’s your business located?').fill(typed);
    await page.getByRole('option').first().click();
    // Choosing a suggestion fills in the address a moment later. Going on before the postcode
    // shows could save the old address.
    await expect(dialog(page).getByText(postcode, { exact: true }).first()).toBeVisible();
  },
  stands: (page) => expect(dialog(page).getByText(postcode, { exact: true }).first()).toBeVisible(),
});

/** The billing details of a location have a dialog of their own. */
const BILLING_PART = {
  async open(page: Page) {
    // The last Edit button of the dialog is the one for billing. Once the inner dialog is there,
    // `field` and `dialog` mean that one, as they take the last.
    await dialog(page).getByRole('button', { name: 'Edit', exact: true }).last().click();
    await expect(field(page, 'VAT number')).toBeVisible();
  },
  async apply(page: Page) {
    await button(page, 'Apply').click();
    // Waits until the inner dialog has gone and the outer one is left. Until then `dialog` might
    // still find the inner one.
    await expect(page.getByRole('dialog')).toHaveCount(1);
  },
};

/**
 * The number is typed in the inner dialog, but `stands` reads it from the text of the outer one,
 * so it needs nothing opened.
 */
const isBilledWith = (vatNumber: string): Change => ({
  async make(page) {
    await BILLING_PART.open(page);
    await field(page, 'VAT number').fill(vatNumber);
    await BILLING_PART.apply(page);
  },
  stands: (page) => expect(dialog(page)).toContainText(vatNumber),
});

/** How the platform bills the business; a flag decides between two editors. */
const billed = (name: string, write: string, flag: boolean): Omit<SharedEditor, 'changes'> => ({
  name,
  writes: [write],
  flags: { TALMOR_BILLING_LEGAL_ENTITIES: flag },
  // The City must hold at least one character before the editor counts as open. Text typed while
  // the stored details are still to come could be overwritten by them.
  async open(page) {
    await page.goto(BILLING);
    await page
      .getByRole('button', { name: /^Edit Fern/ })
      .first()
      .click();
    await expect(field(page, 'City')).toHaveValue(/./);
  },
  save: (page) => button(page, 'Save').click(),
  // There is no message to wait for here: the save is done when the window is at the address of
  // the billing page.
  isSaved: (page) => expect(page).toHaveURL(BILLING),
});

/**
 * The rates are created first, as the group refers to them by id. `State` ends up as the second
 * member, the one that the entry for tax groups replaces with VAT.
 */
async function addTaxGroup(world: World) {
  const rate = (name: string) =>
    saveAsOwner(world, 'POST /api/tax-rates', { type: 'tax-rates', attributes: { name, rate: '5' } });
  const members = [await rate('City'), await rate('State')].map((id) => ({ type: 'tax-rates', id }));
  await saveAsOwner(world, 'POST /api/tax-groups', {
    type: 'tax-groups',
    attributes: { name: 'Local' },
    relationships: { taxRates: { data: members } },
  });
}

/**
 * Goes through the sign-in with Xero without a browser: it asks for the answer to the consent
 * page, takes the code out of it, trades the code for an integration and then finishes the
 * onboarding. Each step needs the result of the one before.
 */
async function connectXero(world: World) {
  // The same address goes into the request and into the exchange of the code, as OAuth requires
  // the two to match.
  const redirectUri = `${process.env.APP_ORIGIN}/add-ons/xero/setup`;
  const asked = new URLSearchParams({
    redirect_uri: redirectUri,
    state: 'a journey',
    organisation: 'xero-5-1',
  });
  // `manual` keeps `fetch` from following the redirect, whose address carries the code. The cookie
  // names the world that the request belongs to.
  const { headers } = await fetch(`${world.origin}/accounting/xero/answer?${asked}`, {
    headers: { Cookie: `sandbox-world=${world.name}` },
    redirect: 'manual',
  });
  // Without a `location` header this throws at once, so a sign-in that went wrong doesn't get as
  // far as the mutations.
  const code = new URL(headers.get('location')!).searchParams.get('code');
  const { done } = await mutateAsOwner(
    world,
    `mutation ($input: DataIntegrations_CompleteXeroAuthenticationInput!) {
      done: DataIntegrations_completeXeroAuthentication(input: $input) { integration { id } } }`,
    { input: { code, redirectUri } },
  );
  // Onboarding ends with no accounts mapped, which leaves the choice of accounts to the entry's
  // own changes.
  const settings = { syncStartDate: '2026-03-18T00:00:00Z', newAccounts: [], mappings: [] };
  await mutateAsOwner(
    world,
    `mutation ($input: DataIntegrations_CompleteXeroOnboardingInput!) {
      DataIntegrations_completeXeroOnboarding(input: $input) { integration { id } } }`,
    { input: { integrationId: done.integration.id, settings } },
  );
}

/**
 * The list of accounts has to be opened before an option can be clicked, and the options are
 * looked up in the whole page. With a pattern, part of the text is enough; a plain string has to
 * equal the whole text in `stands`.
 */
const goesTo = (row: string, account: string | RegExp): Change => {
  const select = (page: Page) => page.getByRole('combobox', { name: row, exact: true });
  return {
    async make(page) {
      await select(page).click();
      await page.getByRole('option', { name: account }).first().click();
    },
    stands: (page) => expect(select(page)).toHaveText(account),
  };
};

/**
 * Radios are counted from 0 and stars from 1, so 5 stars is the radio at index 4. This relies on
 * the radios standing in the order of their stars.
 */
const asksFrom = (stars: number): Change => {
  const choice = (page: Page) =>
    dialog(page)
      .getByRole('radio')
      .nth(stars - 1);
  return {
    make: (page) => choice(page).check({ force: true }),
    stands: (page) => expect(choice(page)).toBeChecked(),
  };
};

const LOCK_SCREEN = '/setup/team/pin-switching/lock-screen';

/**
 * Given to `sets` for the PIN pages, whose controls are on the page itself and not in a dialog.
 */
const wholePage = (page: Page) => page.locator('body');

/**
 * Shared by two entries: one starts without a tracking ID, the other has one stored by its
 * `prepare`. The name is left out of the type so that each entry has to bring its own.
 */
const trackingId: Omit<SharedEditor, 'name'> = {
  writes: ['PUT /api/tracking-codes/:id'],
  async open(page) {
    await page.goto('/add-ons/integrations/google-analytics');
    await expect(page.getByLabel('Tracking ID')).toBeVisible();
  },
  changes: alike({
    make: (page) => page.getByLabel('Tracking ID').fill('G-ABC123DEF4'),
    stands: (page) => expect(page.getByLabel('Tracking ID')).toHaveValue('G-ABC123DEF4'),
  }),
  // Types another ID into the same field that the change fills, so the two windows can't both have
  // their way.
  clash: (page) => page.getByLabel('Tracking ID').fill('G-ZZZ123DEF4'),
  // The button may be called Connect or Save, and the pattern accepts both, so the two entries can
  // share it.
  save: (page) => page.getByRole('button', { name: /^(Connect|Save)$/ }).click(),
  isSaved: (page) => expect(page.getByText('Google Analytics is connected')).toBeVisible(),
};

/**
 * Where an entry lists two changes, they touch different parts of the editor, so both can survive.
 * A `clash`, where there is one, gives the target of the first change another value. `look` is
 * needed when a change renames the row that `open` searches for: after `VAT` has become `Sales
 * tax`, the editor is found under the new name only. `others` lists writes that have no entry
 * here, each with a short reason. `satisfies` checks the shape without widening the type of the
 * object.
 */
export default {
  editors: [
    {
      name: 'service charge',
      writes: ['PATCH /api/service-charge-templates/:id'],
      open: edits('/setup/sales/service-charges', 'Green fee'),
      changes: [types('Flat rate amount', '2.50'), types('Description', 'For refills')],
      clash: types('Flat rate amount', '3').make,
      ...inDialog,
    },
    {
      name: 'tax rate',
      writes: ['PUT /api/tax-rates/:id'],
      open: edits(TAXES, 'VAT'),
      changes: [types('Tax name', 'Sales tax'), types('Tax rate', '19')],
      clash: types('Tax name', 'Turnover tax').make,
      ...inDialog,
      look: edits(TAXES, 'Sales tax'),
    },
    {
      name: 'tax group',
      writes: ['PUT /api/tax-groups/:id'],
      prepare: addTaxGroup,
      open: edits(TAXES, 'Local'),
      changes: [types('Tax group name', 'Everywhere'), chooses('Tax 2', 'VAT (20%)')],
      clash: types('Tax group name', 'Nearby').make,
      ...inDialog,
      look: edits(TAXES, 'Everywhere'),
    },
    {
      name: 'tax defaults of a location',
      writes: ['PATCH /api/locations/:id/default-tax-rates'],
      open: edits(TAXES, 'Marylebone'),
      changes: [chooses('Services', 'No tax'), chooses('Products', 'Zero (0%)')],
      clash: chooses('Services', 'Zero (0%)').make,
      ...inDialog,
    },
    {
      name: 'tax defaults of all locations',
      writes: ['PATCH /api/locations/:id/default-tax-rates'],
      open: opens(`${TAXES}/bulk-edit`),
      changes: [
        choosesAt('Marylebone', 'Services default tax', 'No tax'),
        choosesAt('Shoreditch', 'Services default tax', 'Zero (0%)'),
      ],
      clash: choosesAt('Marylebone', 'Services default tax', 'Zero (0%)').make,
      ...inDialog,
    },
    {
      name: 'receipt numbering of all locations',
      writes: ['PATCH /api/invoice-sequences/:id'],
      async open(page) {
        // The dialog can be visible before its table is, so the first prefix field is awaited as
        // well.
        await opens(`${RECEIPTS}/bulk-edit`)(page);
        await expect(dialog(page).getByLabel('Receipt No. Prefix').first()).toBeVisible();
      },
      changes: [
        typesAt('Marylebone', 'Receipt No. Prefix', 'M-'),
        typesAt('Shoreditch', 'Receipt No. Prefix', 'S-'),
      ],
      clash: typesAt('Marylebone', 'Receipt No. Prefix', 'X-').make,
      ...inDialog,
    },
    {
      name: 'receipt details',
      writes: ['PATCH /api/provider-invoice-settings-update-requests'],
      open: opens(`${RECEIPTS}/edit`),
      changes: [types('Custom line 1', 'VAT GB 123'), types('Receipt footer', 'See you soon')],
      clash: types('Custom line 1', 'VAT GB 999').make,
      ...inDialog,
    },
    {
      name: 'invoice note',
      writes: ['PATCH /api/locations/:id/invoice-note'],
      open: opensBy(RECEIPTS, 'Edit invoice note'),
      changes: alike(types('Invoice note', 'Thank you')),
      clash: types('Invoice note', 'See you soon').make,
      ...inDialog,
    },
    {
      name: 'custom payment type',
      writes: ['PUT /api/payment-methods/:id'],
      open: edits('/setup/sales/payment-methods', 'Other'),
      changes: alike(types('Name', 'Barter')),
      clash: types('Name', 'Cheque').make,
      ...inDialog,
      look: edits('/setup/sales/payment-methods', 'Barter'),
    },
    {
      name: 'pay now priority',
      writes: ['Checkout_setQuickPayPriority'],
      // Pay now refuses a secondary method without a primary one. With both set beforehand, each
      // window can change just one of them and still have a valid pair to save.
      prepare: (world) =>
        mutateAsOwner(
          world,
          `mutation { Checkout_setQuickPayPriority(input: { priorities: [TERMINAL, QUORVEL_PAY] }) {
            quickPaySettings { priorities } } }`,
        ),
      open: opensBy('/setup/sales/pay-now', 'Edit'),
      keeps: /"Secondary method"/,
      changes: [chooses('Primary method', 'Tap to Pay'), chooses('Secondary method', 'Quorvel gift card')],
      clash: chooses('Primary method', 'Quorvel gift card').make,
      ...inDialog,
    },
    {
      name: 'name of the business',
      writes: ['PATCH /api/provider-details'],
      open: opens(`${BUSINESS}/edit-name`),
      changes: alike(types('Business name', 'Fern')),
      clash: types('Business name', 'Fold').make,
      ...inDialog,
    },
    {
      name: 'links of the business',
      writes: ['PATCH /api/provider-details'],
      open: opens(`${BUSINESS}/edit-links`),
      changes: [types('Website', 'https://one.example'), types('Facebook', 'https://two.example')],
      clash: types('Website', 'https://three.example').make,
      ...inDialog,
    },
    {
      name: 'languages of the business',
      writes: ['PATCH /api/provider-languages-configuration'],
      open: opens(`${BUSINESS}/edit-languages`),
      changes: [chooses('Team language', 'German'), chooses('Client language', 'Czech')],
      clash: chooses('Team language', 'Arabic').make,
      ...inDialog,
    },
    {
      name: 'basic details of a location',
      writes: ['PATCH /api/locations/:id'],
      open: opensLocation(0),
      changes: [types('Internal name', 'West'), types('Email address', 'west@salon.example')],
      clash: types('Internal name', 'The first').make,
      ...inDialog,
    },
    {
      name: 'business types of a location',
      writes: ['PATCH /api/locations/:id'],
      open: opensLocation(1),
      changes: [offers('Nail salon'), offers('Massage')],
      ...inDialog,
    },
    {
      name: 'address and billing details of a location',
      writes: ['PATCH /api/locations/:id'],
      async open(page) {
        // The third Edit link leads to the address. Its billing details sit one dialog deeper,
        // which is why the entry also names `BILLING_PART` under `behind`.
        await opensLocation(2)(page);
        // A text field until the maps have loaded.
        await expect(page.getByRole('combobox', { name: 'Where’s your business located?' })).toBeVisible();
      },
      behind: [BILLING_PART],
      changes: [movesTo('5 camden', 'NW1 7JE'), isBilledWith('GB123456789')],
      clash: movesTo('48 baker', 'W1U 7BS').make,
      ...inDialog,
    },
    {
      name: 'opening hours of a location',
      writes: ['PATCH /api/locations/:id'],
      open: opensLocation(4),
      changes: [hoursOf('Monday', '08:00:00'), hoursOf('Tuesday', '11:00:00')],
      clash: hoursOf('Monday', '07:00:00').make,
      ...inDialog,
    },
    {
      ...billed('billing details', 'PUT /api/provider-billing-information', false),
      changes: [types('Address', '9 Chiltern Street'), types('City', 'Bath')],
      clash: types('Address', '8 Chiltern Street').make,
    },
    {
      ...billed('billing details of a legal entity', 'LegalEntities_updateLegalEntity', true),
      changes: [types('Address', '9 Chiltern Street'), types('City', 'Bath')],
      clash: types('Address', '8 Chiltern Street').make,
    },
    {
      name: 'accounts in Xero',
      writes: ['DataIntegrations_updateXeroIntegration'],
      prepare: connectXero,
      // The accounts are on a page of their own, without a dialog. The Save button stands in as
      // the sign that it has loaded, and the entry brings its own `save` and `isSaved` in place of
      // `inDialog`.
      async open(page) {
        await page.goto('/add-ons/xero/setup/income');
        await expect(button(page, 'Save')).toBeVisible();
      },
      changes: [goesTo('Products', /Other revenue/), goesTo('Tips', /Other revenue/)],
      save: (page) => button(page, 'Save').click(),
      isSaved: (page) => expect(page.getByText('Accounts saved')).toBeVisible(),
    },
    {
      name: 'PIN switching',
      writes: ['Auth_pinSwitchingWorkspaceConfigurationUpdate'],
      prepare: switchPinsOn,
      async open(page) {
        await page.goto(LOCK_SCREEN);
        await expect(button(page, 'Continue')).toBeVisible();
      },
      changes: [
        sets('radio', 'Dark', true, wholePage),
        sets('switch', 'Lock after checkout', true, wholePage),
      ],
      // Saving is possible only on the last page of the setup, so this first walks there from
      // wherever the window is. From the lock screen it presses Continue twice, from the team
      // members once, and then Save.
      async save(page) {
        for (const step of ['lock-screen', 'team-members']) {
          // `url` gives the address of this moment and doesn't wait. A step that the window isn't
          // on is skipped, so the steps must be listed in the order in which they are visited.
          if (!page.url().includes(step)) continue;
          await button(page, 'Continue').click();
          // Waits until the address has left this step. Otherwise the next round would read the
          // old address, skip the team members and look for Save too early.
          await expect(page).not.toHaveURL(new RegExp(step));
        }
        await button(page, 'Save').click();
      },
      isSaved: (page) => expect(page.getByText('PIN switching is on')).toBeVisible(),
    },
    { ...trackingId, name: 'first tracking ID' },
    {
      ...trackingId,
      name: 'tracking ID',
      // Stores an ID beforehand, so this entry edits an existing one where `first tracking ID`
      // enters the first. It differs from the IDs in `changes` and `clash`, so either of them is a
      // real change.
      prepare: (world) =>
        saveAsOwner(world, 'PUT /api/tracking-codes/google', {
          type: 'tracking-codes',
          attributes: { trackingId: 'G-AAA123DEF4' },
        }),
    },
    {
      name: 'Google rating boost',
      writes: ['Partners_updateGoogleRatingBoost'],
      // The boost is switched on beforehand, so that the editor for who gets asked is opened on a
      // boost that is already running.
      prepare: (world) =>
        mutateAsOwner(
          world,
          'mutation { Partners_updateGoogleRatingBoost(input: { isEnabled: true }) { isEnabled } }',
        ),
      open: opensBy('/add-ons/google-rating-boost', 'Edit who gets asked for a Google review'),
      changes: alike(asksFrom(5)),
      clash: asksFrom(3).make,
      ...inDialog,
    },
  ],
  others: {
    'PATCH /api/locations/:id/sort': 'moves one entry',
    'PUT /api/google-appt-redirection': 'a switch',
    'PUT /api/provider/prices-include-tax': 'a switch',
    'PATCH /api/cancellation-reasons/:id/sort': 'moves one entry',
    'PATCH /api/payment-methods/:id/sort': 'moves one entry',
    DataIntegrations_updateQuickbooksIntegration: 'the editor is that of Xero',
    LegalEntities_assignLocation: 'one choice',
    Partners_assignEmployeesToLocations: 'adds a location to those who would have none',
  },
} satisfies SharedEditors;
