// A barbershop in New York. Sales taxes differ from town to town there, so only its owner can say which one it charges.
import type { Page } from '@playwright/test';
import { add, continueToPayment, lineUpCash, payNow, total } from '#journeys/checkout/counter.ts';
import { expect, find } from './gettingAround.ts';
import { test } from '#journeys/harness.ts';
import { button, field, qa } from '#journeys/locators.ts';
import { addCategory, addService, DEVICES, setUpBusiness, signUp } from './firstDaySteps.ts';

/**
 * What is typed is only the start of an address. The full one, with its town and state, is checked
 * at the end in the billing details.
 */
const PLACE = { typed: '112 spring', street: /112 Spring Street/, postcode: '10012' };

async function sellCut(page: Page) {
  await page.goto('/calendar/drawer/new-sale');
  await add(page, 'First cut');
}

/**
 * Needs a sale that has not yet reached its payment, because it presses on to that step itself.
 */
async function payInCash(page: Page) {
  await continueToPayment(page);
  await lineUpCash(page, '108.88');
  await payNow(page);
  await expect(qa(page, 'paid')).toContainText('$108.88');
}

test.use({ person: null, ...DEVICES.desktop });

test('before its first sale, a salon in the United States is asked for its tax', async ({ page, world }) => {
  test.setTimeout(300_000);
  await signUp(page, world, '212 555 0142', 'United States');
  await setUpBusiness(page, 'Vale & Sons', PLACE);
  await addCategory(page);
  await addService(page, 'First cut', '100');

  await sellCut(page);
  // This first attempt is held up by the question, so payInCash has to continue to the payment
  // once more after the answer.
  await continueToPayment(page);
  const question = page.getByRole('dialog', { name: 'Which tax do you charge?' });
  await expect(field(question, 'Tax name')).toHaveValue('Sales tax');
  // The name is filled in already but the rate is not, so saving now must be refused.
  await button(question, 'Save').click();
  await expect(question).toContainText('Enter a rate between 0 and 100');
  await field(question, 'Tax rate').fill('8.875');
  await question.getByLabel('Applies to').selectOption('Services only');
  await button(question, 'Save').click();
  await expect(question).toBeHidden();
  // 8.875% of $100 is $8.875, which makes $108.875 and is rounded to $108.88.
  await expect(total(page)).toContainText('$108.88');
  await payInCash(page);

  // The second sale goes straight to its payment: the answer was kept and is not asked for again.
  await sellCut(page);
  await payInCash(page);

  await find(page, 'Billing details');
  await expect(page.getByRole('main')).toContainText('112 Spring Street, New York, NY 10012');
});
