import type { ComponentProps } from 'react';
import { replaceTypedText } from './replaceTypedText.ts';

const FIGURE_KEYPADS: readonly unknown[] = ['numeric', 'decimal', 'tel'];

const toWesternDigits = (text: string) =>
  text.replaceAll(/[٠-٩۰-۹]/g, (digit) => String(digit.charCodeAt(0) % 16)).replaceAll('٫', '.');

/** Arabic and Persian keyboards write 3 as ٣ or ۳. This converts them to the digits that number fields can read. */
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
