/** What a person has said to one question. Which members there are depends on its kind. */
export interface SurveyAnswer {
  optionId?: string;
  optionIds?: readonly string[];
  /** Options that the person typed in. */
  customOptions?: readonly string[];
  text?: string;
  matrix?: readonly { rowId?: string; optionValue?: string }[];
}

const SPELLINGS = {
  optionId: ['option_id', 'optionId'],
  optionIds: ['option_ids', 'optionIds'],
  customOptions: ['custom_options', 'customOptions'],
  text: ['text'],
  matrix: ['matrix'],
  rowId: ['row_id', 'rowId'],
  optionValue: ['option_value', 'optionValue'],
} as const;
type Member = keyof typeof SPELLINGS;

/** Picks the fields that exist, and spells them as the application does. */
function pick(source: unknown, members: readonly Member[]) {
  const record = Object(source ?? {}) as Record<string, unknown>;
  return Object.fromEntries(
    members.flatMap((member) => {
      const key = SPELLINGS[member].find((spelling) => spelling in record);
      return key === undefined ? [] : [[member, record[key]]];
    }),
  );
}

/** An answer as the server keeps it; services spell its members in two ways. */
export function normaliseSurveyAnswer(answer: unknown): SurveyAnswer | null {
  if (typeof answer !== 'object' || answer === null) return null;
  const { matrix, ...rest } = pick(answer, ['optionId', 'optionIds', 'customOptions', 'text', 'matrix']);
  if (!Array.isArray(matrix)) return rest;
  return { ...rest, matrix: matrix.map((row) => pick(row, ['rowId', 'optionValue'])) };
}

interface TypedOption {
  hasCustomOption: boolean;
  trimmedInput: string;
  optionLabels: readonly string[];
  customOptions: readonly string[];
}

/** Whether a typed text is a new option. "Other" isn't, if there is already "other". */
export function isNewCustomOption({
  hasCustomOption,
  trimmedInput,
  optionLabels,
  customOptions,
}: TypedOption): boolean {
  const typed = trimmedInput.toLowerCase();
  const isKnown = [...optionLabels, ...customOptions].some((label) => label.toLowerCase() === typed);
  return hasCustomOption && typed !== '' && !isKnown;
}

export const getSurveyOptionLabel = (option: { id: string; label?: string | null }, fallback?: string) =>
  option.label || fallback || option.id;
