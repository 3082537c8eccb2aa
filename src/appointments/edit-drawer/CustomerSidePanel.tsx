/*
 * Shows the client panel beside the appointment drawer and publishes the combined width of both.
 * The panel reports its own width, which sizes this view and feeds the shared width store.
 */
import { type ComponentProps, useEffect, useState } from 'react';
import {
  APPOINTMENT_DRAWER_WIDTH,
  appointmentDrawerWidthStore,
} from '#src/appointments/view-drawer/appointmentDrawerWidthStore.ts';
import {
  CUSTOMER_PANEL_WIDTH_NARROW,
  CUSTOMER_PANEL_WIDTH_WIDE,
  CustomerPanel,
} from '#src/clients/shared/CustomerPanel.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';

/** Tells other views how much of the screen the drawer takes. */
export function useAppointmentDrawerWidth({ customerLeftPanelWidth }: { customerLeftPanelWidth: number }) {
  useEffect(() => {
    appointmentDrawerWidthStore.setDrawerWidth(customerLeftPanelWidth + APPOINTMENT_DRAWER_WIDTH);
    // Runs on unmount, so other views stop leaving room for a closed drawer, and also just before
    // a changed width is set.
    return () => appointmentDrawerWidthStore.setDrawerWidth(0);
  }, [customerLeftPanelWidth]);
}

interface CustomerSidePanelProps {
  customerId: string | null;
  canChangeCustomer: boolean;
  search: ComponentProps<typeof CustomerPanel>['search'];
}

export function CustomerSidePanel(panel: CustomerSidePanelProps) {
  // The condition picks the first width only: wide with a client or an open search, otherwise
  // narrow. Later changes come from the panel through setWidth.
  const [width, setWidth] = useState<number>(
    panel.customerId || panel.search.isOpen ? CUSTOMER_PANEL_WIDTH_WIDE : CUSTOMER_PANEL_WIDTH_NARROW,
  );
  useAppointmentDrawerWidth({ customerLeftPanelWidth: width });
  return (
    <Drawer.View.Secondary width={width}>
      <CustomerPanel {...panel} setPanelWidth={setWidth} />
    </Drawer.View.Secondary>
  );
}
