import { useState } from 'react';
import { useDebouncedValue } from './useDebouncedValue.ts';

interface DebouncedInputOptions {
  initialValue?: string | number;
  /** Milliseconds. */
  delay?: number;
}

/** The text of a field, and a copy of it that waits for a pause in the typing: for searches. */
export function useDebouncedInput({ initialValue = '', delay = 300 }: DebouncedInputOptions = {}) {
  const initialText = String(initialValue);
  const [value, handleChange] = useState(initialText);

  // When cleared from outside, the field is cleared, too; any other text doesn't replace what was typed.
  const [knownText, setKnownText] = useState(initialText);
  if (initialText !== knownText) {
    setKnownText(initialText);
    if (!initialText) handleChange('');
  }

  return { value, handleChange, debouncedValue: useDebouncedValue(value, delay) };
}
