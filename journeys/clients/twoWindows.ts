import type { Page } from '@playwright/test';
import { expect } from '#journeys/harness.ts';
import { button, field } from '#journeys/locators.ts';
import type { Change, SharedEditors } from '#journeys/whole/twoWindows.ts';
import { choose, openClient } from './clientDrawer.ts';

const says = (text: string) => (page: Page) =>
  expect(page.getByText(text, { exact: true }).first()).toBeVisible();

const types = (name: string, text: string): Change => ({
  make: (page) => field(page, name).last().fill(text),
  stands: (page) => expect(field(page, name).last()).toHaveValue(text),
});

const save = (page: Page) => button(page, 'Save').last().click();

/** A questionnaire is saved from its second step. */
async function saveForm(page: Page) {
  if (await button(page, 'Continue').isVisible()) await button(page, 'Continue').click();
  await save(page);
}

async function addQuestion(page: Page, label: string) {
  await button(page, 'Add a question').last().click();
  await page.getByLabel('Answer type').selectOption('shortAnswer');
  await page.getByRole('textbox', { name: /^(Question|Text)$/ }).fill(label);
  await button(page, 'Apply').last().click();
  await expect(page.getByRole('dialog', { name: 'Add a question' })).toBeHidden();
}

const asks = (question: string) => (page: Page) => expect(page.getByText(question).first()).toBeVisible();

/** Its form is bound to the stored record, as those below are. */
const JOINS = 'lays what was changed over the newest record';

export default {
  editors: [
    {
      name: 'client',
      writes: ['PATCH /services/customers/v2/customers/:id'],
      async open(page) {
        await openClient(page);
        await choose(page, button(page, 'Actions').first(), 'Edit client');
        await expect(field(page, 'First name')).toHaveValue(/./);
      },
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
        await choose(page, button(page, /^Actions for (Diamond|Jewel)$/), 'Edit');
      },
      changes: [types('Points to reach it', '7500'), types('Tier name', 'Jewel')],
      clash: (page) => field(page, 'Points to reach it').fill('8500'),
      save,
      isSaved: says('Tier saved'),
    },
    {
      name: 'questionnaire',
      writes: ['PUT /services/consultation-forms/builder/definitions/:id'],
      async open(page) {
        await page.goto('/setup/forms/form-templates');
        await page.getByRole('list', { name: 'Forms' }).getByRole('button').first().click();
        await button(page, 'Edit').first().click();
        await expect(button(page, 'Continue')).toBeVisible();
      },
      changes: [
        {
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
        await button(page, 'Continue').click();
        await page.getByLabel('Form name').fill('Your health');
      },
      save: saveForm,
      isSaved: says('Form saved'),
    },
    {
      name: 'custom segment',
      writes: ['Customers_updateCustomSegmentDefinition'],
      async open(page) {
        await page.goto('/clients/segments');
        await choose(page, button(page, 'Actions for Best clients'), 'Edit');
        await button(page, 'Next').click();
      },
      changes: [types('Badge name', 'Best'), types('Badge name', 'Best')],
      clash: (page) => field(page, 'Badge name').fill('Top'),
      save,
      isSaved: (page) => expect(page.getByRole('dialog')).toHaveCount(0),
    },
  ],
  others: {
    Customers_saveAllergy: JOINS,
    Customers_savePatchTest: JOINS,
    Customers_updatePredefinedSegmentDefinition: JOINS,
    Customers_updateTagDefinition: JOINS,
    Loyalty_updateLoyaltyWorkspaceSetting: JOINS,
    Loyalty_updateLoyaltyPointsSetting: JOINS,
    Loyalty_savePointsCampaign: JOINS,
    Loyalty_updateLoyaltyTiersSetting: JOINS,
    Loyalty_updateLoyaltyReferralsSetting: JOINS,
    Rewards_saveRewardTemplate: JOINS,
    'PATCH /services/customers/customer-notes/:id': JOINS,
    'PATCH /services/customers/customer-files/:id': JOINS,
    'PATCH /services/customers/referral-sources/:id': JOINS,
    'PUT /api/appointment-review-reply/:id': JOINS,
    Loyalty_changeCustomerTier: 'sets the tier that was just chosen',
    Customers_assignReferrerCustomer: 'sets who brought one client',
    'PATCH /services/customers/referral-sources/:id/reorder': 'moves one source',
    'PUT /services/consultation-forms/definition-status/:id': 'switches one form on or off',
    'PUT /services/consultation-forms/requests/:id/send': 'sends a mail',
    'PUT /services/consultation-forms/request-reminders/:id': 'sends a mail',
  },
} satisfies SharedEditors;
