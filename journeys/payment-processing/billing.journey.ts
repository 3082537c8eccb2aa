/*
 * Walks through the billing pages in a real browser: business details, invoices, payment methods,
 * a terminal purchase and messaging top-ups. The page object does what a user does, while the
 * world object sets up the simulated backend, forces failures, moves its clock and hands back a
 * log of requests. A typical journey changes something in the interface, reloads to drop whatever
 * the page holds in memory, and then checks the result on screen, in the log or in a downloaded
 * invoice. Overrides and seeds go in before the step they are meant to affect, so the order of
 * lines matters.
 */
import { readFile } from 'node:fs/promises';
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, test, type World } from '#journeys/harness.ts';
import { button, field, heading, qa } from '#journeys/locators.ts';
import { mutateAsOwner } from '#journeys/asOwner.ts';
import type { WalletEntry } from '#sandbox/model/wallets.ts';
import { automatedMessages_setAutomaticTopUp } from '#src/communication/top-ups/topUps.graphql.ts';
import {
  payments_createPurchasePreference,
  payments_methodsOnFile,
} from '#src/payment-processing/shared/platformPayments.graphql.ts';
import { typeCard } from './typedCard.ts';

/**
 * Takes the id of the first method on file, so the list must not be empty: with no entry, reading
 * the id throws and the test stops here.
 */
const cardOf = async (world: World): Promise<string> =>
  (await mutateAsOwner(world, payments_methodsOnFile)).partnerPaymentMethodsOnFile[0].id;

/**
 * Serves both as a place to go and as an expected address. The comparison covers the whole URL, so
 * an added query or a trailing segment would fail it.
 */
const DETAILS = '/setup/billing/business-details';
const INVOICES = '/setup/billing/invoices-and-fees';

/**
 * The filter matches part of the text, so the argument decides how wide it reaches: 'March 2026'
 * picks a single statement, while '2026' picks every listed statement that mentions that year.
 */
const month = (page: Page, name: string) => qa(page, 'statement').filter({ hasText: name });
/**
 * Reads are dropped by method, so a count of writes does not shift when the page fetches the same
 * address more or less often.
 */
const writes = async (world: World, address: string) =>
  (await world.log(address)).filter(({ method }) => method !== 'GET');

// The details are edited before the invoice date arrives, because the test wants them on a
// statement that is still to be issued when they are saved.
test('a new name and address stand on the invoice that comes on the 3rd', async ({ page, world }) => {
  await page.goto('/setup');
  await page.getByRole('link', { name: 'Billing', exact: true }).first().click();
  await expect(page).toHaveURL(DETAILS);
  await button(page, /^Edit Fern/)
    .first()
    .click();
  await field(page, 'Legal name').fill('Fern and Fold Holding Ltd');
  await field(page, 'Address').fill('9 Chiltern Street');
  await button(page, 'Save').click();
  await expect(page).toHaveURL(DETAILS);
  // After the reload nothing typed is left in the page, so the heading and address below have to
  // come from what was stored.
  await page.reload();
  await expect(heading(page, 'Fern and Fold Holding Ltd')).toBeVisible();
  await expect(page.getByText(/9 Chiltern Street/)).toBeVisible();
  expect(await violations(page)).toEqual([]);

  await page.goto(INVOICES);
  // Checked before the clock moves: the March statement is already listed and names the day on
  // which it will come.
  await expect(month(page, 'March 2026')).toContainText('April 3, 2026');
  // Backend and browser keep separate clocks. Both go to the same instant, and the reload then
  // renders the page under the new time; moving just one would leave the two sides disagreeing
  // about whether April 3 has come.
  await world.control('clock', { at: '2026-04-03T09:00:00Z' });
  await page.clock.setSystemTime(new Date('2026-04-03T09:00:00Z'));
  await page.reload();
  // The wait starts before the click and is awaited after it. Started afterwards, it could miss a
  // download that begins at once.
  const saving = page.waitForEvent('download');
  await button(month(page, 'March 2026'), 'Download').click();
  const file = await saving;
  expect(file.suggestedFilename()).toBe('quorvel-invoice-3-2026.pdf');
  // With latin1 each byte becomes one character, so the binary parts of the PDF cannot break the
  // decoding. The search works as long as the invoice holds its text uncompressed.
  const paper = await readFile(await file.path(), 'latin1');
  expect(paper).toContain('Fern and Fold Holding Ltd');
  expect(paper).toContain('9 Chiltern Street');

  // The year is chosen and the page reloaded before the check, so an absence of 2026 statements
  // also shows that the choice outlives a reload.
  await page.getByLabel('Year').selectOption('2025');
  await page.reload();
  await expect(month(page, '2026')).toHaveCount(0);
  // Set after the successful download above, so the failure touches just the next request for an
  // invoice.
  await world.rule({ address: 'quorvel-invoice', status: 500 });
  await button(qa(page, 'statement').first(), 'Download').click();
  await expect(
    page.getByText('We couldn’t generate this invoice at the moment. Try again later.'),
  ).toBeVisible();
  // A failed download must leave the list in place and not replace it with an error page.
  await expect(month(page, '2025').first()).toBeVisible();
});

