import { useEffect, useRef } from 'react';
import { logInfo } from '#src/core/monitoring/reportError.ts';
import { useRouterLocation } from '#src/core/routing/useRouterLocation.ts';

/** What a page knows that was opened from a push message. */
interface PushNavigationState {
  notificationId?: string;
  notificationType?: string;
  resourceId?: string;
  resourceType?: string;
  notificationTypeLog?: string;
  pushNavigation?: boolean;
}

interface Receiver {
  providerId: string | undefined;
  providerCountryCode: string | undefined;
  userId: string | undefined;
}

/** Records, only once, that somebody came from a push message. */
export function usePushNotificationTracking({
  providerId,
  providerCountryCode: countryCode,
  userId,
}: Receiver) {
  const logged = useRef<string>(undefined);
  const state = useRouterLocation().state as PushNavigationState | undefined;
  useEffect(() => {
    const {
      notificationId = 'unknown',
      notificationType = 'unknown',
      resourceId = 'unknown',
      resourceType = 'unknown',
      notificationTypeLog: notification = 'unknown',
      pushNavigation = false,
    } = state ?? {};
    if (!pushNavigation || notificationId === logged.current || !countryCode || !providerId || !userId)
      return;
    logged.current = notificationId;
    const message = { notification, notificationId, notificationType, resourceId, resourceType };
    logInfo('push-notification received', { ...message, countryCode, providerId, userId });
  }, [state, countryCode, providerId, userId]);
}
