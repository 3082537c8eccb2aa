import { useState } from 'react';

/** What a form began with. It stays when a later answer says otherwise, such as after the record was deleted. */
export function useFirstAnswer<Value>(value: Value | null | undefined): Value | undefined {
  const [first, setFirst] = useState<Value>();
  if (first === undefined && value) setFirst(value);
  return first;
}
