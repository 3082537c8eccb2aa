/*
 * Renders the header's buttons for messages, news and notifications. Each depends on something
 * different: a component in the registry, a function in the news context, or a registered route.
 * The counter buttons supply the count and the action or link, and the functions given to them
 * turn these into an `InboxButton`.
 */
import { type ComponentType, use } from 'react';
import { NewsDrawerContext } from '#src/core/notices/NewsDrawerContext.ts';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import type { LoadableView } from '#src/core/registry/loadableWithRetry.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { openedNext } from '#src/core/registry/openedNext.ts';
import { ALERTS_SEGMENT } from '#src/core/routing/drawerPath.ts';
import { BellIcon } from '#src/design-icons/BellIcon.tsx';
import { MegaphoneIcon } from '#src/design-icons/MegaphoneIcon.tsx';
import { InboxButton } from '#src/shared-ui/navigation/InboxButton.tsx';
import { __ } from '#src/shell/texts.ts';
import { NewsCounterButton, NotificationsCounterButton } from './counterButtons.tsx';
import { labelWithCount } from './labelWithCount.ts';

/** Waits until the current page has loaded, and does nothing if the browser saves data. */
function preloadConnectRoot() {
  // Looked up at the time of the call, because the area may register after this module has loaded.
  const messages = moduleRegistry.getFeatures().find(({ ROOT_URL }) => ROOT_URL?.startsWith('/messages'));
  // `RootView` needn't be a loadable view, so `preload` is treated as optional.
  const preload = (messages?.RootView as Partial<LoadableView<object>> | undefined)?.preload;
  // Only queues the function; nothing is loaded at this point.
  if (preload) openedNext.add(preload);
}

/**
 * The registry's component is cast to this type, so a button registered under that name has to
 * accept these two properties.
 */
type ConnectButton = ComponentType<{ variant: 'desktop' | 'mobile'; preloadConnectRoot: () => void }>;

/** Leads to the clients' messages, once their area has registered its button. */
export function ConnectNavigationButton({ variant }: { variant: 'desktop' | 'mobile' }) {
  const Connect = moduleRegistry.getComponent('ConnectNavigationButton')?.component as
    | ConnectButton
    | undefined;
  // Until a button is registered the boundary stays empty. It surrounds this button alone, so news
  // and notifications are outside it.
  return (
    <AsideBoundary>
      {Connect && <Connect variant={variant} preloadConnectRoot={preloadConnectRoot} />}
    </AsideBoundary>
  );
}

/** Messages, news and notifications with their unread numbers, if the person can open them. */
export function InboxButtons({ variant }: { variant: 'desktop' | 'mobile' }) {
  // The context's function doubles as the sign that news can be opened, so there is no separate
  // flag to keep in step.
  const hasNews = use(NewsDrawerContext).openDrawer !== undefined;
  // Label and badge get the same `count`, so what is read aloud agrees with what is seen. News
  // runs an action, while notifications follow a link.
  return (
    <>
      <ConnectNavigationButton variant={variant} />
      {hasNews && (
        <NewsCounterButton
          button={({ count, onAction }) => (
            <InboxButton
              label={labelWithCount(__('News'), count)}
              icon={MegaphoneIcon}
              badgeValue={count}
              onAction={onAction}
            />
          )}
        />
      )}
      {moduleRegistry.hasRoute(ALERTS_SEGMENT) && (
        <NotificationsCounterButton
          button={({ count, linkTo }) => (
            <InboxButton
              label={labelWithCount(__('Notifications'), count)}
              icon={BellIcon}
              badgeValue={count}
              linkTo={linkTo}
            />
          )}
        />
      )}
    </>
  );
}
