import { toSnakeCase } from '#src/clients/form-filling/formQuestions.ts';
import {
  ConsultationFormBuilderDefinitions,
  ConsultationFormBuilderSections,
} from '#src/clients/forms/ConsultationFormDefinitions.ts';
import { consultationFormsApi } from '#src/clients/shared/consultationFormsApi.ts';
import type { FormSettings, SentSection } from '#src/clients/wire.ts';
import { bindDispatchers, createOrmActions } from '#src/core/store/ormActions.ts';
import { store } from '#src/core/store/store.ts';
import {
  type BuilderState,
  type FormDetails,
  orderedQuestionsOf,
  selectOrderedSections,
} from './builderState.ts';

const toSentSections = (state: BuilderState): SentSection[] =>
  selectOrderedSections(state).map((section) => ({
    id: section.id,
    name: section.name,
    description: section.description,
    sectionType: section.type,
    questions: orderedQuestionsOf(section).map(
      ({ validations: { isRequired, ...rules }, type, ...question }) => ({
        ...question,
        type: toSnakeCase(type),
        validations: { ...rules, required: Boolean(isRequired) },
      }),
    ),
  }));

function consultationFormCreateUpdateRequest(
  id: string,
  details: FormDetails,
  sections: readonly SentSection[],
  idempotencyKey?: string,
) {
  const form: FormSettings = {
    name: details.formName,
    allServicesIncluded: details.allServicesIncluded,
    servicesIds: details.serviceIds,
    clientGroup: details.clientGroup,
    requestType: details.deliveryType,
    frequency: details.retentionPeriod,
    signatureRequired: details.signature,
  };
  return {
    data: {
      type: ConsultationFormBuilderDefinitions.jsonApiType,
      id,
      attributes: { ...form, sections, idempotencyKey },
    },
  };
}

const builderSectionEntityActions = bindDispatchers(
  store,
  createOrmActions({ clearSections: (session) => session.deleteAll(ConsultationFormBuilderSections) }),
);

/** Both give the form's id. */
export const saveConsultationForm = {
  async create(state: BuilderState, idempotencyKey: string) {
    const request = consultationFormCreateUpdateRequest(
      'null',
      state.details,
      toSentSections(state),
      idempotencyKey,
    );
    return (await consultationFormsApi.createConsultationForm(request)).body.data.id;
  },

  async update(state: BuilderState, loaded: BuilderState, formId: string) {
    const before = toSentSections(loaded);
    const sections = toSentSections(state).map((section, index) => ({
      ...section,
      isChanged: JSON.stringify(section) !== JSON.stringify(before[index]),
    }));
    await consultationFormsApi.updateConsultationForm(
      formId,
      consultationFormCreateUpdateRequest(formId, state.details, sections),
    );
    builderSectionEntityActions.clearSections();
    return formId;
  },
};

export const contentOfForm = (state: BuilderState) => ({
  details: state.details,
  sections: toSentSections(state),
});
