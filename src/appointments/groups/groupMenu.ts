/*
 * Decides which actions a group offers, and defines the two modal routes that end its
 * appointments. Ungrouping asks for confirmation and then runs the caller's function, while the
 * other two actions only navigate to a route whose modal does the work. Both routes share one
 * component that is loaded on demand, so whoever renders them passes the kind of ending as a prop.
 */
import type { ViewDrawerMenuItem } from '#src/appointments/actions/menuItems.ts';
import { __ } from '#src/appointments/texts.ts';
import { hasBegun } from '#src/appointments/ending/hasBegun.ts';
import { isFinalBookingStatus } from '#src/appointments/wire.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { ArrowsSplitIcon } from '#src/design-icons/ArrowsSplitIcon.tsx';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { EyeSlashIcon } from '#src/design-icons/EyeSlashIcon.tsx';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { createModalRoute } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import type { AppointmentGroup } from './AppointmentGroup.ts';
import type { EndInTurnProps } from './EndInTurn.tsx';

const EndInTurn = loadableWithRetry(() => import('./EndInTurn.tsx'));
export const CancelGroupModal = createModalRoute<EndInTurnProps>(EndInTurn, 'cancel-group');
export const NoShowGroupModal = createModalRoute<EndInTurnProps>(EndInTurn, 'no-show-group');

/** The actions available for a group. Only people who can see all of its appointments can split it up. */
export function groupMenuItems(
  { appointments, size }: AppointmentGroup,
  ungroup: () => Promise<void>,
  now: number,
) {
  const ungrouping: ViewDrawerMenuItem = {
    key: 'ungroup',
    title: __('Ungroup appointments'),
    prefixIcon: ArrowsSplitIcon,
    onAction: () =>
      void confirm({
        title: __('Ungroup these appointments?'),
        content: __('They’ll all stay on the calendar as separate appointments.'),
        ctaLabel: __('Ungroup'),
        variant: 'warning',
        onConfirm: ungroup,
      }),
  };
  const noShow: ViewDrawerMenuItem = {
    key: 'no-show-group',
    title: __('Mark all as no-show'),
    prefixIcon: EyeSlashIcon,
    onAction: () => NoShowGroupModal.navigateTo(),
  };
  const cancel: ViewDrawerMenuItem = {
    key: 'cancel-group',
    title: __('Cancel all appointments'),
    prefixIcon: CloseIcon,
    onAction: () => CancelGroupModal.navigateTo(),
  };
  // Appointments with a final status can't be ended again, so they count neither towards the offer
  // nor against it.
  const open = appointments.filter(({ status }) => !isFinalBookingStatus(status));
  // `every` is true for an empty list, which is why the no-show entry also checks `open.length`.
  // Example: of 3 appointments, all visible, one is final, one has begun and one hasn't; the menu
  // then offers ungrouping and canceling, but not no-show.
  const haveBegun = open.every(({ startDatetime }) => hasBegun(startDatetime, now));
  return [
    ...(size === appointments.length ? [ungrouping] : []),
    ...(open.length && haveBegun ? [noShow] : []),
    ...(open.length ? [cancel] : []),
  ];
}
