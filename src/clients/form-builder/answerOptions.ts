import { __ } from '#src/clients/texts.ts';
import type { AnswerOption } from '#src/clients/wire.ts';
import { toKebabCase } from '#src/core/values/letterCase.ts';

export const hasOwnOptions = (type: string) => ['multipleCheckbox', 'dropdown', 'radio'].includes(type);

export const yesOrNoOptions = () => [
  { value: 'yes', label: __('Yes') },
  { value: 'no', label: __('No') },
];

/**
 * Labels can give the same value in kebab case ("A+" and "A-") or none ("Да"). Such values get a number, so that the
 * answers stay distinct.
 */
export function valuesToAnswerOptions(labels: readonly string[]): AnswerOption[] {
  const taken = new Set(['']);
  return labels.map((text) => {
    const label = text.trim();
    const plain = toKebabCase(label);
    let value = plain;
    for (let number = plain ? 2 : 1; taken.has(value); number++) value = `${plain || 'option'}-${number}`;
    taken.add(value);
    return { label, value };
  });
}

const comparable = (label: string) => label.trim().toLocaleLowerCase();

/** Whether a client couldn't tell this label from an earlier one. */
export const repeatsEarlierLabel = (labels: readonly string[], index: number) =>
  labels.slice(0, index).some((earlier) => comparable(earlier) === comparable(labels[index]!));
