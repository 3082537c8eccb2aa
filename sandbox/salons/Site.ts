import type { Business } from '#sandbox/model/business.ts';
import type { Clock } from '#sandbox/world/Clock.ts';
import { Random } from '#sandbox/world/Random.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { slugOf } from '#sandbox/engines/locations/publicAddresses.ts';

export interface Ground {
  /** The name that `seed` takes: "main", "Paris". */
  salon: string;
  tables: Tables;
  clock: Clock;
  /** How many of a kind a test wants: `{ clients: 5000 }`. */
  counts: Record<string, number>;
  /** Named special cases for tests: what, where and when. */
  cases: Record<string, unknown>;
  /** What the team reads, if not US English. */
  localeCode?: string;
}

/** A business while it is being set up. */
export interface Site extends Ground {
  business: Business;
  random: Random;
  today: string;
  /** Seconds after midnight, as the salon's clock shows them. */
  now: number;
  day(offset: number): string;
}

const REACH = 30;

export function openSite(ground: Ground, business: Pick<Business, 'id' | 'name'> & Partial<Business>): Site {
  const row = ground.tables.businesses.add({
    slug: slugOf(business.name),
    countryCode: 'GB',
    currencyCode: 'GBP',
    timeZone: 'Europe/London',
    timeFormat: '12h',
    weekStart: 1,
    timeSlotMinutes: 15,
    quorvelSetting: 3,
    quorvelPayStatus: 'enabled',
    paymentsProvider: 'ADYEN',
    appointmentColorSource: 'SERVICE_GROUP',
    displayProcessingTimeSegments: true,
    highlightBlockedTimeSegments: true,
    showCrossLocationBookings: true,
    genericFeatureAnnouncements: [],
    ...business,
  });
  return siteOf(ground, row);
}

export function siteOf(ground: Ground, row: Business): Site {
  const now = ground.clock.now().toZonedDateTimeISO(row.timeZone);
  const today = now.toPlainDate();
  // Calculated once, because tens of thousands of bookings use the same few days.
  const days = Array.from({ length: 2 * REACH + 1 }, (_, index) =>
    today.add({ days: index - REACH }).toString(),
  );
  return {
    ...ground,
    business: row,
    random: new Random(Number(row.id)),
    today: today.toString(),
    now: now.hour * 3600 + now.minute * 60,
    day: (offset) => days[offset + REACH] ?? today.add({ days: offset }).toString(),
  };
}
