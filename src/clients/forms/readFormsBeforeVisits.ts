/*
 * Reads the forms and returns those sent before an appointment; the read must finish first,
 * because the result is taken from the store.
 */
import { consultationFormsApi } from '#src/clients/shared/consultationFormsApi.ts';
import { store } from '#src/core/store/store.ts';
import { consultationFormSelectors } from './consultationFormSelectors.ts';

export async function readFormsBeforeVisits() {
  await consultationFormsApi.readConsultationFormsList({});
  return consultationFormSelectors
    .getConsultationFormDefinitions(store.getState())
    .filter(({ requestType }) => requestType === 'before_appointment');
}
