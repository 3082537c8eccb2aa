/*
 * Shows the notices registered for a named spot in the shell. PlacementNotifications reads those
 * of one placement, lets topByPriority limit them to n, and draws each through its children
 * function. TopNotice fixes that limit at one, and the exported components only choose the
 * placement and whether the desktop wrapper applies.
 */
import { Fragment, type ReactNode } from 'react';
import { isPhoneApp } from '#src/core/phone/bridge.ts';
import {
  type NotificationPlacement,
  topByPriority,
  usePlacementNotifications,
} from '#src/core/notices/placementNotifications.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { useIsPhoneLayout } from '#src/shared-ui/viewport/useIsPhoneLayout.ts';

type DrawnNotification = ReturnType<typeof usePlacementNotifications>[number];

interface PlacementNotificationsProps {
  /** The placement, and the maximum number of notices to show. */
  config: { id: NotificationPlacement; n?: number };
  isDesktop?: boolean;
  children?: (notification: DrawnNotification) => ReactNode;
}

/**
 * Used when the caller passes no children function. The key must sit on the outermost element,
 * because the results go straight into an array.
 */
const inItsOwnBlock = ({ notificationId, content }: DrawnNotification) => (
  <div key={notificationId}>{content}</div>
);

export function PlacementNotifications({
  config: { id, n },
  isDesktop = false,
  children = inItsOwnBlock,
}: PlacementNotificationsProps) {
  const notifications = topByPriority(usePlacementNotifications({ id }), n).map(children);
  // An empty list skips the Flex, so a placement without notices leaves no empty box in the page.
  return isDesktop && notifications.length > 0 ? <Flex gap="100">{notifications}</Flex> : notifications;
}

/**
 * A Fragment carries the key here, so a single notice gets no div around it.
 */
const TopNotice = ({ id, isDesktop }: { id: NotificationPlacement; isDesktop: boolean }) => (
  <PlacementNotifications config={{ id, n: 1 }} isDesktop={isDesktop}>
    {({ notificationId, content }) => <Fragment key={notificationId}>{content}</Fragment>}
  </PlacementNotifications>
);

export const DesktopTopNotifications = () => <TopNotice id="DESKTOP_TOP" isDesktop={!isPhoneApp()} />;

export const NavigationHeaderNotifications = () => <TopNotice id="DESKTOP_NAVIGATION_HEADER" isDesktop />;

/** Shows only the most important notice above the pages of the navigation. */
export const TopNotifications = () =>
  useIsPhoneLayout() ? <TopNotice id="MOBILE_TOP" isDesktop={false} /> : <DesktopTopNotifications />;
