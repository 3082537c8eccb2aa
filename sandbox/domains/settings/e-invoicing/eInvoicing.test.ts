/*
 * Tests e-invoicing from outside, through GraphQL, the page with the password and the sandbox
 * controls. Each test opens a world of its own and seeds one salon: London has no e-invoicing,
 * Riyadh needs a one-time password, and Madrid has its names compared. The tax office answers
 * after ten seconds on the sandbox clock, so the tests advance that clock by a minute before they
 * expect an answer.
 */
import { expect, test } from 'vitest';
import { openWorld } from '#sandbox/openWorld.ts';

const STATE = `{ accountConfiguration { eInvoicingConfiguration {
  configurationIntegrationStatus integrationIssues { code } pendingActions } } }`;
const ACTIVITY = `query ($filter: AccountingDocuments_EInvoicingActivityFilterInput!) {
  AccountingDocuments_eInvoicingActivity(first: 100, filter: $filter) { edges { node {
    ... on AccountingDocuments_EInvoiceSaleActivity { saleId saleStatus }
    ... on AccountingDocuments_EInvoiceIntegrationActivity { integrationType } } } } }`;
/**
 * The input is written into the mutation as text, so a test can also leave the password out.
 */
const connect = (input: string) =>
  `mutation { AccountingDocuments_onboardEInvoicing(input: { ${input} }) { accountConfiguration { id } } }`;

/**
 * Adds `stateOf` to what the world offers; it asks anew at each call, so it can be used before and
 * after a step.
 */
async function openSalon(salon: string) {
  const world = await openWorld();
  await world.control('seed', { salon });
  const stateOf = async () => (await world.query(STATE)).data.accountConfiguration.eInvoicingConfiguration;
  return { ...world, stateOf };
}

test('London has none, and can’t connect', async () => {
  const { query, stateOf } = await openSalon('main');
  expect(await stateOf()).toBeNull();
  // Refused because the salon has no connection, before a password matters.
  expect((await query(connect(''))).errors).toHaveLength(1);
});

test('a one-time password connects once', async () => {
  const { ask, control, query, stateOf } = await openSalon('Riyadh');
  // Clears an earlier activation, so that the answer below is noted as `ACTIVATED` and not as
  // `UPDATED`.
  await control('e-invoicing', { status: 'DISABLED' });
  const page = await (await ask('/tax-office/one-time-password')).text();
  // Takes the six digits right before the closing output tag, which is itself not part of the
  // match.
  const password = /\b\d{6}\b(?=<\/output>)/.exec(page)![0];
  // The password is random, so the wrong one is chosen to differ from it in any case.
  const wrong = password === '000000' ? '111111' : '000000';
  expect((await query(connect(`oneTimePassword: "${wrong}"`))).errors[0].extensions.errors).toMatchObject([
    { code: 'wrong_one_time_password', source: { pointer: '/data/attributes/one-time-password' } },
  ]);
  expect((await query(connect(`oneTimePassword: "${password}"`))).errors).toBeUndefined();
  // The first use has removed the password. This refusal comes before the state is touched, so the
  // first try is still pending and its answer still counts.
  expect((await query(connect(`oneTimePassword: "${password}"`))).errors).toHaveLength(1);
  expect(await stateOf()).toMatchObject({ configurationIntegrationStatus: 'PENDING' });
  await control('clock', { advance: 'PT1M' });
  expect(await stateOf()).toMatchObject({
    configurationIntegrationStatus: 'ENABLED',
    pendingActions: ['COMPLETE_BILLING_DETAILS'],
  });
  const filter = { fromDate: '2026-03-19', toDate: '2026-03-19', type: 'CONNECTION' };
  const { data } = await query(ACTIVITY, '/graphql', { filter });
  // The newest comes first: the answer, then the try. Disabling the connection above has left no
  // event.
  expect(data.AccountingDocuments_eInvoicingActivity.edges.map(({ node }: { node: object }) => node)).toEqual(
    [{ integrationType: 'ACTIVATED' }, { integrationType: 'PENDING' }],
  );
});

test('a sale that was voided while the connection was down isn’t sent once it is back', async () => {
  const { control, query } = await openSalon('Riyadh');
  const filter = { fromDate: '2026-03-19', toDate: '2026-03-19', type: 'SALE' };
  // Lists sales whatever their status, so failed ones are included, and a voided one has to be
  // missing altogether.
  async function sentSales(): Promise<string[]> {
    const { data } = await query(ACTIVITY, '/graphql', { filter });
    return data.AccountingDocuments_eInvoicingActivity.edges.map(
      ({ node }: { node: { saleId: string } }) => node.saleId,
    );
  }
  await control('e-invoicing', { status: 'REVOKED' });
  const [voided, ...others] = await sentSales();
  await control(`rows/sales/${voided}`, { voidance: { at: '2026-03-19T11:30:00Z', employeeId: null } });
  await control('e-invoicing', { status: 'ENABLED' });
  // Enabling again keeps the activation date, so the other sales are still listed, in the same
  // order.
  expect(await sentSales()).toEqual(others);
});

test('Madrid is refused for as long as its name is wrong', async () => {
  const { control, query, stateOf } = await openSalon('Madrid');
  const refused = {
    configurationIntegrationStatus: 'FAILED',
    integrationIssues: [{ code: 'NAME_NIF_MISMATCH' }],
  };
  expect(await stateOf()).toMatchObject(refused);
  // The try itself goes through without a password; it is the later answer that refuses it.
  await query(connect(''));
  await control('clock', { advance: 'PT1M' });
  expect(await stateOf()).toMatchObject(refused);
});

// With the first number the billed name has to contain the salon's name, with the second it has to
// contain `Ada` and `Quill`. The further surname `Rey` does no harm.
test.each([
  ['Vega Peluqueros', 'B12345674', 'ENABLED'],
  ['Ada Quill', 'B12345674', 'FAILED'],
  ['Ada Quill Rey', '12345678Z', 'ENABLED'],
  ['Vega Peluqueros', '12345678Z', 'FAILED'],
])('the salon “Vega Peluqueros” of Ada Quill, billed as %s with %s: %s', async (...row) => {
  const [companyName, vatNumber, configurationIntegrationStatus] = row;
  const { ask, control, query, stateOf } = await openSalon('Madrid');
  const { id } = (await (await ask('/api/provider')).json()).data;
  // The rows aren't limited to one salon, so the owner is picked by business and role.
  const [owner] = (await control('rows/employees')).filter(
    (one: { businessId: string; roleId: string }) => one.businessId === id && one.roleId === 'owner',
  );
  await control(`rows/employees/${owner.id}`, { firstName: 'Ada', lastName: 'Quill' });
  await control(`rows/businesses/${id}`, { name: 'Vega Peluqueros' });
  await control(`rows/billingInformation/${id}`, { companyName, vatNumber });
  await query(connect(''));
  await control('clock', { advance: 'PT1M' });
  expect(await stateOf()).toMatchObject({ configurationIntegrationStatus });
});