// The same helper runs twice, first to a trust and then back to a company, and the two request
// bodies are compared with what each change should send.
test('in Sydney a company becomes a trust with a company behind it, and a company again', async ({
  page,
  world,
}) => {
  await world.seed({ salon: 'Sydney' });
  const type = page.getByRole('combobox', { name: 'Type of business' });
  // Returns the body of the latest update as JSON text, which lets the assertions below match
  // fragments without walking the nested structure. It starts from the details page each time, so
  // the second call does not depend on where the first one ended.
  const save = async (label: string) => {
    await page.goto(DETAILS);
    await button(page, /^Edit Salt/).click();
    await expect(type).toBeVisible();
    // The hold has to be in place before the type changes, since that change is what asks for the
    // field configuration. The returned function lets the answer through.
    const answerWithFields = await world.hold({ operation: 'settings_legalEntityFieldConfigurations' });
    await type.selectOption({ label });
    // The two branches cover both orders. For a company, Save is pressed while the fields for the
    // new type are still on their way, and the answer is released afterwards.
    if (label === 'Company') {
      await button(page, 'Save').click();
      await answerWithFields();
    } else {
      // The trust needs inputs that depend on the configuration, so the answer is released before
      // they are filled.
      await answerWithFields();
      await field(page, 'Name of the trust').fill('Salt Trust');
      await field(page, 'Address').fill('350 Crown Street');
      await field(page, 'City').fill('Sydney');
      // The country is not offered as a choice, yet the request must still carry it; the match on
      // "AU" further down checks that.
      await expect(page.getByRole('combobox', { name: 'Country' })).toBeHidden();
      await button(page, 'Save').click();
    }
    await expect(page).toHaveURL(DETAILS);
    // Taking the last entry matters on the second call, when the log also holds the update that
    // made the trust. The assertion on the type is satisfied by an empty log too, so the body
    // access below is what would throw.
    const [sent] = (await world.log('settings_updateLegalEntity')).slice(-1);
    return JSON.stringify(sent!.body);
  };
  const trust = await save('Trust (corporate trustee)');
  // A global match returns the full list of hits, or null when there are none, so this fails on a
  // missing "create" as well as on a second one.
  expect(trust.match(/"create":/g)).toHaveLength(1);
  expect(trust).toContain('"type":"TRUST"');
  // The part [^}]*\} stops at the first closing brace, which ties "AU" to the country field and
  // keeps a value from a later field from satisfying the pattern.
  expect(trust).toMatch(/"organization\.registeredAddress\.country",[^}]*\},"value":"AU"/);
  const company = await save('Company');
  // Going back to a company has to remove the entity that stood behind the trust: one child entry,
  // holding a delete with exactly one id.
  expect(company).toMatch(/"childEntities":\[\{"delete":\["[^"]+"\]\}\]/);
});

test('a salon without billing details tells them once, and the second try pays', async ({ page, world }) => {
  // Both refusals are announced up front because the test provokes them: the 422 comes from the
  // VAT number '?', the 402 from the declined card.
  world.expectFailure('422 PUT /api/provider-billing-information');
  world.expectFailure('402 POST /api/provider-purchases');
  // Starts the salon without billing details, so the payment step has to ask for them next to the
  // card.
  await world.control('billing-details', { by: 'nobody' });
  await page.goto('/setup/payments/card-terminals/purchase');
  await button(page, /Mobile terminal/).click();
  await field(page, 'Address').fill('12 Chiltern Street');
  await field(page, 'ZIP code').fill('W1U 7PT');
  await field(page, 'City').fill('London');
  await button(page, 'Continue').click();

  await page.getByRole('radio', { name: 'New card' }).check();
  await typeCard(page, '5555 5555 5555 4444');
  // The ZIP code is left out on purpose; the first press of Pay must stop at the required field.
  await field(page, 'Address').fill('14 Luxborough Street');
  await field(page, 'City').fill('London');
  await button(page, /^Pay/).click();
  await expect(page.getByText('This field is required')).toBeVisible();
  await field(page, 'ZIP code').fill('W1U 5BQ');
  await field(page, 'VAT number (optional)').fill('?');
  await button(page, /^Pay/).click();
  await expect(page.getByText('This isn’t valid')).toBeVisible();
  // Refused details stay in the form, so the owner corrects one field and does not type the rest
  // again.
  await expect(field(page, 'Address')).toHaveValue('14 Luxborough Street');
  // Pay has been pressed twice by now, yet the log may show a single write to the purchases.
  expect(await writes(world, 'api/provider-purchases')).toHaveLength(1);

  await field(page, 'VAT number (optional)').fill('GB123456789');
  // The decline is switched on before Pay is pressed with valid details, so that the details can
  // be accepted and the card still refused.
  await world.control('world', { platformCard: 'decline' });
  // A double click stands for an impatient user. Extra saves caused by the second press would show
  // up in the count at the end.
  await button(page, /^Pay/).dblclick();
  await expect(page.getByText(/The payment was declined/)).toBeVisible();
  // The details were accepted even though the payment was not, so the form is gone and the next
  // try asks for nothing but the payment.
  await expect(field(page, 'Address')).toBeHidden();
  await world.control('world', { platformCard: 'accept' });
  await button(page, /^Pay/).click();
  await expect(heading(page, 'Your terminal is on its way')).toBeVisible();
  // Counted after the last payment, so a Pay that sent the same details again would appear as a
  // third write.
  const saved = await writes(world, 'provider-billing-information');
  // Two of the three were saved; one was refused.
  expect(saved).toHaveLength(2);
});

test('another card takes the place of the one that the platform is paid with', async ({ page }) => {
  await page.goto('/setup/billing/payment-methods');
  const listed = page.getByRole('list', { name: 'Payment methods' });
  // Without this check first, a card ending in 4444 that was listed from the start would make the
  // later assertions pass for nothing.
  await expect(listed).not.toContainText('4444');
  await button(page, 'Change').click();
  await page.getByRole('radio', { name: 'New card' }).check();
  await typeCard(page, '5555 5555 5555 4444');
  await button(page, 'Apply').click();
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(listed).toContainText('4444');
  await page.reload();
  await expect(listed).toContainText('4444');

  await button(page, 'Change').click();
  await page.getByRole('radio', { name: 'New card' }).check();
  // Apply is pressed with the card fields empty. The pattern accepts either wording, and first()
  // is needed because several fields may complain at once and a strict locator fails on more than
  // one match.
  await button(page, 'Apply').click();
  await expect(
    page
      .getByRole('dialog')
      .getByText(/required|Enter/)
      .first(),
  ).toBeVisible();
});

test('the wallet pays from now on, and is proposed for what is bought next', async ({ page }) => {
  await page.goto('/setup/billing/payment-methods');
  const wallet = page.getByRole('listitem').filter({ hasText: 'Wallet balance' });
  await expect(wallet).not.toContainText('In use');
  await button(page, 'Change').click();
  await page.getByRole('radio', { name: 'Wallet balance' }).check();
  await button(page, 'Apply').click();
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(wallet).toContainText('In use');
  await page.reload();
  await expect(wallet).toContainText('In use');
  await button(page, 'Change').click();
  // Choosing another method and leaving with Escape must change nothing: the choice takes effect
  // with Apply.
  await page.getByRole('radio', { name: /Visa/ }).check();
  await page.keyboard.press('Escape');
  await expect(wallet).toContainText('In use');

  await page.goto(INVOICES);
  await button(page, /^Marketing campaigns/).click();
  await expect(page.getByRole('dialog')).toContainText(/Each text message.*£0\.05/);
  expect(await violations(page, '[role=dialog]')).toEqual([]);
  await page.getByRole('tab', { name: 'Payment and billing' }).click();
  await expect(page.getByRole('dialog')).toContainText(/Wallet balance.*Fern/);
  await page.keyboard.press('Escape');
  await button(page, /^Marketplace fees/).click();
  const newClients = page.getByRole('list', { name: 'New client fees: February 2026' });
  // The row needs some lowercase text before 'Visit:', an amount in pounds right after it and a
  // further pound sign later, so a row without a name or without its fee fails.
  await expect(newClients.getByRole('listitem').first()).toContainText(/[a-z].*Visit: £.*£/);
  expect(await violations(page, '[role=dialog]')).toEqual([]);

  await page.goto('/setup/payments/card-terminals/purchase');
  await button(page, /Mobile terminal/).click();
  await field(page, 'Address').fill('12 Chiltern Street');
  await field(page, 'ZIP code').fill('W1U 7PT');
  await field(page, 'City').fill('London');
  await button(page, 'Continue').click();
  // No method is picked on this page, so the checked wallet has to come from the choice applied
  // earlier under the payment methods.
  await expect(page.getByRole('radio', { name: 'Wallet balance' })).toBeChecked();
});

test('the wallet that pays the invoices stays chosen while it is empty', async ({ page, world }) => {
  await page.goto('/setup/billing/payment-methods');
  const wallet = page.getByRole('listitem').filter({ hasText: 'Wallet balance' });
  await button(page, 'Change').click();
  await page.getByRole('radio', { name: 'Wallet balance' }).check();
  await button(page, 'Apply').click();
  await expect(wallet).toContainText('In use');

  // The wallet is emptied by editing its ledger rows, after it has been chosen, so the choice is
  // made while it still holds money.
  const entries = (await world.control('rows/walletEntries')) as WalletEntry[];
  // Entries that settle at or after this instant are left out, so they neither count towards the
  // balance nor get changed.
  const settled = entries.filter(({ settlesAt }) => Date.parse(settlesAt) < Date.parse('2026-03-19T12:00Z'));
  // Each wallet is brought to zero separately; one sum over all rows would leave single wallets
  // above or below zero. A group holds at least one entry, so there is a first one to adjust.
  for (const own of Map.groupBy(settled, ({ walletId }) => walletId).values()) {
    const [first] = own;
    const balance = own.reduce((sum, { amount, fee }) => sum + Number(amount) - Number(fee), 0);
    // The whole balance is taken off the first entry. With entries of 100 (fee 2) and 50 (fee 0)
    // the balance is 148, the first amount becomes -48.00, and -48 - 2 + 50 gives 0.
    const amount = (Number(first!.amount) - balance).toFixed(2);
    await world.control(`rows/walletEntries/${first!.id}`, { amount });
  }
  // The rows changed behind the open page, so it has to load the balance again.
  await page.reload();
  await expect(wallet).toContainText(/£0\.00 available.*In use/);
});

test('credits pay what is bought next, and the month’s invoice says so', async ({ page, world }) => {
  await page.goto('/setup/billing/payment-methods');
  const credits = page.getByRole('listitem').filter({ hasText: 'Credits' });
  // The starting sum matters: £30.00 less the £24.00 paid below leaves the £6.00 expected at the
  // end.
  await expect(credits).toContainText('£30.00 available');
  await button(page, 'Change').click();
  await page.getByRole('radio', { name: 'Credits' }).check();
  await button(page, 'Apply').click();
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(credits).toContainText('In use');

  await page.goto('/marketing/automated-messages');
  await qa(page, 'messaging-balance-top-up').click();
  await page.getByRole('radio', { name: 'Custom amount' }).press('Space');
  await field(page, 'Set custom amount').fill('20');
  await button(page, 'Continue').click();
  await expect(page.getByRole('radio', { name: 'Credits' })).toBeChecked();
  // The top-up adds £20.00 but costs £24.00, and it is the larger figure that leaves the credits
  // and appears on the invoice.
  await button(page, 'Pay £24.00').click();
  await expect(heading(page, '£20.00 added')).toBeVisible();
  await page.goto('/setup/billing/payment-methods');
  await expect(credits).toContainText('£6.00 available');

  await world.control('clock', { at: '2026-04-03T09:00:00Z' });
  await page.clock.setSystemTime(new Date('2026-04-03T09:00:00Z'));
  await page.goto(INVOICES);
  const saving = page.waitForEvent('download');
  await button(month(page, 'March 2026'), 'Download').click();
  const paper = await readFile(await (await saving).path(), 'latin1');
  // PDF text strings stand in round brackets, hence the escaped ones. [^]* also crosses line
  // breaks, which a dot would not, so label and amount may lie far apart in the file.
  expect(paper).toMatch(/\(Paid with credits\)[^]*£24\.00\)/);
});

