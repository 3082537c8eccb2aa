/*
 * Connects and disconnects the marketing services under /add-ons and checks that each page shows
 * the state that was really saved. The tracking services share one helper that fills in an id and
 * presses Connect, while the connection to Meta and Reserve with Google have flows of their own.
 * Where turning off fails, the service has to be shown as still on.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '#journeys/harness.ts';
import { pageTitle } from '#journeys/locators.ts';
import { button, dialog, save, writes } from './settingsPage.ts';

const pageOf = (slug: string) => `/add-ons/integrations/${slug}`;
const isActive = (page: Page) => page.getByText('Active', { exact: true });

/**
 * Does not wait for an outcome, because one caller expects a refusal and the others a connection.
 * Check the result before navigating again, or the request may be cut off.
 */
async function track(page: Page, slug: string, id: string) {
  await page.goto(pageOf(slug));
  await page.getByLabel('Tracking ID').fill(id);
  await button(page, 'Connect').click();
}

test('a tracking id has an exact form, and each service is turned off by itself', async ({ page, world }) => {
  // Two characters follow the dash where ten are needed; G-ABC123DEF4 has exactly ten.
  await track(page, 'google-analytics', 'G-12');
  await expect(page.getByLabel('Tracking ID')).toHaveAccessibleDescription(/10 capital letters or digits/);
  // The form itself turns the id down, so nothing may have been sent.
  expect(await writes(world, '/tracking-codes')).toEqual([]);
  await page.getByLabel('Tracking ID').fill('G-ABC123DEF4');
  await button(page, 'Connect').click();
  await expect(isActive(page)).toBeVisible();
  await track(page, 'meta-pixel-ads', '123456789012345');
  await expect(isActive(page)).toBeVisible();

  await page.goto(`${pageOf('google-analytics')}/disable`);
  await expect(page.getByRole('link', { name: 'Update your tracking ID' })).toHaveAttribute(
    'href',
    pageOf('google-analytics'),
  );
  await button(page, 'Disable').click();
  await expect(pageTitle(page, 'Google Analytics is disabled')).toBeVisible();
  // Both services were connected, so this shows that disabling one left the other alone.
  await page.goto(pageOf('meta-pixel-ads'));
  await expect(isActive(page)).toBeVisible();
  // Reads the page as the server sends it, without running its scripts, so the id must be missing
  // from the markup itself.
  const publicPage = await page.request.get(`${world.origin}/providers/5`);
  expect(await publicPage.text()).not.toContain('G-ABC123DEF4');
});

test('a page at Meta is connected where that was started, and the rating boost has its limit', async ({
  page,
}) => {
  // A code and state that belong to no connection started here must be refused, before the proper
  // way is tried.
  await page.goto(`${pageOf('fb-and-ig-bookings')}/setup?code=planted&state=guessed`);
  await expect(page.getByText('This link is no longer valid')).toBeVisible();
  await page.goto(pageOf('fb-and-ig-bookings'));
  await button(page, 'Connect').click();
  await expect(pageTitle(page, 'Let people book from your page?')).toBeVisible();
  await page.getByRole('button').first().click();
  await expect(pageTitle(page, 'Your page is connected')).toBeVisible();

  await page.goto('/add-ons/google-rating-boost');
  await button(page, 'Enable').click();
  await button(page, 'Edit who gets asked for a Google review').click();
  // force skips the check that the radio itself can be clicked, which a drawn control lying over
  // the input would fail.
  await dialog(page).getByRole('radio').last().check({ force: true });
  await save(page);
  await expect(page.getByText('Clients who give you at least 5 stars')).toBeVisible();
});

test.describe('with a line that fails', () => {
  test('Reserve with Google stays on when turning it off has failed', async ({ page, world }) => {
    await page.goto(pageOf('google-reserve'));
    await button(page, 'Enable').click();
    await expect(isActive(page)).toBeVisible();
    await page.getByRole('link', { name: 'Disable' }).click();
    // Set only after Enable has gone through, so that it meets the disabling. It is used up by the
    // first press, and the second succeeds.
    await world.rule({ address: '/google-appt-redirection', status: 500 });
    await button(page, 'Disable').click();
    await expect(page.getByText('Oops, something went wrong')).toBeVisible();
    await expect(pageTitle(page, 'Disable Reserve with Google?')).toBeVisible();
    await button(page, 'Disable').click();
    await expect(pageTitle(page, 'Reserve with Google is disabled')).toBeVisible();
  });
});
