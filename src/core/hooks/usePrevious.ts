import { useEffect, useState } from 'react';

function createMemory<Value>() {
  let kept: Value | undefined;
  return {
    recall: () => kept,
    keep: (value: Value) => {
      kept = value;
    },
  };
}

/** The value of the previous render; undefined at the first. */
export function usePrevious<Value>(value: Value): Value | undefined {
  const [{ recall, keep }] = useState(createMemory<Value>);
  useEffect(() => keep(value));
  return recall();
}
