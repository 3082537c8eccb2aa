import type { ComponentProps } from 'react';
import { toWesternDigits } from '#src/localisation/numbers/toWesternDigits.ts';
import { replaceTypedText } from './replaceTypedText.ts';

const FIGURE_KEYPADS: readonly unknown[] = ['numeric', 'decimal', 'tel'];

/** Converts typed Arabic and Persian digits to those that number fields can read. */
export function inWesternDigits({
  type,
  inputMode,
  onChange,
}: Pick<ComponentProps<'input'>, 'type' | 'inputMode' | 'onChange'>): typeof onChange {
  if (!onChange || !(type === 'tel' || FIGURE_KEYPADS.includes(inputMode))) return onChange;
  return (event) => {
    replaceTypedText(event.target, toWesternDigits(event.target.value));
    onChange(event);
  };
}
