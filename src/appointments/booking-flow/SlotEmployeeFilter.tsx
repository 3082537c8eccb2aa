/*
 * Picks one of three views from the drawer's items: nothing when none of them needs a team member,
 * a button when they don't share a single value, and otherwise a select. The select reports an id,
 * or an empty one for anybody. The button leaves it to the caller to offer a choice per item.
 */
import { useCanEmployeeProvideServices } from '#src/appointments/booking-items/itemEmployees.ts';
import { useAppointmentDrawer } from '#src/appointments/edit-drawer/AppointmentDrawerContext.ts';
import { EmployeeSelect } from '#src/appointments/item-editor/EmployeeSelect.tsx';
import { __ } from '#src/appointments/texts.ts';
import { UsersIcon } from '#src/design-icons/UsersIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';

interface SlotEmployeeFilterProps {
  handleMultipleEmployeesClick: () => void;
  /** Empty for anybody. */
  slotFilterEmployeeId?: string;
  onSlotFilterEmployeeChange?: (employeeId: string) => void;
}

/** Whose free times are shown. */
export function SlotEmployeeFilter(props: SlotEmployeeFilterProps) {
  const { handleMultipleEmployeesClick, slotFilterEmployeeId, onSlotFilterEmployeeChange: onChange } = props;
  const items = useAppointmentDrawer().appointmentDetails.bookingItems;
  const provides = useCanEmployeeProvideServices();
  // An item must say `false` outright; one with the field missing still counts as needing a team
  // member.
  if (items.length && items.every(({ employeeRequired }) => employeeRequired === false)) return null;

  // Missing and null become one value, so two unassigned items give one entry and the select,
  // while an assigned and an unassigned item give two and the button.
  const ids = [...new Set(items.map(({ employeeId }) => employeeId ?? null))];
  if (ids.length !== 1) {
    return (
      <Button
        variant="secondary"
        size="l"
        icon={UsersIcon}
        iconPosition="left"
        onAction={handleMultipleEmployeesClick}
      >
        {__('Multiple team members')}
      </Button>
    );
  }
  return (
    <EmployeeSelect
      label={__('Team member')}
      isLabelHidden
      nobody={__('Any team member')}
      value={onChange ? slotFilterEmployeeId : ids[0]}
      provides={provides}
      onChange={(member) => onChange?.(member?.id ?? '')}
    />
  );
}
