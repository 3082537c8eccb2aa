/*
 * Swaps an open drawer for a minimised bar whenever the address says that a pick is running, and
 * back again when it ends. Exactly one of the two is open at a time. Tapping the bar ends the
 * pick, which reopens the drawer, whereas closing the drawer goes through the routing context.
 */
import { type ReactNode, use, useEffect } from 'react';
import { __ } from '#src/appointments/texts.ts';
import {
  APPOINTMENT_DRAWER_WIDTH,
  appointmentDrawerWidthStore,
} from '#src/appointments/view-drawer/appointmentDrawerWidthStore.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { DrawerMinimized } from '#src/design-system/drawer-minimized/DrawerMinimized.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { Spinner } from '#src/design-system/feedback/Spinner.tsx';
import { useAppointmentGroupDrawerContext } from './AppointmentGroupDrawerContext.ts';
import { stopPicking, useIsPicking } from './groupNavigation.ts';

interface PickingDrawerProps {
  /** The text that stays visible while the drawer is minimised. */
  label: string;
  description?: string;
  children: ReactNode;
}

/** A drawer that steps aside while an appointment or a time is picked on the calendar. */
export function PickingDrawer({ label, description, children }: PickingDrawerProps) {
  const { closeDrawer } = use(DrawerContext);
  const { shouldShowCalendarLoader } = useAppointmentGroupDrawerContext();
  const isPicking = useIsPicking();
  // The drawer's width is published only while it is open. The cleanup resets it to 0 both when a
  // pick starts and when the component unmounts; otherwise the store would keep the width of a
  // drawer that is no longer there.
  useEffect(() => {
    if (isPicking) return undefined;
    appointmentDrawerWidthStore.setDrawerWidth(APPOINTMENT_DRAWER_WIDTH);
    return () => appointmentDrawerWidthStore.setDrawerWidth(0);
  }, [isPicking]);

  return (
    <>
      <Drawer isOpen={!isPicking} onClose={closeDrawer}>
        {children}
      </Drawer>
      <DrawerMinimized
        isOpen={isPicking}
        label={label}
        description={description}
        suffix={shouldShowCalendarLoader && <Spinner aria-label={__('Saving')} />}
        onAction={stopPicking}
      />
    </>
  );
}
