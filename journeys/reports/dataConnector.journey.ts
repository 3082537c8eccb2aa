import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, test, type World } from '#journeys/harness.ts';
import { pageTitle } from '#journeys/locators.ts';
import { button, chooseAction, dialog } from '#journeys/settings/settingsPage.ts';

const LIST = '/analytics/data-connector';
const detail = (page: Page, name: string) =>
  page.locator('dl', { has: page.getByText(name, { exact: true }) }).locator('dd');

const resets = (world: World) => world.log('resetConnectionPassword');

/** As the tool itself would. */
async function readSales(page: Page, password: string) {
  const userName = await detail(page, 'Username').innerText();
  const host = await detail(page, 'Host').innerText();
  return (await page.request.post(host, { form: { userName, password, table: 'sales' } })).status();
}

test('a tool is connected at the second try, reads with its password, and is shut out again', async ({
  page,
  world,
}) => {
  await page.goto('/analytics/list');
  await page.getByRole('link', { name: 'Data connector' }).click();
  await expect(page.getByText('No data connections')).toBeVisible();
  await button(page, 'Add').click();
  await expect(pageTitle(page, 'Connect your analytics tool')).toBeVisible();
  expect(await violations(page, '[role=dialog]')).toEqual([]);
  await button(page, 'Continue').click();
  await page.getByRole('radio', { name: 'Tableau' }).check({ force: true });
  await world.rule({ operation: 'createConnection', status: 500 });
  await button(page, 'Continue').click();
  await expect(pageTitle(page, 'Your connection couldn’t be created')).toBeVisible();
  await button(page, 'Try again').click();

  await expect(pageTitle(page, 'Tableau')).toBeVisible();
  const [first, second] = await world.log('createConnection');
  expect(second?.body).toEqual(first?.body);

  await button(page, 'Show password').click();
  const password = await detail(page, 'Password').innerText();
  expect(await readSales(page, password)).toBe(200);
  await expect(page.getByRole('table', { name: 'User activity' }).getByRole('row')).toHaveCount(2);
  expect(JSON.stringify(await world.log())).not.toContain(password);

  // Neither a reload nor Back cuts the tool off.
  await page.reload();
  await expect(detail(page, 'Password')).toHaveText('********');
  await page.getByRole('link', { name: 'All reports' }).click();
  await expect(pageTitle(page, 'Reports')).toBeVisible();
  await page.goBack();
  await expect(detail(page, 'Password')).toHaveText('********');
  expect(await resets(world)).toHaveLength(1);
  expect(await readSales(page, password)).toBe(200);

  const sent = { userName: await detail(page, 'Username').innerText(), password };
  const host = await detail(page, 'Host').innerText();
  await chooseAction(page, 'Tableau', 'Disable');
  await expect(page.getByText('Connection inactive')).toBeVisible();
  expect((await page.request.post(host, { form: sent })).status()).toBe(401);
});

test('a private key never leaves the page', async ({ page, world }) => {
  await page.goto(`${LIST}/new/connect`);
  await page.getByRole('radio', { name: 'Another tool' }).check({ force: true });
  await button(page, 'Continue').click();
  await page.getByLabel('Connection name').fill('Night job');
  await button(page, 'Continue').click();
  await expect(pageTitle(page, 'Night job')).toBeVisible();
  await button(page, 'Add').click();
  const field = dialog(page).getByLabel('Public key in PEM form');
  await field.fill('-----BEGIN PRIVATE KEY-----\nMC4\n-----END PRIVATE KEY-----');
  await button(page, 'Save').click();
  await expect(field).toHaveAccessibleDescription(/This is your private key/);
  expect(await world.log('updateConnectionPublicKey')).toEqual([]);
});

test.describe('a stylist', () => {
  test.use({ person: 'stylist' });

  test('is told that the data connector is closed', async ({ page, world }) => {
    await page.goto(LIST);
    await expect(page.getByText('You can’t see this page')).toBeVisible();
    expect(await world.log('dataConnectorConnections')).toEqual([]);
  });
});
