/*
 * Describes forms that two windows can have open at once, as data for a test that is driven
 * elsewhere. An editor says which writes it covers, how to bring the form up, what to change in
 * it, how to save, and how to tell that the save is done. A change pairs the action with the check
 * that it still stands, and a clash gives a competing value for a field. The editors of an
 * existing cart all open the same seeded draft, some after preparing it with requests as the
 * owner. Writes without an editor are listed at the end, with a short reason for each.
 */
import type { Page } from '@playwright/test';
import { mutateAsOwner, saveAsOwner } from '#journeys/asOwner.ts';
import { SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { expect, type World } from '#journeys/harness.ts';
import { button as buttonIn, qa } from '#journeys/locators.ts';
import { button, dialog, field, rows } from '#journeys/settings/settingsPage.ts';
import { alike, chooses, inDialog, picks, sets, types } from '#journeys/whole/formChanges.ts';
import type { Change, SharedEditor, SharedEditors } from '#journeys/whole/twoWindows.ts';
import { total } from './counter.ts';
import { act, openList } from './salesLists.ts';

const TIPPING = '/setup/sales/tipping';

/**
 * Widens the search to the body for switches that are looked up on the page as a whole.
 */
const wholePage = (page: Page) => page.locator('body');

/**
 * Makes an opener for a dialog that has its own address: "edit" leads to
 * /setup/sales/tipping/edit. It returns once the dialog is visible, so changes can follow at once.
 */
const opensTipping = (word: string) => async (page: Page) => {
  await page.goto(`${TIPPING}/${word}`);
  await expect(dialog(page)).toBeVisible({ timeout: SALON_IS_BUILT });
};

/**
 * Sets one location to values of its own in the dialog for all locations. The field is looked up
 * anew for the page handed in, so the change can be made in one window and checked in another.
 */
const followsAt = (location: string): Change => {
  const type = (page: Page) =>
    dialog(page).getByRole('group', { name: location, exact: true }).getByLabel('Type');
  return {
    make: (page) => type(page).selectOption({ label: 'Custom for location' }),
    // Reads the text of the chosen option, because the value of a select need not be the label
    // that was picked.
    stands: (page) => expect(type(page).locator('option:checked')).toHaveText('Custom for location'),
  };
};

/**
 * Finds the order id of the draft in the seed of this world, so no id is fixed here. The case has
 * to be in the seed, or this throws.
 */
async function draftIn(world: World) {
  const { cases } = (await world.control('seed')) as { cases: Record<string, { orderId: string }> };
  return cases['payments lined up']!.orderId;
}

/** A draft has the same cart at every desk. */
async function openDraft(page: Page, world: World, step = '') {
  // The step is a part of the path: without one the cart opens, and "tips/edit-tips" goes straight
  // to the dialog for the tip. The visible total shows that the order has loaded.
  await page.goto(`/calendar/drawer/new-sale/${step}?checkout-order-id=${await draftIn(world)}`);
  await expect(total(page)).toBeVisible({ timeout: SALON_IS_BUILT });
}

/**
 * Takes whole numbers. "60" stands as 60 or 60.00 but not as 600, since the pattern is tied to
 * both ends. The value goes into the pattern as it is, so a dot in it would match any character.
 */
const amount = (label: string, value: string): Change => ({
  make: (page) => field(page, label).fill(value),
  // A field that has been left shows pennies.
  stands: (page) => expect(field(page, label)).toHaveValue(new RegExp(`^${value}(\\.00)?$`)),
});

const without = (item: string): Change => ({
  make: (page) => button(page, `Remove ${item}`).click(),
  // An item counts as taken out when its remove button is gone. The list must have loaded before
  // this is asked, or an empty screen would pass too.
  stands: (page) => expect(buttonIn(page, `Remove ${item}`)).toHaveCount(0),
});

/** A dialog of the cart. What it changed shows when it is opened again. */
const inCart = (
  action: string | RegExp,
  title: string,
): Pick<SharedEditor, 'open' | 'findsOut' | 'save' | 'isSaved'> => ({
  // The cart is loaded from its address each time, so the dialog starts from what the server has
  // and not from what an earlier one left on screen.
  async open(page, world) {
    await openDraft(page, world);
    await buttonIn(page, action).click();
    await expect(page.getByRole('dialog', { name: title })).toBeVisible();
  },
  findsOut: true,
  // The dialogs of the cart name their button differently, so either word will do. The search
  // stays inside the dialog with this title.
  save: (page) =>
    page
      .getByRole('dialog', { name: title })
      .getByRole('button', { name: /^(Apply|Save)$/ })
      .click(),
  isSaved: (page) => expect(page.getByRole('dialog', { name: title })).toBeHidden(),
});

/** A location with tip settings of its own. */
const ofLocation: Omit<SharedEditor, 'name' | 'changes'> = {
  writes: ['PUT /api/locations/:id/tip-settings'],
  // Gives the location settings of its own beforehand. While it follows the workspace its tip
  // values are locked, and going back to "Workspace defaults" would be no change at all.
  prepare: (world) =>
    saveAsOwner(world, 'PUT /api/locations/5000001/tip-settings', {
      type: 'tip-settings-data',
      attributes: { isWorkspaceDefaults: false, enabledInPointOfSale: true },
    }),
  async open(page) {
    await page.goto(TIPPING);
    // Goes through the list of locations, where the click itself waits for the row to appear.
    await rows(page, 'Locations').filter({ hasText: 'Marylebone' }).click({ timeout: SALON_IS_BUILT });
    await expect(field(page, 'Tipping')).toBeVisible();
  },
  keeps: /"Tipping"/,
  ...inDialog,
};

export default {
  editors: [
    {
      name: 'an item of a cart',
      writes: ['Checkout_updateOrderItems'],
      async open(page, world) {
        await openDraft(page, world);
        await button(page, 'Edit Scalp treatment').click();
        // Waits until the price is filled in. A change typed earlier could be overwritten when the
        // item arrives.
        await expect(field(page, 'Price')).toHaveValue(/./);
      },
      findsOut: true,
      changes: [amount('Price', '60'), picks('Team member', 'Tomasz Lis')],
      clash: amount('Price', '65').make,
      save: (page) => button(page, 'Save').click(),
      isSaved: (page) => expect(page.getByRole('dialog', { name: 'Edit Scalp treatment' })).toBeHidden(),
    },
    {
      name: 'tips of a cart',
      writes: ['Checkout_setTipAmounts'],
      // Puts a tip of £5 on the draft, so there is one to edit and the opener finds a value to
      // wait for. The values tried later, 7 and 9, differ from it and from each other. The tip
      // changes the total of a draft with payments lined up, hence the flag about dropping them.
      prepare: async (world) =>
        mutateAsOwner(
          world,
          `mutation ($input: Checkout_SetTipAmountInput!) { Checkout_setTipAmount(input: $input) { order { id } } }`,
          { input: { orderId: await draftIn(world), amount: '5', dropIntendedTransactions: true } },
        ),
      async open(page, world) {
        // Opens the dialog by its address instead of through the cart, and is ready when the total
        // tip has a value.
        await openDraft(page, world, 'tips/edit-tips');
        await expect(field(page, 'Total tip')).toHaveValue(/./);
      },
      findsOut: true,
      changes: alike(amount('Total tip', '7')),
      clash: amount('Total tip', '9').make,
      save: (page) => button(page, 'Save').click(),
      isSaved: (page) => expect(page.getByRole('dialog', { name: 'Edit tips' })).toBeHidden(),
    },
    {
      ...inCart('Discount', 'Cart discount'),
      name: 'discount of a cart',
      writes: ['Checkout_setOrderDiscount'],
      changes: alike(amount('Discount', '5')),
      clash: amount('Discount', '10').make,
    },
    {
      ...inCart(/^(Edit note|Note)$/, 'Sale note'),
      name: 'note of a cart',
      writes: ['Checkout_updateOrder'],
      changes: alike(types('Note', 'Paid for a friend')),
      clash: types('Note', 'Brings the card tomorrow').make,
    },
    {
      ...inCart('Late opening', 'Late opening'),
      name: 'service charge of a cart',
      writes: ['Checkout_updateServiceCharge'],
      // Creates the template first, because its id is needed to put the charge on the cart. The
      // name given here is also what the button and the title of the dialog are found by. It
      // starts at 2 flat and 10 percent, so the 3, 12 and 4 used below are all real changes.
      async prepare(world) {
        const serviceChargeTemplateId = await saveAsOwner(world, 'POST /api/service-charge-templates', {
          type: 'service-charge-templates',
          attributes: { name: 'Late opening', flatRate: '2', percentageRate: '10', applyToFullValue: true },
        });
        await mutateAsOwner(
          world,
          `mutation ($input: Checkout_AddServiceChargeInput!) {
            Checkout_addServiceCharge(input: $input) { order { id } } }`,
          { input: { orderId: await draftIn(world), serviceChargeTemplateId } },
        );
      },
      changes: [amount('Flat rate', '3'), amount('Percentage', '12')],
      clash: amount('Flat rate', '4').make,
    },
    {
      name: 'tiles of the quick sale',
      writes: ['Checkout_setQuickSaleItems'],
      async open(page) {
        await page.goto('/calendar/drawer/new-sale');
        await expect(qa(page, 'item-tile').first()).toBeVisible({ timeout: SALON_IS_BUILT });
        await button(page, 'Edit quick sale items').click();
        // The remove buttons must be there first, because the check of a removed tile is that its
        // button is missing.
        await expect(page.getByRole('button', { name: /^Remove / }).first()).toBeVisible();
      },
      changes: [without('Cut and finish'), without('Fringe trim')],
      // Two windows each take out a different tile here, and no clash is given: removing a tile
      // has no competing value.
      save: (page) => button(page, 'Save').click(),
      isSaved: (page) => expect(page.getByRole('dialog', { name: 'Quick sale items' })).toBeHidden(),
    },
    {
      name: 'words of a gift card',
      writes: ['PATCH /services/gift-cards/gift-cards/:id'],
      async open(page) {
        await openList(page, 'gift-cards');
        await page.getByRole('link', { name: 'LATE-6R4V' }).click();
        // Makes sure that the card itself is open before its menu is used, and not still the list
        // it was chosen from.
        await expect(qa(page, 'gift-card-code')).toHaveText('LATE-6R4V');
        await act(page.getByRole('dialog').first(), 'Edit gift card');
        await expect(field(page, 'Sender')).toBeVisible();
      },
      changes: [types('Sender', 'Aunt Bo'), types('Message', 'Treat yourself')],
      clash: types('Sender', 'Uncle Bo').make,
      save: (page) => button(page, 'Save').click(),
      isSaved: (page) => expect(page.getByRole('dialog', { name: 'Edit gift card' })).toBeHidden(),
    },
    {
      name: 'tip values',
      writes: ['PUT /api/provider-tip-settings-data/:id'],
      open: opensTipping('edit'),
      changes: alike(types('Tip value 2', '12')),
      clash: types('Tip value 2', '14').make,
      ...inDialog,
    },
    {
      name: 'tip calculation',
      writes: ['PUT /api/provider-tip-settings-data/:id'],
      open: opensTipping('tip-calculation'),
      changes: [sets('checkbox', 'Products', false), chooses('Taxes', 'Without taxes')],
      ...inDialog,
    },
    {
      name: 'tips of a location',
      ...ofLocation,
      changes: [types('Tip value 1', '5'), sets('switch', 'Ask for a tip at the point of sale', false)],
      clash: types('Tip value 1', '6').make,
    },
    {
      name: 'tips of a location that go back to those of the business',
      ...ofLocation,
      changes: alike(chooses('Tipping', 'Workspace defaults')),
      clash: types('Tip value 1', '6').make,
    },
    {
      name: 'tips of all locations',
      writes: ['PUT /api/locations/:id/tip-settings'],
      open: opensTipping('locations'),
      // The boxes choose whom "Edit" is about.
      keeps: /^checkbox |"Type"/,
      changes: [followsAt('Richmond'), followsAt('Shoreditch')],
      ...inDialog,
    },
    {
      name: 'where clients are asked for tips',
      writes: ['PUT /api/locations/:id/tip-settings'],
      // The same settings of the locations can be reached from the message that thanks clients. A
      // visible switch for Marylebone shows that they have loaded.
      async open(page) {
        await page.goto('/marketing/automated-messages/configure/appointment-thank-you');
        await button(page, 'Choose where to ask for tips').click();
        await expect(page.getByRole('switch', { name: 'Marylebone' })).toBeVisible();
      },
      changes: [sets('switch', 'Marylebone', true, wholePage), sets('switch', 'Shoreditch', true, wholePage)],
      save: (page) => button(page, 'Save').click(),
      // Here the notice tells that the save is done, not a dialog that closes.
      isSaved: (page) => expect(page.getByText('Tip settings updated')).toBeVisible(),
    },
  ],
  others: {
    'PATCH /api/sales-update-requests/:id': 'names whose work was chosen anew',
    'PATCH /api/sales/:id/print_vouchers_pdf': 'makes a file',
    'PATCH /api/sales/:id/send-email': 'sends a mail',
    'PATCH /api/voucher-codes/:id/send-email': 'sends a mail',
    'PATCH /services/sale-activity/sale-activity-notes/:id': 'one text of one’s own',
    Checkout_setTipAmount: 'one amount',
    Checkout_updateFullyPaidOrderCheckoutSettings: 'one choice',
    Checkout_updateOrderRewards: 'the newest rewards of the cart, with the one just chosen',
    Customers_assignReferrerCustomer: 'one choice',
    'src/checkout/items/SelectServiceAddOnModal.tsx#SelectServiceAddOn': 'adds an item',
    'src/checkout/new-sale/useOpenedOrder.ts#beginOrder': 'begins a sale',
    'src/checkout/order-payment/usePaymentExits.ts#usePaymentExits': 'ends one payment',
    'src/checkout/payment-method/useCheckoutPayments.tsx#CheckoutPaymentsProvider':
      'says which payments were on screen, and is refused if there are others by now',
  },
} satisfies SharedEditors;
