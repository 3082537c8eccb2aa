/*
 * A text field for one day that keeps whatever is typed, but reports it only once it is a real day
 * that `validate` accepts. Until then it shows the error, and the parent keeps its last good
 * value.
 */
import { useState } from 'react';
import { TextField } from '#src/design-system/fields/TextField.tsx';
import { isValidDay } from './dateRangeFilters.ts';

interface FilterDateInputProps {
  label: string;
  errorMessage: string;
  /** "YYYY-MM-DD". A new value replaces the typed text. */
  initialValue?: string;
  name?: string;
  qaType?: string;
  placeholder?: string;
  /** Called only with valid days, at 00:00 UTC. */
  onChange: (date: Date) => void;
  validate?: (text: string) => boolean;
}

export function FilterDateInput({
  errorMessage,
  initialValue = '',
  qaType = 'field-input-date',
  onChange,
  validate,
  ...rest
}: FilterDateInputProps) {
  const [typed, setTyped] = useState({ over: initialValue, text: initialValue, isWrong: false });
  // Setting state while rendering makes React render again before the old text is shown. `over`
  // remembers which initial value the text belongs to, which also ends the loop.
  if (typed.over !== initialValue) setTyped({ over: initialValue, text: initialValue, isWrong: false });

  function type(text: string) {
    // `validate` sees only well-formed, existing days, so it can compare them as text.
    const isWrong = !isValidDay(text) || validate?.(text) === false;
    setTyped({ over: initialValue, text, isWrong });
    if (!isWrong) onChange(new Date(text));
  }

  return (
    <TextField
      {...rest}
      qaType={qaType}
      size="small"
      autoComplete="off"
      inputDir="ltr"
      value={typed.text}
      error={typed.isWrong ? errorMessage : undefined}
      onChange={({ target }) => type(target.value)}
    />
  );
}
