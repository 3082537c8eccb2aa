import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { permittedAction } from '#src/accounts/access/permittedAction.ts';
import { APPOINTMENT_DRAWER_PATHS } from '#src/appointments/shared/appointmentDrawerPaths.ts';
import type { AppointmentSummary } from '#src/appointments/shared/AppointmentSummary.ts';
import { useCanEditAppointment } from '#src/appointments/shared/useCanEditAppointment.ts';
import { __ } from '#src/appointments/texts.ts';
import { isFinalBookingStatus } from '#src/appointments/wire.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { CalendarClockIcon } from '#src/design-icons/CalendarClockIcon.tsx';
import { DotsThreeIcon } from '#src/design-icons/DotsThreeIcon.tsx';
import { RepeatIcon } from '#src/design-icons/RepeatIcon.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { Dropdown } from '#src/design-system/dropdown/Dropdown.tsx';
import { DropdownItems } from '#src/design-system/dropdown/DropdownItems.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';

export interface ViewDrawerMenuItem {
  key: string;
  title: string;
  prefixIcon?: DesignIconComponent;
  onAction: () => unknown;
}

type Entry = (appointment: AppointmentSummary) => ViewDrawerMenuItem | null;

const useSetAsRepeating: Entry = ({ primaryBooking }) => {
  const { canEditAppointment } = useCanEditAppointment({ bookingStatus: primaryBooking.status });
  if (!canEditAppointment) return null;
  return {
    key: 'set-as-repeating',
    title: __('Set as repeating'),
    prefixIcon: RepeatIcon,
    onAction: () => navigateTo(APPOINTMENT_DRAWER_PATHS.repeatUrl(window.location, primaryBooking.id)),
  };
};

const useReschedule: Entry = ({ appointmentId, primaryBooking }) => {
  const { canBookAppointments } = usePermissions();
  const goesByAppointment = useFlag('MURVEX_APPOINTMENT_RESCHEDULE_GQL_ENABLED');
  if (isFinalBookingStatus(primaryBooking.status)) return null;
  const { rescheduleAppointmentUrl, rescheduleUrl } = APPOINTMENT_DRAWER_PATHS;
  return {
    key: 'reschedule-drop-down',
    title: __('Reschedule'),
    prefixIcon: CalendarClockIcon,
    onAction: permittedAction(canBookAppointments, () =>
      navigateTo(
        goesByAppointment
          ? rescheduleAppointmentUrl(window.location, appointmentId)
          : rescheduleUrl(window.location, primaryBooking.id),
      ),
    ),
  };
};

/** What can be done with an appointment as it stands. */
export const useMenuItems = (appointment: AppointmentSummary) =>
  [useSetAsRepeating(appointment), useReschedule(appointment)].filter((item) => item !== null);

export function OptionsMenu({ items }: { items: readonly ViewDrawerMenuItem[] }) {
  return (
    <Dropdown
      placement="bottom end"
      popoverHeader={__('Options')}
      onAction={(chosen) => items.find(({ key }) => key === chosen)?.onAction()}
      triggerComponent={(ref, props) => (
        <Drawer.DesktopAction ref={ref} {...props} icon={DotsThreeIcon}>
          {__('Options')}
        </Drawer.DesktopAction>
      )}
    >
      {items.map(({ key, title, prefixIcon: ItsIcon }) => (
        <Dropdown.Item key={key} qaType={key} textValue={title}>
          <DropdownItems.Inline title={title} prefix={ItsIcon && <ItsIcon />} />
        </Dropdown.Item>
      ))}
    </Dropdown>
  );
}
