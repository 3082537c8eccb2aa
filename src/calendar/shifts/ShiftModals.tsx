/*
 * Puts the two shift editors behind modal routes with one shared permission gate. A route takes
 * the employee, location and date from its address and asks whether the person may edit that
 * employee's shifts. If so, it renders the editor for that day; if not, it shows a permission
 * toast and closes with a redirect.
 */
import { type ComponentType, useEffect, useEffectEvent } from 'react';
import { SHIFT_MODALS } from '#src/calendar/paths.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { useDayOrToday } from './dayAndTimeFields.tsx';
import { DayShiftsEditor } from './DayShiftsEditor.tsx';
import { SHIFT_DAY_PARAMETERS } from './openShiftEditors.ts';
import { RepeatingShiftsEditor } from './RepeatingShiftsEditor.tsx';
import { useRosterRights } from './useRosterRights.ts';
import type { ShiftDay } from './workingHours.ts';

function routeOf(
  Editor: ComponentType<{ day: ShiftDay } & Pick<RoutedModalProps, 'closeModal'>>,
  key: string,
) {
  function Permitted({ match, closeModal }: RoutedModalProps) {
    const { employeeId = '', locationId = '' } = match.params;
    const date = useDayOrToday(match.params.date);
    const isPermitted = useRosterRights().mayEdit(employeeId);
    // As an effect event, this reads the latest closeModal without being a dependency. The effect
    // therefore runs again when the permission changes, but not when closeModal is merely a new
    // function, which would repeat the toast.
    const refuse = useEffectEvent(() => {
      toastService.addPermissionToast();
      closeModal({ redirect: true });
    });
    useEffect(() => {
      if (!isPermitted) refuse();
    }, [isPermitted]);
    const day = { employeeId, locationId, date };
    // The key joins employee, location and date, so a different day in the address mounts a fresh
    // editor instead of keeping the state of the previous day.
    return isPermitted && <Editor key={Object.values(day).join()} day={day} closeModal={closeModal} />;
  }
  return createModalRoute(Permitted, key, SHIFT_DAY_PARAMETERS);
}

const DayShiftsModal = routeOf(DayShiftsEditor, SHIFT_MODALS.DAY);
const RepeatingShiftsModal = routeOf(RepeatingShiftsEditor, SHIFT_MODALS.REPEATING);

/** The modals that edit shifts, over the calendar or the roster. */
export default function ShiftModals() {
  return (
    <>
      <DayShiftsModal.Route />
      <RepeatingShiftsModal.Route />
    </>
  );
}
