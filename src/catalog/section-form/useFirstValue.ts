import { useState } from 'react';

/** Keeps the first value that has loaded, so that a later failure doesn't remove a form that somebody is filling in. */
export function useFirstValue<Value>(value: Value | undefined): Value | undefined {
  const [first, setFirst] = useState(value);
  if (first === undefined && value !== undefined) setFirst(value);
  return first ?? value;
}
