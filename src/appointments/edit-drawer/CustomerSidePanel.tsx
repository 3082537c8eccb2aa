import { memo, useEffect, useState } from 'react';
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
import { useAppointmentDrawer } from './AppointmentDrawerContext.ts';

/** Tells other views how much of the screen the drawer takes. */
export function useAppointmentDrawerWidth({ customerLeftPanelWidth }: { customerLeftPanelWidth: number }) {
  useEffect(() => {
    appointmentDrawerWidthStore.setDrawerWidth(customerLeftPanelWidth + APPOINTMENT_DRAWER_WIDTH);
    return () => appointmentDrawerWidthStore.setDrawerWidth(0);
  }, [customerLeftPanelWidth]);
}

/** Shows who the appointment is for. Once its checkout has begun, the client can't be changed. */
export function useCustomerPanelProps() {
  const { appointmentDetails, changeDetails } = useAppointmentDrawer();
  return {
    customerId: appointmentDetails.customerId,
    canChangeCustomer: !appointmentDetails.bookingSaleId,
    onCustomerChange: (customerId: string | null) => changeDetails({ customerId }),
  };
}

export const CustomerSidePanel = memo(function CustomerSidePanel({
  unsafeCustomerPickerOpen,
}: {
  unsafeCustomerPickerOpen: boolean;
}) {
  const panel = useCustomerPanelProps();
  const [width, setWidth] = useState<number>(
    panel.customerId || unsafeCustomerPickerOpen ? CUSTOMER_PANEL_WIDTH_WIDE : CUSTOMER_PANEL_WIDTH_NARROW,
  );
  useAppointmentDrawerWidth({ customerLeftPanelWidth: width });
  return (
    <Drawer.View.Secondary width={width}>
      <CustomerPanel {...panel} isPickerOpen={unsafeCustomerPickerOpen} setPanelWidth={setWidth} />
    </Drawer.View.Secondary>
  );
});
