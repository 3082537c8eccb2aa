import { readFile } from 'node:fs/promises';
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { expect, test } from '#journeys/harness.ts';
import { button, qa } from '#journeys/locators.ts';
import { readCsv } from '#src/core/files/csv.ts';

const totals = (page: Page) => page.getByRole('row', { name: /^Total/ });
const form = (page: Page) => page.getByRole('dialog', { name: 'Send to email' });

async function open(page: Page, address: string) {
  await page.goto(`/analytics/reports/${address}`);
  await expect(button(page, 'Export')).toBeEnabled({ timeout: SALON_IS_BUILT });
}

async function choose(page: Page, format: string) {
  await button(page, 'Export').click();
  await qa(page, `export-${format}`).click();
}

test.describe('with a line that fails', () => {
  test('a file holds the columns and totals of the page; a lost one is said to be and asked for again', async ({
    page,
    world,
  }) => {
    await open(page, 'sales_summary?report-type=PRODUCT');
    await button(page, 'Customize').click();
    const panel = page.getByRole('dialog', { name: 'Customize report' });
    for (const name of ['Taxes', 'Tips']) await panel.getByRole('checkbox', { name }).uncheck();
    await button(panel, 'Apply').click();
    await expect(page.getByRole('columnheader', { name: 'Tips' })).toBeHidden();

    await world.rule({ operation: 'exportReport', status: 500 });
    await choose(page, 'csv');
    await expect(page.getByText('We couldn’t generate this report at the moment.')).toBeVisible();

    const [download] = await Promise.all([page.waitForEvent('download'), choose(page, 'csv')]);
    expect(download.suggestedFilename()).toMatch(/^Sales summary .*2026 .*Products\.csv$/);
    const { columns, rows } = readCsv(await readFile(await download.path()));
    expect(columns).toEqual(['Team member', 'Items sold', 'Net sales (GBP)', 'Total sales (GBP)']);
    const total = Number(rows.at(-1)!.cells.at(-1)).toLocaleString('en', { minimumFractionDigits: 2 });
    await expect(totals(page)).toContainText(`£${total}`);
  });
});

test('a colleague and two typed addresses get one mail, and going back doesn’t open the form again', async ({
  page,
  world,
}) => {
  await open(page, 'sales_summary?shortcut=yesterday');
  await choose(page, 'email');
  await button(form(page), 'Send').click();
  await expect(form(page).getByText('Choose who gets the report')).toBeVisible();
  const sendTo = form(page).getByRole('combobox', { name: 'Send to' });
  await sendTo.fill('amara');
  await page.getByRole('option', { name: /Amara Osei/ }).click();
  for (const address of ['books@tax.example', 'wrong@tax.example', 'bank@tax.example']) {
    await sendTo.fill(address);
    await sendTo.press('Enter');
  }
  await button(form(page), 'Remove wrong@tax.example').click();
  expect(await violations(page)).toEqual([]);
  await button(form(page), 'Send').click();
  await expect(page.getByText('Sending email')).toBeVisible();
  await expect(page.getByText('Email sent')).toBeVisible();
  const [mail, ...others] = await world.outbox();
  expect(others).toEqual([]);
  expect(mail!.to).toMatch(/^amara\S*, books@tax\.example, bank@tax\.example$/);
  expect(mail!.text).toContain('.csv');
  await page.goBack();
  await expect(totals(page)).toBeVisible();
  await expect(form(page)).toBeHidden();
});

test('a mail that can’t be made leaves the form as it was filled', async ({ page, world }) => {
  await open(page, 'sales_summary?shortcut=all_past_time&groupBy=day');
  await choose(page, 'email');
  await form(page).getByRole('radio', { name: 'PDF' }).check({ force: true });
  await form(page).getByRole('combobox', { name: 'Send to' }).fill('books@tax.example');
  await button(form(page), 'Send').click();
  await expect(
    form(page).getByText('The report couldn’t be sent. No one has received it. Please try again.'),
  ).toBeVisible();
  await expect(button(form(page), 'Remove books@tax.example')).toBeVisible();
  await expect(form(page).getByRole('radio', { name: 'PDF' })).toBeChecked();
  expect(await world.outbox()).toEqual([]);
});
