// What has moved money in a wallet.
import { useRef } from 'react';
import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { serviceAt } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';
import type { WalletEntryType } from '#src/payment-processing/wallet/wire.ts';
import { paramNames } from '#src/core/rest/paramNames.ts';

export interface WalletEntry {
  id: string;
  walletId: string;
  walletName: string;
  type: WalletEntryType;
  /** Before the fee; negative when it leaves the wallet. */
  amount: string;
  fee: string;
  total: string;
  currencyCode: string;
  at: string;
  /** The moment from which it can be paid out. */
  settlesAt: string;
  /** The card, wallet or bank account at the other end. */
  party: string;
  /** Whoever sent the money from this wallet. */
  sentBy?: string | null;
  /** The entry's day in the business's time zone: "2026-03-19". */
  walletEntryDayTotal: string;
  saleId?: string | null;
  bookingId?: string | null;
}

/** The total of a whole day, even if only some of its entries have loaded. */
interface WalletEntryDayTotal {
  id: string;
  total: string;
}

interface EntryResource {
  id: string;
  attributes: Omit<WalletEntry, 'id'>;
}
const toEntry = ({ id, attributes }: EntryResource): WalletEntry => ({ ...attributes, id });

const FILTERS = paramNames<Omit<AskedEntries, 'merchantId'>>({
  walletId: true,
  feedEntryType: true,
  dateFrom: true,
  dateTo: true,
});

const api = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          walletEntry: {
            url: 'entries',
            operations: [
              ['list', { queryParams: [...FILTERS, 'limit', 'offset'] }],
              ['read', { queryParams: ['walletId'] }],
            ],
          },
          walletExport: {
            url: 'exports',
            operations: [['create', { queryParams: FILTERS }], 'read'],
          },
        },
        { rootUrl: serviceAt('ADYEN_WALLETS_API_URL'), adapter: 'jsonapi' },
      ],
    ],
    'wallet-entries-api',
  ),
);

interface Whose {
  walletId: string;
  merchantId: string | undefined;
}

export interface AskedEntries extends Whose {
  feedEntryType: string;
  dateFrom: string;
  dateTo: string;
}

// Records of another workspace stay out of the current one's tables, and no other view needs them.
const scopeOf = ({ merchantId, ...asked }: Partial<AskedEntries>) => ({
  ...Object.fromEntries(Object.entries(asked).filter(([, value]) => value)),
  ...(merchantId && { __pid: merchantId }),
  updateStore: false,
});

interface Activity {
  entries: WalletEntry[];
  days: ReadonlyMap<string, string>;
  /** The number of entries on all pages. */
  total: number;
}
const NOTHING: Activity = { entries: [], days: new Map(), total: Infinity };

interface EntriesBody {
  data: EntryResource[];
  meta: { total: number; days: WalletEntryDayTotal[] };
}

const MOST_AT_ONCE = 100;

async function readOn(asked: AskedEntries, before: Activity, count: number): Promise<Activity> {
  const { length: offset } = before.entries;
  if (offset >= Math.min(count, before.total)) return before;
  const page = { offset, limit: Math.min(count - offset, MOST_AT_ONCE) };
  const { data, meta } = (await api.readWalletEntryList<EntriesBody>({ ...scopeOf(asked), ...page })).body;
  const entries = [
    ...new Map([...before.entries, ...data.map(toEntry)].map((one) => [one.id, one])).values(),
  ];
  const read = {
    entries,
    days: new Map([...before.days, ...meta.days.map(({ id, total }) => [id, total] as const)]),
    total: data.length ? meta.total : entries.length,
  };
  return readOn(asked, read, count);
}

/** The latest `count` entries. Asking for more only loads the rest; any change reads everything again. */
export function useWalletEntries(asked: AskedEntries, count: number) {
  const filters = JSON.stringify(asked);
  const known = useRef<{ filters: string; activity: Activity }>(undefined);
  const changes = useRef(0);
  const reading = useNewestRead({ asked, count }, async (question) => {
    const key = JSON.stringify(question.asked);
    const before = known.current?.filters === key ? known.current.activity : NOTHING;
    const seenChanges = changes.current;
    const activity = await readOn(question.asked, before, question.count);
    // After a change, an older answer may arrive late: it must not be extended.
    if (changes.current === seenChanges) known.current = { filters: key, activity };
    return { filters: key, activity };
  });
  function reload() {
    known.current = undefined;
    changes.current++;
    return reading.reload();
  }
  useTableChanges(['wallets'], reload);
  // Entries that have loaded stay in view while more are loading.
  const shown = reading.data ?? (reading.lastData?.filters === filters ? reading.lastData : undefined);
  return { ...reading, reload, activity: shown?.activity };
}

/** The newest day first, each with the entries that have been read of it. */
export const getDaysTotalWithEntries = ({ entries, days }: Pick<Activity, 'entries' | 'days'>) =>
  [...Map.groupBy(entries, (entry) => entry.walletEntryDayTotal)]
    .toSorted(([a], [b]) => (a < b ? 1 : -1))
    .map(([id, own]) => ({ id, total: days.get(id) ?? '0', entries: own }));

export const readWalletEntry = async (id: string, whose: Whose) =>
  toEntry((await api.readWalletEntry<{ data: EntryResource }>(id, scopeOf(whose))).body.data);

/** Returns the export's id. */
export const createWalletExport = async (asked: AskedEntries, format: string) =>
  (
    await api.createWalletExport<{ id: string }>(
      { data: { type: 'wallet-exports', attributes: { format } } },
      scopeOf(asked),
    )
  ).body.id;

export const readWalletExport = async (id: string, { merchantId }: Whose) =>
  (await api.readWalletExport<{ status: string; url: string }>(id, scopeOf({ merchantId }))).body;
