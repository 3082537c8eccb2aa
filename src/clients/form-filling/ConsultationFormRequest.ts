/*
 * Describes form requests and what they refer to for the client-side store: a request leads to its
 * customer, its definition and the version it was made from, and that version leads to its
 * sections.
 */
import { ApiModel, relation } from '#src/core/store/ApiModel.ts';
import type { WireRow } from '#src/core/wire.ts';

/**
 * The type and the model share one name, which TypeScript allows because types and values are
 * looked up separately. A single import brings both.
 */
export type ConsultationFormRequest = WireRow<'consultation-form-requests'>;
export const ConsultationFormRequest = new ApiModel<ConsultationFormRequest>({
  modelName: 'ConsultationFormRequest',
  jsonApiType: 'consultation-form-requests',
  fields: {
    customer: relation('customers'),
    definition: relation('consultation-form-definitions'),
    consultationFormVersion: relation('consultation-form-versions'),
  },
});

export type ConsultationFormVersion = WireRow<'consultation-form-versions'>;
export const ConsultationFormVersion = new ApiModel<ConsultationFormVersion>({
  modelName: 'ConsultationFormVersion',
  jsonApiType: 'consultation-form-versions',
  fields: { sections: relation('consultation-form-sections') },
});

export type ConsultationFormSection = WireRow<'consultation-form-sections'>;
export const ConsultationFormSection = new ApiModel<ConsultationFormSection>({
  modelName: 'ConsultationFormSection',
  jsonApiType: 'consultation-form-sections',
});
