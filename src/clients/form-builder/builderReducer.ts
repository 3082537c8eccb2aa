/*
 * Holds the changes that can be made to the form being built, as functions from the old state and
 * a payload to the new state. An action's type is the name of its function in CHANGES, and the
 * action types are derived from that table, so a change is added in one place. States are copied,
 * not altered. A change that can't be applied warns and returns the same state object. Small
 * helpers keep the lists of positions and the tables of sections and questions in step, which the
 * selectors of builderState.ts rely on.
 */
import { CUSTOM_SECTION } from '#src/clients/wire.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { generateId } from '#src/core/values/generateId.ts';
import {
  BUILDER_INITIAL_STATE,
  type BuilderQuestion,
  type BuilderSection,
  type BuilderState,
  type FormDetails,
  holdingQuestions,
  type NewQuestion,
  orderedQuestionsOf,
} from './builderState.ts';

/**
 * Adding fills absent fields with defaults; updating takes them from the old section, except for
 * the questions.
 */
interface SectionPayload {
  id?: string;
  name?: string;
  description?: string;
  sectionType?: string;
  questions?: readonly NewQuestion[];
}

interface QuestionPlace {
  sectionId: string;
  questionId: string;
}

type Ids = readonly (string | null | undefined)[];

/**
 * Returns the very state it was given, so a refused action doesn't look like a change to code that
 * compares references.
 */
function refuse(state: BuilderState, warning: string) {
  console.warn(warning);
  return state;
}

const without = (ids: readonly string[], id: string) => ids.filter((other) => other !== id);
/**
 * Without a place the id goes to the end. Inserting x at 1 into a, b gives a, x, b; the given list
 * stays as it was.
 */
const inserted = (ids: readonly string[], id: string, at = ids.length) => ids.toSpliced(at, 0, id);
const omit = <Value>(table: Readonly<Record<string, Value>>, id: string) =>
  Object.fromEntries(Object.entries(table).filter(([key]) => key !== id));

/** Returns nothing unless it contains the same ids. */
function reordering(current: readonly string[], wanted: Ids) {
  // Blank entries are dropped before the comparison, so 1, '', 2, 3 is a valid new order for 3, 1,
  // 2.
  const ids = wanted.filter((id): id is string => Boolean(id));
  // Comparing sorted copies catches missing, foreign and repeated ids alike: 1, 1, 2 doesn't match
  // 1, 2, 3. The order wanted is returned unsorted.
  return deepEqual(ids.toSorted(), current.toSorted()) ? ids : undefined;
}

/**
 * Stores a section under its own id, replacing one already there. It leaves sectionPositions
 * alone, so a new section must also be given its position, as ADD_SECTION does.
 */
const put = (state: BuilderState, section: BuilderSection): BuilderState => ({
  ...state,
  sections: { ...state.sections, [section.id]: section },
});

/**
 * Runs the change just when the section exists, so the change itself needn't check. The prefix
 * tells in the warning which action was refused.
 */
function inSection(
  state: BuilderState,
  id: string,
  prefix: string,
  change: (section: BuilderSection) => BuilderState,
) {
  const section = state.sections[id];
  return section ? change(section) : refuse(state, `${prefix}: section ${id} doesn't exist in store`);
}

/**
 * Adds the question to the positions and to the table at once; one without the other would break
 * orderedQuestionsOf.
 */
const withQuestion = (section: BuilderSection, question: BuilderQuestion, at?: number): BuilderSection => ({
  ...section,
  questionPositions: inserted(section.questionPositions, question.id, at),
  questions: { ...section.questions, [question.id]: question },
});

/**
 * Anything but true clears the focus, even when another question had it. Leaving the flag out
 * therefore closes the open editor.
 */
const focusing = (state: BuilderState, id: string, isFocused: boolean | undefined) => ({
  ...state,
  focusedQuestionId: isFocused ? id : undefined,
});

