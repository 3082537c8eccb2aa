// Who sees which wallet, and who may move its money.
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Business } from '#sandbox/model/business.ts';
import type { Wallet } from '#sandbox/model/wallets.ts';
import { followCardMoney, keepWallets } from './keepWallets.ts';
import { agreementsAimedAt } from './merchants.ts';
import { walletFor, walletIdOf } from './wallets.ts';
import { writerOf } from '#sandbox/world/author.ts';

/** The id of a wallet's financial account, made from its owner's id. */
export const financeAccountOf = ({
  kind,
  businessId,
  belongsTo,
}: Pick<Wallet, 'kind' | 'businessId' | 'belongsTo'>) =>
  ({
    location: `finance-${businessId}`,
    merchant: `finance-${belongsTo}`,
    personal: `finance-own-${belongsTo}`,
  })[kind];

/** A workspace of the person's, or the one in which they sell as the merchant that `__pid` names. */
function scopeOf(visit: Visit): { business: Business; merchantId?: string } {
  const [agreement] = agreementsAimedAt(visit);
  if (!agreement) return { business: visit.workspace };
  const { businessId, merchantProviderId: merchantId } = agreement;
  return { business: visit.tables.businesses.need(businessId), merchantId };
}

/**
 * Everybody but the owner is paid into a wallet of their own, which a PIN doesn't open. Whoever becomes the owner keeps
 * the one they had.
 */
function personalWallet(visit: Visit, business: Business): Wallet[] {
  const { tables, person, session } = visit;
  if (session.device?.isPinSession) return [];
  const employee = tables.employeesOfAccount(person.id).find(({ businessId }) => businessId === business.id);
  if (!employee) return [];
  const kept = tables.wallets.get(walletIdOf('personal', person.id));
  if (employee.roleId === 'owner') return kept ? [kept] : [];
  return [walletFor(writerOf(visit.world), business, 'personal', person.id)];
}

/** What somebody was paid stays theirs, also once they work nowhere any more. */
function walletOfWhoeverHasLeft(visit: Visit): Wallet | undefined {
  const { tables, person, session } = visit;
  const isThere = tables.employeesOfAccount(person.id).some(({ deletedAt }) => !deletedAt);
  if (isThere || session.device?.isPinSession || agreementsAimedAt(visit).length) return undefined;
  return tables.wallets.get(walletIdOf('personal', person.id));
}

/**
 * The wallets that the request may see, up to date: a merchant's, if `__pid` names one; otherwise those of the
 * locations whose billing the person manages; and always their own.
 */
export function walletsFor(visit: Visit): Wallet[] {
  const kept = walletOfWhoeverHasLeft(visit);
  if (kept) return [kept];
  const { business, merchantId } = scopeOf(visit);
  const writer = writerOf(visit.world);
  followCardMoney(visit.world);
  const all = keepWallets(writer, business);
  const own = personalWallet(visit, business);
  if (merchantId) return [walletFor(writer, business, 'merchant', merchantId), ...own];
  const isBilled = visit.may('EDIT_BILLING_INFO');
  // Whoever works where a location has been taken over doesn't take over its money.
  const worksAt = (locationId: string) => visit.employee.locationIds.includes(locationId);
  const ofLocations = all.filter(
    ({ kind, belongsTo }) =>
      kind === 'location' && isBilled && (visit.may('ALL_LOCATIONS') || worksAt(belongsTo)),
  );
  return [...ofLocations, ...own];
}

/** The wallet with this id. One that the person may not see is treated as if it didn't exist. */
export function visibleWallet(visit: Visit, id: string | null | undefined): Wallet {
  const wallet = walletsFor(visit).find((one) => one.id === id);
  if (!wallet) throw new Refusal(404, `Wallet ${id} doesn’t exist.`);
  return wallet;
}
