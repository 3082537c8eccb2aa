/*
 * Finds the wallet entries that a visit asks for and totals them by day. activityFor turns the
 * wallet, the categories and the dates of the query into one filter over the business's entries,
 * and its result is what dayTotals works on. dayTotals needs that whole result besides the page,
 * because a page may hold only part of a day. Days begin and end in the business's time zone.
 */
import { sumOf } from '#sandbox/engines/prices/amounts.ts';
import { netOf } from '#sandbox/engines/wallets/wallets.ts';
import { visibleWallet, walletsFor } from '#sandbox/engines/wallets/walletSight.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Business } from '#sandbox/model/business.ts';
import type { WalletEntry } from '#sandbox/model/wallets.ts';
import { dayOnClock, readDay } from '#sandbox/world/wallClock.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { WALLET_WORDS } from '#src/payment-processing/paths.ts';
import {
  WALLET_ENTRY_TYPES,
  type WalletEntryCategory,
  type WalletEntryType,
} from '#src/payment-processing/wallet/wire.ts';

export interface Activity {
  business: Business;
  /** All that pass the filters, the latest first. */
  entries: WalletEntry[];
}

/** "all" means all locations' wallets or, for somebody without any, their own. */
function walletsAskedFor(visit: Visit) {
  const id = visit.query.get('walletId');
  const wallets = walletsFor(visit);
  // A merchant or personal wallet can be asked for by its kind instead of its id. A word that is
  // neither such a kind nor the one for all wallets is taken as an id.
  const own = wallets.find(({ kind }) => kind === id && kind !== 'location');
  if (own) return [own];
  if (id !== WALLET_WORDS.ALL) return [visibleWallet(visit, id)];
  const ofLocations = wallets.filter(({ kind }) => kind === 'location');
  return ofLocations.length ? ofLocations : wallets.slice(0, 1);
}

/**
 * Adds the days on the calendar before the time zone comes in. A day of 23 or 25 hours, when the
 * clocks change, therefore still ends exactly where the next one begins.
 */
const startOf = (day: string, { timeZone }: Business, later = 0) =>
  readDay(day).add({ days: later }).toZonedDateTime(timeZone).epochMilliseconds;

const isCategory = (word: string): word is WalletEntryCategory => word in WALLET_ENTRY_TYPES;

export function activityFor(visit: Visit): Activity {
  const { query, tables } = visit;
  const wallets = walletsAskedFor(visit);
  if (!wallets.length) throw new Refusal(404, 'You don’t have a wallet yet.');
  const business = tables.businesses.need(wallets[0]!.businessId);
  const ids = new Set(wallets.map(({ id }) => id));
  // Unknown categories are dropped. If none is left, the set of types stays empty and entries of
  // any type pass.
  const categories = (query.get('feedEntryType') ?? '').split(',').filter(isCategory);
  const types = new Set<WalletEntryType>(categories.flatMap((category) => WALLET_ENTRY_TYPES[category]));
  const [from, to] = [query.get('dateFrom'), query.get('dateTo')];
  const first = from ? startOf(from, business) : -Infinity;
  // The last day counts in full, because the end is the start of the day after it. The world's
  // clock caps it, so entries dated ahead stay out; the added millisecond lets in an entry made
  // right now, as the end itself is excluded.
  const end = Math.min(to ? startOf(to, business, 1) : Infinity, visit.world.clock.milliseconds + 1);
  const { rows } = tables.walletEntryList(business.id, {
    descending: true,
    where: ({ walletId, type, at }) => {
      if (!ids.has(walletId) || (types.size && !types.has(type))) return false;
      const moment = Date.parse(at);
      return moment >= first && moment < end;
    },
  });
  return { business, entries: rows };
}

export const dayOf = ({ at }: WalletEntry, business: Business) => dayOnClock(business)(at);

/** Totals of whole days, even if a page ends in the middle of one. */
export function dayTotals({ business, entries }: Activity, page: readonly WalletEntry[]) {
  const places = placesOf(business.currencyCode);
  return [...new Set(page.map((entry) => dayOf(entry, business)))].map((day) => {
    const [first, end] = [startOf(day, business), startOf(day, business, 1)];
    // Only entries that passed the filters are summed, so with one category chosen the total of a
    // day covers that category alone.
    const own = entries.filter(({ at }) => Date.parse(at) >= first && Date.parse(at) < end);
    return { id: day, total: sumOf(own.map(netOf), places) };
  });
}
