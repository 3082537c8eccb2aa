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
  /** Says what to do, instead of the title. */
  actionText?: string;
  overrideVariant?: NoticeActionProps['variant'];
}

/**
 * Shows a notice above the pages while the view is mounted and both arguments are set. It appears in the bar on wide
 * screens and at the top on a phone. Keep the identity of `variant` stable between renders.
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
