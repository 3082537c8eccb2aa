import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';
import type { StaffNotificationType } from '#src/engagement/wire.ts';
import { paramNames } from '#src/core/rest/paramNames.ts';

/** Something that happened, with as much of it as the person may see. */
export interface StaffNotification {
  id: string;
  type: StaffNotificationType;
  createdAt: string;
  isUnread: boolean;
  clientName?: string;
  /** The team members whose work it concerns. */
  employeeNames: readonly string[];
  /** The colleague who did it. */
  byName?: string;
  startsAt?: string;
  amount?: string;
  rating?: number;
  text?: string;
  productName?: string;
  locationName?: string;
  bookingId?: string;
  orderNumber?: string;
  saleId?: string;
  productId?: string;
}

interface PageQuery {
  /** Without one, all groups. */
  group?: string;
  /** The oldest notification that has been loaded. */
  before?: string;
  limit: number;
}

const api = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          staffNotifications: {
            url: 'staff-notifications',
            operations: [
              ['list', { queryParams: paramNames<PageQuery>({ group: true, before: true, limit: true }) }],
            ],
          },
          staffNotificationsUnreadCount: {
            url: 'staff-notifications-unread-count',
            operations: [['single-read', { ignoreOffline: true }]],
          },
          staffNotificationsReading: { url: 'staff-notifications/read', operations: ['create'] },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'staff-notifications-api',
  ),
);

export const { readStaffNotificationsUnreadCount, createStaffNotificationsReading } = api;

/** The newest first. */
export async function readNotifications(query: PageQuery): Promise<StaffNotification[]> {
  const { body } = await api.readStaffNotificationsList<{
    data: { id: string; attributes: Omit<StaffNotification, 'id'> }[];
  }>({ ...query, updateStore: false });
  return body.data.map(({ id, attributes }) => ({ ...attributes, id }));
}
