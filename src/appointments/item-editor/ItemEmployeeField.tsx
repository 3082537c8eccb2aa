/*
 * Lets a user pick the team member of one booking item and sends the choice to the change log
 * store. The component takes the location from the drawer, hands it with the item to the hook, and
 * gets back the handler that turns a picked member into item changes. It keeps no local state: the
 * select shows item.employeeId, so a pick becomes visible when the changed item comes back as a
 * prop.
 */
import type { ReactNode } from 'react';
import { EmployeeHint } from '#src/appointments/availability/BookingHints.tsx';
import { useItemConflicts } from '#src/appointments/availability/scheduleConflictsStore.ts';
import type { BookingItem } from '#src/appointments/booking-items/BookingItem.ts';
import { useCanEmployeeProvideServices } from '#src/appointments/booking-items/itemEmployees.ts';
import { changesForEmployee, type Member } from '#src/appointments/booking-items/itemsFromMenu.ts';
import { getLevel } from '#src/appointments/booking-items/menu.ts';
import { appointmentChangeLogStore } from '#src/appointments/edit-drawer/appointmentChangeLogStore.ts';
import { useAppointmentDrawer } from '#src/appointments/edit-drawer/AppointmentDrawerContext.ts';
import { __ } from '#src/appointments/texts.ts';
import { EmployeeSelect } from './EmployeeSelect.tsx';
import { FieldWithHints } from './FieldWithHints.tsx';

export function useChangeEmployee({
  bookingItem,
  locationId,
}: {
  bookingItem?: BookingItem;
  locationId?: string;
}) {
  return {
    handleEmployeeChange(member: Member, source: string) {
      // Both are optional for callers, but the changes are worked out from the item and its
      // location. Without either, the pick is dropped and nothing is logged.
      if (!bookingItem || !locationId) return;
      appointmentChangeLogStore.updateBookingItem({
        operationType: 'updateSingle:employeeWasChanged',
        triggerComponent: `${source}:useChangeEmployee`,
      })(bookingItem.key, changesForEmployee(bookingItem, member, locationId));
    },
  };
}

interface ItemEmployeeFieldProps {
  item: BookingItem;
  label: string;
  labelDetail?: ReactNode;
  /** The name used in the change log. */
  source: string;
  children?: ReactNode;
}

export function ItemEmployeeField({ item, label, labelDetail, source, children }: ItemEmployeeFieldProps) {
  const { locationId } = useAppointmentDrawer();
  const { handleEmployeeChange } = useChangeEmployee({ bookingItem: item, locationId });
  // The flag of the pricing level wins even when it is false. The item's own flag counts when the
  // level isn't found or carries no flag. If an employee is required, the "No team member" text is
  // withheld from the select.
  const isRequired = getLevel(item.servicePricingLevelId)?.employeeRequired ?? item.employeeRequired;
  return (
    <FieldWithHints>
      <EmployeeSelect
        label={label}
        labelDetail={labelDetail}
        value={item.employeeId}
        nobody={isRequired ? undefined : __('No team member')}
        provides={useCanEmployeeProvideServices({ bookingItemKey: item.key })}
        availableIds={useItemConflicts(item.key)?.availableEmployeeIds}
        onChange={(member) => handleEmployeeChange(member, source)}
      />
      <EmployeeHint item={item} />
      {children}
    </FieldWithHints>
  );
}
