/*
 * Fetches what belongs to an open appointment but isn't in its summary. Each request runs on its
 * own and drops its error, so one failure doesn't stop the others. The forms are written back into
 * the summary store; the hook itself returns nothing.
 */
import { useEffect, useEffectEvent } from 'react';
import { appointmentGQLBasedSummaryStore } from '#src/appointments/data/appointmentSummaryStore.ts';
import type { AppointmentSummary } from '#src/appointments/shared/AppointmentSummary.ts';
import { consultationFormRequestSelectors } from '#src/clients/shared/consultationFormRequestSelectors.ts';
import { consultationFormsApi } from '#src/clients/shared/consultationFormsApi.ts';
import { readCustomerV2 } from '#src/clients/shared/customersApi.ts';
import { store } from '#src/core/store/store.ts';
import { noop } from '#src/core/values/checks.ts';

export async function loadForms(appointmentId: string) {
  const { body } = await consultationFormsApi.readConsultationFormsRequestsList({
    appointmentId,
    showWalkIns: true,
  });
  const ids = body.data.map(({ id }) => id);
  // The state is read after the request has finished, so that it can include what arrived in the
  // meantime.
  const consultationForms = consultationFormRequestSelectors.getNamedFormRequests(store.getState(), ids);
  // Also read only now: a summary taken before the wait could overwrite newer changes. If there is
  // none, nothing is stored.
  const summary = appointmentGQLBasedSummaryStore.getState().summaries[appointmentId];
  if (summary) appointmentGQLBasedSummaryStore.setSummary(appointmentId, { ...summary, consultationForms });
}

interface DrawerDataOptions {
  isEnabled: boolean;
  appointmentSummary: AppointmentSummary | undefined;
  /** Brings what editing needs at a location. */
  loadNewAppointmentData?: (place: { locationId: string }) => Promise<unknown>;
}

/** Loads related data from other services. If one of them fails, its section shows what is known. */
export function useLoadAppointmentDrawerData({
  isEnabled,
  appointmentSummary,
  loadNewAppointmentData,
}: DrawerDataOptions) {
  // Sees the latest summary without being a dependency, so a new summary object for the same
  // appointment doesn't start the requests again.
  const load = useEffectEvent(() => {
    if (!appointmentSummary) return;
    const { appointmentId, location, customer, appointmentGroupOwnerId: ownerId } = appointmentSummary;
    loadNewAppointmentData?.({ locationId: location.id }).catch(noop);
    loadForms(appointmentId).catch(noop);
    // Skipped if the owner is the appointment's own client.
    if (ownerId && ownerId !== customer?.id) readCustomerV2(ownerId).catch(noop);
  });
  useEffect(() => {
    if (isEnabled) load();
  }, [isEnabled, appointmentSummary?.appointmentId]);
}
