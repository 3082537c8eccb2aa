import { NOTIFICATION_PLACEMENT, type NotificationPlacement } from './placementNotifications.ts';

/** The notices that compete for the same place. The one with the highest priority is shown. */
const PRIORITIES = { reviewMissingBillingDetails: 20, unfinishedGuides: 10 } as const;

export type PlacementNotificationType = keyof typeof PRIORITIES;

interface PlacementConfig {
  placementId: NotificationPlacement;
  notificationId: PlacementNotificationType;
  priority: number;
}

const configsAt = (placementId: NotificationPlacement) =>
  Object.fromEntries(
    Object.entries(PRIORITIES).map(([notificationId, priority]) => [
      notificationId,
      { placementId, notificationId, priority },
    ]),
  ) as Record<PlacementNotificationType, PlacementConfig>;

/** `PLACEMENT_NOTIFICATION_CONFIGS.MOBILE_TOP.unfinishedGuides`: adds that notice there, and removes it. */
export const PLACEMENT_NOTIFICATION_CONFIGS = {
  DESKTOP_TOP: configsAt(NOTIFICATION_PLACEMENT.DESKTOP_TOP),
  DESKTOP_NAVIGATION_HEADER: configsAt(NOTIFICATION_PLACEMENT.DESKTOP_NAVIGATION_HEADER),
  MOBILE_TOP: configsAt(NOTIFICATION_PLACEMENT.MOBILE_TOP),
};

export const getPlacementNotificationConfig = (
  placement: NotificationPlacement,
  type: PlacementNotificationType,
) => PLACEMENT_NOTIFICATION_CONFIGS[placement][type];
