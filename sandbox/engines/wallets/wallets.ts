// The one ledger of the business's wallets. A wallet's balance is never stored: it is added up from its entries.
import { refusedForm } from '#sandbox/http/jsonApi.ts';
import type { Business } from '#sandbox/model/business.ts';
import type { BankAccount, LegalEntity } from '#sandbox/model/legalEntities.ts';
import type { Wallet, WalletEntry, WalletKind } from '#sandbox/model/wallets.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { subtractAmounts } from '#src/localisation/money/money.ts';
import { accountNumberOf, BANK_ACCOUNT_FIELD_KEYS } from '#src/settings/wire.ts';
import type { Writer } from '#sandbox/world/author.ts';

/** How many days of payouts to create when a wallet is first opened. */
const DAYS_BACK = 60;

export const walletIdOf = (kind: WalletKind, belongsTo: string) => `${kind}-${belongsTo}`;

const todayOf = ({ now }: Pick<Writer, 'now'>, { timeZone }: Pick<Business, 'timeZone'>) =>
  Temporal.Instant.from(now).toZonedDateTimeISO(timeZone).toPlainDate();

/** That owner's wallet. It is opened when it is first needed. */
export function walletFor(writer: Writer, business: Business, kind: WalletKind, belongsTo: string): Wallet {
  const { wallets } = writer.tables;
  const id = walletIdOf(kind, belongsTo);
  return (
    wallets.get(id) ??
    wallets.add({
      id,
      businessId: business.id,
      kind,
      belongsTo,
      payoutFrequency: kind === 'location' ? 'weekly' : 'never',
      paidOutUntil: todayOf(writer, business).subtract({ days: DAYS_BACK }).toString(),
    })
  );
}

/** The same hour of the next day on which banks work. */
export function workingDayAfter(at: string, timeZone: string): string {
  let day = Temporal.Instant.from(at).toZonedDateTimeISO(timeZone);
  do day = day.add({ days: 1 });
  while (day.dayOfWeek > 5);
  return day.toInstant().toString();
}

type Booked = Pick<WalletEntry, 'walletId' | 'type' | 'amount' | 'sourceId' | 'party'> &
  Partial<Pick<WalletEntry, 'fee' | 'at' | 'settlesAt' | 'sentBy'>>;

/** Writes one movement of money. It settles at once unless it says when. */
export function writeEntry({ tables, now, publish, world }: Writer, booked: Booked): WalletEntry {
  const { walletId, at = now, settlesAt = at, fee = '0' } = booked;
  const { businessId } = tables.wallets.need(walletId);
  const id = tables.walletEntries.newId(businessId);
  const entry = tables.walletEntries.add({ ...booked, fee, settlesAt, at, id, businessId });
  const tell = () => publish({ table: 'wallets', businessId, ids: [walletId] });
  tell();
  const settlesIn = Date.parse(entry.settlesAt) - Date.parse(now);
  if (settlesIn > 0) world?.clock.after(settlesIn, tell);
  return entry;
}

/** Writes it once: booking the same source in the same wallet again returns the first entry. */
export function bookEntry(writer: Writer, booked: Booked): WalletEntry {
  const { walletId, type, sourceId } = booked;
  const earlier = writer.tables
    .entriesOfSource(sourceId)
    .find((entry) => entry.walletId === walletId && entry.type === type);
  return earlier ?? writeEntry(writer, booked);
}

// Whole thousandths add up exactly, also where the money has three decimals.
const minorOf = ({ amount, fee }: WalletEntry) =>
  Math.round(Number(amount) * 1000) - Math.round(Number(fee) * 1000);

/** What a movement adds to its wallet. */
export const netOf = ({ amount, fee }: Pick<WalletEntry, 'amount' | 'fee'>) => subtractAmounts(amount, fee);

export interface Balance {
  total: string;
  /** Can be sent or paid out. Negative when the wallet owes money. */
  settled: string;
  /** Is still on its way. */
  pending: string;
}

export function balanceAt(tables: Tables, { id, businessId }: Wallet, at: string): Balance {
  const moment = Date.parse(at);
  let [settled, pending] = [0, 0];
  for (const entry of tables.entriesOfWallet(id))
    if (Date.parse(entry.settlesAt) <= moment) settled += minorOf(entry);
    else if (Date.parse(entry.at) <= moment) pending += minorOf(entry);
  const places = placesOf(tables.businesses.need(businessId).currencyCode);
  const [total, ready, waiting] = [settled + pending, settled, pending].map((units) =>
    (units / 1000).toFixed(places),
  ) as [string, string, string];
  return { total, settled: ready, pending: waiting };
}

export const balanceOf = ({ tables, now }: Pick<Writer, 'tables' | 'now'>, wallet: Wallet) =>
  balanceAt(tables, wallet, now);

