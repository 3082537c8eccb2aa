/*
 * Reads form definitions, builder data and ready-made sections from the store and reshapes them
 * for the screens. Builder data goes through two stages: a selector first flattens a form into
 * settings, section rows and question rows, then toBuilderSectionsMap sorts these and nests the
 * questions under their sections again. Question types are turned into camel case on the way out,
 * whereas stored section types stay in snake case.
 */
import { byPosition, toSnakeCase } from '#src/clients/form-filling/formQuestions.ts';
import { FORM_DEFINITION_STATUS, type StoredQuestion } from '#src/clients/wire.ts';
import { camelCase } from '#src/core/json-api/keyCase.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import {
  ConsultationFormBuilderDefinitions,
  ConsultationFormBuilderPredefinedSections,
  ConsultationFormBuilderSections,
  ConsultationFormDefinitions,
} from './ConsultationFormDefinitions.ts';

export const consultationFormSelectors = wrapSelectors({
  /** Newest first. */
  getConsultationFormDefinitions: (session) =>
    session
      .all(ConsultationFormDefinitions)
      .toSorted((a, b) => Date.parse(b.createdOnUtc) - Date.parse(a.createdOnUtc)),

  getAnyConsultationForm: (session) =>
    session
      .all(ConsultationFormDefinitions)
      .some(({ status }) => Object.values(FORM_DEFINITION_STATUS).includes(status)),

  getConsultationFormsDefinition: (session, id: string) => session.get(ConsultationFormDefinitions, id),
});

export interface BuilderPayload {
  settings: ConsultationFormBuilderDefinitions;
  sections: (ConsultationFormBuilderSections & { sectionType?: string })[];
  /**
   * Here section is the id of the owning section row; toBuilderSectionsMap matches on it to put
   * the question back in its place.
   */
  questions: (StoredQuestion & { section: string })[];
}

export const consultationFormBuilderSelectors = wrapSelectors({
  getConsultationFormsBuilderDefinition: (session, id: string) =>
    session.get(ConsultationFormBuilderDefinitions, id),

  // Gives undefined until the form's builder definition is in the store, and toBuilderSectionsMap
  // passes that undefined on, so callers can chain the two.
  getConsultationFormBuilderNormalizeORMPayload(session, id: string): BuilderPayload | undefined {
    const settings = session.get(ConsultationFormBuilderDefinitions, id);
    if (!settings) return undefined;
    // The definition holds its sections as ids, which are resolved to rows here.
    const rows = session.many(ConsultationFormBuilderSections, settings.sections);
    return {
      settings,
      sections: rows.map((section) => {
        // Only a section based on a ready-made one gets a sectionType; others are returned as they
        // are, without the key.
        const predefined = session.get(ConsultationFormBuilderPredefinedSections, section.predefinedSection);
        return predefined ? { ...section, sectionType: predefined.sectionType } : section;
      }),
      questions: rows.flatMap(({ id: section, questions }) =>
        questions.map((question) => ({ ...question, section, type: camelCase(question.type) })),
      ),
    };
  },
});

export const predefinedQuestionSelectors = wrapSelectors({
  getPredefinedSections: (session) => session.all(ConsultationFormBuilderPredefinedSections),

  // Turns a ready-made section's questions into new builder questions with no answers or
  // validations yet. The argument is converted before comparing, so 'healthHistory' finds a
  // section stored as 'health_history'. An unknown type gives an empty list.
  getConsultationFormBuilderPredefinedQuestions: (session, sectionType: string) =>
    session
      .all(ConsultationFormBuilderPredefinedSections)
      .find((section) => section.sectionType === toSnakeCase(sectionType))
      ?.predefinedQuestions.map(({ predefinedSectionItemKey, label, type }) => ({
        predefinedQuestionKey: predefinedSectionItemKey,
        label,
        type: camelCase(type),
        answers: [],
        validations: {},
      })) ?? [],
});

/** A form's sections in their order, each with its questions in theirs. */
export const toBuilderSectionsMap = (payload: BuilderPayload | undefined) =>
  payload && {
    settings: payload.settings,
    sections: byPosition(payload.sections).map(({ id, description, name, position }) => ({
      id,
      description,
      name,
      position,
      questions: byPosition(payload.questions.filter(({ section }) => section === id)),
    })),
  };
