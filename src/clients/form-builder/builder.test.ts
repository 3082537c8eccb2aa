/*
 * Checks the rules of the form builder that don't need a screen: the reducer's changes to sections
 * and questions, the values and repeats of answer options, the choice of ready-made questions, and
 * whether a change makes a form reach more clients. The reducer cases start from one shared state
 * and compare a short text of what would be shown, so that order and content are checked together.
 */
import { expect, test, vi } from 'vitest';
import { repeatsEarlierLabel, valuesToAnswerOptions } from './answerOptions.ts';
import { type BuilderAction, builderReducer } from './builderReducer.ts';
import {
  BUILDER_INITIAL_STATE,
  newQuestionTemplate,
  orderedQuestionsOf,
  selectOrderedSections,
} from './builderState.ts';
import { chosenQuestions } from './predefinedQuestions.ts';
import { reachesMore } from './reachesMore.ts';

/**
 * The id serves as the name and each label as the question's id, so expected texts can be read as
 * ids too.
 */
const section = (id: string, sectionType: string, ...ids: string[]): BuilderAction => ({
  type: 'ADD_SECTION',
  payload: {
    id,
    name: id,
    sectionType,
    questions: ids.map((label) => ({ ...newQuestionTemplate(), id: label, label })),
  },
});
/**
 * Section A holds its questions as 3, 1, 2 on purpose. An object lists keys that look like whole
 * numbers in ascending order, so code that read the questions without their positions would give
 * 123 and fail.
 */
const START = [section('A', 'custom', '3', '1', '2'), section('B', 'personal_information', '9')].reduce(
  builderReducer,
  BUILDER_INITIAL_STATE,
);
const order = (...newQuestionPositions: string[]): BuilderAction => ({
  type: 'SET_QUESTIONS_POSITIONS',
  payload: { sectionId: 'A', newQuestionPositions },
});

// Each row has a title, one action and the sections expected after it: "A:312 B:9" means section A
// with questions 3, 1, 2, then section B with question 9. A refused action leaves exactly that
// text.
test.each<[string, BuilderAction, string]>([
  [
    'a section goes to its position',
    { type: 'ADD_SECTION', payload: { name: 'C', position: 0 } },
    'C: A:312 B:9',
  ],
  [
    'a copy keeps the order shown',
    { type: 'DUPLICATE_SECTION', payload: { sectionId: 'A', newSectionName: 'C' } },
    'A:312 C:312 B:9',
  ],
  [
    'a predefined section is not copied',
    { type: 'DUPLICATE_SECTION', payload: { sectionId: 'B', newSectionName: 'C' } },
    'A:312 B:9',
  ],
  [
    'an update without questions empties',
    { type: 'UPDATE_SECTION', payload: { id: 'A', name: 'C' } },
    'C: B:9',
  ],
  [
    'a copied question follows its source',
    { type: 'DUPLICATE_QUESTION', payload: { sectionId: 'A', questionId: '1', newQuestionName: 'x' } },
    'A:31x2 B:9',
  ],
  ['empty entries are dropped from an order', order('1', '', '2', '3'), 'A:123 B:9'],
  ['an order that repeats an id is refused', order('1', '1', '2'), 'A:312 B:9'],
])('%s', (_, action, shown) => {
  // Refused actions warn in the console, which would clutter the test output.
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const sections = selectOrderedSections(builderReducer(START, action));
  expect(
    sections
      .map(
        (one) =>
          `${one.name}:${orderedQuestionsOf(one)
            .map(({ label }) => label)
            .join('')}`,
      )
      .join(' '),
  ).toBe(shown);
});

test('every option gets a value of its own', () => {
  const values = valuesToAnswerOptions([' Dry skin ', 'A+', 'A-', 'A 2', 'Да', 'Нет']).map(
    ({ value }) => value,
  );
  // "A+" and "A-" both become "a", so the second gets "a-2". "A 2" is then "a-2" by itself,
  // already taken, and becomes "a-2-2". The last two labels leave nothing in kebab case and are
  // numbered from 1.
  expect(values).toEqual(['dry-skin', 'a', 'a-2', 'a-2-2', 'option-1', 'option-2']);
});

test('labels that differ only in case or outer blanks are repeats', () => {
  expect([0, 1, 2].map((index) => repeatsEarlierLabel(['A+', 'A-', ' a+ '], index))).toEqual([
    false,
    false,
    true,
  ]);
});

test('a ready-made section that is edited keeps the order and rules of its questions', () => {
  const offered = ['name', 'email', 'mobile'].map((key) => ({
    ...newQuestionTemplate(),
    predefinedQuestionKey: key,
  }));
  // The section has mobile before name, the reverse of what is offered, and mobile is optional.
  // Both must survive, and the newly ticked email goes to the end.
  const used = [
    { ...offered[2]!, id: '2', validations: { isRequired: false } },
    { ...offered[0]!, id: '1' },
  ];
  expect(chosenQuestions({ name: true, email: true, mobile: true }, offered, used)).toEqual([
    ...used,
    offered[1],
  ]);
  // Unticked questions leave the section, while the remaining one keeps its id.
  expect(chosenQuestions({ name: true }, offered, used)).toEqual([used[1]]);
});

test.each([
  ['another service', { serviceIds: ['1', '2'] }, true],
  ['every service', { allServicesIncluded: true }, true],
  ['fewer services', { serviceIds: [] }, false],
  ['all clients, not only new ones', { clientGroup: 'all' }, true],
  ['another name', { formName: 'Colour' }, false],
  ['another service, but only by hand', { serviceIds: ['1', '2'], deliveryType: 'manual' }, false],
] as const)('a form in use gets %s', (_, changes, reaches) => {
  // An active form for new clients, tied to a single service. Each row widens, narrows or renames
  // it from here.
  const before = {
    ...BUILDER_INITIAL_STATE.details,
    allServicesIncluded: false,
    serviceIds: ['1'],
    clientGroup: 'new',
    status: 'active',
  } as const;
  expect(reachesMore(before, { ...before, ...changes })).toBe(reaches);
  // The same change made to a form that was inactive before never counts as reaching more.
  expect(reachesMore({ ...before, status: 'inactive' }, { ...before, ...changes })).toBe(false);
});
