/*
 * Builds the action menu of an appointment. Each entry hook reads its own permissions, flags and
 * state and returns an item, or null where the action doesn't apply; useMenuItems runs them in
 * display order and drops the nulls. A missing right is handled in two ways: entries that use
 * useGuarded stay in the menu, while adding a form, repeating and viewing the sale are left out.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { permittedAction } from '#src/accounts/access/permittedAction.ts';
import { appointmentOrmActions } from '#src/appointments/data/appointmentOrmActions.ts';
import { useCanEditAppointment } from '#src/appointments/edit-drawer/useCanEditAppointment.ts';
import { useAppointmentGroupDrawerContext } from '#src/appointments/groups/AppointmentGroupDrawerContext.ts';
import { APPOINTMENT_DRAWER_PATHS } from '#src/appointments/paths.ts';
import type { AppointmentSummary } from '#src/appointments/shared/AppointmentSummary.ts';
import { __, p__ } from '#src/appointments/texts.ts';
import { isFinalBookingStatus } from '#src/appointments/wire.ts';
import { useInvoiceDrawerNavigation } from '#src/checkout/shared/useInvoiceDrawerNavigation.ts';
import { CONSULTATION_FORM_ROUTES } from '#src/clients/shared/consultationFormRoutes.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { ActivityIcon } from '#src/design-icons/ActivityIcon.tsx';
import { CalendarClockIcon } from '#src/design-icons/CalendarClockIcon.tsx';
import { CalendarRefreshIcon } from '#src/design-icons/CalendarRefreshIcon.tsx';
import { FileIcon } from '#src/design-icons/FileIcon.tsx';
import { MinusCircleIcon } from '#src/design-icons/MinusCircleIcon.tsx';
import { NotepadIcon } from '#src/design-icons/NotepadIcon.tsx';
import { ReceiptIcon } from '#src/design-icons/ReceiptIcon.tsx';
import { RepeatIcon } from '#src/design-icons/RepeatIcon.tsx';
import { UsersIcon } from '#src/design-icons/UsersIcon.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { useInvoiceControlPlacement } from './linkedSales.ts';
import { activityListView, NoteModal } from './modalRoutes.ts';

export interface ViewDrawerMenuItem {
  key: string;
  title: string;
  prefixIcon?: DesignIconComponent;
  onAction: () => unknown;
}

/**
 * Functions of this type may call hooks, so useMenuItems has to call each of them at every render
 * and in the same order. Whether an entry appears is decided by its return value, not by skipping
 * the call.
 */
type Entry = (appointment: AppointmentSummary) => ViewDrawerMenuItem | null;

/** Without the right to book, the entry stays and says so. */
const useGuarded = (action: () => unknown) => permittedAction(usePermissions().canBookAppointments, action);

/**
 * An empty note counts as none, and the key changes along with the title, so anything that looks
 * the entry up by key has to know both.
 */
const useNote: Entry = ({ primaryBooking: { notes } }) => ({
  key: notes ? 'edit-notes-drop-down' : 'add-a-note',
  title: notes ? __('Edit note') : __('Add a note'),
  prefixIcon: NotepadIcon,
  onAction: useGuarded(() => NoteModal.navigateTo()),
});

const useAddForm: Entry = ({ appointmentId, customer, location, primaryBooking }) => {
  const { manageConsultationForms } = usePermissions();
  if (!manageConsultationForms || isFinalBookingStatus(primaryBooking.status)) return null;
  // URLSearchParams would write undefined as the text "undefined", so customerId is added only
  // when there is a customer. Without one, appointment 7 at location 3 gives
  // "appointmentId=7&locationId=3".
  const query = new URLSearchParams({
    ...(customer && { customerId: customer.id }),
    appointmentId,
    locationId: location.id,
  });
  return {
    key: 'add-a-form',
    title: __('Add a form'),
    prefixIcon: FileIcon,
    // The path is read at the press, not at render, so redirectFrom names the page the person is
    // on at that moment. It holds the pathname alone, without the query.
    onAction: () =>
      navigateTo(`${CONSULTATION_FORM_ROUTES.formSelection.path}?${query}`, {
        userState: { redirectFrom: window.location.pathname },
      }),
  };
};

/**
 * The right to edit depends on the booking's status as well, so the entry can disappear when the
 * status changes.
 */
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

/**
 * The flag decides which id the address carries: the appointment's when it is on, the primary
 * booking's when it is off. The two builders aren't interchangeable, as each expects its own kind
 * of id.
 */
