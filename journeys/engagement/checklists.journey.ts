/*
 * Opens a business, then goes through its onboarding checklist by address and follows single tasks
 * from there. The number of finished tasks is the thread: one of six right after opening, two once
 * the address for replies is saved. The browser is set to another time zone than the salon's, so
 * that a time taken from the wrong clock shows.
 */
import { expect, test } from '#journeys/harness.ts';
import { button } from '#journeys/locators.ts';
import { openBusiness } from './openBusiness.ts';

// In Tokyo it is seven in the evening.
test.use({ at: '2026-03-19T09:58:00Z', timezoneId: 'Asia/Tokyo' });

test("the checklist knows what is done, and the first appointment goes by the salon's clock", async ({
  page,
  world,
}) => {
  await openBusiness(page, world);
  await page.goto('/calendar/drawer/onboarding-checklist');
  await expect(page.getByText('1 of 6 tasks completed')).toBeVisible();
  await button(page, 'Try now: Create your first appointment in the calendar').click();
  // At 09:58 UTC the browser's clock in Tokyo reads 18:58. The appointment is offered at 9:55 AM,
  // which is the salon's 9:58 taken down to a multiple of five minutes.
  await expect(page.getByText(/Mar 19, 9:55 AM with Priya Nair/)).toBeVisible();
  await expect(page.getByText('No services at this location yet')).toBeVisible();
  await page.getByRole('link', { name: 'Manage services' }).click();
  await expect(page.getByRole('heading', { name: 'Service menu' })).toBeVisible();
});

test('the checklist leads to the address at which clients’ replies arrive', async ({ page, world }) => {
  await openBusiness(page, world);
  await page.goto('/calendar/drawer/onboarding-checklist');
  await page.getByRole('link', { name: 'Settings: Add an email address for your clients’ replies' }).click();
  // The focus is checked first because the typing below goes to whatever holds it.
  await expect(page.getByLabel('Email address')).toBeFocused();
  await page.keyboard.type('hello@salon.example');
  await button(page, 'Save').click();
  await expect(page.getByText('Location saved')).toBeVisible();
  await page.goto('/calendar/drawer/onboarding-checklist');
  await expect(page.getByText('2 of 6 tasks completed')).toBeVisible();
});
