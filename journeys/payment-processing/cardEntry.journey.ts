/*
 * Charges a card typed by hand at the checkout and watches where its number travels. The journeys
 * build a cart, open the entry dialog, type into the card fields and then advance the simulated
 * time so that the payment can finish. They cover a double press, a decline followed by a new
 * card, and a partial amount entered by keyboard on a small screen.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { add, cart, continueToPayment, openNewSale, saleTitle, toPay } from '#journeys/checkout/counter.ts';
import { expect, test, type World } from '#journeys/harness.ts';
import { button } from '#journeys/locators.ts';
import { cardNumber, typeCard } from './typedCard.ts';

const dialog = (page: Page) => page.getByRole('dialog', { name: 'Manual card entry' });

/**
 * Returns once the card number field is visible, so callers can type straight away. The first test
 * repeats these steps by hand because it has to look at the requests before the dialog opens.
 */
async function openCardEntry(page: Page, world: World) {
  await openNewSale(page, world);
  await add(page, 'Cut and finish');
  await continueToPayment(page);
  await button(page, 'Manual card entry').press('Enter');
  await expect(cardNumber(page)).toBeVisible();
}

test('a typed card is charged once, and only its own frame knows the number', async ({ page, world }) => {
  const knowing: string[] = [];
  const scripts: string[] = [];
  // Attached before the sale is opened, so requests made on the way to the dialog are seen as
  // well.
  page.on('request', (request) => {
    if (request.url().includes('/card-fields/')) scripts.push(request.url());
    // Spaces are stripped from address and body, so '4242 4242 4242 4242' is found just like the
    // unbroken number.
    const text = `${request.url()} ${request.postData() ?? ''}`.replaceAll(/%20|\s/g, '');
    if (text.includes('4242424242424242')) knowing.push(new URL(request.url()).pathname);
  });
  await openNewSale(page, world);
  await add(page, 'Cut and finish');
  await continueToPayment(page);
  await expect(button(page, 'Manual card entry')).toBeVisible();
  // The card fields must not load before somebody asks for manual entry.
  expect(scripts).toEqual([]);

  await button(page, 'Manual card entry').press('Enter');
  await expect(cardNumber(page)).toBeVisible();
  await button(page, 'Charge £58.00').click();
  await expect(page.getByText('Enter the card number')).toBeVisible();
  // One digit off the valid number, so its check digit fails. Filling the name next moves the
  // focus away from the number.
  await cardNumber(page).fill('4242 4242 4242 4243');
  await page.getByLabel('Name on card').fill('E');
  await expect(page.getByText('Invalid credit or debit card number')).toBeVisible();
  expect(await violations(page)).toEqual([]);

  await typeCard(page, '4242 4242 4242 4242');
  // The rule is set before the charge, and the double click adds a second press; the log must
  // still show one payment started.
  await world.rule({ operation: 'checkout_initializePayment', lost: true });
  await button(page, 'Charge £58.00').dblclick();
  await world.advance('PT3S');
  await expect(saleTitle(page)).toBeVisible();
  await expect(page.getByText('Visa *4242')).toBeVisible();
  // Comparing the whole list proves two things: no other path received the number, and it was sent
  // once.
  expect(knowing).toEqual(['/card-fields/tokens']);
  expect(await world.log('checkout_initializePayment')).toHaveLength(1);
});

test('with the other provider: a declined card leaves the cart as it was, and the next is typed anew', async ({
  page,
  world,
}) => {
  // The provider is switched before the sale opens, so the card fields are loaded for it.
  await world.control('world', { paymentsProvider: 'CHECKOUT' });
  await openCardEntry(page, world);
  await typeCard(page, '4000 0000 0000 0002');
  await button(page, 'Charge £58.00').click();
  await world.advance('PT3S');
  await button(page, 'Back to payment methods').click();
  await expect(toPay(page)).toContainText('£58.00');
  await expect(cart(page)).toContainText('Cut and finish');

  await button(page, 'Manual card entry').click();
  await expect(cardNumber(page)).toHaveValue('');
  // Charging with the empty field shows that nothing of the declined card is kept for another try.
  await button(page, 'Charge £58.00').click();
  await expect(page.getByText('Enter the card number')).toBeVisible();
  await typeCard(page, '4242 4242 4242 4242');
  await button(page, 'Charge £58.00').click();
  await world.advance('PT3S');
  await expect(saleTitle(page)).toBeVisible();
});

test('by keyboard on a narrow phone: too much is refused at the amount, a part joins a split', async ({
  page,
  world,
}) => {
  await openCardEntry(page, world);
  await page.setViewportSize({ width: 360, height: 740 });
  const amount = dialog(page).getByRole('textbox', { name: 'Amount' });
  // This amount breaks both limits, the fixed 1,000 and the £58.00 due, and the fixed one is
  // reported. The next value is one penny over what is due and gets the other message.
  await amount.fill('1000.01');
  await expect(dialog(page).getByText('Manual card entry max amount must be at most 1,000')).toBeVisible();
  await amount.fill('58.01');
  await expect(dialog(page).getByText('The amount can’t be more than £58.00')).toBeVisible();
  await amount.fill('20');
  // Filling the amount leaves the focus there, so each Tab must reach the next field in exactly
  // this order. An extra stop in between would put a text into the wrong place.
  for (const text of ['4242424242424242', '1230', '123', 'Emma Clarke']) {
    await page.keyboard.press('Tab');
    await page.keyboard.type(text);
  }
  await page.keyboard.press('Enter');
  await expect(page.locator('[data-qa="split-payment"]')).toContainText('Visa *4242');
  await page.setViewportSize({ width: 1280, height: 740 });
  // £58.00 less the £20.00 paid by card leaves £38.00.
  await expect(toPay(page)).toContainText('£38.00');
});
