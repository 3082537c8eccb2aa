import { type ComponentType, use } from 'react';
import { NewsDrawerContext } from '#src/core/notices/NewsDrawerContext.ts';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import type { LoadableView } from '#src/core/registry/loadableWithRetry.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { ALERTS_SEGMENT } from '#src/core/routing/drawerPath.ts';
import { BellIcon } from '#src/design-icons/BellIcon.tsx';
import { MegaphoneIcon } from '#src/design-icons/MegaphoneIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { __ } from '#src/shell/texts.ts';
import { Badged } from './Badged.tsx';
import { NewsCounterButton, NotificationsCounterButton } from './counterButtons.tsx';
import type { EntryProps } from './entryProps.ts';
import { labelWithCount } from './labelWithCount.ts';

const InboxButton = ({ label, icon: ItsIcon, badgeValue, ...action }: Omit<EntryProps, 'ref'>) => (
  <Button
    variant="tertiary"
    isLabelHidden
    customIcon={
      <Badged badgeValue={badgeValue}>
        <ItsIcon />
      </Badged>
    }
    {...action}
  >
    {labelWithCount(label, badgeValue)}
  </Button>
);

function preloadConnectRoot() {
  const messages = moduleRegistry.getFeatures().find(({ ROOT_URL }) => ROOT_URL?.startsWith('/messages'));
  void (messages?.RootView as Partial<LoadableView<object>> | undefined)?.preload?.();
}

type ConnectButton = ComponentType<{ variant: 'desktop' | 'mobile'; preloadConnectRoot: () => void }>;

/** The way to the clients' messages, once their area has signed its button in. */
export function ConnectNavigationButton({ variant }: { variant: 'desktop' | 'mobile' }) {
  const Connect = moduleRegistry.getComponent('ConnectNavigationButton')?.component as
    | ConnectButton
    | undefined;
  return <AsideBoundary>{Connect && <Connect {...{ variant, preloadConnectRoot }} />}</AsideBoundary>;
}

/** Messages, news and notifications with what is unread, as far as they lead somewhere. */
export function InboxButtons({ variant }: { variant: 'desktop' | 'mobile' }) {
  const hasNews = use(NewsDrawerContext).openDrawer !== undefined;
  return (
    <>
      <ConnectNavigationButton variant={variant} />
      {hasNews && (
        <NewsCounterButton
          button={({ count, onAction }) => (
            <InboxButton label={__('News')} icon={MegaphoneIcon} badgeValue={count} onAction={onAction} />
          )}
        />
      )}
      {moduleRegistry.hasRoute(ALERTS_SEGMENT) && (
        <NotificationsCounterButton
          button={({ count, linkTo }) => (
            <InboxButton label={__('Notifications')} icon={BellIcon} badgeValue={count} linkTo={linkTo} />
          )}
        />
      )}
    </>
  );
}
