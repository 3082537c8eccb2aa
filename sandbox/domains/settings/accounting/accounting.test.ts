/*
 * Tests the accounting connection from signing in to the posted books. Most tests open a salon of
 * their own, authenticate, complete the onboarding with a start date and mappings, and then
 * compare what was exported with the salon's own reports, statements or wallet entries. The order
 * matters: onboarding needs the id that authentication returns, and reconnecting needs a
 * connection that awaits it. The last test needs no connection and works on the tables of a
 * `World` directly.
 */
import { expect, test } from 'vitest';
import { minorOf } from '#sandbox/engines/prices/minorUnits.ts';
import { voidSale } from '#sandbox/engines/refunds/voidSale.ts';
import { APP, openWorld } from '#sandbox/openWorld.ts';
import { World } from '#sandbox/world/World.ts';
import { readCsv } from '#src/core/files/csv.ts';
import { businessDays } from './dayPosts.ts';
import { authorFor } from '#sandbox/world/author.ts';

const BACK = `${APP}/add-ons/xero/setup`;

/**
 * Each call opens a new world, so voided sales, moved clocks and connections don't reach other
 * tests.
 */
async function openSalon() {
  const world = await openWorld();
  const { query, ask } = world;
  const send = async (name: string, input: string) => {
    const root = `DataIntegrations_${name}`;
    const { data, errors } = await query(
      `mutation { ${root}(input: { ${input} }) { integration { id status } } }`,
    );
    // Failure gives the error's extensions and success gives the integration, so a test can match
    // either `code` or `status` on the same result.
    return errors ? errors[0].extensions : data[root].integration;
  };
  async function codeFor(organisation: string) {
    const asked = new URLSearchParams({ redirect_uri: BACK, state: 'abc', organisation });
    // The redirect must not be followed, because the code is read from its `location` header.
    const { headers } = await ask(`/accounting/xero/answer?${asked}`, { redirect: 'manual' });
    return new URL(headers.get('location')!).searchParams.get('code');
  }
  // `more` is put into the mutation's input as it stands. The tests use it to name an integration
  // that is to be connected again.
  const authenticate = async (organisation: string, more = '') =>
    send(
      'completeXeroAuthentication',
      `code: "${await codeFor(organisation)}", redirectUri: "${BACK}" ${more}`,
    );
  /** Of the Finance summary. */
  async function salesOn(day: string): Promise<number> {
    const { data } = await query(
      `{ getReport(id: "finance_summary", dateRange: { dateFrom: "${day}", dateTo: "${day}" }) { data } }`,
      '/services/reporting',
    );
    const [{ columns, totals }] = data.getReport.data.tables;
    // The total is found by its column id, so the order of the columns in the report doesn't
    // matter.
    return Number(totals.values[columns.findIndex(({ id }: { id: string }) => id === 'total')]);
  }
  const books = async () => (await ask('/accounting/xero/GeneralLedger/ChartOfAccounts.aspx')).text();
  return { ...world, send, authenticate, books, salesOn };
}

/**
 * Writes the input as GraphQL text. Each pair in `mappings` is a key and the account it goes to,
 * and `newAccounts` is ready-made text.
 */
const settings = (start: string, mappings: [string, string][], newAccounts = '') =>
  `settings: { syncStartDate: "${start}", newAccounts: [${newAccounts}],
    mappings: [${mappings.map(([key, accountId]) => `{ key: "${key}", accountId: "${accountId}" }`).join()}] }`;

