/*
 * Defines the state of the form builder, its starting value and the ways to read it. Sections and
 * questions are each kept as a table by id beside a list of ids that gives their order, and the
 * selectors here join the two into ordered lists for the editor and the preview. A saved form
 * enters through normalizeORM, which turns the loaded payload into this state. New questions may
 * lack an id until holdingQuestions stores them.
 */
import type { Question, Validations } from '#src/clients/form-filling/formQuestions.ts';
import { WIZARD_MODE } from '#src/clients/forms/consultationFormEnums.ts';
import { type BuilderPayload, toBuilderSectionsMap } from '#src/clients/forms/consultationFormSelectors.ts';
import { __ } from '#src/clients/texts.ts';
import {
  type AnswerOption,
  CUSTOM_SECTION,
  FORM_CLIENT_GROUP,
  FORM_DEFINITION_STATUS,
  FORM_FREQUENCY,
  FORM_SENDING,
  type FormDefinitionStatus,
  type FormSettings,
} from '#src/clients/wire.ts';
import { generateId } from '#src/core/values/generateId.ts';
import type { ValueOf } from '#src/core/wire.ts';

export interface BuilderQuestion {
  id: string;
  label: string;
  type: string;
  answers: readonly AnswerOption[];
  validations: Validations;
  predefinedQuestionKey?: string | null;
}

/**
 * The positions and the table must hold the same ids. The order can't be left to the table, as
 * JavaScript lists number-like keys in ascending order whatever the order of insertion.
 */
export interface BuilderSection {
  id: string;
  name: string;
  description: string;
  /** "custom", or the type of a predefined section. */
  type: string;
  questionPositions: readonly string[];
  questions: Readonly<Record<string, BuilderQuestion>>;
}

export interface FormDetails {
  formName: string;
  allServicesIncluded: boolean;
  serviceIds: readonly string[];
  clientGroup: FormSettings['clientGroup'];
  deliveryType: FormSettings['requestType'];
  retentionPeriod: FormSettings['frequency'];
  signature: boolean;
  status: FormDefinitionStatus;
}

export interface BuilderState {
  /**
   * Absent for a form that is being created; normalizeORM sets it for a loaded one.
   */
  formId?: string;
  mode: ValueOf<typeof WIZARD_MODE>;
  details: FormDetails;
  sectionPositions: readonly string[];
  sections: Readonly<Record<string, BuilderSection>>;
  /** The question whose editor is open. */
  focusedQuestionId?: string;
}

export const BUILDER_INITIAL_STATE: BuilderState = {
  mode: WIZARD_MODE.CREATE,
  details: {
    formName: '',
    allServicesIncluded: true,
    serviceIds: [],
    clientGroup: FORM_CLIENT_GROUP.ALL,
    deliveryType: FORM_SENDING.BEFORE_APPOINTMENT,
    retentionPeriod: FORM_FREQUENCY.ALWAYS,
    signature: true,
    status: FORM_DEFINITION_STATUS.INACTIVE,
  },
  sectionPositions: [],
  sections: {},
};

export type NewQuestion = Omit<BuilderQuestion, 'id'> & { id?: string };

/**
 * Has no id on purpose: one is made when the question is stored, so several questions can start
 * from the same template.
 */
export const newQuestionTemplate = (type = 'shortAnswer'): NewQuestion => ({
  type,
  label: type === 'noAnswer' ? __('New text description') : __('New question'),
  validations: { isRequired: true },
  answers: [],
});

/** The two fields with which a section stores these questions in this order. */
export function holdingQuestions(given: readonly NewQuestion[] = []) {
  // The ids are settled first and both fields are built from this one list, so they can't
  // disagree. Ids already given are kept, which lets an edited section hold on to its questions.
  const questions = given.map((question) => ({ ...question, id: question.id ?? generateId() }));
  return {
    questionPositions: questions.map(({ id }) => id),
    questions: Object.fromEntries(questions.map((question) => [question.id, question])),
  };
}

/**
 * The assertion rests on the rule that each position has its entry in the table; a stray id would
 * put undefined into the list.
 */
export const orderedQuestionsOf = ({ questionPositions, questions }: BuilderSection) =>
  questionPositions.map((id) => questions[id]!);

export const selectOrderedSections = ({ sectionPositions, sections }: BuilderState) =>
  sectionPositions.map((id) => sections[id]!);

/**
 * In the order of the form, with one entry per section, so a type used twice appears twice.
 */
export const selectUsedSectionTypes = (state: BuilderState) =>
  selectOrderedSections(state).map(({ type }) => type);

/**
 * The id doubles as the field name, which keeps fields apart even if their labels are equal. The
 * position is the index in the given list, so pass the questions in order.
 */
export const builderQuestionsToFields = (questions: readonly BuilderQuestion[]): Question[] =>
  questions.map(({ id, label, type, answers, validations }, position) => ({
    id,
    name: id,
    label,
    position,
    type,
    options: answers,
    validations,
  }));

export const selectPreviewSections = (state: BuilderState) =>
  selectOrderedSections(state).map((section, position) => ({
    ...section,
    position,
    questions: builderQuestionsToFields(orderedQuestionsOf(section)),
  }));

/**
 * Builds the editing state from a loaded form. Question ids from the payload are kept, so later
 * updates still refer to the same questions.
 */
export function normalizeORM(payload: BuilderPayload): BuilderState {
  const { settings: form } = payload;
  const sections = toBuilderSectionsMap(payload)!.sections.map(({ id, name, description, questions }) => ({
    id,
    name,
    description,
    type: payload.sections.find((row) => row.id === id)?.sectionType ?? CUSTOM_SECTION,
    ...holdingQuestions(
      questions.map((question) => {
        // The payload says required where the builder says isRequired. It is taken out of the
        // other rules so that the two can't stand side by side, and a question without validations
        // becomes optional.
        const { required, ...rules } = question.validations ?? {};
        const { label, type, answers, predefinedQuestionKey } = question;
        return {
          id: question.id,
          label,
          type,
          answers,
          predefinedQuestionKey,
          validations: { ...rules, isRequired: Boolean(required) },
        };
      }),
    ),
  }));
  // Some settings go by other names here: requestType becomes deliveryType and frequency becomes
  // retentionPeriod.
  return {
    formId: form.id,
    mode: WIZARD_MODE.EDIT,
    details: {
      formName: form.name,
      allServicesIncluded: form.allServicesIncluded,
      serviceIds: form.servicesIds,
      clientGroup: form.clientGroup,
      deliveryType: form.requestType,
      retentionPeriod: form.frequency,
      signature: form.signatureRequired,
      status: form.status,
    },
    sectionPositions: sections.map(({ id }) => id),
    sections: Object.fromEntries(sections.map((section) => [section.id, section])),
  };
}

/**
 * False for the first entry and also for -1, the index of an id that wasn't found.
 */
export const canMoveUp = (index: number) => index > 0;
/**
 * With three entries, 0 and 1 can move down and 2 can't. The lower bound is needed for -1, which
 * would otherwise pass.
 */
export const canMoveDown = (index: number, count: number) => index >= 0 && index <= count - 2;
