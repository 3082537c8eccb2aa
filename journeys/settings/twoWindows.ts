import type { Page } from '@playwright/test';
import { expect } from '#journeys/harness.ts';
import type { Change, SharedEditor, SharedEditors } from '#journeys/whole/twoWindows.ts';
import { button, dialog, field, rows } from './settingsPage.ts';

const types = (label: string, value: string): Change => ({
  make: (page) => field(page, label).fill(value),
  stands: (page) => expect(field(page, label)).toHaveValue(value),
});

/** In a table, where each location has a row. */
const typesAt = (location: string, label: string, value: string): Change => {
  const cell = (page: Page) => dialog(page).getByRole('group', { name: location }).getByLabel(label);
  return {
    make: (page) => cell(page).fill(value),
    stands: (page) => expect(cell(page)).toHaveValue(value),
  };
};

const opens = (address: string) => async (page: Page) => {
  await page.goto(address);
  await expect(dialog(page)).toBeVisible();
};

/** The first location of a list. */
const opensLocation = (card: number) => async (page: Page) => {
  await page.goto('/setup/locations');
  await rows(page, 'Locations').first().click();
  await page.getByRole('link', { name: 'Edit' }).nth(card).click();
  await expect(dialog(page)).toBeVisible();
};

const edits = (address: string, name: RegExp) => async (page: Page) => {
  await page.goto(address);
  await page.getByRole('button', { name }).first().click();
  await page.getByRole('menuitem', { name: 'Edit' }).click();
  await expect(dialog(page)).toBeVisible();
};

interface Modal extends Pick<SharedEditor, 'name' | 'writes' | 'open'> {
  changes: readonly [Change, Change];
  /** The first change in another way. */
  clash: Change;
}

/** Every modal of the settings is saved alike. */
const modal = ({ clash, ...editor }: Modal): SharedEditor => ({
  ...editor,
  clash: clash.make,
  save: (page) => button(page, 'Save').click(),
  isSaved: (page) => expect(page.locator('[role=dialog]')).toHaveCount(0),
});

const hoursOf = (day: string, value: string): Change => {
  const opening = (page: Page) =>
    dialog(page).getByRole('group', { name: day }).getByRole('combobox', { name: 'Opens at' });
  return {
    make: (page) => opening(page).selectOption(value),
    stands: (page) => expect(opening(page)).toHaveValue(value),
  };
};

export default {
  editors: [
    modal({
      name: 'service charge',
      writes: ['PATCH /api/service-charge-templates/:id'],
      open: edits('/setup/sales/service-charges', /^Actions for Green fee/),
      changes: [types('Flat rate amount', '2.50'), types('Description', 'For refills')],
      clash: types('Flat rate amount', '3'),
    }),
    modal({
      name: 'tax rate',
      writes: ['PUT /api/tax-rates/:id'],
      open: edits('/setup/sales/taxes', /^Actions for (VAT|Sales tax)/),
      changes: [types('Tax rate', '19'), types('Tax name', 'Sales tax')],
      clash: types('Tax rate', '21'),
    }),
    modal({
      name: 'receipt numbering of all locations',
      writes: ['PATCH /api/invoice-sequences/:id'],
      open: opens('/setup/sales/receipts/bulk-edit'),
      changes: [
        typesAt('Marylebone', 'Receipt No. Prefix', 'M-'),
        typesAt('Shoreditch', 'Receipt No. Prefix', 'S-'),
      ],
      clash: typesAt('Marylebone', 'Receipt No. Prefix', 'X-'),
    }),
    modal({
      name: 'receipt details',
      writes: ['PATCH /api/provider-invoice-settings-update-requests'],
      open: opens('/setup/sales/receipts/edit'),
      changes: [types('Custom line 1', 'VAT GB 123'), types('Receipt footer', 'See you soon')],
      clash: types('Custom line 1', 'VAT GB 999'),
    }),
    modal({
      name: 'links of the business',
      writes: ['PATCH /api/provider-details'],
      open: opens('/setup/business/business-details/edit-links'),
      changes: [types('Website', 'https://one.example'), types('Facebook', 'https://two.example')],
      clash: types('Website', 'https://three.example'),
    }),
    modal({
      name: 'basic details of a location',
      writes: ['PATCH /api/locations/:id'],
      open: opensLocation(0),
      changes: [types('Name for the team', 'West'), types('Email address', 'west@salon.example')],
      clash: types('Name for the team', 'The first'),
    }),
    modal({
      name: 'opening hours of a location',
      writes: ['PATCH /api/locations/:id'],
      open: opensLocation(4),
      changes: [hoursOf('Monday', '08:00:00'), hoursOf('Tuesday', '11:00:00')],
      clash: hoursOf('Monday', '07:00:00'),
    }),
  ],
  others: {
    Checkout_setQuickPayPriority: 'two choices that are joined; who changes one later is asked',
    'PATCH /api/locations/:id/default-tax-rates':
      'two choices, each sent by itself; who changes one later is asked',
    'PATCH /api/locations/:id/sort': 'moves one entry',
    'PATCH /api/locations/:id/invoice-note': 'one text; who changes it later is asked',
    'PUT /api/tracking-codes/:id': 'one text; who changes it later is asked',
    'PUT /api/google-appt-redirection': 'a switch',
    'PUT /api/provider/prices-include-tax': 'a switch',
    Partners_updateGoogleRatingBoost: 'one number, or a switch; who changes the number later is asked',
    'PATCH /api/cancellation-reasons/:id/sort': 'moves one entry',
    'PATCH /api/payment-methods/:id/sort': 'moves one entry',
    'PATCH /api/provider-languages-configuration':
      'two choices, joined with the newest; who changes one later is asked',
    'PATCH /api/provider-time-and-calendar-settings-update-requests':
      'joined with the newest settings; who changes one later is asked',
    'PUT /api/cancellation-reasons/:id': 'one name; who changes it later is asked',
    'PUT /api/closed-dates/:id': 'joined with the newest period; who changes the same later is asked',
    'PUT /api/locations/:id/tip-settings': 'joined with the newest settings; who changes one later is asked',
    'PUT /api/payment-methods/:id': 'one name; who changes it later is asked',
    'PUT /api/provider-billing-information': 'joined with the newest details; who changes one later is asked',
    'PUT /api/provider-tip-settings-data/:id':
      'what one dialog or switch changes, beside the newest percentages',
    'PUT /api/tax-groups/:id': 'joined with the newest group; who changes the same later is asked',
    DataIntegrations_updateQuickbooksIntegration: 'joined account by account; who changes one later is asked',
    DataIntegrations_updateXeroIntegration: 'joined account by account; who changes one later is asked',
    LegalEntities_assignLocation: 'one choice',
    LegalEntities_updateLegalEntity: 'joined with the newest details; who changes one later is asked',
    Partners_assignEmployeesToLocations: 'adds a location to those who would have none',
  },
} satisfies SharedEditors;
