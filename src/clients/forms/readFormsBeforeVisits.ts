import { consultationFormsApi } from '#src/clients/shared/consultationFormsApi.ts';
import { consultationFormSelectors } from '#src/clients/shared/consultationFormSelectors.ts';
import { store } from '#src/core/store/store.ts';

export async function readFormsBeforeVisits() {
  await consultationFormsApi.readConsultationFormsList({});
  return consultationFormSelectors
    .getConsultationFormDefinitions(store.getState())
    .filter(({ requestType }) => requestType === 'before_appointment');
}
