import type {
  FormDefinitionStatus,
  FormSettings,
  FormStatistics,
  PredefinedQuestion,
  StoredQuestion,
} from '#src/clients/wire.ts';
import { ApiModel, relation } from '#src/core/store/ApiModel.ts';

/** A form that the business has drawn up. */
export interface ConsultationFormDefinitions extends FormSettings {
  id: string;
  status: FormDefinitionStatus;
  createdOnUtc: string;
  /** Only once the form has been read by itself. */
  statistics?: FormStatistics;
}

export const ConsultationFormDefinitions = new ApiModel<ConsultationFormDefinitions>({
  modelName: 'ConsultationFormDefinitions',
  jsonApiType: 'consultation-form-definitions',
});

/** The same form with the questions of its newest version. */
export interface ConsultationFormBuilderDefinitions extends Omit<ConsultationFormDefinitions, 'statistics'> {
  versionId: string;
  sections: readonly string[];
}

export const ConsultationFormBuilderDefinitions = new ApiModel<ConsultationFormBuilderDefinitions>({
  modelName: 'ConsultationFormBuilderDefinitions',
  jsonApiType: 'consultation-form-builder-definitions',
  fields: { sections: relation('consultation-form-builder-sections') },
});

export interface ConsultationFormBuilderSections {
  id: string;
  name: string;
  description: string;
  position: number;
  questions: readonly StoredQuestion[];
  predefinedSection: string | null;
}

export const ConsultationFormBuilderSections = new ApiModel<ConsultationFormBuilderSections>({
  modelName: 'ConsultationFormBuilderSections',
  jsonApiType: 'consultation-form-builder-sections',
  fields: { predefinedSection: relation('consultation-form-predefined-sections') },
});

/** A section that the service offers ready-made. */
export interface ConsultationFormBuilderPredefinedSections {
  id: string;
  /** In snake case. */
  sectionType: string;
  name: string;
  description: string;
  predefinedQuestions: readonly PredefinedQuestion[];
}

export const ConsultationFormBuilderPredefinedSections =
  new ApiModel<ConsultationFormBuilderPredefinedSections>({
    modelName: 'ConsultationFormBuilderPredefinedSections',
    jsonApiType: 'consultation-form-predefined-sections',
  });
