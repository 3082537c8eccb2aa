// Questions and sections as the screens receive them.
import type { AnswerOption, AnswerValue, QuestionRules, StoredQuestion } from '#src/clients/wire.ts';
import { camelCase, kebabCase } from '#src/core/json-api/keyCase.ts';
import { comma } from '#src/localisation/texts/comma.ts';

export const QUESTION_TYPES = [
  'shortAnswer',
  'longAnswer',
  'singleCheckbox',
  'multipleCheckbox',
  'dropdown',
  'radio',
  'yesOrNo',
  'dateTime',
  'email',
  'phone',
  'noAnswer',
] as const;

export type Validations = QuestionRules & { isRequired?: boolean };

/**
 * `toQuestion` makes this from a stored question: `answers` becomes `options`, and the validations
 * gain `isRequired`.
 */
export interface Question extends Omit<StoredQuestion, 'answers' | 'validations'> {
  /** The name of the question's form field. */
  name: string;
  options: readonly AnswerOption[];
  validations?: Validations;
  value?: AnswerValue;
}

export interface FormSection<Entry = Question> {
  id: string;
  name: string;
  description: string;
  position: number;
  questions: readonly Entry[];
}

export const toSnakeCase = (text: string) => kebabCase(text).replaceAll('-', '_');

/**
 * Sorts a copy, so rows that come from shared state keep their own order.
 */
export const byPosition = <Row extends { position: number }>(rows: readonly Row[]) =>
  rows.toSorted((a, b) => a.position - b.position);

export const isAnswerableType = (type: string) => type !== 'noAnswer';

/**
 * Text of spaces alone, an empty list and false count as unanswered. A list such as `['']` counts
 * as answered, because its length alone is checked.
 */
export const isUnanswered = (value: AnswerValue | null | undefined) =>
  !value || (typeof value === 'string' ? !value.trim() : Array.isArray(value) && !value.length);

export function toQuestion({
  answers,
  validations,
  value,
  ...stored
}: StoredQuestion & { name?: string; value?: AnswerValue | null }): Question {
  // Converted before the default value is chosen, since the type names compared in this code are
  // in camel case.
  const type = camelCase(stored.type);
  // The stored fields are spread first so that the converted type replaces the stored one. Null
  // and undefined values become an empty list for `multipleCheckbox` and an empty text for other
  // types, while a stored false or empty text is kept.
  return {
    ...stored,
    type,
    name: stored.name ?? stored.id,
    options: answers,
    value: value ?? (type === 'multipleCheckbox' ? [] : ''),
    ...(validations && { validations: { ...validations, isRequired: Boolean(validations.required) } }),
  };
}

/** A version's sections, ready to be shown. */
export const toVersionSectionsMap = <Entry extends { position: number }>(
  version: { id: string; sections: readonly FormSection<Entry>[] } | undefined,
) =>
  version && {
    settings: { id: version.id, name: '' },
    sections: version.sections.map(({ id, description, name, position, questions }) => ({
      id,
      description,
      name,
      position,
      questions: byPosition(questions),
    })),
  };

interface ShownAnswer {
  type: string;
  value: AnswerValue | number | null | undefined;
  noAnswerProvidedText: string;
  checkboxCheckedText: string;
  options?: readonly AnswerOption[];
  formatDate: (date: string) => string;
}

/**
 * Returns undefined for `noAnswer` alone, which lets callers tell a question that takes no answer
 * from one left empty. A type without a case of its own is shown as plain text.
 */
export function answerText({ type, value, options = [], ...words }: ShownAnswer): string | undefined {
  // An option's value may be a number, while answers are kept as text.
  const labelOf = (chosen: unknown) => options.find((option) => `${option.value}` === `${chosen}`)?.label;
  const none = words.noAnswerProvidedText;
  switch (type) {
    case 'noAnswer':
      return undefined;
    case 'dateTime':
      return value ? words.formatDate(String(value)) : none;
    case 'singleCheckbox':
      // The value must be the boolean true; a text such as `true` reads as not answered.
      return value === true ? words.checkboxCheckedText : none;
    case 'yesOrNo':
    case 'radio':
    case 'dropdown':
      // A choice that matches no option reads as not answered, whereas `multipleCheckbox` below
      // shows the raw entry instead.
      return labelOf(value) ?? none;
    case 'multipleCheckbox':
      // A single value is treated as a list of one. With Alpha as the label of `a`, the entries
      // `['a', '', 'zz']` lose the empty one and give `Alpha, zz`. A 0 is kept because it can be
      // an option's value, and an empty result falls back to the text for no answer.
      return (
        [value]
          .flat()
          .filter((entry) => entry || entry === 0)
          .map((entry) => labelOf(entry) ?? entry)
          .join(comma()) || none
      );
    default:
      return value ? String(value) : none;
  }
}
