/*
 * Walks through the app in one tab and checks how pages name it. Places are first gathered from
 * the search and then visited one by one from the same starting page. The path of each visit is
 * kept under its title, so that two paths sharing a title come to light at the end. Open records
 * are checked separately, by drawer, appointment and conversation.
 */
import { expect, test } from '#journeys/harness.ts';

test('each page that the search finds names its tab', async ({ page }) => {
  test.slow();
  const search = page.getByRole('combobox', { name: 'Search', exact: true });
  const START = 'Workspaces · Quorvel';
  await page.goto('/user-account/workspaces');
  await expect(page).toHaveTitle(START);
  await page.keyboard.press('Control+k');
  const places = new Set<string>();
  for (const letter of 'aeiou') {
    await search.fill(letter);
    const found = await page
      .getByRole('option')
      .evaluateAll((options) => options.map((o) => o.dataset.value!));
    for (const place of found) places.add(place);
  }
  // Guards the loop below, which would pass without a single visit if the search found nothing.
  expect(places.size).toBeGreaterThan(60);
  await page.goBack();

  const addresses: Record<string, Set<string>> = {};
  for (const place of places) {
    // The starting page bears the title START itself, so waiting for a different one would time
    // out.
    if (place.endsWith('Workspaces')) continue;
    await expect(page).toHaveTitle(START);
    await page.keyboard.press('Control+k');
    // A place "A > B" is searched for as "B", and the full data-value then picks it among options
    // that end alike.
    await search.fill(place.split(' > ').at(-1)!);
    await page.locator(`[role=option][data-value="${place}"]`).click();
    await expect(search).toHaveCount(0);
    await expect(page, place).not.toHaveTitle(START);
    // The search names the tab until the page does.
    await expect(page, place).toHaveTitle(/^(?!Search · ).*\S · Quorvel$/);
    (addresses[await page.title()] ??= new Set()).add(new URL(page.url()).pathname);
    await page.goBack();
  }
  // A title met at two different paths is a failure; the same path reached twice counts once in
  // its Set.
  expect(Object.values(addresses).filter((paths) => paths.size > 1)).toEqual([]);
});

test('an open record names the tab, so that several of them can be told apart', async ({ page }) => {
  await page.goto('/clients/list/drawer/clients/5000001');
  await expect(page).toHaveTitle('Hannah Weiss · Clients · Quorvel');
  await page.getByRole('dialog', { name: 'Hannah Weiss' }).press('Escape');
  await expect(page).toHaveTitle('Clients · Quorvel');
  await page.goto('/calendar');
  await page.locator('.timeline-days').getByText('Hannah Demir').first().click();
  await expect(page).toHaveTitle('Hannah Demir, 10:30 AM · Calendar · Quorvel');
  await page.goto('/messages/clients');
  const rows = page.locator('[data-qa="conversation-row"]');
  await rows.first().click();
  // The list's own title is ruled out, so this waits until the open conversation has named the
  // tab.
  await expect(page).toHaveTitle(/^(?!Client messages).+ · Quorvel$/);
  const first = await page.title();
  await rows.nth(1).click();
  await expect(page).not.toHaveTitle(first);
});
