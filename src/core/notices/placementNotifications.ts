/*
 * Keeps the notices of each placement in one shared store, in the order in which they were first
 * added. Features add and remove them by placement and id, and `usePlacementNotifications` gives
 * the shell a list whose content is ready to draw. That list isn't sorted: `topByPriority` does
 * this separately, on a copy.
 */
import { type ReactNode, useMemo } from 'react';
import { createResettableStore } from '#src/core/store/createResettableStore.ts';

export const NOTIFICATION_PLACEMENT = {
  DESKTOP_TOP: 'DESKTOP_TOP',
  DESKTOP_NAVIGATION_HEADER: 'DESKTOP_NAVIGATION_HEADER',
  MOBILE_TOP: 'MOBILE_TOP',
} as const;
export type NotificationPlacement = keyof typeof NOTIFICATION_PLACEMENT;

interface PlacementNotification {
  notificationId: string;
  /** The notice with the highest priority is shown first. */
  priority: number;
  /**
   * A function gets a handle with which the notice can remove itself.
   */
  content: ReactNode | ((handles: { closeNotification: () => void }) => ReactNode);
}

interface Address {
  placementId: NotificationPlacement;
  notificationId: string;
}

type Notifications = readonly PlacementNotification[];
/**
 * One shared list, so that an empty placement gives the same reference each time and the hook's
 * memo holds.
 */
const NONE: Notifications = [];

/** Notices that features put into the shell: `add({ placementId, notification })`, and `remove` when they are over. */
export const placementNotificationsStore = createResettableStore(
  (): { [placement in NotificationPlacement]?: Notifications } => ({}),
  ({ get, set }) => ({
    add({
      placementId,
      notification,
    }: Pick<Address, 'placementId'> & { notification: PlacementNotification }) {
      const { notificationId } = notification;
      const known = get()[placementId] ?? NONE;
      const isKnown = known.some((other) => other.notificationId === notificationId);
      // Within a placement an id occurs once. A repeated one is replaced where it stands, which
      // keeps its rank among equal priorities.
      const inItsPlace = known.map((other) =>
        other.notificationId === notificationId ? notification : other,
      );
      set({ [placementId]: isKnown ? inItsPlace : [...known, notification] });
      return notificationId;
    },
    remove({ placementId, notificationId }: Address) {
      const known = get()[placementId] ?? NONE;
      // An id that isn't there changes nothing in the list's content, so removing twice does no
      // harm.
      set({ [placementId]: known.filter((other) => other.notificationId !== notificationId) });
    },
  }),
);

/** A placement's notices, ready to be drawn. */
export function usePlacementNotifications({ id }: { id: NotificationPlacement }) {
  const notifications = placementNotificationsStore((state) => state[id] ?? NONE);
  // Content functions run again only when the placement or its list changes, not on every render.
  return useMemo(
    () =>
      notifications.map((notification) => {
        const { notificationId, content } = notification;
        if (typeof content !== 'function') return { ...notification, content };
        // Bound to this placement: the same id elsewhere stays.
        const closeNotification = () =>
          placementNotificationsStore.remove({ placementId: id, notificationId });
        return { ...notification, content: content({ closeNotification }) };
      }),
    [id, notifications],
  );
}

/** With equal priorities, the first one added wins. */
export const topByPriority = <Item extends { priority: number }>(
  items: readonly Item[],
  n = Infinity,
): Item[] => items.toSorted((a, b) => b.priority - a.priority).slice(0, n);