const CHANGES = {
  ADD_SECTION(state: BuilderState, payload: SectionPayload & { position?: number }): BuilderState {
    const {
      id = generateId(),
      name = '',
      description = '',
      sectionType = CUSTOM_SECTION,
      questions,
      position,
    } = payload;
    const added = put(state, { id, name, description, type: sectionType, ...holdingQuestions(questions) });
    return { ...added, sectionPositions: inserted(state.sectionPositions, id, position) };
  },

  /** The questions are always replaced: without any, the section is emptied. */
  UPDATE_SECTION(state: BuilderState, { id, name, description, sectionType, questions }: SectionPayload) {
    if (!state.sectionPositions.length) return refuse(state, 'updateSection error: sections are empty');
    if (!id) return refuse(state, 'updateSection error: section payload does not contain id');
    // An empty text is a real value here: it replaces the old description, while undefined or null
    // keeps it.
    return inSection(state, id, 'updateSection error', (old) =>
      put(state, {
        id,
        name: name ?? old.name,
        description: description ?? old.description,
        type: sectionType ?? old.type,
        ...holdingQuestions(questions),
      }),
    );
  },

  DUPLICATE_SECTION(
    state: BuilderState,
    { sectionId, newSectionName }: { sectionId: string; newSectionName: string },
  ): BuilderState {
    const section = state.sections[sectionId]!;
    if (section.type !== CUSTOM_SECTION)
      return refuse(state, `duplicateSection error: section with ${section.type} type can't be duplicated`);
    // The ids are removed so that holdingQuestions makes new ones. Otherwise the copy's questions
    // would share their ids with the source's.
    const questions = orderedQuestionsOf(section).map((question) => ({ ...question, id: undefined }));
    // Right after the source: with A, B and a copy of A, the index 0 becomes position 1, giving A,
    // copy, B.
    const position = state.sectionPositions.indexOf(sectionId) + 1;
    const copy = { name: newSectionName, description: section.description, questions, position };
    return { ...CHANGES.ADD_SECTION(state, copy), focusedQuestionId: undefined };
  },

  DELETE_SECTION(state: BuilderState, id: string) {
    if (!state.sectionPositions.length) return refuse(state, 'deleteSection error: sections are empty');
    return inSection(state, id, 'deleteSection error', () => ({
      ...state,
      sectionPositions: without(state.sectionPositions, id),
      sections: omit(state.sections, id),
    }));
  },

  CLEAR_SECTION_QUESTIONS: (state: BuilderState, id: string) =>
    inSection(state, id, 'clearSectionQuestions error', (section) =>
      put(state, { ...section, ...holdingQuestions() }),
    ),

  // The id is taken out before it is put back, so newIndex is the final index. Moving a to 2 in a,
  // b, c leaves b, c and then gives b, c, a.
  CHANGE_SECTION_POSITION: (state: BuilderState, { id, newIndex }: { id: string; newIndex: number }) => ({
    ...state,
    sectionPositions: inserted(without(state.sectionPositions, id), id, newIndex),
  }),

  SET_SECTIONS_POSITIONS(state: BuilderState, ids: Ids) {
    const sectionPositions = reordering(state.sectionPositions, ids);
    return sectionPositions
      ? { ...state, sectionPositions }
      : refuse(state, 'setSectionsPositions error: new sectionPositions do not have all section ids');
  },

  ADD_QUESTION: (
    state: BuilderState,
    {
      sectionId,
      question,
      toFocusQuestion = true,
    }: { sectionId: string; question: NewQuestion; toFocusQuestion?: boolean },
  ) =>
    inSection(state, sectionId, 'addQuestion error', (section) => {
      // Made once and used three times: as the table key, in the positions and for the focus.
      const id = question.id ?? generateId();
      return focusing(put(state, withQuestion(section, { ...question, id })), id, toFocusQuestion);
    }),

  // A question unknown to the section is refused, since storing it would add an entry to the table
  // that has no position and is never shown.
  UPDATE_QUESTION: (
    state: BuilderState,
    { sectionId, question }: { sectionId: string; question: BuilderQuestion },
  ) =>
    inSection(state, sectionId, 'updateQuestion error', (section) =>
      question.id in section.questions
        ? put(state, { ...section, questions: { ...section.questions, [question.id]: question } })
        : refuse(
            state,
            `updateQuestion error: question ${question.id} in section ${sectionId} doesn't exist in store`,
          ),
    ),

  DELETE_QUESTION: (state: BuilderState, { sectionId, questionId }: QuestionPlace) =>
    inSection(state, sectionId, 'deleteQuestion', (section) =>
      questionId in section.questions
        ? put(state, {
            ...section,
            questionPositions: without(section.questionPositions, questionId),
            questions: omit(section.questions, questionId),
          })
        : refuse(state, `deleteQuestion: question ${questionId} doesn't exist in section ${sectionId}`),
    ),

  DUPLICATE_QUESTION(
    state: BuilderState,
    payload: QuestionPlace & { newQuestionName: string; toFocusQuestion?: boolean },
  ) {
    const section = state.sections[payload.sectionId]!;
    if (section.type !== CUSTOM_SECTION)
      return refuse(
        state,
        `duplicateQuestion error: a question of a section with ${section.type} type can't be duplicated`,
      );
    // The copy keeps the answers and validation rules of its source. The id has to come after the
    // spread to replace the source's.
    const copy = {
      ...section.questions[payload.questionId]!,
      id: generateId(),
      label: payload.newQuestionName,
    };
    // With 3, 1, 2 and question 1 as the source, the index 1 gives place 2 and the order 3, 1,
    // copy, 2.
    const at = section.questionPositions.indexOf(payload.questionId) + 1;
    return focusing(put(state, withQuestion(section, copy, at)), copy.id, payload.toFocusQuestion);
  },

  CHANGE_QUESTION_POSITION: (
    state: BuilderState,
    {
      sectionId,
      questionId,
      newIndex,
      toFocusQuestion,
    }: QuestionPlace & { newIndex: number; toFocusQuestion?: boolean },
  ) =>
    inSection(state, sectionId, 'changeQuestionPosition error', (section) => {
      // As with sections, newIndex counts in the list without the moved question, which makes it
      // the final index.
      const questionPositions = inserted(
        without(section.questionPositions, questionId),
        questionId,
        newIndex,
      );
      return focusing(put(state, { ...section, questionPositions }), questionId, toFocusQuestion);
    }),

  SET_QUESTIONS_POSITIONS: (
    state: BuilderState,
    { sectionId, newQuestionPositions }: { sectionId: string; newQuestionPositions: Ids },
  ) =>
    inSection(state, sectionId, 'setQuestionsPositions error', (section) => {
      const questionPositions = reordering(section.questionPositions, newQuestionPositions);
      return questionPositions
        ? put(state, { ...section, questionPositions })
        : refuse(state, 'setQuestionsPositions error: new questionPositions do not have all question ids');
    }),

  // Replaces all details, so the payload must carry the unchanged ones too.
  UPDATE_DETAILS: (state: BuilderState, details: FormDetails) => ({ ...state, details }),
  // Also forgets formId and goes back to the mode for creating a form.
  RESET: (): BuilderState => BUILDER_INITIAL_STATE,
  FOCUS_QUESTION: (state: BuilderState, id: string) => focusing(state, id, true),
  RESET_FOCUSED_QUESTION: (state: BuilderState) => ({ ...state, focusedQuestionId: undefined }),
};

type Changes = typeof CHANGES;

/**
 * A change that takes a payload makes it required in its action; those without a second parameter,
 * such as RESET, forbid one. The payload's type is read from the function's signature.
 */
export type BuilderAction = {
  [Type in keyof Changes]: Parameters<Changes[Type]> extends [BuilderState, infer Payload]
    ? { type: Type; payload: Payload }
    : { type: Type; payload?: undefined };
}[keyof Changes];

/**
 * The cast is needed because TypeScript no longer links type and payload once they are taken
 * apart; BuilderAction has already checked the pair at the dispatch. There is no default branch,
 * so the type must be a key of CHANGES.
 */
export const builderReducer = (state: BuilderState, { type, payload }: BuilderAction): BuilderState =>
  (CHANGES[type] as (state: BuilderState, payload: unknown) => BuilderState)(state, payload);
