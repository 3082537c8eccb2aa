// Each request shows the person its result, and rejects if it fails.
import { __ } from '#src/appointments/texts.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import type { AppointmentGroup } from './AppointmentGroup.ts';
import {
  addAppointmentToGroup,
  appointmentGroup,
  createGroup,
  deleteGroup,
  removeAppointmentFromGroup,
} from './groupAppointments.graphql.ts';
import { groupAppointmentsClient, groupQueryClient } from './groupAppointmentsClient.ts';

/** Without a `cause`, the service has answered that there is no such group. */
export class NoGroupDataError extends Error {
  override name = 'NoGroupDataError';
}

/**
 * Shows the toast and then throws the same error object, so callers can still inspect its class
 * and `cause`. The `never` return type tells TypeScript that nothing after a call runs.
 */
function fail(toast: string, error: unknown): never {
  toastService.addErrorToast(toast);
  throw error;
}

export async function fetchAppointmentGroup(id: string): Promise<AppointmentGroup> {
  try {
    const { data, error } = await groupQueryClient.query(appointmentGroup, { id }).toPromise();
    // An answer with neither a group nor an error leaves `cause` undefined, and `isGroupGone`
    // takes that as proof that the group is gone. A failed request fills `cause`, so it counts as
    // an ordinary failure that can be retried.
    if (!data?.appointmentGroup) throw new NoGroupDataError('No group appointments data', { cause: error });
    // GraphQL can return data and errors together; such a partial group is rejected, not shown.
    if (error) throw new Error(error.message, { cause: error });
    return data.appointmentGroup;
  } catch (error) {
    return fail(__('There was an error while fetching group appointments'), error);
  }
}

/**
 * The client reports failures in `error` and doesn't reject, so both fields are checked by hand.
 * The throws land in the `catch` below, which gives a single toast for each failure.
 */
export async function requestCreateAppointmentGroup(appointmentIds: string[], locationId: string) {
  try {
    const { data, error } = await groupAppointmentsClient
      .mutation(createGroup, { appointmentIds, locationId })
      .toPromise();
    if (!data?.createGroup) throw new Error('Group creation failed!', { cause: error });
    if (error) throw error;
    toastService.addSuccessToast(__('Group appointment created successfully'));
    return data.createGroup;
  } catch (error) {
    return fail(__('There was an error while creating your group appointment'), error);
  }
}

export async function requestAddAppointmentToGroup(appointmentId: string, groupId: string): Promise<void> {
  const { data, error } = await groupAppointmentsClient
    .mutation(addAppointmentToGroup, { appointmentId, groupId })
    .toPromise();
  // The client prefixes the service's messages with `[GraphQL]`, and the comparison is exact, so a
  // changed wording falls through to the general failure below. The new error has no `cause`,
  // which makes `isGroupGone` true for the caller.
  if (error?.message === '[GraphQL] Not found')
    fail(__('This group appointment no longer exists'), new NoGroupDataError('Group appointment not found'));
  if (!data?.addAppointmentToGroup?.success)
    fail(
      __('There was an error while adding this appointment to group'),
      new Error('Extending group failed!', { cause: error }),
    );
  toastService.addSuccessToast(__('Appointment added to group'));
}

export async function requestRemoveAppointmentFromGroup(
  appointmentId: string,
  groupId: string,
): Promise<void> {
  const { data, error } = await groupAppointmentsClient
    .mutation(removeAppointmentFromGroup, { appointmentId, groupId })
    .toPromise();
  // A missing answer and an explicit refusal are treated alike: only a truthy `success` counts,
  // and any client error travels along as `cause`.
  if (!data?.removeAppointmentFromGroup?.success)
    fail(
      __('This appointment couldn’t be removed from its group. Please try again.'),
      new Error('Removing from group failed!', { cause: error }),
    );
  toastService.addSuccessToast(__('Appointment removed from group'));
}

export async function requestDeleteAppointmentGroup(id: string): Promise<void> {
  const { data, error } = await groupAppointmentsClient.mutation(deleteGroup, { id }).toPromise();
  if (!data?.deleteGroup?.success)
    fail(
      __('There was an error while ungrouping these appointments'),
      new Error('Ungrouping appointments failed!', { cause: error }),
    );
  toastService.addSuccessToast(__('Appointments ungrouped successfully'));
}

export const isGroupGone = (error: unknown) => error instanceof NoGroupDataError && !error.cause;