const useReschedule: Entry = ({ appointmentId, primaryBooking }) => {
  const goesByAppointment = useFlag('MURVEX_APPOINTMENT_RESCHEDULE_GQL_ENABLED');
  const { rescheduleAppointmentUrl, rescheduleUrl } = APPOINTMENT_DRAWER_PATHS;
  // Prepared before the status check because useGuarded calls a hook; returning first would change
  // the number of hooks once the booking becomes final.
  const onAction = useGuarded(() =>
    navigateTo(
      goesByAppointment
        ? rescheduleAppointmentUrl(window.location, appointmentId)
        : rescheduleUrl(window.location, primaryBooking.id),
    ),
  );
  if (isFinalBookingStatus(primaryBooking.status)) return null;
  return { key: 'reschedule-drop-down', title: __('Reschedule'), prefixIcon: CalendarClockIcon, onAction };
};

/**
 * Looks at all bookings of the appointment, not just the primary one: with three bookings, one
 * outdated bundle is enough to show the error and stay on the page. The entry itself remains
 * visible, as the check runs at the press and inside the permission guard.
 */
const useRebook: Entry = ({ bookings, primaryBooking }) => ({
  key: 'rebook-drop-down',
  title: __('Rebook'),
  prefixIcon: CalendarRefreshIcon,
  onAction: useGuarded(() =>
    bookings.some(({ packageInstance }) => packageInstance?.outdated)
      ? toastService.addErrorToast(
          __(
            'Rebooking is impossible since bundle data is outdated. Please create a new appointment instead.',
          ),
        )
      : navigateTo(APPOINTMENT_DRAWER_PATHS.rebookUrl(window.location, primaryBooking.id)),
  ),
});

/**
 * Counterpart of useRemoveFromGroup: both test appointmentGroupId, one for its absence and one for
 * its presence, so the menu shows exactly one of the two.
 */
const useCreateGroup: Entry = ({ appointmentId, appointmentGroupId, location }) => {
  const onAction = useGuarded(() =>
    navigateTo(APPOINTMENT_DRAWER_PATHS.newGroupUrl(window.location, location.id, appointmentId)),
  );
  if (appointmentGroupId) return null;
  return {
    key: 'create-group-drop-down',
    title: __('Add to group appointment'),
    prefixIcon: UsersIcon,
    onAction,
  };
};

const useRemoveFromGroup: Entry = ({ appointmentId, appointmentGroupId }) => {
  const { removeAppointmentFromGroup } = useAppointmentGroupDrawerContext();
  // The non-null assertion holds because the entry is returned only when there is a group id, so
  // the action can't be pressed without one.
  const onAction = useGuarded(async () => {
    // The local store follows only after the removal has reported success. On a falsy result the
    // appointment stays in its group on screen.
    if (await removeAppointmentFromGroup(appointmentId, appointmentGroupId!))
      appointmentOrmActions.removeAppointmentFromGroup(appointmentId);
  });
  if (!appointmentGroupId) return null;
  return {
    key: 'remove-from-group-drop-down',
    title: p__('Remove an appointment from group it is assigned to', 'Remove from group'),
    prefixIcon: MinusCircleIcon,
    onAction,
  };
};

/**
 * Depends on no permission or state, so it is a plain function and its entry is present for each
 * appointment.
 */
const viewActivity = (): ViewDrawerMenuItem => ({
  key: 'view-appt-activity',
  title: __('View appointment activity'),
  prefixIcon: ActivityIcon,
  onAction: () => activityListView.navigateTo(),
});

const useViewSale: Entry = ({ saleId }) => {
  const { navigateToInvoiceDrawer } = useInvoiceDrawerNavigation();
  // The hook has to stay on the left of the `||`: behind `!saleId` it would be skipped when there
  // is no sale, and the number of hooks would vary. The second test mainly narrows the type for
  // the handler below, since the placement is already null without an id.
  if (useInvoiceControlPlacement(saleId) !== 'dropdown' || !saleId) return null;
  return {
    key: 'view-invoice-button',
    title: __('View sale'),
    prefixIcon: ReceiptIcon,
    onAction: () => navigateToInvoiceDrawer(saleId),
  };
};

/** The actions available for an appointment in its current state. */
export const useMenuItems = (appointment: AppointmentSummary) =>
  [
    useNote(appointment),
    useAddForm(appointment),
    useSetAsRepeating(appointment),
    useReschedule(appointment),
    useRebook(appointment),
    useCreateGroup(appointment),
    useRemoveFromGroup(appointment),
    useViewSale(appointment),
    viewActivity(),
  ].filter((item) => item !== null);