test('each day since the first one stands in the books, and adds up to the salon’s sales', async () => {
  const { ask, books, salesOn, query, send, authenticate, control } = await openSalon();
  const { id } = await authenticate('xero-5-1');
  const complete = (start: string) =>
    send('completeXeroOnboarding', `integrationId: "${id}", ${settings(start, [])}`);
  // The first isn't a date and the second is a date in the year 1. Both are refused with the same
  // code, and the integration can still be completed afterwards.
  for (const start of ['soon', '0001-01-01T00:00:00Z'])
    expect(await complete(start)).toMatchObject({ code: 'NO_START' });
  expect(await complete('2026-03-12T00:00:00Z')).toMatchObject({ status: 'ACTIVE' });

  const days = async () => {
    const { data } = await query(`{ DataIntegrations_exportActivity(integrationId: "${id}") {
      edges { node { day saleCount total } } } }`);
    return data.DataIntegrations_exportActivity.edges.map(({ node }: { node: object }) => node);
  };
  const first = await days();
  // The newest day comes first. The 19th is not among them yet; it appears at the end of this
  // test, once the clock has moved on by 13 hours.
  expect(first.map(({ day }: { day: string }) => day)).toEqual(
    ['18', '17', '16', '15', '14', '13', '12'].map((day) => `2026-03-${day}`),
  );
  const listOf = async (day: string) =>
    (await ask(`/services/reports/api/reports/sales_list?dateFrom=${day}&dateTo=${day}`)).json();
  const page = await books();
  for (const { day, total } of first) {
    // The day stands on both sides only so that a failure names it.
    expect([day, Number(total)]).toEqual([day, await salesOn(day)]);
    // The `s` flag lets the dots run across line breaks, and the lazy matches stop at the first
    // table footer after the day's title. The group catches the last number in that footer. A day
    // without an entry in the books counts as '0.00', so it passes only if the export says the
    // same.
    const posted = new RegExp(`"Sales on ${day}".*?<tfoot>.*?([-\\d.]+)</td></tr></tfoot>`, 's').exec(page);
    expect([day, posted?.[1] ?? '0.00']).toEqual([day, total]);
  }

  // A day that was sent is corrected. Sales paid by card can't be voided, so the first that can is.
  const before = await salesOn('2026-03-17');
  // Tries the sales in turn and stops at the first that can be voided. The check that the day's
  // total has dropped proves that one was found.
  for (const { cells } of (await listOf('2026-03-17')).rows)
    if ((await ask(`/api/sales/${cells.id.value}`, { method: 'DELETE' })).ok) break;
  const after = await salesOn('2026-03-17');
  expect(after).toBeLessThan(before);
  // The export gives totals as text with two decimals, hence `toFixed(2)`.
  expect(await days()).toContainEqual(
    expect.objectContaining({ day: '2026-03-17', total: after.toFixed(2) }),
  );

  await control('clock', { advance: 'PT13H' });
  expect((await days())[0].day).toBe('2026-03-19');
});

test('after a change of the time zone, the books have each sale on its new day', async () => {
  const { ask, salesOn, query, send, authenticate } = await openSalon();
  const { id } = await authenticate('xero-5-1');
  await send('completeXeroOnboarding', `integrationId: "${id}", ${settings('2026-03-12T00:00:00Z', [])}`);
  const posted = async (): Promise<[string, number][]> => {
    const { data } = await query(`{ DataIntegrations_exportActivity(integrationId: "${id}") {
      edges { node { day total } } } }`);
    return data.DataIntegrations_exportActivity.edges.map(
      ({ node }: { node: { day: string; total: string } }) => [node.day, Number(node.total)],
    );
  };
  const before = await posted();
  // Perth is at UTC+8, so a sale at 17:00 UTC belongs to the next day there, at 01:00.
  const body = { data: { attributes: { timeZone: 'Australia/Perth' } } };
  expect((await ask('/api/provider-details', { method: 'PATCH', body })).ok).toBe(true);
  const after = await posted();
  // Without this, the loop below would also pass if the new time zone had moved nothing.
  expect(after).not.toEqual(before);
  for (const [day, total] of after) expect([day, total]).toEqual([day, await salesOn(day)]);
});

