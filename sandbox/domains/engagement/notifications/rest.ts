/*
 * Lists a team member's notifications, counts the unread ones and moves the mark up to which they
 * have read. All three start from groups, which follow from a notification's type and aren't
 * stored with it. Ids are compared as numbers, both for paging and for the mark. What an entry
 * shows also depends on what the person may see.
 */
import { clientNames, seesAppointment } from '#sandbox/engines/access/sight.ts';
import { isUnread, notificationsFor } from '#sandbox/engines/access/seenNotifications.ts';
import { noContent, Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { StaffNotification } from '#sandbox/model/staffNotifications.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import {
  STAFF_NOTIFICATION_GROUP,
  STAFF_NOTIFICATION_TYPES,
  type StaffNotificationGroup,
} from '#src/engagement/wire.ts';

/**
 * The largest page, and the size of a page when no limit is sent.
 */
const MOST = 50;

const GROUPS = Object.values(STAFF_NOTIFICATION_GROUP);

const groupOf = ({ type }: StaffNotification): StaffNotificationGroup => STAFF_NOTIFICATION_TYPES[type];

/**
 * Joins a notification with the records it points to, as they are now. A record that can't be
 * found leaves its fields out instead of failing the whole list.
 */
function entryOf(visit: Visit, notification: StaffNotification) {
  const { tables, may } = visit;
  const { id, type, at, employeeIds, byEmployeeId, startsAt, amount } = notification;
  // Gives nothing for an unknown employee; the list of employee names then leaves them out.
  const nameOf = (employeeId: string | null) => {
    const employee = tables.employees.get(employeeId);
    return employee && fullNameOf(employee);
  };
  const { appointmentId = null } = notification;
  const review = tables.reviews.get(notification.reviewId);
  const { orderNumber } = notification;
  // Order numbers are looked up within the notification's own business.
  const order =
    orderNumber &&
    tables.storeOrdersOf(notification.businessId).find((one) => one.orderNumber === orderNumber);
  // When there is an order, its client and its total take the place of those in the notification.
  const client = tables.clients.get(order ? order.clientId : notification.clientId);
  const product = tables.products.get(notification.productId);
  // Ids of bookings, sales and products and the order number are only sent to those who may see
  // them; without the right to products, for example, the product's name still appears but its id
  // doesn't.
  return resource('staff-notifications', {
    id,
    type,
    startsAt,
    createdAt: at,
    isUnread: isUnread(visit, notification),
    clientName: client && clientNames(visit)(client),
    employeeNames: employeeIds.flatMap((employeeId) => nameOf(employeeId) ?? []),
    byName: nameOf(byEmployeeId),
    bookingId:
      appointmentId && seesAppointment(visit, appointmentId)
        ? tables.bookingsOf(appointmentId)[0]?.id
        : undefined,
    amount: order ? order.total : amount,
    rating: review?.rating,
    text: review?.text,
    orderNumber: order && may('PANNOCK_ORDERS') ? orderNumber : undefined,
    saleId: may('INVOICES') ? notification.saleId : undefined,
    productId: may('PRODUCTS') ? product?.id : undefined,
    productName: product?.name,
    locationName: tables.locations.get(notification.locationId)?.name,
  });
}

function readGroup(text: unknown) {
  const group = GROUPS.find((one) => one === text);
  if (!group) throw new Refusal(422, `The group “${String(text)}” doesn’t exist.`);
  return group;
}

export default restDomain({
  /** Without a group all of them; `before` is the last one that is known. */
  'GET /staff-notifications': (visit) => {
    const { query } = visit;
    const group = query.get('group') && readGroup(query.get('group'));
    // The id itself is left out, so a client passes the last id it has. Without one, Infinity lets
    // every notification through.
    const before = Number(query.get('before') ?? Infinity);
    // Filters before it cuts, so a page of one group is filled up from older notifications. A
    // limit of 200 still gives at most 50.
    const page = notificationsFor(visit)
      .filter((one) => (!group || groupOf(one) === group) && Number(one.id) < before)
      .slice(0, Math.min(MOST, Number(query.get('limit') ?? MOST)));
    return jsonApi(page.map((notification) => entryOf(visit, notification)));
  },

  'GET /staff-notifications-unread-count': (visit) => {
    const unread = notificationsFor(visit).filter((notification) => isUnread(visit, notification));
    // The total and the groups are counted from the same unread list, so they fit together.
    const countOf = (group: StaffNotificationGroup) => unread.filter((one) => groupOf(one) === group).length;
    return jsonApi(
      resource('staff-notifications-activity-log-unread-counts', {
        id: visit.employee.id,
        count: unread.length,
        unreadAppointmentMessages: countOf('appointments'),
        unreadOnlineSalesMessages: countOf('online_sales'),
        unreadReviewMessages: countOf('reviews'),
        unreadStockMessages: countOf('stock'),
        unreadTipsMessages: countOf('tips'),
        unreadActionsMessages: countOf('actions'),
      }),
    );
  },

  /** Notifications after `upTo` stay unread, because nobody has seen them. */
  'POST /staff-notifications/read': ({ world, tables, employee, body }) => {
    const sent = attributesOf<{ group: string; upTo: string }>(body);
    // Every employee has a separate mark for each group, so reading the reviews leaves the tips
    // unread. An unknown group is refused before anything is stored.
    const id = `${employee.id}-${readGroup(sent.group)}`;
    // The mark never moves back: with 40 stored, a late request for 35 keeps 40. Anything that
    // isn't a number counts as 0.
    const upTo = Math.max(Number(sent.upTo) || 0, tables.staffNotificationReadings.get(id)?.upTo ?? 0);
    tables.staffNotificationReadings.add({ id, upTo });
    // Published after the mark is stored, so whoever reads it on hearing of the change finds the
    // new one.
    world.publish({ table: 'staffNotificationReadings', businessId: employee.businessId, ids: [id] });
    return noContent();
  },
});
