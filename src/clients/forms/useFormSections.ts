/*
 * Loads a form's builder data into the store, then reads it back as one object with ordered
 * sections whose questions are ready for answering.
 */
import { toQuestion } from '#src/clients/form-filling/formQuestions.ts';
import { consultationFormsApi } from '#src/clients/shared/consultationFormsApi.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { store } from '#src/core/store/store.ts';
import { consultationFormBuilderSelectors, toBuilderSectionsMap } from './consultationFormSelectors.ts';

/** A form's latest version, as clients would get it. */
export const useFormSections = (formId: string) =>
  useLoadOnMount(async () => {
    await consultationFormsApi.readConsultationFormsBuilderSettings(formId);
    const payload = consultationFormBuilderSelectors.getConsultationFormBuilderNormalizeORMPayload(
      store.getState(),
      formId,
    );
    // The assertion relies on the read above having stored the form; without it the payload would
    // be undefined.
    const { settings: form, sections } = toBuilderSectionsMap(payload)!;
    // The sections must come after the spread, since form has a sections field of its own that
    // holds only ids.
    return {
      ...form,
      sections: sections.map((section) => ({ ...section, questions: section.questions.map(toQuestion) })),
    };
  });
