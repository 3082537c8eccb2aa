/*
 * Turns a stored wallet into the plain object that goes out to the client. walletOnWire reads
 * balances, payout account and business from the tables and leaves the name and the list of
 * capabilities to the two exported helpers. The whole object is worked out from the tables on each
 * call, and nothing is written or remembered here.
 */
import { accountHolderOf } from '#sandbox/engines/wallets/accountHolders.ts';
import { financeAccountOf } from '#sandbox/engines/wallets/walletSight.ts';
import { balanceOf, canPayOut, payoutAccountOf } from '#sandbox/engines/wallets/wallets.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { teamNameOf } from '#sandbox/model/business.ts';
import type { Wallet } from '#sandbox/model/wallets.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import type { WalletCapability } from '#src/payment-processing/wallet/wire.ts';
import { writerOf } from '#sandbox/world/author.ts';

/**
 * A location's wallet takes the location's team name and a personal one the full name on the
 * account. For other kinds, belongsTo is matched against the merchantProviderId of the business's
 * agreements; without a match the name is an empty string, not an error.
 */
export function nameOfWallet(tables: Tables, { kind, belongsTo, businessId }: Wallet): string {
  if (kind === 'location') return teamNameOf(tables.locations.need(belongsTo));
  // This is false for other kinds, so their belongsTo is not looked up among the accounts.
  const person = kind === 'personal' && tables.accounts.need(belongsTo);
  if (person) return fullNameOf(person);
  const agreements = tables.merchantAgreementsOf(businessId);
  return agreements.find(({ merchantProviderId }) => merchantProviderId === belongsTo)?.alias ?? '';
}

/** People who sell as a merchant can send their money on; a team member's own wallet only receives money. */
const sendsMoney = (tables: Tables, { kind, belongsTo, businessId }: Wallet) =>
  kind !== 'personal' ||
  tables
    .employeesOfAccount(belongsTo)
    .some(({ id }) => tables.merchantAgreementsOf(businessId).some(({ employeeId }) => employeeId === id));

export function capabilitiesOf(tables: Tables, wallet: Wallet) {
  // The Record type makes a new WalletCapability a type error until it is decided here.
  const allowed: Record<WalletCapability, boolean> = {
    PAY_OUT: canPayOut(tables, wallet),
    SEND_TRANSFER: sendsMoney(tables, wallet),
    RECEIVE_TRANSFER: true,
    ACCEPT_ONLINE_PAYMENT:
      wallet.kind !== 'personal' && tables.businesses.need(wallet.businessId).quorvelPayStatus === 'enabled',
  };
  // Refused capabilities stay in the list: a personal wallet still gets ACCEPT_ONLINE_PAYMENT,
  // with allowed false and status 'invalid'.
  return Object.entries(allowed).map(([type, isAllowed]) => ({
    type,
    allowed: isAllowed,
    status: isAllowed ? 'valid' : 'invalid',
  }));
}

export function walletOnWire({ world, tables }: Visit, wallet: Wallet) {
  const { total, settled, pending } = balanceOf(writerOf(world), wallet);
  // Without a payout account the empty object leaves entity undefined, and accountHolderId goes
  // out as null.
  const { entity } = payoutAccountOf(tables, wallet) ?? {};
  return {
    id: wallet.id,
    kind: wallet.kind.toUpperCase(),
    name: nameOfWallet(tables, wallet),
    financeAccountId: financeAccountOf(wallet),
    locationId: wallet.kind === 'location' ? wallet.belongsTo : null,
    accountHolderId: entity ? accountHolderOf(entity) : null,
    currencyCode: tables.businesses.need(wallet.businessId).currencyCode,
    balance: total,
    settledBalance: settled,
    pendingBalance: pending,
    capabilities: capabilitiesOf(tables, wallet),
  };
}
