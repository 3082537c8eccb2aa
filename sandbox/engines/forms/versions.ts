/*
 * Turns the sections sent by the form editor into a stored version, and reads versions back for
 * requests and pages. `saveForm` is the way in: it reserves a version id, has `readSections` check
 * and number the content, then points the form at the result. Ready-made sections take their
 * questions from the predefined list, and their texts are translated only when `wordedSection`
 * shows them. Custom sections keep the salon's own words throughout.
 */
import { refusedForm } from '#sandbox/http/jsonApi.ts';
import type { FormDefinition, FormRequest, VersionSection } from '#sandbox/model/forms.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import {
  CUSTOM_SECTION,
  type FormSettings,
  type SentQuestion,
  type SentSection,
  type StoredQuestion,
} from '#src/clients/wire.ts';
import { keyOfWords, type Words } from '#sandbox/engines/messages/words.ts';
import { predefinedSectionOf } from './predefinedSections.ts';

export const CHOICE_TYPES = ['multiple_checkbox', 'dropdown', 'radio', 'yes_or_no'];
const OTHER_TYPES = 'short_answer long_answer single_checkbox date_time email phone no_answer'.split(' ');

const refusal = (detail: string) => refusedForm([{ code: 'invalid', field: 'sections', detail }]);

/**
 * Checks one question and returns what is stored of it; `readSections` adds the id and position.
 */
function readQuestion(sent: SentQuestion, sectionType: string): Omit<StoredQuestion, 'id' | 'position'> {
  const { label, type, validations = {}, predefinedQuestionKey } = sent;
  const answers = sent.answers ?? [];
  if (sectionType !== CUSTOM_SECTION) {
    // Only the key and the validations of the sent question count here. Label, type and options
    // come from the list, so an edited label in a ready-made section is dropped.
    const known = predefinedSectionOf(sectionType)?.predefinedQuestions.find(
      ({ predefinedSectionItemKey }) => predefinedSectionItemKey === predefinedQuestionKey,
    );
    if (!known) throw refusal(`This question can’t be in a section of type “${sectionType}”.`);
    const { prefilledFrom, answers: options = [] } = known;
    return {
      label: known.label,
      type: known.type,
      answers: options,
      validations,
      prefilledFrom,
      predefinedQuestionKey,
    };
  }
  const isChoice = CHOICE_TYPES.includes(type);
  if (!isChoice && !OTHER_TYPES.includes(type)) throw refusal(`There are no questions of type “${type}”.`);
  if (!label?.trim()) throw refusal('Write a question.');
  // The set loses blank and repeated values, so it is smaller than the list if an option has
  // either. Values “a”, “a” and “” leave a set of one against three options, which is refused.
  // Values are compared as text, so 1 and “1” are the same.
  const values = new Set(answers.map(({ value }) => String(value)).filter(Boolean));
  if (isChoice && (!answers.length || values.size < answers.length))
    throw refusal('Add options to choose from, each with its own value.');
  // Options sent along with a type that offers no choice are dropped.
  return { label: label.trim(), type, answers: isChoice ? answers : [], validations };
}

function readSections(sent: readonly SentSection[], versionId: string): VersionSection[] {
  if (!sent.length) throw refusal('Add at least one section.');
  let count = 0;
  const used = new Set<string>();
  // What stays in a form keeps its id from version to version, so that two people can work on it at once.
  function idOf(sentId?: string) {
    // A sent id is kept the first time it occurs; a second use, as in a copied question, gets a
    // new one. The counter rises only for new ids, so the first of version “V” is “V0001”.
    // Sections and questions share the counter and the set, so no id occurs twice among those seen
    // so far.
    const id = sentId && !used.has(sentId) ? sentId : `${versionId}${String(++count).padStart(4, '0')}`;
    used.add(id);
    return id;
  }
  return sent.map(({ id, name, description, sectionType, questions }) => {
    if (!name?.trim() || !questions?.length)
      throw refusal('Each section needs a name and at least one question.');
    // A ready-made section is kept in one language, and read in each one's own; what the salon wrote stays.
    const kept = (text: string) => (sectionType === CUSTOM_SECTION ? text : keyOfWords(text));
    return {
      id: idOf(id),
      name: kept(name.trim()),
      description: kept(description ?? ''),
      sectionType,
      questions: questions.map((question, position) => ({
        ...readQuestion(question, sectionType),
        id: idOf(question.id),
        position,
      })),
    };
  });
}

/** Writes a form with a new version. The older versions stay, for the answers that were given to them. */
export function saveForm(
  tables: Tables,
  form: Pick<FormDefinition, 'id' | 'businessId' | 'createdAt'> & FormSettings & Partial<FormDefinition>,
  sections: readonly SentSection[],
): FormDefinition {
  const { id: definitionId, name, signatureRequired } = form;
  // The id is needed before the version exists, because `readSections` builds new question ids
  // from it.
  const id = tables.formVersions.newId(form.businessId);
  // The sections are read before `add` runs, so a refusal leaves neither a new version nor a
  // changed form.
  tables.formVersions.add({
    id,
    definitionId,
    name,
    signatureRequired,
    sections: readSections(sections, id),
  });
  // The defaults come first so that a form's own status and detached services win over them.
  // `versionId` comes last, so an older one in `form` can't replace the new one.
  return tables.formDefinitions.add({ status: 'inactive', detachedServiceIds: [], ...form, versionId: id });
}

/**
 * A request without a version of its own shows the form's current one. Once answers are taken, it
 * stays with the version they were given to.
 */
export const versionOfRequest = (tables: Tables, { versionId, definitionId }: FormRequest) =>
  tables.formVersions.need(versionId ?? tables.formDefinitions.need(definitionId).versionId);

/** A section as a page in that language shows it. */
export function wordedSection<Section extends VersionSection>(section: Section, { say }: Words): Section {
  if (section.sectionType === CUSTOM_SECTION) return section;
  return {
    ...section,
    name: say(section.name),
    description: say(section.description),
    questions: section.questions.map((question) => ({
      ...question,
      label: say(question.label),
      answers: question.answers.map((answer) => ({ ...answer, label: say(answer.label) })),
    })),
  };
}
