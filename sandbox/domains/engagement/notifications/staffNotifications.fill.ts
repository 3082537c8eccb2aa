/*
 * Fills the main salon with about a week of staff notifications, made from the appointments,
 * reviews and products that its tables already hold. A loop adds the older ones, spread evenly
 * over time, and remembers the number of the last. That number becomes the read marker of each
 * employee and group, and the unread ones are added after it. A type that finds nothing to refer
 * to adds no notification.
 */
import { timesOf } from '#sandbox/engines/calendar/calendarDay.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';
import { STAFF_NOTIFICATION_GROUP, type StaffNotificationType } from '#src/engagement/wire.ts';
import type { Notice } from '#sandbox/world/tellTeam.ts';

const HOUR = 3_600_000;

/**
 * The older notifications cycle through this list by index, so a type that stands here three
 * times, like a booked appointment, turns up three times in eleven.
 */
const READ: StaffNotificationType[] = [
  'appointment_booked',
  'appointment_booked',
  'appointment_moved',
  'tip_received',
  'appointment_booked',
  'appointment_missed',
  'appointment_changed',
  'review_received',
  'payment_failed',
  'stock_low',
  'store_order_placed',
];

/** Order numbers, because reading the orders would unpack the whole past. */
const STORE_ORDERS = ['1008', '1009'];

/** The newest last, with the minutes since. Nobody has read them. */
const UNREAD: [StaffNotificationType, minutes: number][] = [
  ['tip_received', 190],
  ['review_received', 150],
  ['appointment_canceled', 95],
  ['tip_received', 41],
  ['appointment_booked', 12],
];

/** A week of what happened while the team looked elsewhere: all read but the last five. */
export default {
  tables: ['staffNotifications', 'staffNotificationReadings'],
  salons: ['main'],
  fill({ tables, business, clock, today, random, counts }) {
    const businessId = business.id;
    const now = clock.now().epochMilliseconds;
    const visits = tables.appointments.where((visit) => visit.businessId === businessId && !!visit.clientId);
    const withStatus = (status: string) => visits.filter((visit) => visit.status === status);
    // The date of the first booking stands for the whole visit. Without a booking it is today,
    // which puts the visit in neither the past nor the coming ones, as both compare strictly.
    const dateOf = ({ id }: { id: string }) => tables.bookingsOf(id)[0]?.date ?? today;
    const past = withStatus('COMPLETED')
      .filter((visit) => dateOf(visit) < today)
      .slice(-90);
    const coming = withStatus('CONFIRMED')
      .filter((visit) => dateOf(visit) > today)
      .slice(0, 90);
    // Types without a pool of their own draw from the coming visits, such as a booked or moved
    // appointment.
    const pools: Partial<Record<StaffNotificationType, Appointment[]>> = {
      tip_received: past,
      payment_failed: past,
      appointment_canceled: withStatus('CANCELLED'),
      appointment_missed: withStatus('NO_SHOW').slice(-9),
    };
    const reviews = tables.reviewList(businessId, { descending: true }).rows;
    const products = tables.productList(businessId, { limit: 20 }).rows;

    /** Undefined if the salon has nothing to notify about. */
    function noticeOf(type: StaffNotificationType): Notice | undefined {
      const locationId = tables.locationsOf(businessId)[0]!.id;
      if (type === 'stock_low') {
        if (!products.length) return undefined;
        return { type, businessId, locationId, productId: random.pick(products).id, employeeIds: [] };
      }
      if (type === 'store_order_placed') {
        const orderNumber = random.pick(STORE_ORDERS);
        return { type, businessId, locationId, orderNumber, employeeIds: [] };
      }
      // A review is taken off the list when used, so no two notifications are about the same one.
      const review = type === 'review_received' ? reviews.shift() : undefined;
      const isOver = type === 'tip_received' || type === 'payment_failed';
      const pool = pools[type] ?? coming;
      // A review brings its own appointment. Otherwise a random visit from the pool serves, and an
      // empty pool leads to no notification.
      const visit =
        tables.appointments.get(review?.appointmentId) ?? (pool.length ? random.pick(pool) : undefined);
      if (!visit) return undefined;
      const { id: appointmentId, clientId } = visit;
      const [booking] = tables.bookingsOf(appointmentId);
      return {
        type,
        businessId,
        clientId,
        appointmentId,
        reviewId: review?.id,
        locationId: visit.locationId,
        employeeIds: booking?.employeeId ? [booking.employeeId] : [],
        startsAt: booking && timesOf(booking, business.timeZone).start,
        amount: isOver ? `${random.pick([4, 5, 6, 8, 10])}.00` : undefined,
      };
    }
    // Returns the number even if there was nothing to add, so the read marker gets a value in any
    // case. Ids have to be numeric for this.
    function add(type: StaffNotificationType, at: number) {
      const notice = noticeOf(type);
      const id = tables.staffNotifications.newId(businessId);
      if (notice)
        tables.staffNotifications.add({ ...notice, id, at: new Date(at).toISOString(), byEmployeeId: null });
      return Number(id);
    }

    // With the usual 40 the pause is 4 hours: the first is 164 hours old and the last 8. The 4
    // hours taken off below keep them all older than the oldest unread one, at 190 minutes.
    const count = counts.staffNotifications ?? 40;
    const pause = (160 * HOUR) / count;
    let upTo = 0;
    for (let index = count; index > 0; index--)
      upTo = add(READ[index % READ.length]!, now - 4 * HOUR - index * pause);
    // The marker holds the last number from the loop above, so this has to come after it.
    for (const { id } of tables.employeesOf(businessId))
      for (const group of Object.values(STAFF_NOTIFICATION_GROUP))
        tables.staffNotificationReadings.add({ id: `${id}-${group}`, upTo });
    for (const [type, minutes] of UNREAD) add(type, now - minutes * 60_000);
  },
} satisfies Filling;
