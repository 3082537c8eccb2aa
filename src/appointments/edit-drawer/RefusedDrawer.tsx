/*
 * Fills a drawer with one message and a close button, for addresses that can't be acted on.
 */
import { use } from 'react';
import { __ } from '#src/appointments/texts.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';

/** Shown when the address asks to book or change an appointment and that isn't allowed. */
export function RefusedDrawer({ header, isForbidden = false }: { header: string; isForbidden?: boolean }) {
  // Closing leaves the whole journey, as there is no earlier step to return to here.
  const { navigateBackToFirstDrawerInJourney } = use(DrawerContext);
  // The forbidden variant changes the picture and adds the advice about permissions; otherwise
  // description is false and there is no advice.
  return (
    <Drawer isOpen onClose={navigateBackToFirstDrawerInJourney} aria-label={header}>
      <Drawer.View.Primary>
        <Drawer.HeaderFlow suffix={<Drawer.HeaderFlow.Close />} />
        <Drawer.Body isPadded css={{ justifyContent: 'center' }}>
          <EmptyState
            isWhole
            about={isForbidden ? 'forbidden' : 'calendar'}
            header={header}
            description={isForbidden && __('Ask the owner to change your permissions.')}
          />
        </Drawer.Body>
      </Drawer.View.Primary>
    </Drawer>
  );
}
