/*
 * Takes files and device contacts through the import, from choosing a source and matching columns
 * to the report and the list behind it. FILE is the shared input: the first test imports it and
 * then a changed copy, which meets the clients just made, and the keyboard test imports it again
 * on its own. The expected counts rest on its rows: of four records one lacks a first name, which
 * leaves three clients. Failures are arranged through world.rule before the click whose request
 * they concern.
 */
import { readFile } from 'node:fs/promises';
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, test } from '#journeys/harness.ts';
import { missedByTab, tabTo } from '#journeys/keys.ts';
import { button } from '#journeys/locators.ts';

const column = (page: Page, name: string) => page.getByRole('combobox', { name, exact: true });
const count = (page: Page) => page.locator('[data-qa=list-count]');
const refused = (page: Page) => page.locator('[data-qa=refused-row]');
/**
 * The empty type leaves the importer with the name and the content to judge by. That is how
 * 'clients.xlsx' can be refused for its ending.
 */
const choose = (page: Page, text: string, name = 'clients.csv') =>
  page.locator('input[type=file]').setInputFiles({ name, mimeType: '', buffer: Buffer.from(text) });

const FILE = `\uFEFFFirst name;Surname;Contact;Handy;Birthday;Notes;Tags;Landline
Zoë;Quill;zoe@quill.example;07700 900991;19/03/1990;"Likes tea; no sugar,\nand silence";VIP, Bridal
;Nameless;who@quill.example;;;;
Yann;Quill;;+33 6 12 34 56 78;;;
Xena;Quill;not an address;;;;;020 7946 0991
`;

test('a file is matched, corrected and imported once, though the answer is lost', async ({ page, world }) => {
  await page.goto('/clients/list');
  const before = Number(await count(page).textContent());
  await button(page, 'Options').click();
  await page.getByRole('menuitem', { name: 'Import clients' }).click();

  // The wait begins before the click and is awaited after it; a download that starts at once would
  // otherwise be missed.
  const download = page.waitForEvent('download');
  await page.getByText('Download template').click();
  expect((await download).suggestedFilename()).toBe('client_import_template.csv');
  expect(await readFile(await (await download).path(), 'utf8')).toMatch(/^\uFEFFFirst name,Last name,/);

  await choose(page, 'x', 'clients.xlsx');
  await expect(page.getByText('Choose a CSV file.')).toBeVisible();
  expect(await violations(page)).toEqual([]);
  await choose(page, FILE);
  await expect(column(page, 'Last name')).toHaveValue('Surname');
  // 'Surname' was matched without help, but 'Contact' has to be chosen by hand. Choosing it twice
  // puts the message at both fields, and starting anyway moves the focus to the first of them
  // instead of importing.
  await column(page, 'Email').selectOption('Contact');
  await column(page, 'Mobile number').selectOption('Contact');
  await expect(page.getByText('The column is already mapped.')).toHaveCount(2);
  await button(page, 'Start import').click();
  await expect(column(page, 'Email')).toBeFocused();
  await column(page, 'Mobile number').selectOption('Handy');
  await expect(page.getByRole('row', { name: /Zoë/ })).toContainText('07700 900991');
  expect(await violations(page)).toEqual([]);

  await expect(page.getByText('“Landline” is imported as the additional phone.')).toBeVisible();
  // The one detail is the text in place of an e-mail address in the last record. It costs that
  // client the address, not the import, unlike the missing first name.
  await expect(page.getByText('1 detail isn’t valid. The client will be added without it.')).toBeVisible();

  // The answer gets lost, and so does the request that asks whether the import has arrived.
  await world.rule({ method: 'POST', address: 'customer-imports/presign' });
  await world.rule({ method: 'POST', address: 'customer-imports', lost: true, times: 2 });
  await world.rule({ method: 'GET', address: 'customer-imports?', status: 400 });
  await button(page, 'Start import').click();
  await expect(page.getByText('The import couldn’t be started.')).toBeVisible();
  await button(page, 'Start import').click();
  // Still 3 after two starts: a second import of the same rows would show here or in the list
  // count, which has to be exactly before + 3.
  await expect(page.locator('[data-qa=imported-count]')).toHaveText('3 new clients');
  await page.reload();
  // The report must outlive the reload. An array asks for exactly these two rows in this order:
  // row 3 was left out whole, row 5 only lost its address.
  await expect(refused(page)).toHaveText([
    /Row 3.*Nameless.*The first name is missing/,
    /Row 5.*Xena Quill.*email address/,
  ]);
  expect(await violations(page)).toEqual([]);

  await button(page, 'Back to clients').click();
  await expect(count(page)).toHaveText(String(before + 3));
  await expect(page.getByRole('row', { name: /Zoë Quill/ })).toContainText(/7700 900991.*VIP.*Bridal/);
  await page
    .getByRole('row', { name: /Zoë Quill/ })
    .getByText('Zoë Quill', { exact: true })
    .click();
  await expect(page.getByRole('dialog', { name: 'Zoë Quill' })).toContainText('Likes tea; no sugar,');

  await page.goto('/clients/import/preview');
  // Three changes give each record a new fate. The nameless one gets a first name and becomes the
  // 1 new client, the corrected address is the detail added to 1 known client, and the other 2 are
  // unchanged. The renamed headings are matched without choosing columns by hand.
  await choose(
    page,
    FILE.replace('\n;Nameless', '\nWanda;Nameless')
      .replace('Contact;Handy', 'Email;Mobile')
      .replace('not an address', 'xena@quill.example'),
  );
  await button(page, 'Start import').click();
  await expect(page.locator('[data-qa=imported-count]')).toHaveText(
    /^1 new client\s*Missing details were added to 1 client who was already in your list\.$/,
  );
  await expect(page.getByText('2 clients were already in your list')).toBeVisible();
  await expect(refused(page)).toHaveCount(0);
  await button(page, 'Back to clients').click();
  await page.getByText('Xena Quill', { exact: true }).click();
  const xena = page.getByRole('dialog', { name: 'Xena Quill' });
  await expect(xena.getByRole('link', { name: /20 7946 0991/ })).toHaveAttribute('href', /^tel:/);
});