test('a failed charge is told where it can be mended, until another card pays', async ({ page, world }) => {
  // The card must be declining before the automatic top-up is set up, because the failure shown
  // below is to come from that charge.
  await world.control('world', { platformCard: 'decline' });
  // The preference points at the card on file, and its id is then handed to the top-up, so the two
  // calls cannot change places.
  const { created } = await mutateAsOwner(world, payments_createPurchasePreference, {
    input: { type: 'onFile', paymentMethodOnFileId: await cardOf(world) },
  });
  await mutateAsOwner(world, automatedMessages_setAutomaticTopUp, {
    input: {
      topUpAmount: '50',
      topUpThreshold: '100',
      paymentPreferenceId: created.providerPurchasePaymentPreference.id,
    },
  });
  const failure = page.getByText('Your card payment has failed.');
  for (const address of ['/quorvel/card-processing', INVOICES]) {
    await page.goto(address);
    await expect(failure).toBeVisible();
  }
  // The loop ends on the invoices page. The first 'Update now' leads from there to the payment
  // methods, and the second one, on that page, opens the choice of card.
  await page.getByText('Update now').click();
  await expect(page).toHaveURL('/setup/billing/payment-methods');
  await page.getByText('Update now').click();
  // Lifts the forced decline before the new card is applied, since the message should go away
  // through a payment that works.
  await world.control('world', { platformCard: null });
  await page.getByRole('radio', { name: 'New card' }).check();
  await typeCard(page, '5555 5555 5555 4444');
  await button(page, 'Apply').click();
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(failure).toBeHidden();
});

