/*
 * Connects two counters to buttons that the caller draws. Each component reads its count from a
 * context and passes it, with what a press should do, to the `button` function.
 */
import { type ReactNode, use } from 'react';
import { NewsDrawerContext } from '#src/core/notices/NewsDrawerContext.ts';
import { NotificationsSidebarContext } from '#src/core/notices/NotificationsSidebarContext.ts';
import { alertsUrl } from '#src/core/paths/generalPaths.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';

interface CounterButtonProps {
  button: (counter: { count: number; onAction: () => void; linkTo?: string }) => ReactNode;
}

/**
 * Without an `openDrawer` in the context, a press does nothing.
 */
export function NewsCounterButton({ button }: CounterButtonProps) {
  const { unreadAlertsCount, openDrawer } = use(NewsDrawerContext);
  return button({ count: unreadAlertsCount, onAction: () => openDrawer?.() });
}

/**
 * Offers the same address as a link and as an action, so the caller can draw either.
 */
export function NotificationsCounterButton({ button }: CounterButtonProps) {
  const { count = 0 } = use(NotificationsSidebarContext).counters;
  const linkTo = useLocationValue(alertsUrl);
  return button({ count, linkTo, onAction: () => navigateTo(linkTo) });
}
