// Which of a ready-made section's questions a form takes.
import type { BuilderQuestion, NewQuestion } from './builderState.ts';

/** In a new section all are selected, otherwise those in use. */
export const predefinedQuestionChecklist = (
  offered: readonly NewQuestion[],
  used?: readonly BuilderQuestion[],
) =>
  Object.fromEntries(
    offered.map(({ predefinedQuestionKey, label }) => [
      predefinedQuestionKey,
      used?.some((question) => question.label === label) ?? true,
    ]),
  ) as Record<string, boolean>;

export const selectedPredefinedQuestions = (
  checklist: Record<string, boolean>,
  offered: readonly NewQuestion[],
) => offered.filter(({ predefinedQuestionKey }) => checklist[predefinedQuestionKey ?? '']);

/** Questions in use keep their content and place; new ones are added after them. */
export function chosenQuestions(
  checklist: Record<string, boolean>,
  offered: readonly NewQuestion[],
  used: readonly BuilderQuestion[] = [],
): NewQuestion[] {
  const kept = used.filter(({ predefinedQuestionKey: key }) => checklist[key ?? '']);
  const keptKeys = new Set(kept.map(({ predefinedQuestionKey }) => predefinedQuestionKey));
  const added = selectedPredefinedQuestions(checklist, offered).filter(
    ({ predefinedQuestionKey }) => !keptKeys.has(predefinedQuestionKey),
  );
  return [...kept, ...added];
}
