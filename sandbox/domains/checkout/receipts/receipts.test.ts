/*
 * Checks what receipts and vouchers say, to whom, and in which language. Some tests open a world
 * and go through its HTTP routes, seeding it with control calls and picking a sale by its case
 * name. Others build a Visit on a named sandbox world, change its tables directly and read the
 * paper as plain text. In both kinds the settings must be changed before the paper is written,
 * since the assertions read the finished text.
 */
import { expect, test } from 'vitest';
import { writeText } from '#sandbox/documents/Document.ts';
import { browserOf } from '#sandbox/http/cookies.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import { ownReceiptTitle } from '#sandbox/engines/sales/receiptDetails.ts';
import { openWorld } from '#sandbox/openWorld.ts';
import { World } from '#sandbox/world/World.ts';
import { mailPaper, receiptOf, voucherPaperOf } from '#sandbox/engines/sales/receipt.ts';

/**
 * The branch number is sent with spaces, while the Paris row expects it without them, so its
 * clean-up is tested too.
 */
const NUMBERS = { vatNumber: 'FR40303265045', branchNumber: '303 265 045 00011', activityCode: '96.02A' };

// Each expected line is compared together with its surrounding bdi tags, so an extra number on it
// would fail the test. That is how the Riyadh row proves that only the VAT number is shown there,
// although all three numbers are sent.
test.each([
  [
    'Paris',
    'fr',
    ['Lumière SARL', 'Numéro de TVA FR40303265045, Numéro SIRET 30326504500011, Code NAF/APE 96.02A'],
  ],
  ['Riyadh', 'ar', ['Lumière SARL', 'الرقم الضريبي FR40303265045']],
])('a receipt in %s names its seller, in %s', async (salon, language, lines) => {
  const { ask, control } = await openWorld();
  // This call chooses the salon; the answer of the next one is used to look up the sale by its
  // case name.
  await control('seed', { salon });
  const { saleId } = (await control('seed')).cases[`a sale in ${salon}`];
  const { data: locations } = await (await ask('/api/locations')).json();
  // All locations get the details, so it doesn't matter which of them made the sale.
  for (const { id } of locations) {
    const attributes = { billingDetails: { companyName: 'Lumière SARL', ...NUMBERS } };
    const answer = await ask(`/api/locations/${id}`, { method: 'PATCH', body: { data: { attributes } } });
    // The answer's text is the assertion message, so a refused change shows its reason.
    expect(answer.ok, await answer.text()).toBe(true);
  }
  const read = async (path: string) =>
    (await ask(`/documents/sales/${saleId}/${path}`, { headers: { 'Accept-Language': language } })).text();
  const page = await read('receipt');
  for (const line of lines) expect(page).toContain(`<bdi>${line}</bdi>`);
  // Finds the traces of an empty part in a joined list: two commas in a row, or a comma right next
  // to a tag.
  expect(page).not.toMatch(/, ,|, *<|>, /);
  // What Helvetica can't draw.
  expect(await read('pdf_receipt.pdf')).not.toMatch(/\([^)]*\?[^)]*\) Tj/);
});

