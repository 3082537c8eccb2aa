import { dayKey, ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { Channels } from '#src/clients/wire.ts';
import type { BookingStatus } from '#src/core/wire.ts';
import type { BookingChannel } from '#src/reports/wire.ts';
import type { Segment } from './catalog.ts';

/** One client's visit. */
export interface Appointment {
  id: string;
  businessId: string;
  locationId: string;
  /** Nobody for a walk-in. */
  clientId: string | null;
  groupId: string | null;
  seriesId: string | null;
  status: BookingStatus;
  statusLabelId: string;
  note: string;
  createdAt: string;
  version: number;
  /** The key of the save that made it. For a visit that was booked online, it opens the page that the browser got then. */
  saveKey?: string;
  /** The key that came with the form of an online booking. Anybody can send any, so it never opens a page. */
  sentKey?: string;
  /** Its purchase order, draft order and sale, as far as there are any. */
  purchaseOrderId?: string;
  salesOrderId?: string;
  saleId?: string;
  /** The refunded sale from before the visit was checked out again. */
  refundedSaleId?: string;
  /** Its state before a sale completed it, or the client was marked as a no-show. Reopening it restores that. */
  beforeEnd?: Pick<Appointment, 'status' | 'statusLabelId'>;
  /** The order of the fee that was last charged for it, or tried. */
  feeOrderId?: string;
  /** Where the client booked it themselves. Nothing for what the salon has entered. */
  channel?: Exclude<BookingChannel, 'offline' | 'walk_in'>;
  /**
   * What the client typed when booking, if the salon has written down another email address, or none. Anybody can type a
   * client's name and number, so it gets the messages about this visit only.
   */
  typedEmail?: string;
  /** How somebody calls themselves who only says that they are the client. The record may know more of the name. */
  typedName?: string;
  /**
   * Somebody has booked it online as a client whom the salon knows, and nobody has pressed anything yet behind a link that
   * went to the client’s own address. Until then it costs what everybody pays, and changes nothing of theirs: see
   * `claims.ts`.
   */
  isClaimed?: boolean;
  /** The client of such a visit pays for it at the salon, so what they hold counts. Somebody else may still have booked it. */
  hasCome?: boolean;
  /** The client has paid for such a visit at the salon, or has paid or left a card behind a link to an address of hers. */
  hasPaid?: boolean;
  /** The news that the client has agreed to with such a booking. */
  wantsNews?: Partial<Channels>;
  /** Who has booked it online, until somebody answers a link that proves the number, too. */
  booker?: Booker;
  /** Marks the browser that has booked it online, so that it gets the same answer again after a lost connection. */
  browser?: string;
  /** Whether the client who booked online was already in the salon's list, even without a visit. */
  isOfKnownClient?: boolean;
  cancellation?: Cancellation;
  /** The keys of the page on which the client can see and cancel it: one for each address that a link went to. */
  clientLinks?: ClientLink[];
  /** As earlier versions have stored it: one key for all addresses. */
  clientPage?: { key: string; sentTo: string[] };
}

export interface ClientLink {
  key: string;
  sentTo: string;
  /** It was sent while the visit was a single one, so it doesn’t open those with which the salon has repeated it since. */
  isForOne?: boolean;
}

export interface Booker {
  email: string;
  mobileNumber: string;
  connection?: string;
  /** Somebody has answered the link that went to the typed email address. The number may still be anybody’s. */
  readsMail?: boolean;
}

export interface Cancellation {
  cancelledAt: string;
  /** The reason's name, because the reason itself may be deleted. */
  reason: string | null;
  /** Nothing when a person did it. */
  kind: 'auto_cancellation' | null;
}

/** One service of a visit, by one person. */
export interface Booking {
  id: string;
  appointmentId: string;
  businessId: string;
  locationId: string;
  employeeId: string | null;
  employeeRequested: boolean;
  resourceIds: string[];
  /** Somebody has chosen them. Others may give way to free ones when the booking moves. */
  areResourcesChosen?: boolean;
  pricingLevelId: string;
  /** The business's day and clock: seconds after midnight as the clock on the wall counts them. */
  date: string;
  startInSeconds: number;
  /** The main one includes the time of the add-ons. */
  segments: Segment[];
  /** Without the add-ons. */
  price: string;
  addOns?: BookedAddOn[];
  bundle?: BookedBundle;
}

/** An add-on of the catalog, with the length and price of one as they were agreed. */
export interface BookedAddOn {
  id: string;
  name: string;
  quantity: number;
  durationInSeconds: number;
  price: string;
}

/** Bookings that were made as one bundle share the `id`. */
export interface BookedBundle {
  id: string;
  name: string;
  bundleId: string;
  itemId: string;
}

/** Visits of people who come together. The person who organises it may have no visit of their own. */
export interface AppointmentGroup {
  id: string;
  businessId: string;
  organiserId: string | null;
}

export interface AppointmentSeries {
  id: string;
  businessId: string;
  /** The day from which the series is counted. The first visit may have been moved since. */
  startsAt: string;
  intervalBase: 'DAILY' | 'WEEKLY' | 'MONTHLY';
  intervalMultiplier: number;
  occurrences: number | null;
  endsAt: string | null;
  /** How many of its days have been put into the calendar, or were left out. Missing for older series. */
  written?: number;
}

export interface StatusLabel {
  id: string;
  businessId: string;
  name: string;
  color: string;
  icon: string;
  sortingId: number;
  /** The status a built-in label stands for; a business's own label has none. */
  systemStatus: BookingStatus | null;
}

export function createTables() {
  const appointments = new Table<Appointment>('appointments');
  const bookings = new Table<Booking>('bookings');
  const visitHistories = new Table<{ id: string }>('visitHistories');
  // A salon begins with the weeks around the current day. The year before is only put into the calendar when somebody
  // asks for more than that.
  const calendar = { beginsOn: '' };
  const withHistory =
    (find: (key: string) => Booking[], isEarlier = (_key: string) => true) =>
    (key: string) => {
      if (isEarlier(key)) visitHistories.all();
      return find(key);
    };
  const isBeforeCalendar = (key: string) => key.slice(-calendar.beginsOn.length) < calendar.beginsOn;
  const appointmentsOfClient = appointments.by((appointment) => appointment.clientId ?? '');
  return {
    /** One row for each business whose past visits have been unpacked. */
    visitHistories,
    calendar,
    statusLabels: new Table<StatusLabel>('statusLabels'),
    appointmentGroups: new Table<AppointmentGroup>('appointmentGroups'),
    appointmentSeries: new Table<AppointmentSeries>('appointmentSeries'),
    appointments,
    appointmentsOfSeries: appointments.by((appointment) => appointment.seriesId ?? ''),
    appointmentsOfGroup: appointments.by((appointment) => appointment.groupId ?? ''),
    appointmentsOfClient(clientId: string) {
      visitHistories.all();
      return appointmentsOfClient(clientId);
    },
    /** Without the year that may still have to be unpacked, in which nobody came who was new in the last month. */
    latestAppointmentsOfClient: appointmentsOfClient,
    /** The year that is unpacked has none. */
    noShowsOfClient: appointments.by(({ status, clientId }) =>
      status === 'NO_SHOW' ? (clientId ?? '') : '',
    ),
    bookings,
    bookingsIn: withHistory(bookings.by(ofBusiness)),
    bookingsOf: bookings.by((booking) => booking.appointmentId),
    bookingsAt: withHistory(
      bookings.by((booking) => dayKey(booking.locationId, booking.date)),
      isBeforeCalendar,
    ),
    bookingsOfEmployee: bookings.by((booking) => booking.employeeId ?? ''),
    bookingsBy: withHistory(
      bookings.by((booking) => dayKey(booking.employeeId ?? '', booking.date)),
      isBeforeCalendar,
    ),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