test('an account that is still to be made is made once, whichever way it is named', async () => {
  const { query, send, authenticate } = await openSalon();
  const { id } = await authenticate('xero-5-1');
  const made = `{ id: "account-QV-0002", name: "Barbering", code: "QV-0002" }`;
  // Barbering is named in two ways, by the id of the new account and by the placeholder with its
  // name, and must still become one account. Retail is named by the placeholder alone, without an
  // entry in `newAccounts`.
  const mapped = settings(
    '2026-03-18T00:00:00Z',
    [
      ['services', 'account-QV-0002'],
      ['packages', '__create_new_account_id__:Barbering'],
      ['products', '__create_new_account_id__:Retail'],
    ],
    made,
  );
  await send('completeXeroOnboarding', `integrationId: "${id}", ${mapped}`);
  // The same input is sent a second time on purpose: the list below must not gain a second
  // Barbering or Retail.
  await send('completeXeroOnboarding', `integrationId: "${id}", ${mapped}`);
  const { data } = await query(`{ xeroAccounts(integrationId: "${id}") { accounts { name code } } }`);
  const codes = data.xeroAccounts.accounts.filter(({ code }: { code: string }) => code.startsWith('QV-'));
  expect(codes).toEqual([
    { name: 'Salon income', code: 'QV-0001' },
    { name: 'Barbering', code: 'QV-0002' },
    { name: 'Retail', code: 'QV-0004' },
  ]);
});

test('the service offers the books of the business that the window works in', async () => {
  const { ask } = await openSalon();
  // `__pid` names the business. The page has to show that business and also carry the id on in its
  // form data.
  const asked = new URLSearchParams({ redirect_uri: BACK, state: 'abc', __pid: '7' });
  const page = await (await ask(`/accounting/xero/authorize?${asked}`)).text();
  expect(page).toContain('>Studio Vltava<');
  expect(page).toContain('name="__pid" value="7"');
});

test('it connects again only when it awaits that, and only to the same organisation', async () => {
  const { control, authenticate } = await openSalon();
  const { id } = await authenticate('xero-5-1');
  const again = `, integrationId: "${id}"`;
  // A connection that has just been made doesn't await another, so even the right organisation is
  // refused.
  expect(await authenticate('xero-5-1', again)).toMatchObject({ code: 'INVALID_STATUS' });
  // From here on the integration awaits its reconnection.
  await control('accounting', { service: 'xero' });
  expect(await authenticate('xero-5-2', again)).toMatchObject({ code: 'TENANT_MISMATCH' });
  // The refusal of the other organisation hasn't used up the wait. The id stays the same, and the
  // status is 'SETUP' because this test never completes the onboarding; in the next test, which
  // does, reconnecting leads to 'ACTIVE'.
  expect(await authenticate('xero-5-1', again)).toMatchObject({ id, status: 'SETUP' });
});

test('a sale that is voided while the service awaits its reconnection is corrected afterwards', async () => {
  const { ask, salesOn, query, send, authenticate, control } = await openSalon();
  const { id } = await authenticate('xero-5-1');
  const start = settings('2026-03-17T00:00:00Z', []);
  await send('completeXeroOnboarding', `integrationId: "${id}", ${start}`);
  // This has to come before the void, so that the day changes while the connection is down.
  await control('accounting', { service: 'xero' });

  const list = async () =>
    (await ask('/services/reports/api/reports/sales_list?dateFrom=2026-03-17&dateTo=2026-03-17')).json();
  const before = await salesOn('2026-03-17');
  // What a card has paid can't be voided.
  for (const { cells } of (await list()).rows)
    if ((await ask(`/api/sales/${cells.id.value}`, { method: 'DELETE' })).ok) break;
  const left = await salesOn('2026-03-17');
  expect(left).toBeLessThan(before);

  // Reconnecting is the last step before the export is read, so the correction has to follow from
  // it without another request.
  expect(await authenticate('xero-5-1', `, integrationId: "${id}"`)).toMatchObject({ status: 'ACTIVE' });
  const { data } = await query(
    `{ DataIntegrations_exportActivity(integrationId: "${id}") { edges { node { day total } } } }`,
  );
  expect(data.DataIntegrations_exportActivity.edges).toContainEqual({
    node: { day: '2026-03-17', total: left.toFixed(2) },
  });
});