/** Call it before money leaves a wallet. `field` is the form field for the error. */
export function refuseUnlessSettled(writer: Writer, wallet: Wallet, amount: string, field = 'amount') {
  if (Number(amount) > Number(balanceOf(writer, wallet).settled))
    throw refusedForm([
      { code: 'insufficient-funds', field, detail: 'There isn’t enough money in this wallet.' },
    ]);
}

/** What people have chosen themselves, else what the payments provider or their salon knows. */
function ownAccountOf(tables: Tables, { kind, belongsTo, businessId }: Wallet): BankAccount | undefined {
  const agreement = tables
    .merchantAgreementsOf(businessId)
    .find(({ merchantProviderId }) => kind === 'merchant' && merchantProviderId === belongsTo);
  const personId = agreement ? tables.employees.get(agreement.employeeId)?.accountId : belongsTo;
  const [verified] = tables
    .legalEntitiesOf(agreement?.merchantProviderId ?? '')
    .flatMap(({ bankAccounts }) => bankAccounts)
    .filter(({ verificationStatus }) => verificationStatus.status !== 'IN_PROGRESS');
  const chosen = tables.ownBankAccounts.get(personId);
  if (verified && !chosen) return verified;
  const [forPay] = tables
    .employeesOfAccount(personId ?? '')
    .flatMap(({ id }) => tables.payProfiles.get(id)?.bankAccount ?? []);
  const number = (chosen ?? forPay)?.accountNumber;
  return number
    ? {
        id: `own-${personId}`,
        fields: [{ key: BANK_ACCOUNT_FIELD_KEYS.ACCOUNT_NUMBER, value: number }],
        verificationStatus: { status: 'VALID' },
        verificationProblems: [],
      }
    : undefined;
}

/** The bank account that a wallet's money is paid out to. A location's belongs to a legal entity. */
export function payoutAccountOf(
  tables: Tables,
  wallet: Wallet,
): { entity?: LegalEntity; account: BankAccount } | undefined {
  const { kind, belongsTo, businessId } = wallet;
  if (kind !== 'location') {
    const own = ownAccountOf(tables, wallet);
    return own && { account: own };
  }
  const { legalEntityId, bankAccountId } = tables.locations.need(belongsTo);
  const entities = tables.legalEntitiesOf(businessId);
  const entity = entities.find(({ id }) => id === legalEntityId) ?? entities[0];
  const account = entity?.bankAccounts.find(({ id }) => id === bankAccountId) ?? entity?.bankAccounts[0];
  return entity && account && { entity, account };
}

export const canPayOut = (tables: Tables, wallet: Wallet) => {
  const to = payoutAccountOf(tables, wallet);
  return (
    to !== undefined &&
    [to.entity, to.account].every((one) => !one || one.verificationStatus.status === 'VALID')
  );
};

/** "•••• 4821" */
export const describeAccount = (account: BankAccount) => `•••• ${accountNumberOf(account).slice(-4)}`;

/** Sends settled money to the wallet's bank account. `sourceId` is the payout's. */
export function payOut(writer: Writer, wallet: Wallet, { amount, sourceId, at }: PayoutOrder): WalletEntry {
  const to = payoutAccountOf(writer.tables, wallet);
  if (!to || !canPayOut(writer.tables, wallet))
    throw refusedForm([
      { code: 'account-not-verified', detail: 'This bank account hasn’t been verified yet.' },
    ]);
  return bookEntry(writer, {
    walletId: wallet.id,
    type: 'payout',
    amount: `-${amount}`,
    sourceId,
    at,
    party: describeAccount(to.account),
  });
}

/** Pays out all that has been earned until now: what is still on its way goes out on the day when it arrives. */
export function payOutEverything(writer: Writer, wallet: Wallet) {
  const { tables, now } = writer;
  const moment = Date.parse(now);
  const { settled } = balanceOf(writer, wallet);
  const pending = tables
    .entriesOfWallet(wallet.id)
    .filter(({ at, settlesAt }) => Date.parse(at) <= moment && Date.parse(settlesAt) > moment);
  const later = [...Map.groupBy(pending, ({ settlesAt }) => settlesAt)].map(([at, entries]) => ({
    at,
    amount: (entries.reduce((sum, entry) => sum + minorOf(entry), 0) / 1000).toFixed(
      placesOf(tables.businesses.need(wallet.businessId).currencyCode),
    ),
  }));
  for (const { at, amount } of [{ at: now, amount: settled }, ...later])
    if (Number(amount) > 0) payOut(writer, wallet, { amount, at, sourceId: `payout-${wallet.id}-${at}` });
}

interface PayoutOrder {
  amount: string;
  sourceId: string;
  at?: string;
}
