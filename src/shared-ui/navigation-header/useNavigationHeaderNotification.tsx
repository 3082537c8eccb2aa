import { useEffect } from 'react';
import {
  getPlacementNotificationConfig,
  type PlacementNotificationType,
} from '#src/core/notices/placementConfigs.ts';
import { placementNotificationsStore } from '#src/core/notices/placementNotifications.ts';
import { useIsPhoneLayout } from '#src/shared-ui/viewport/useIsPhoneLayout.ts';
import { MobileTopAction } from './MobileTopAction.tsx';
import { NavigationHeaderAction, type NoticeActionProps } from './NavigationHeaderAction.tsx';

interface HeaderNotice extends Pick<NoticeActionProps, 'icon' | 'onAction'> {
  title?: string;
  /** What to do, in place of the title. */
  actionText?: string;
  overrideVariant?: NoticeActionProps['variant'];
}

/**
 * A notice over the pages for as long as the view is there and both are given. It moves between the bar of wide screens
 * and the top of a phone's. Keep the same `variant` from rendering to rendering.
 */
export function useNavigationHeaderNotification({
  variant: notice,
  type,
}: {
  variant?: HeaderNotice | null;
  type?: PlacementNotificationType | null;
}) {
  const isPhone = useIsPhoneLayout();
  useEffect(() => {
    if (!notice || !type) return undefined;
    const config = getPlacementNotificationConfig(isPhone ? 'MOBILE_TOP' : 'DESKTOP_NAVIGATION_HEADER', type);
    const { placementId, notificationId, priority } = config;
    const { title = '', actionText = title, icon, onAction, overrideVariant = 'warning' } = notice;
    const Action = isPhone ? MobileTopAction : NavigationHeaderAction;
    const content = <Action label={actionText} icon={icon} variant={overrideVariant} onAction={onAction} />;
    placementNotificationsStore.add({ placementId, notification: { notificationId, priority, content } });
    return () => placementNotificationsStore.remove({ placementId, notificationId });
  }, [notice, type, isPhone]);
}
