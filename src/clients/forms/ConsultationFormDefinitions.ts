/*
 * Declares the store models for consultation forms and for the definitions, sections and
 * predefined sections of the form builder. Builder definitions point to their sections, and a
 * section points to its predefined section. These links go by JSON:API type, so the text given to
 * `relation` must equal the `jsonApiType` of the target model.
 */
import { ApiModel, relation } from '#src/core/store/ApiModel.ts';
import type { WireRow } from '#src/core/wire.ts';

/**
 * The type and the model share a name, which TypeScript allows, so one import serves for both.
 */
export type ConsultationFormDefinitions = WireRow<'consultation-form-definitions'>;
export const ConsultationFormDefinitions = new ApiModel<ConsultationFormDefinitions>({
  modelName: 'ConsultationFormDefinitions',
  jsonApiType: 'consultation-form-definitions',
});

export type ConsultationFormBuilderDefinitions = WireRow<'consultation-form-builder-definitions'>;
export const ConsultationFormBuilderDefinitions = new ApiModel<ConsultationFormBuilderDefinitions>({
  modelName: 'ConsultationFormBuilderDefinitions',
  jsonApiType: 'consultation-form-builder-definitions',
  fields: { sections: relation('consultation-form-builder-sections') },
});

export type ConsultationFormBuilderSections = WireRow<'consultation-form-builder-sections'>;
export const ConsultationFormBuilderSections = new ApiModel<ConsultationFormBuilderSections>({
  modelName: 'ConsultationFormBuilderSections',
  jsonApiType: 'consultation-form-builder-sections',
  fields: { predefinedSection: relation('consultation-form-predefined-sections') },
});

export type ConsultationFormBuilderPredefinedSections = WireRow<'consultation-form-predefined-sections'>;
export const ConsultationFormBuilderPredefinedSections =
  new ApiModel<ConsultationFormBuilderPredefinedSections>({
    modelName: 'ConsultationFormBuilderPredefinedSections',
    jsonApiType: 'consultation-form-predefined-sections',
  });
