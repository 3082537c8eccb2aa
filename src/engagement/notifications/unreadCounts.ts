import { ApiModel } from '#src/core/store/ApiModel.ts';
import { bindDispatchers, createOrmActions } from '#src/core/store/ormActions.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import { store } from '#src/core/store/store.ts';
import { STAFF_NOTIFICATION_GROUP, type StaffNotificationGroup } from '#src/engagement/wire.ts';
import {
  createStaffNotificationsReading,
  readStaffNotificationsUnreadCount,
} from './staffNotificationsApi.ts';

/** The server's field of each counter. */
export const UNREAD_COUNTER_KEYS = {
  count: 'count',
  unreadAppointmentMessages: 'appointments',
  unreadOnlineSalesMessages: 'online_sales',
  unreadReviewMessages: 'reviews',
  unreadStockMessages: 'stock',
  unreadTipsMessages: 'tips',
  unreadActionsMessages: 'actions',
} as const;

type Field = keyof typeof UNREAD_COUNTER_KEYS;
const FIELDS = Object.keys(UNREAD_COUNTER_KEYS) as Field[];

type UnreadCount = { id: string } & Record<Field, number>;

const StaffNotificationsActivityLogUnreadCount = new ApiModel<UnreadCount>({
  modelName: 'StaffNotificationsActivityLogUnreadCount',
  jsonApiType: 'staff-notifications-activity-log-unread-counts',
});

export const { getActivitiesUnreadCount } = wrapSelectors({
  getActivitiesUnreadCount(session): Record<string, number> {
    const row = session.first(StaffNotificationsActivityLogUnreadCount);
    return row ? Object.fromEntries(FIELDS.map((field) => [UNREAD_COUNTER_KEYS[field], row[field]])) : {};
  },
});

export const { putUnreadCount, deleteStaffNotificationsUnreadCountFromORMByType } = bindDispatchers(
  store,
  createOrmActions({
    putUnreadCount: (session, row: UnreadCount) => session.put(StaffNotificationsActivityLogUnreadCount, row),

    /** When a group has been read, its count also comes off the total. */
    deleteStaffNotificationsUnreadCountFromORMByType(session, groupKey: string) {
      const row = session.first(StaffNotificationsActivityLogUnreadCount);
      const field = FIELDS.find((name) => UNREAD_COUNTER_KEYS[name] === groupKey);
      if (!row || !field) return;
      const count = Math.max(0, row.count - row[field]);
      session.update(StaffNotificationsActivityLogUnreadCount, row.id, { count, [field]: 0 });
    },
  }),
);

/** Increases whenever something is read. A count that was requested before is then out of date. */
let readings = 0;

export async function refreshUnreadCounts() {
  const before = readings;
  try {
    const { body } = await readStaffNotificationsUnreadCount<{
      data: { id: string; attributes: Omit<UnreadCount, 'id'> };
    }>({ updateStore: false });
    if (before === readings) putUnreadCount({ ...body.data.attributes, id: body.data.id });
  } catch {
    // The next change or connection tries again.
  }
}

/** Changes the screen at once. If saving fails, the server's number comes back. */
export async function markRead(groups: readonly StaffNotificationGroup[], upTo: string) {
  readings += 1;
  for (const group of groups) deleteStaffNotificationsUnreadCountFromORMByType(group);
  await Promise.allSettled(
    groups.map((group) =>
      createStaffNotificationsReading({
        data: { type: 'staff-notification-readings', attributes: { group, upTo } },
      }),
    ),
  );
  readings += 1;
  await refreshUnreadCounts();
}

/** Marks every group that still has unread notifications. */
export function markAllRead(upTo: string) {
  const counts = getActivitiesUnreadCount(store.getState());
  const unread = Object.values(STAFF_NOTIFICATION_GROUP).filter((group) => counts[group]);
  if (unread.length) void markRead(unread, upTo);
}
