import { Table } from '#sandbox/world/Table.ts';
import type { WaitlistPriority, WaitlistType } from '#src/appointments/wire.ts';

export interface WantedService {
  pricingLevelId: string;
  /** Null if anybody will do. */
  employeeId: string | null;
  addOns: { id: string; quantity: number }[];
}

/** One service, or the services of a bundle. */
export interface WantedItem {
  bundleId: string | null;
  services: WantedService[];
}

/** When a visit may begin. A missing limit is the start or end of the day. */
export interface PreferredTime {
  date: string;
  fromTime: string | null;
  toTime: string | null;
}

/** When the wanted services could begin, and who would do them. */
export interface FreeSlot {
  date: string;
  time: string;
  employeeIds: readonly (string | null)[];
}

/** Its status, value and free times are worked out whenever somebody asks. */
export interface WaitlistEntry {
  id: string;
  businessId: string;
  locationId: string;
  clientId: string;
  items: WantedItem[];
  preferredTimes: PreferredTime[];
  note: string;
  createdAt: string;
  saveKey?: string;
  /** As with an appointment that is booked online. */
  typedEmail?: string;
  typedName?: string;
  appointmentId?: string;
  notifiedAt?: string | null;
  /** The free time that the client was last told of. */
  offeredSlot?: FreeSlot;
  /** Free times that the client has heard of, or that were there before the client: only others are news. */
  knownSlots?: string[];
  deletedAt?: string;
}

export interface WaitlistSettings {
  /** The business's. */
  id: string;
  waitlistType: WaitlistType;
  waitlistPriority: WaitlistPriority;
  marketplaceEnabled: boolean;
  waitlistsOutsideOpeningHoursAllowed: boolean;
}

export function createTables() {
  const waitlistEntries = new Table<WaitlistEntry>('waitlistEntries');
  const waitlistSettings = new Table<WaitlistSettings>('waitlistSettings');
  return {
    waitlistEntries,
    waitlistEntriesAt: waitlistEntries.by((entry) => (entry.deletedAt ? '' : entry.locationId)),
    waitlistSettings,
    waitlistSettingsOf: (id: string): WaitlistSettings =>
      waitlistSettings.get(id) ?? {
        id,
        waitlistType: 'MANUAL',
        waitlistPriority: 'FIRST_IN_LINE',
        marketplaceEnabled: false,
        waitlistsOutsideOpeningHoursAllowed: false,
      },
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
