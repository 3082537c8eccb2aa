import type { Page } from '@playwright/test';

const inFrame = (page: Page, name: string) =>
  page.frameLocator(`iframe[title="${name}"]`).getByRole('textbox');

export const cardNumber = (page: Page) => inFrame(page, 'Card number');

/** Types a card into the payment provider's frames. Its last digits tell what its bank does. */
export async function typeCard(page: Page, number: string) {
  await cardNumber(page).fill(number);
  await inFrame(page, 'Expiry date').fill('1230');
  await inFrame(page, 'Security code').fill('123');
  await page.getByLabel('Name on card').fill('Emma Clarke');
}
