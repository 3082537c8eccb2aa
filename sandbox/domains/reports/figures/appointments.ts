/*
 * Makes the list of appointments available as a source for reports. Each row is one booked
 * service, while status, client, channel and creation time are read from the appointment it
 * belongs to. Several rows can therefore share an appointment, which matters for whatever is
 * counted. Names, links and totals come from the cells of the list, so that the report and the
 * list show the same.
 */
import { appointments as list, type Booked } from '#sandbox/engines/sales/salesReports.ts';
import { lengthOf } from '#sandbox/engines/menu/segments.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { dayOnClock } from '#sandbox/world/wallClock.ts';
import type { BookingChannel } from '#src/reports/wire.ts';
import { minorOf } from '#sandbox/engines/prices/minorUnits.ts';
import { partiesIn } from './common.ts';
import type { Source } from './Source.ts';

/** How visits were booked. */
export const CHANNELS: Record<BookingChannel, string> = {
  offline: 'Phone or front desk',
  walk_in: 'Walk-In',
  marketing: 'Marketing',
  social: 'Social media',
  book_now_link: 'Booking link',
  quorvel_marketplace: 'Quorvel marketplace',
  ai_receptionist: 'DI Vezavoriz',
};

/** The records of the list of appointments: a row for each booked service. */
export function appointments(visit: Visit): Source<Booked> {
  const { tables, words } = visit;
  const dayOf = dayOnClock(visit.workspace);
  const cells = list.cells(visit);
  const visitOf = ({ booking }: Booked) => tables.appointments.need(booking.appointmentId);
  const labelOf = (row: Booked) => words.say(tables.statusLabels.get(visitOf(row).statusLabelId)?.name ?? '');
  const locationOf = ({ booking }: Booked) => booking.locationId;
  const employeeOf = ({ booking }: Booked) => booking.employeeId;
  const parties = partiesIn<Booked>(visit, {
    locationOf,
    employeeOf,
    clientOf: (row) => visitOf(row).clientId,
  });
  // A booking knows only its pricing level. Going on to the service puts all levels of one service
  // into the same row.
  const serviceOf = ({ booking }: Booked) => tables.pricingLevels.need(booking.pricingLevelId).serviceId;
  // A recorded channel wins. Without one, an appointment with a client counts as booked by phone
  // or at the desk, and one without a client as a walk-in.
  const channelOf = (row: Booked): BookingChannel => {
    const { channel, clientId } = visitOf(row);
    return channel ?? (clientId ? 'offline' : 'walk_in');
  };
  // Goes by the status of the whole appointment, not by the label that the salon shows for it.
  const isOff = (row: Booked) => ['CANCELLED', 'NO_SHOW'].includes(visitOf(row).status);
  return {
    changedBy: ['bookings', 'appointments', 'sales'],
    // Doesn't narrow the rows to the period, which `Source` allows; `dates` below says on which
    // day each one counts.
    rows: () => list.rows(visit),
    locationOf,
    employeeOf,
    dates: {
      starts: { title: 'Appointment date', dayOf: ({ booking }) => booking.date },
      booked: { title: 'Booked on', dayOf: (row) => dayOf(visitOf(row).createdAt) },
    },
    groupings: {
      ...parties.groupings,
      service_name: {
        title: 'Service',
        type: 'TEXT',
        keyOf: serviceOf,
        nameOf: (row) => tables.services.need(serviceOf(row)).name,
      },
      status: { title: 'Status', type: 'TEXT', keyOf: labelOf, nameOf: labelOf },
      channel: {
        title: 'Channel',
        type: 'TEXT',
        keyOf: channelOf,
        nameOf: (row) => words.say(CHANNELS[channelOf(row)]),
      },
      appointment: {
        title: 'Appointment',
        type: 'TEXT',
        // The key is the booking, so an appointment with two services makes two rows here, though
        // the measure `visits` counts it once.
        keyOf: ({ booking }) => booking.id,
        nameOf: (row) => cells.appointment!(row).value,
        linkOf: (row) => cells.appointment!(row).interlink,
        details: {
          date: { title: 'Date', type: 'DATE', valueOf: ({ startsAt }) => startsAt },
          client: {
            title: 'Client',
            type: 'TEXT',
            // An empty cell would leave a gap in the row, so a missing client is named here, as is
            // a missing team member below.
            valueOf: (row) => cells.client!(row).value ?? words.say('Walk-In'),
          },
          service: { title: 'Service', type: 'TEXT', valueOf: (row) => cells.service!(row).value },
          employee: {
            title: 'Team member',
            type: 'TEXT',
            valueOf: (row) => cells.employee!(row).value ?? words.say('No team member'),
          },
          status: { title: 'Status', type: 'TEXT', valueOf: labelOf },
        },
      },
    },
    measures: {
      visits: { title: 'Appointments', type: 'INTEGER', count: ({ booking }) => booking.appointmentId },
      canceled: {
        title: 'Canceled or no-show',
        type: 'INTEGER',
        // Null isn't counted, and equal ids count once: a canceled appointment with three services
        // adds one, not three.
        count: (row) => (isOff(row) ? row.booking.appointmentId : null),
      },
      duration: {
        title: 'Booked time',
        type: 'TIME_HOURS',
        // Time that was called off adds nothing, so the sum holds only time still taken up or
        // worked.
        sum: (row) => (isOff(row) ? 0 : lengthOf(row.booking.segments)),
      },
      total: { title: 'Total', type: 'MONEY', sum: (row) => minorOf(cells.total!(row).value ?? 0) },
    },
    marks: { canceled: { title: 'Canceled or no-show', isSo: isOff } },
    filters: {
      ...parties.filters,
      status: {
        title: 'Status',
        // Filters by the id of the label, whereas the grouping uses its translated name. Two
        // labels with the same name are separate options but share a row.
        valueOf: (row) => visitOf(row).statusLabelId,
        options: tables.statusLabels
          .where(({ businessId }) => businessId === visit.workspace.id)
          .map(({ id, name }) => ({ id, title: words.say(name) })),
      },
    },
  };
}
