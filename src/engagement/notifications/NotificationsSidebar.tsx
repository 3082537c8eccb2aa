import { use, useEffect, useRef, useState } from 'react';
import {
  type NotificationCounters,
  NotificationsSidebarContext,
} from '#src/core/notices/NotificationsSidebarContext.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { ArrowLeftIcon } from '#src/design-icons/ArrowLeftIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { __ } from '#src/engagement/texts.ts';
import { type MenuGroup, NOTIFICATION_SIDEBAR_GROUPS } from './notificationGroups.ts';
import { NotificationList } from './NotificationList.tsx';
import { markAllRead } from './unreadCounts.ts';

interface NotificationGroupMenuProps {
  active: string | undefined;
  counters?: NotificationCounters;
  onChange: (group: MenuGroup) => void;
}

export const NotificationGroupMenu = ({ active, counters = {}, onChange }: NotificationGroupMenuProps) => (
  <Drawer.CompactMenu>
    {NOTIFICATION_SIDEBAR_GROUPS.map((group) => (
      <Drawer.CompactMenu.Item
        key={group.key}
        qaType={`notification-group-${group.key}`}
        text={group.title}
        icon={group.icon}
        badgeValue={counters[group.key] || undefined}
        isSelected={active === group.key}
        onAction={() => onChange(group)}
      />
    ))}
  </Drawer.CompactMenu>
);

/** Closing the list after its last new entry was in view marks everything as read. */
function useReadingThrough() {
  const seenUpTo = useRef<string>(undefined);
  useEffect(
    () => () => {
      if (seenUpTo.current) markAllRead(seenUpTo.current);
    },
    [],
  );
  return useStableCallback((newestId: string) => {
    seenUpTo.current = newestId;
  });
}

/** What happened in the salon while the person looked elsewhere. */
export default function NotificationsSidebar() {
  const { closeDrawer } = use(DrawerContext);
  const { counters } = use(NotificationsSidebarContext);
  const [group, setGroup] = useState<MenuGroup>();
  const noteReadThrough = useReadingThrough();
  return (
    <Drawer isOpen onClose={closeDrawer} aria-label={__('Notifications')}>
      <Drawer.View.Secondary width={Drawer.DRAWER_SECONDARY_WIDTHS.menu} backgroundColor="faded">
        <Drawer.HeaderFlow content={<Drawer.HeaderFlow.Title label={__('Notifications')} />} />
        <Drawer.Body css={{ paddingInline: '150' }}>
          <NotificationGroupMenu active={group?.key} counters={counters} onChange={setGroup} />
        </Drawer.Body>
      </Drawer.View.Secondary>
      <Drawer.View.Primary>
        <Drawer.HeaderFlow
          content={
            group ? (
              <Button
                variant="tertiary"
                icon={ArrowLeftIcon}
                iconPosition="left"
                onAction={() => setGroup(undefined)}
              >
                {__('All notifications')}
              </Button>
            ) : (
              <Drawer.HeaderFlow.Title label={__('All notifications')} />
            )
          }
          suffix={<Drawer.HeaderFlow.Close />}
        />
        <Drawer.Body isPadded css={{ paddingBlockStart: '0' }}>
          <NotificationList key={group?.key} group={group} onReadThrough={noteReadThrough} />
        </Drawer.Body>
      </Drawer.View.Primary>
    </Drawer>
  );
}
