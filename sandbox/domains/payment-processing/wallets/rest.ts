/*
 * Serves wallet activity as pages, as single entries and as exported files. Reading and exporting
 * both start from activityFor, so the same query filters apply to them. An export is written and
 * stored within its POST; the GET for it only checks whose it is and gives out the address.
 */
import { netOf } from '#sandbox/engines/wallets/wallets.ts';
import { json, Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { WalletEntry } from '#sandbox/model/wallets.ts';
import { fileAddress, storeFile } from '#sandbox/storage/storage.ts';
import { activityFor, dayOf, dayTotals, type Activity } from './activity.ts';
import { activityFile } from './activityFile.ts';
import { nameOfWallet } from './walletOnWire.ts';

const PAGE = 20;
/**
 * Caps the page size: a limit of 500 gives 100 entries. A missing or unreadable limit gives PAGE
 * instead.
 */
const MOST = 100;

/** The sale or the visit that it was paid for. */
function subjectOf({ tables }: Visit, { sourceId }: WalletEntry) {
  // Splits at the last hyphen only, so a kind that has hyphens stays whole: "top-up-7" gives
  // "top-up" and "7".
  const [kind, id] = sourceId.split(/-(?=[^-]+$)/);
  if (kind === 'payment') return { saleId: tables.payments.get(id)?.saleId ?? null };
  // A deposit leads through its appointment to the first booking there. Kinds that are neither
  // payments nor deposits, such as payouts, end with a bookingId of null.
  const deposit = kind?.startsWith('deposit') ? tables.deposits.get(id) : undefined;
  return { bookingId: deposit ? (tables.bookingsOf(deposit.appointmentId)[0]?.id ?? null) : null };
}

/**
 * walletEntryDayTotal holds the day, not a sum. It equals the id of one of the totals in the
 * page's meta.days, which is how an entry finds its total.
 */
const entryOnWire = (visit: Visit, { business }: Activity, entry: WalletEntry) => {
  const { id, walletId, type, amount, fee, at, settlesAt, party, sentBy = null } = entry;
  return resource('wallet-entries', {
    id,
    walletId,
    type,
    amount,
    fee,
    at,
    settlesAt,
    party: visit.words.say(visit.words.payment(party)),
    sentBy,
    walletName: nameOfWallet(visit.tables, visit.tables.wallets.need(walletId)),
    total: netOf(entry),
    currencyCode: business.currencyCode,
    walletEntryDayTotal: dayOf(entry, business),
    ...subjectOf(visit, entry),
  });
};

export default restDomain(
  {
    'GET /entries': (visit) => {
      const activity = activityFor(visit);
      // A missing, unreadable or negative offset starts at the first entry.
      const offset = Math.max(0, Number(visit.query.get('offset')) || 0);
      const limit = Math.min(MOST, Number(visit.query.get('limit')) || PAGE);
      const page = activity.entries.slice(offset, offset + limit);
      return jsonApi(
        page.map((entry) => entryOnWire(visit, activity, entry)),
        { meta: { total: activity.entries.length, days: dayTotals(activity, page) } },
      );
    },

    'GET /entries/:id': (visit) => {
      const activity = activityFor(visit);
      // Searches the filtered entries, so one that exists but doesn't pass the query's filters is
      // answered with 404 as well.
      const entry = activity.entries.find(({ id }) => id === visit.params.id);
      if (!entry) throw new Refusal(404, 'This entry doesn’t exist.');
      return jsonApi(entryOnWire(visit, activity, entry));
    },

    'POST /exports': async (visit) => {
      const { format } = attributesOf<{ format: string }>(visit.body);
      const { id } = storeFile(visit.tables, await activityFile(visit, format));
      return json({ id }, 201);
    },

    'GET /exports/:id': (visit) => {
      const file = visit.tables.files.get(visit.params.id);
      // For exports, businessId holds the id of the person who made them, as activityFile sets it.
      // An unknown file gives undefined and is refused by the same comparison.
      if (file?.businessId !== visit.person.id) throw new Refusal(404, 'This export doesn’t exist.');
      return json({ status: 'COMPLETED', url: fileAddress(visit, file.id) });
    },
  },
  '/services/wallets',
);