test('a German file of whole names arrives in an English browser with its consent, and what stays behind is named', async ({
  page,
}) => {
  await page.goto('/clients/import');
  const text =
    'Name;Geburtsdatum;Bemerkungen;Kundennr;Werbung\nJürgen von der Heide;03.04.1990;Mag Grüntee;7;Ja\n';
  // In latin1 the ü is a single byte that isn't valid UTF-8, so the import has to recognise the
  // encoding for the name to arrive intact.
  const buffer = Buffer.from(text, 'latin1');
  await page.locator('input[type=file]').setInputFiles({ name: 'kunden.csv', mimeType: '', buffer });
  await expect(page.getByRole('checkbox', { name: /first and last names/ })).toBeChecked();
  await expect(page.getByText('Columns that won’t be imported: Kundennr', { exact: true })).toBeVisible();
  // :checked finds the selected option of the combobox, whose text names both the value and the
  // column taken as consent.
  await expect(column(page, 'Who has agreed to hear about offers and news?').locator(':checked')).toHaveText(
    'Those with “Ja” in “Werbung”',
  );
  await expect(page.getByRole('row').last()).toHaveText(/Jürgen\s*von der Heide/);
  await button(page, 'Start import').click();
  await expect(page.locator('[data-qa=imported-count]')).toHaveText('1 new client');
  await expect(page.getByText('1 client has agreed to marketing messages')).toBeVisible();

  // The query has no umlaut and leaves out 'von der', yet has to find the client.
  await page.goto('/clients/list?client-list-query=jurgen heide');
  await page.getByText('Jürgen von der Heide', { exact: true }).click();
  const client = page.getByRole('dialog', { name: 'Jürgen von der Heide' });
  await expect(client).toContainText('Agreed to: Email, Text message');
  // Day first, as the German file means it: 03.04.1990 read month first would give March 4.
  await expect(client).toContainText('April 3, 1990');
  await expect(client).toContainText('Mag Grüntee');
});

test('on a phone the ticked contacts are imported, and no others leave it', async ({ page }) => {
  await page.setViewportSize({ width: 360, height: 740 });
  // Init scripts run before the page's own, so the contacts have to be planted before goto. The
  // second has a display name but no number, and stays unticked.
  await page.addInitScript(() => {
    Object.assign(globalThis, {
      __MOCK_DEVICE_CONTACTS: [
        { givenName: 'Vera', familyName: 'Quill', phoneNumber: '+44 7700 900992' },
        { givenName: '', familyName: '', displayName: 'Plumber' },
      ],
    });
  });
  await page.goto('/clients/import');
  await page.getByRole('radio', { name: 'In this device’s contacts' }).check();
  await button(page, 'Continue').click();
  await button(page, 'Start import').click();
  await expect(page.getByText('Select at least one contact.')).toBeVisible();
  await page.getByRole('checkbox', { name: 'Vera Quill' }).check();
  await button(page, 'Start import').click();
  // 1 of the 2 contacts: the unticked one was not taken along.
  await expect(page.locator('[data-qa=imported-count]')).toHaveText('1 new client');
  await button(page, 'Back to clients').click();
  await expect(page.getByRole('row', { name: /Vera Quill/ })).toContainText('900992');
});

test('by keyboard a file is imported, and its clients count as new ones', async ({ page }) => {
  const newClients = page.locator('[data-qa^="segment-card-"]').filter({ has: button(page, 'New clients') });
  const segments = page.getByRole('link', { name: 'Client segments' });
  await page.goto('/clients/segments');
  // Waits for the number to load; without it the pattern below could find nothing, and reading [1]
  // of null would throw.
  await expect(newClients).toContainText(/\d+ clients?/);
  const before = Number(/(\d+) clients?/.exec(await newClients.innerText())![1]);

  await tabTo(page.getByRole('link', { name: /^Clients? list$/ }), 'Enter');
  await tabTo(button(page, 'Options'), 'Enter');
  await expect(page.getByRole('menuitem').first()).toBeFocused();
  // Typing moves to the menu item that starts with these letters, and Enter opens it.
  await page.keyboard.type('Import');
  await page.keyboard.press('Enter');
  // The listener has to exist before Space opens the file dialog.
  const chooser = page.waitForEvent('filechooser');
  await tabTo(page.locator('input[type=file]'), 'Space');
  await (await chooser).setFiles({ name: 'clients.csv', mimeType: 'text/csv', buffer: Buffer.from(FILE) });
  await tabTo(column(page, 'Email'));
  // Letters typed on a focused select choose the option that begins with them, so no list has to
  // be opened.
  await page.keyboard.type('Contact');
  await expect(column(page, 'Email')).toHaveValue('Contact');
  expect(await missedByTab(page.getByRole('main'))).toEqual([]);
  await tabTo(button(page, 'Start import'), 'Enter');
  await expect(page.locator('[data-qa=imported-count]')).toHaveText('3 new clients');
  await tabTo(button(page, 'Back to clients'), 'Enter');
  await tabTo(segments, 'Enter');
  await expect(newClients).toContainText(`${before + 3} clients`);
});
