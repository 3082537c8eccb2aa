import { useState } from 'react';

/** Keeps the first value that is there: a later read that fails must not take a form away from whoever fills it. */
export function useFirstValue<Value>(value: Value | undefined): Value | undefined {
  const [first, setFirst] = useState(value);
  if (first === undefined && value !== undefined) setFirst(value);
  return first ?? value;
}
