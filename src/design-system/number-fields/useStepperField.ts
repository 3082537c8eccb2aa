/*
 * Keeps a stepper's typed text apart from the value it reports. Typing stores a draft and reports
 * a number within the limits, a step drops the draft and reports the value plus or minus one, and
 * leaving the field drops the draft and settles the value. The value itself belongs to the caller,
 * so the buttons and the limits work from what the caller passes back.
 */
import { type ChangeEvent, type FocusEvent, useState } from 'react';
import { replaceTypedText } from '#src/design-system/fields/replaceTypedText.ts';
import {
  type DecimalValue,
  formatToPrecision,
  isDecimalText,
  joinThousands,
  normalizeDecimalInput,
} from './decimalText.ts';

export type Bound = number | string | undefined;

export interface StepperOptions {
  value?: DecimalValue;
  onChange?: (text: string) => void;
  /** By default, leaving the field formats the value to its precision. */
  onBlur?: (event: FocusEvent<HTMLInputElement>) => void;
  min?: Bound;
  max?: Bound;
  allowEmpty?: boolean;
  precision?: number;
}

/**
 * Being exactly at the limit already forbids a step. An empty value counts as 0, so with a minimum
 * of 0 it can't be decreased.
 */
export const canStep = (value: DecimalValue, bound: Bound, isIncrease: boolean) =>
  bound === undefined ||
  (isIncrease ? Number(value ?? '') < Number(bound) : Number(value ?? '') > Number(bound));

/**
 * A missing limit becomes NaN, and comparing with NaN is false, so it limits nothing. Text without
 * a number, such as "-", gives the minimum, or an empty text if the minimum is 0 or missing.
 */
function withinBounds(number: number, min: Bound, max: Bound): string {
  if (Number.isNaN(number)) return Number(min) ? String(min) : '';
  if (number > Number(max)) return String(max);
  return String(number < Number(min) ? min : number);
}

export function useStepperField({
  value,
  onChange,
  onBlur,
  min,
  max,
  allowEmpty = false,
  precision = 0,
}: StepperOptions) {
  // Unfinished texts, such as "1.0" on the way to "1.05", are reported as another value, but stay while typing.
  const [draft, setDraft] = useState<{ text: string; reported: DecimalValue }>();
  // The draft holds only while the caller's value equals the reported one as a number. "1.0" is
  // reported as "1" and stays visible while the value is 1, but if the caller sets 7, the field
  // shows 7.
  const typed = draft && Number(draft.reported ?? '') === Number(value ?? '') ? draft.text : undefined;
  const text = typed ?? String(value ?? '');

  function step(isIncrease: boolean) {
    if (!canStep(value, isIncrease ? max : min, isIncrease)) return;
    setDraft(undefined);
    onChange?.(formatToPrecision(Number(value ?? '') + (isIncrease ? 1 : -1), precision));
  }

  function handleChange({ target }: ChangeEvent<HTMLInputElement>) {
    // The emptied field isn't reported until it is left. Storing the current value as `reported`
    // keeps the empty draft on show meanwhile.
    if (allowEmpty && target.value === '') return setDraft({ text: '', reported: value });
    const entered = joinThousands(target.value, precision);
    if (!isDecimalText(entered, precision, Number(min) > 0)) {
      replaceTypedText(target, text);
      setDraft({ text, reported: value });
      return onChange?.(formatToPrecision(value, precision));
    }
    const accepted = entered.replaceAll(',', '.');
    const number = Number.parseFloat(accepted);
    const reported = withinBounds(number, min, max);
    // Too high a number is replaced at once, but one that is too low stays visible, since more
    // digits may follow. With a minimum of 10, "1" is shown and "10" reported, and then "15" is
    // reported as it is.
    const shown = number > Number(max) ? reported : accepted;
    replaceTypedText(target, shown);
    setDraft({ text: shown, reported });
    onChange?.(reported);
  }

  function handleBlur(event: FocusEvent<HTMLInputElement>) {
    // `typed` belongs to this render, so clearing the draft below doesn't affect the check. Unless
    // the field was emptied, a caller with its own `onBlur` takes over the formatting.
    const isEmptied = allowEmpty && typed === '';
    setDraft(undefined);
    if (isEmptied) onChange?.('');
    else if (!onBlur) onChange?.(normalizeDecimalInput(String(value ?? ''), precision, false, allowEmpty));
    onBlur?.(event);
  }

  return {
    text,
    handleDecrease: () => step(false),
    handleIncrease: () => step(true),
    handleChange,
    handleBlur,
  };
}