test('the platform’s invoice is posted once, with its tax, and card fees as the wallets have paid them', async () => {
  const { ask, query, send, authenticate, control } = await openSalon();
  const { id } = await authenticate('xero-5-1');
  // The clock moves to April before the onboarding, so that March is over and its statement can be
  // among the exported entries.
  await control('clock', { at: '2026-04-04T09:00:00Z' });
  await send('completeXeroOnboarding', `integrationId: "${id}", ${settings('2026-03-18T00:00:00Z', [])}`);
  // The download takes two steps: the mutation returns a job id, and the query turns that into an
  // address.
  const { data } = await query(`mutation { file: DataIntegrations_enqueueExportDownload(
    input: { integrationId: "${id}" }) { downloadJobId } }`);
  const { data: made } = await query(
    `{ file: DataIntegrations_exportDownload(downloadJobId: "${data.file.downloadJobId}") { url } }`,
  );
  const { rows } = readCsv(new Uint8Array(await (await ask(new URL(made.file.url).pathname)).arrayBuffer()));
  // Each amount is rounded to whole cents before it is added, because 19.99 * 100 is slightly less
  // than 1999 in floating point.
  const feesOn = (day: string) =>
    rows
      .filter(({ cells }) => cells[0] === day && cells[1] === 'Fees')
      .reduce((cents, { cells }) => cents + Math.round(Number(cells[4]) * 100), 0);
  const read = async (address: string) => (await (await ask(address)).json()).data;

  const months = await read('/api/monthly-statements');
  const march = months.find(({ attributes }: { attributes: { month: number } }) => attributes.month === 3);
  // The invoice for March is expected on 3 April. If it were posted twice, the sum for that day
  // would be double the statement's total.
  expect(feesOn('2026-04-03')).toBe(Math.round(Number(march.attributes.total) * 100));

  const entries = await read(
    '/services/wallets/entries?walletId=all&limit=100&dateFrom=2026-03-18&dateTo=2026-03-18&feedEntryType=payments',
  );
  const fees = entries.map(({ attributes }: { attributes: { fee: string } }) => Number(attributes.fee) * 100);
  // With no entries, both sums would be 0 and the comparison below would prove nothing.
  expect(fees.length).toBeGreaterThan(0);
  // The wallet fees are added first and rounded once, which removes the small floating-point
  // errors of the single products.
  expect(feesOn('2026-03-18')).toBe(Math.round(fees.reduce((sum: number, fee: number) => sum + fee, 0)));
});

test('a gift card that is paid out in cash after a void is owed no more, on the day of the void', () => {
  const world = new World('books');
  const { tables } = world;
  const business = world.open('main');
  const { saleId, giftCardId } = world.cases['a sale paid by gift card'] as Record<string, string>;
  // The expiry is moved into the past before the void, so that the void meets a card that has
  // already expired.
  tables.giftCards.change(giftCardId!, { expiresOn: '2020-01-01' });
  const author = authorFor(world, business.id, tables.employeesOf(business.id)[0]!.id);
  // `businessDays` is called anew each time, so the second reading sees what the void has changed.
  // Only the prepayments in the row for gift cards are added up, with their signs.
  const owedToday = () =>
    businessDays(
      world,
      business,
    )(author.today)
      .parts.filter(({ kind, place }) => kind === 'Prepayments' && place?.row === 'gift_cards')
      .reduce((sum, { units }) => sum + units, 0);
  const before = owedToday();
  voidSale(author, tables.sales.need(saleId), author.employeeId!);
  // Only the difference is checked, since other gift cards may have entries on the same day. It
  // has to be a drop of 30.00 in minor units, on the day of the void itself.
  expect(owedToday() - before).toBe(minorOf('-30.00'));
});
