/*
 * Turns the builder's state into the request that creates or updates a consultation form, and
 * reads a saved form back into that state. A form that is read comes with its version, and the
 * update needs both: it compares the new sections with the old state and sends the version along.
 * The state also converts to and from an outline of nested lists, where the lists themselves give
 * the order.
 */
import { toSnakeCase } from '#src/clients/form-filling/formQuestions.ts';
import {
  ConsultationFormBuilderDefinitions,
  ConsultationFormBuilderSections,
} from '#src/clients/forms/ConsultationFormDefinitions.ts';
import { consultationFormBuilderSelectors } from '#src/clients/forms/consultationFormSelectors.ts';
import { consultationFormsApi } from '#src/clients/shared/consultationFormsApi.ts';
import type { FormSettings, SentSection } from '#src/clients/wire.ts';
import { bindDispatchers, createOrmActions } from '#src/core/store/ormActions.ts';
import { store } from '#src/core/store/store.ts';
import { omitKey } from '#src/core/values/records.ts';
import {
  type BuilderQuestion,
  type BuilderSection,
  type BuilderState,
  type FormDetails,
  holdingQuestions,
  normalizeORM,
  orderedQuestionsOf,
  selectOrderedSections,
} from './builderState.ts';

/**
 * Builder questions hold `isRequired`, which may be unset; the request gets `required` as a plain
 * true or false instead. The remaining rules and question fields pass through unchanged.
 */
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
  more: { idempotencyKey?: string; versionId?: string },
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
      attributes: { ...form, sections, ...more },
    },
  };
}

const builderSectionEntityActions = bindDispatchers(
  store,
  createOrmActions({ clearSections: (session) => session.deleteAll(ConsultationFormBuilderSections) }),
);

interface StoredForm {
  state: BuilderState;
  versionId: string;
}

export async function readConsultationForm(formId: string): Promise<StoredForm> {
  const { body } = await consultationFormsApi.readConsultationFormsBuilderSettings(formId);
  // Has to run after the await, because the selector reads the form from the store and not from
  // the response. Just the version is taken from the response body.
  const payload = consultationFormBuilderSelectors.getConsultationFormBuilderNormalizeORMPayload(
    store.getState(),
    formId,
  )!;
  return { state: normalizeORM(payload), versionId: body.data.attributes.versionId };
}

/** A form as lists, in which each section and question is an entry. */
export interface FormOutline {
  details: FormDetails;
  sections: readonly (Omit<BuilderSection, 'questionPositions' | 'questions'> & {
    questions: readonly BuilderQuestion[];
  })[];
}

export const toOutline = (state: BuilderState): FormOutline => ({
  details: state.details,
  sections: selectOrderedSections(state).map((section) => ({
    ...omitKey(section, 'questionPositions').obj,
    questions: orderedQuestionsOf(section),
  })),
});

/**
 * Reverses `toOutline`: an outline listing sections b, a gives `sectionPositions` of b, a.
 * Sections that the outline lacks are dropped, while the rest of the state is kept.
 */
export const withOutline = (state: BuilderState, { details, sections }: FormOutline): BuilderState => ({
  ...state,
  details,
  sectionPositions: sections.map(({ id }) => id),
  sections: Object.fromEntries(
    sections.map(({ questions, ...section }) => [section.id, { ...section, ...holdingQuestions(questions) }]),
  ),
});

/** Both give the form's id. */
export const saveConsultationForm = {
  async create(state: BuilderState, idempotencyKey: string) {
    // A new form has no id yet, so the text 'null' goes out and the id from the response is
    // returned.
    const request = consultationFormCreateUpdateRequest('null', state.details, toSentSections(state), {
      idempotencyKey,
    });
    return (await consultationFormsApi.createConsultationForm(request)).body.data.id;
  },

  /** Rejected by the server if `stored` is no longer the latest version. */
  async update(state: BuilderState, stored: StoredForm, formId: string) {
    const before = toSentSections(stored.state);
    // Sections are compared by place, after both sides went through the same conversion. If A, B
    // becomes B, A, both count as changed. A section added at the end has no counterpart, so it
    // counts as changed too. The flag is added after the comparison, so it doesn't affect it.
    const sections = toSentSections(state).map((section, index) => ({
      ...section,
      isChanged: JSON.stringify(section) !== JSON.stringify(before[index]),
    }));
    await consultationFormsApi.updateConsultationForm(
      formId,
      consultationFormCreateUpdateRequest(formId, state.details, sections, { versionId: stored.versionId }),
    );
    // Reached only when the update succeeded; a rejected one throws before this, and the stored
    // sections stay as they were.
    builderSectionEntityActions.clearSections();
    return formId;
  },
};

/**
 * Sections take the form in which they would be sent, so an unset `isRequired` and a false one
 * give equal content.
 */
export const contentOfForm = (state: BuilderState) => ({
  details: state.details,
  sections: toSentSections(state),
});