test('a receipt that is emailed in Paris comes as a file with a French name', async () => {
  const { ask, control } = await openWorld();
  await control('seed', { salon: 'Paris' });
  const { saleId } = (await control('seed')).cases['a sale in Paris'];
  const body = { data: { attributes: { email: 'ines@mail.example' } } };
  expect((await ask(`/api/sales/${saleId}/send-email`, { method: 'PATCH', body })).ok).toBe(true);
  // The newest mail is the last in the outbox.
  const { text } = (await control('outbox')).at(-1);
  // The pattern is anchored to the end, so the link must be the last thing in the mail. Only its
  // path is requested, because ask works with paths.
  const file = await ask(new URL(/http\S+$/.exec(text)![0]).pathname);
  // An extended file name in this header has the form charset'language'name, percent-encoded. With
  // an empty language two quotes stand before the name, which is why the pattern starts with them.
  expect(decodeURIComponent(file.headers.get('Content-Disposition')!)).toMatch(/''Reçu #\w+\.pdf$/);
});

test('a location in Paris is billed as its business, and follows it', async () => {
  const { ask, control } = await openWorld();
  await control('seed', { salon: 'Paris' });
  await control('billing-details', { by: 'record' });
  const { saleId } = (await control('seed')).cases['a sale in Paris'];
  const { data: locations } = await (await ask('/api/locations')).json();
  // Asserts success on each write, so a refused one fails here and not later as a puzzling page.
  const send = async (method: string, path: string, attributes: object) =>
    expect((await ask(path, { method, body: { data: { attributes } } })).ok).toBe(true);
  for (const { id } of locations)
    await send('PATCH', `/api/locations/${id}`, { billingDetails: { useProviderDetailsForBilling: true } });

  // The nine digits are a SIREN; the fourteen are the same digits plus five more, a SIRET. Only
  // the business's record changes between the rounds while the locations stay untouched, so the
  // second round proves that they follow it.
  for (const companyNumber of ['303265045', '30326504500011']) {
    await send('PUT', '/api/provider-billing-information', {
      companyName: 'Lumière SARL',
      address: '7 rue de Rivoli',
      postalCode: '75004',
      city: 'Paris',
      countryCode: 'FR',
      vatNumber: 'FR40303265045',
      companyNumber,
      activityCode: '96.02A',
    });
    const page = await (await ask(`/documents/sales/${saleId}/receipt`)).text();
    expect(page).toContain('7 rue de Rivoli, 75004 Paris');
    // The leading space stands for the end of whatever label precedes the number, so one assertion
    // fits both kinds of number.
    expect(page).toContain(` ${companyNumber}, Code NAF/APE 96.02A`);
  }
});

test('a receipt names the client’s address where the business wants that, for those who may see it', () => {
  const visit = new Visit('/api?sandbox-world=receipts', {});
  const { world, tables, workspace } = visit;
  // The session is stored under the same browser name that the next visit's cookie carries, which
  // is what makes that visit the stylist's.
  world.sessions.set(browserOf('stylist'), { accountId: world.person('stylist')!.id, businessId: null });
  const stylist = new Visit('/api?sandbox-world=receipts', { cookie: 'sandbox-session=stylist' });
  const sale = tables.sales.find(({ clientId }) => clientId !== null)!;
  const town = { city: 'London', region: '', postcode: 'W1U 5BQ', countryCode: 'GB' };
  const address = { kind: 'home', street: '1 Elm Row', apartment: 'Flat 2', ...town } as const;
  tables.clients.change(sale.clientId!, { addresses: [address] });
  // Saves the setting anew on each call and then writes the receipt as the given reader, so no
  // call depends on the one before.
  const shows = (showClientAddress: boolean, reader = visit) => {
    const receiptDetails = { ...tables.sellingSettings.need(workspace.id).receiptDetails, showClientAddress };
    tables.sellingSettings.change(workspace.id, { receiptDetails: receiptDetails as never });
    return writeText(receiptOf(reader, sale)).includes('1 Elm Row, Flat 2, London W1U 5BQ');
  };
  // In order: the setting is on, it is off, and it is on but read by the stylist, who still
  // doesn't get the address.
  expect([shows(true), shows(false), shows(true, stylist)]).toEqual([true, false, false]);
});

test('a voucher has the notes and, by email, the way to a booking that its template asks for', () => {
  const visit = new Visit('/api?sandbox-world=vouchers', {});
  const { tables } = visit;
  const voucher = tables.soldVouchers.find(({ templateId }) => templateId !== null)!;
  // Name and message are empty here, so the notes that are found can only come from the template.
  const write = (bookingAddress?: string) =>
    writeText(voucherPaperOf(visit, tables.sales.need(voucher.saleId), [voucher], '', '', bookingAddress));
  // Both switches move together while the notes text stays filled in, so after change(false) it is
  // the switch that hides the notes, not an empty text.
  const change = (isOn: boolean) =>
    tables.voucherTemplates.change(voucher.templateId!, {
      notesEnabled: isOn,
      bookNowButtonEnabled: isOn,
      notes: 'Please ring the bell.',
    });
  change(true);
  expect(write()).toContain('Please ring the bell.');
  // The button needs both the template's switch and an address: with the switch on but no address
  // there is no “Book now”.
  expect(write()).not.toContain('Book now');
  expect(write('https://salon.example')).toContain('Book now: https://salon.example');
  change(false);
  expect(write('https://salon.example')).not.toMatch(/Please ring|Book now/);
});

// Saving the default word “Receipt” counts as having no title of one's own, hence undefined; any
// other title comes back as saved.
test.each([
  ['Receipt', undefined],
  ['Tax invoice', 'Tax invoice'],
])('after “%s” was saved as the title of receipts, sales are called %s', async (title, own) => {
  const { tables } = new World('test');
  const { id } = tables.businesses.all()[0]!;
  tables.sellingSettings.change(id, { receiptDetails: { title } });
  expect(ownReceiptTitle(tables, id)).toBe(own);
});

test('a French receipt names a gift card in French', () => {
  const visit = new Visit('/api?sandbox-world=french', {});
  const { tables, workspace } = visit;
  tables.businesses.change(workspace.id, { clientLanguage: 'fr' });
  const sale = tables
    .salesOf(workspace.id)
    .find(({ items }) => items.some(({ type }) => type === 'GIFT_CARD'))!;
  // Gives all items a known name, so the expected French text doesn't depend on the seeded one.
  const items = sale.items.map((item) => ({ ...item, name: '£50 gift card' }));
  expect(writeText(receiptOf(visit, { ...sale, items, clientId: null }))).toContain(
    'Carte cadeau de 50\u00a0£',
  );
});

test('the location that has sold something reads what its buyer answers, and another mail is answered by the salon', () => {
  const visit = new Visit('/api?sandbox-world=answers', {});
  const { world, tables, workspace } = visit;
  const [first, second] = tables.locationsOf(workspace.id);
  // The two locations get different addresses and the sale is taken from the second, so a reply
  // address that simply used the first would be noticed.
  const emailOf = { [first!.id]: 'first@salon.example', [second!.id]: 'second@salon.example' };
  for (const [id, email] of Object.entries(emailOf)) tables.locations.change(id, { email });
  const sale = tables.salesOf(workspace.id).find(({ locationId }) => locationId === second!.id)!;
  mailPaper(visit, sale, receiptOf(visit, sale), 'ann@mail.example');
  const mail = {
    kind: 'email',
    to: 'ann@mail.example',
    subject: 'Your points',
    text: 'You have 5.',
  } as const;
  // After the mailed receipt come an unrelated mail to the same client and one to an employee. The
  // expected rows follow that order: the selling location, the first location, and for the
  // employee neither a sender name nor a reply address.
  world.send(tables.clients.need(sale.clientId!), () => mail);
  world.send(tables.employeesOf(workspace.id)[0]!, () => mail);
  expect(world.outbox.map(({ senderName, replyTo }) => [senderName, replyTo])).toEqual([
    [workspace.name, 'second@salon.example'],
    [workspace.name, 'first@salon.example'],
    [undefined, undefined],
  ]);
});

test('a receipt names who sells on their own account, with their own taxes, if they issue their invoices', () => {
  const visit = new Visit('/api?sandbox-world=merchants', {});
  const { tables, workspace } = visit;
  const [agreement] = tables.merchantAgreementsOf(workspace.id);
  const sale = tables.salesOf(workspace.id).find(({ items }) => items[0]!.type === 'SERVICE_PRICING_LEVEL')!;
  const [cut] = sale.items;
  const { employeeId } = agreement!;
  // Sets whether the merchant issues invoices and then writes the receipt. Service charges are
  // emptied and merchantSellers is cleared, so neither can influence the lines looked for.
  const read = (merchantIssuesInvoices: boolean, items = sale.items) => {
    tables.merchantAgreements.change(agreement!.id, {
      terms: { ...agreement!.terms, merchantIssuesInvoices },
    });
    return writeText(receiptOf(visit, { ...sale, items, serviceCharges: [], merchantSellers: undefined }));
  };
  // Two copies of one item that differ only in id, name and employee, so any difference in the
  // text comes from who sold it.
  const theirs = { ...cut!, id: 'theirs', name: 'Their cut', employeeId };
  const ours = { ...cut!, id: 'ours', name: 'Our cut', employeeId: null };
  const tax = cut!.takenTaxes[0]!;
  const mixed = read(true, [theirs, ours]);
  // The merchant's item is passed first but expected last, under its “Sold by” line, so this
  // checks the grouping and not just the presence. [^]* also matches line breaks.
  expect(mixed).toMatch(new RegExp(`Our cut[^]*Sold by ${agreement!.alias}[^]*Their cut[^]*Subtotal`));
  expect(mixed).toContain(`${agreement!.alias}: ${tax.name}`);
  expect(read(false, [theirs, ours])).not.toContain('Sold by');
});
