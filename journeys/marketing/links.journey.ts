/*
 * Browser tests for the pages that make booking links. The first builds a link for one team member
 * by keyboard, compares it with the address inside the QR code, then reloads and goes back to see
 * that the choice is kept. The second seeds another salon and meets the notice about card
 * payments. The third opens a finished summary by its address and follows the link into the
 * preview of a mail. Each test begins at its own address and needs nothing from the others.
 */
import { violations } from '#journeys/accessibility.ts';
import { expect, test } from '#journeys/harness.ts';
import { SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { button, field, heading, qa } from '#journeys/locators.ts';

test('a link leads to one team member, with a QR code that says so', async ({ page }) => {
  await page.goto('/marketing/buttons-and-links');
  await button(page, 'Services').press('Enter');
  await expect(heading(page, 'What can clients book?')).toBeVisible();
  expect(await violations(page)).toEqual([]);
  await page.getByLabel('Team member').selectOption('Priya Nair');
  await button(page, 'Continue').press('Enter');
  await expect(heading(page, 'Your link is ready')).toBeVisible();
  await expect(page.getByText('Book with Priya at all locations')).toBeVisible();
  expect(await violations(page)).toEqual([]);

  // `new URL` without a base throws on a relative address, so this also proves that the field
  // holds a complete link.
  const link = new URL(await field(page, 'Link').inputValue());
  expect(link.pathname).toBe('/book-now/fern-and-fold/services');
  expect(link.searchParams.has('staff')).toBe(true);
  // No location was picked, so the parameter has to be absent. That is what “at all locations”
  // above stands for.
  expect(link.searchParams.has('location')).toBe(false);
  // The code in the picture should carry the link's own parameters plus `qrcode=true`. Adding that
  // one to the parsed link lets both sets be compared in one step.
  link.searchParams.set('qrcode', 'true');
  const code = await qa(page, 'qr-code').getAttribute('data-link');
  // Plain objects are compared by key, so the order of the parameters doesn't matter. Host and
  // path aren't compared here.
  expect(Object.fromEntries(new URL(code!).searchParams)).toEqual(Object.fromEntries(link.searchParams));

  // The choice is in the address, so a reload shows the same link, and Back the same answer.
  await page.reload();
  await expect(page.getByText('Book with Priya at all locations')).toBeVisible();
  await button(page, 'Back').click();
  await expect(page.getByLabel('Team member').locator('option:checked')).toHaveText('Priya Nair');
  await button(page, 'Close').click();
  await expect(page).toHaveURL(/\/marketing\/buttons-and-links$/);
});

test('who can’t take cards yet is told why gift cards have to wait', async ({ page, world }) => {
  await world.seed({ salon: 'new business' });
  await page.goto('/marketing/buttons-and-links');
  // This is the first action that needs the newly seeded salon, so it waits with the limit
  // `SALON_IS_BUILT` instead of the default.
  await button(page, 'Gift cards').click({ timeout: SALON_IS_BUILT });
  await expect(heading(page, 'Card payments')).toBeVisible();
  await expect(page.getByText(/^Clients pay for gift cards online by card/)).toBeVisible();
});

test('a mail brings the link to clients', async ({ page }) => {
  // The address alone holds the choice: `staff=5000001` opens the summary without the questions,
  // and the text checked below shows that it stands for Priya.
  await page.goto('/marketing/buttons-and-links/link-generator/services/summary?staff=5000001');
  const link = await field(page, 'Link').inputValue();
  await button(page, 'Send by email').click();
  // The editor may be in the main area or in a dialog. Both can match at once, hence `first()` on
  // the text below.
  const mail = page.getByRole('main').or(page.getByRole('dialog'));
  await expect(mail.getByText('Book with Priya at all locations').first()).toBeVisible();
  await button(page, 'Preview').click();
  const inMail = page.locator('iframe').contentFrame().getByRole('link', { name: 'Book now' });
  await expect(inMail).toBeVisible();
  // The link in the mail may go on after the copied one, so only its beginning is compared.
  expect((await inMail.getAttribute('href'))!.startsWith(link)).toBe(true);
});
