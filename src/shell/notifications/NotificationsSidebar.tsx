/*
 * Shows the notifications drawer, whose body is a fixed empty state. The drawer is open for as
 * long as this component is mounted, because isOpen is constantly true. Closing therefore goes
 * through closeDrawer from DrawerContext, and there is no local state to keep in step with it.
 */
import { use } from 'react';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { __ } from '#src/shell/texts.ts';

/** What happened in the business while the person looked elsewhere. */
export default function NotificationsSidebar() {
  const { closeDrawer } = use(DrawerContext);
  return (
    <Drawer isOpen onClose={closeDrawer} aria-label={__('Notifications')}>
      <Drawer.View.Primary>
        <Drawer.HeaderFlow
          content={<Drawer.Title.Content title={__('Notifications')} />}
          suffix={<Drawer.HeaderFlow.Close />}
        />
        <Drawer.Body isPadded>
          <EmptyState
            about="news"
            isWhole
            header={__('Nothing new')}
            description={__('New bookings, changes and reviews will show up here.')}
          />
        </Drawer.Body>
      </Drawer.View.Primary>
    </Drawer>
  );
}
