// What an accountant reads, and the wallet into which card payments go.
import { merchantAgreements } from '#src/checkout/item-editor/merchantAgreements.graphql.ts';
import { pence } from './Books.ts';
import type { Colleague } from './Colleague.ts';

const SERVICE = '/accounting/xero';
const ORGANISATION = 'xero-5-1';
const DAY = '2026-03-19';
const AUTHENTICATE = `mutation ($code: String!, $redirectUri: String!) {
  DataIntegrations_completeXeroAuthentication(input: { code: $code, redirectUri: $redirectUri }) { integration { id } } }`;
const COMPLETE = `mutation ($id: ID!) {
  DataIntegrations_completeXeroOnboarding(input: { integrationId: $id,
    settings: { syncStartDate: "${DAY}T00:00:00Z", newAccounts: [], mappings: [] } }) { integration { id } } }`;

/** Sends the day to the accounts. What they owe to the owners of gift cards is in pence. */
export async function closeDay(owner: Colleague) {
  const redirectUri = 'http://127.0.0.1:4300/add-ons/xero/setup';
  const asked = new URLSearchParams({
    redirect_uri: redirectUri,
    state: 'trial',
    organisation: ORGANISATION,
  });
  const { headers } = await owner.ask(`${SERVICE}/answer?${asked}`, { redirect: 'manual' });
  const code = new URL(headers.get('location')!).searchParams.get('code');
  const { integration } = (await owner.read(AUTHENTICATE, { code, redirectUri }))
    .DataIntegrations_completeXeroAuthentication;
  await owner.read(COMPLETE, { id: integration.id });
  await owner.control('clock', { advance: 'PT13H' });
  const page = await (await owner.ask(`${SERVICE}/GeneralLedger/ChartOfAccounts.aspx`)).text();
  return {
    integrationId: integration.id as string,
    owed: pence(/<td>Gift cards and vouchers<\/td><td>([-\d.]+)<\/td>/.exec(page)?.[1] ?? 0),
  };
}

interface Entry {
  attributes: { amount: string; fee: string };
}

/** What came into a wallet that day or went back, and the fees on it. */
export async function readWallet(colleague: Colleague, wallet: string) {
  const address = `/services/wallets/entries?walletId=${wallet}&feedEntryType=payments,refunds&limit=100`;
  const sums = { money: 0, fees: 0 };
  for (let offset = 0, total = 1; offset < total; offset += 100) {
    const page = await colleague.ask(`${address}&dateFrom=${DAY}&dateTo=${DAY}&offset=${offset}`);
    const { data, meta } = (await page.json()) as { data: Entry[]; meta: { total: number } };
    total = meta.total;
    for (const { attributes } of data) {
      sums.money += pence(attributes.amount);
      sums.fees += pence(attributes.fee);
    }
  }
  return sums;
}

/** Before fees, in pence. What clients pay for the work of a self-employed colleague goes into their own wallet. */
export async function readCardMoney(owner: Colleague, selfEmployed: Colleague, locationId: string) {
  const { merchantAgreements: agreements } = await owner.read(merchantAgreements);
  const [{ merchantProviderId }] = agreements;
  const own = await readWallet(selfEmployed, `merchant&__pid=${merchantProviderId}`);
  return own.money + (await readWallet(owner, `location-${locationId}`)).money;
}
