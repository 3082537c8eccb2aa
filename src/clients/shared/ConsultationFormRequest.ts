import type { FormRequestStatus } from '#src/clients/wire.ts';
import { ApiModel, relation } from '#src/core/store/ApiModel.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';

/** A form that the business has drawn up. */
export interface ConsultationFormDefinitions {
  id: string;
  name: string;
}

export const ConsultationFormDefinitions = new ApiModel<ConsultationFormDefinitions>({
  modelName: 'ConsultationFormDefinitions',
  jsonApiType: 'consultation-form-definitions',
});

/** One form, sent to a client or filled in for them. */
export interface ConsultationFormRequest {
  id: string;
  status: FormRequestStatus;
  /** Nobody for a walk-in. */
  customer: string | null;
  definition: string;
}

export const ConsultationFormRequest = new ApiModel<ConsultationFormRequest>({
  modelName: 'ConsultationFormRequest',
  jsonApiType: 'consultation-form-requests',
  fields: { customer: relation('customers'), definition: relation('consultation-form-definitions') },
});

export const formRequestSelectors = wrapSelectors({
  /** Each under the name of its form. */
  getNamedFormRequests: (session, ids: readonly string[]) =>
    session.many(ConsultationFormRequest, ids).map(({ id, status, definition }) => ({
      id,
      status,
      name: session.get(ConsultationFormDefinitions, definition)?.name ?? '',
    })),
});
