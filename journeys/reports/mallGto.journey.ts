/*
 * Takes the mall add-on through its whole life in Singapore and shows that London never gets it.
 * The first test connects with a wrong password, mends it through Edit, lets a day pass, downloads
 * that day's file and then disables the add-on. Each step needs the state left by the one before
 * it.
 */
import { violations } from '#journeys/accessibility.ts';
import { expect, test } from '#journeys/harness.ts';
import { pageTitle } from '#journeys/locators.ts';
import { button, chooseAction, field, save } from '#journeys/settings/settingsPage.ts';

const PAGE = '/add-ons/integrations/mall-gto';

test('Singapore mends a wrong password, and the day’s turnover reaches the mall', async ({ page, world }) => {
  await world.seed({ salon: 'Singapore' });
  const mall = await (await page.request.get(`${world.origin}/mall/tenants`)).text();
  // Reads one value from the HTML of the tenants page: the text of the dd that directly follows
  // the dt with this name. If the name isn't there, exec gives null and the test stops here with a
  // TypeError.
  const told = (name: string) => new RegExp(`<dt>${name}</dt><dd>([^<]+)`).exec(mall)![1]!;

  await page.goto(PAGE);
  await page.getByRole('link', { name: 'Connect', exact: true }).click();
  await page.getByLabel('Mall', { exact: true }).selectOption('Harbour Walk');
  await button(page, 'Continue').click();
  await page.getByLabel('Tenant ID').fill(told('Tenant ID'));
  await page.getByLabel('Host').fill(told('Host at Harbour Walk'));
  await page.getByLabel('Username').fill(told('Username'));
  await page.getByLabel('Password', { exact: true }).fill('guessed');
  expect(await violations(page, '[role=dialog]')).toEqual([]);
  await button(page, 'Connect').click();

  const connections = page.getByRole('list', { name: 'Connections' });
  await expect(connections).toContainText('Action required');
  await chooseAction(page, 'Tiong Bahru', 'Edit');
  await field(page, 'Password').fill(told('Password'));
  await save(page);
  await expect(connections).toContainText('Active');

  await world.advance('P1D');
  await page.getByRole('tab', { name: 'Activity' }).click();
  await expect(page.getByRole('row', { name: /Mar 19/ })).toBeVisible();
  // The wait begins before the click and is awaited after it, since a download that starts before
  // anybody listens is missed.
  const download = page.waitForEvent('download');
  await page.getByRole('button', { name: /^Download .*Mar 19/ }).click();
  expect((await download).suggestedFilename()).toMatch(/_20260319\.csv$/);

  await page.goto(`${PAGE}/disable`);
  // Pressed without a reason the first time, so the page has to ask for one instead of disabling.
  await button(page, 'Disable').click();
  await expect(page.getByText('Choose a reason')).toBeVisible();
  await page.getByRole('radio', { name: 'We’ve left the mall' }).check({ force: true });
  await button(page, 'Disable').click();
  await expect(pageTitle(page, 'Mall GTO is disabled')).toBeVisible();
});

test('London has no such page, and asks nothing', async ({ page, world }) => {
  await page.goto(PAGE);
  await expect(page).toHaveURL(/\/add-ons$/);
  await expect(pageTitle(page, 'Add-ons')).toBeVisible();
  // An empty list shows that the redirect came without a single gto operation being sent.
  expect((await world.log()).filter(({ operation }) => operation?.startsWith('gto'))).toEqual([]);
});