test('what a link has brought stays when another type of business is chosen', async ({ page }) => {
  // The query names fields by their path in the form, and the values arrive decoded: 'Fern%20Two'
  // shows as 'Fern Two'.
  await page.goto(
    '/quorvel/card-processing/billing-details/edit-billing?organization.legalName=Fern%20Two&organization.registeredAddress.city=Bath',
  );
  await expect(field(page, 'Legal name')).toHaveValue('Fern Two');
  await page
    .getByRole('combobox', { name: 'Type of business' })
    .selectOption({ label: 'Sole trader / Freelancer' });
  // The new type has no legal name field, but the city from the link must survive the change of
  // fields. The address was not in the link, so it shows that other values are kept too.
  await expect(field(page, 'Legal name')).toBeHidden();
  await expect(field(page, 'City')).toHaveValue('Bath');
  await expect(field(page, 'Address')).toHaveValue('14 Luxborough Street');
});

test.describe('in Riyadh', () => {
  test('the owner is asked for the district until it is saved', async ({ page, world }) => {
    // Seeding comes before the first visit, so the page loads with the Riyadh salon from the
    // start.
    await world.seed({ salon: 'Riyadh' });
    await page.goto('/clients/list');
    await button(page, 'Review billing details').click();
    await expect(page).toHaveURL(DETAILS);
    await expect(page.getByText('Add the missing details: District')).toBeVisible();
    await expect(page.getByText(/while e-invoicing is active/)).toBeHidden();
    await button(page, /^Edit /).click();
    await field(page, 'District').fill('Al Olaya');
    await button(page, 'Save').click();
    // The prompt disappears without a reload, once the missing district is saved.
    await expect(button(page, 'Review billing details')).toBeHidden();
  });
});

test('every section opens at both addresses, and a stranger to billing sees none', async ({
  page,
  openAs,
}) => {
  // Two roots times six sections makes twelve visits, and each must show its own top-level
  // heading.
  for (const root of ['/setup/billing', '/billing'])
    for (const [word, name] of [
      ['business-details', 'Billing details'],
      ['bank-accounts', 'Bank accounts'],
      ['payment-methods', 'Payment methods'],
      ['linked-locations', 'Linked locations'],
      ['communication-balance', 'Communication balance'],
      ['invoices-and-fees', 'Invoices and fees'],
    ] as const) {
      await page.goto(`${root}/${word}`);
      await expect(page.getByRole('heading', { level: 1, name })).toBeVisible();
    }
  // The manager gets a page of their own, and goes straight to the edit address, so hiding links
  // would not be enough to pass.
  const manager = await openAs('manager');
  await manager.goto('/quorvel/card-processing/billing-details/edit-billing');
  await expect(manager.getByText('You don’t have permissions to view this page')).toBeVisible();
});
