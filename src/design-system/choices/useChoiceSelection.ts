import { useState } from 'react';

interface Selections<Value> {
  multiple: {
    value: Value[];
    onChange: (all: Value[]) => void;
    /** Removes a value if it is selected, otherwise adds it at the end. */
    onSecondaryChange: (value: Value) => void;
    getSelectionOrder: (value: Value) => number | undefined;
  };
  'single-optional': { value: Value[]; onChange: (all: Value[], chosen: Value) => void };
  single: { value: Value | undefined; onChange: (value: Value) => void };
}

/** Stores the selection of a choice list whose `choiceType` is the same mode. */
export function useChoiceSelection<Mode extends keyof Selections<Value>, Value extends string = string>(
  mode: Mode,
  initial: NoInfer<Value>[] = [],
): Selections<Value>[Mode] {
  const [list, setList] = useState(initial);
  const selections: Selections<Value> = {
    multiple: {
      value: list,
      onChange: (all) => setList(all),
      onSecondaryChange: (value) =>
        setList((now) => (now.includes(value) ? now.filter((other) => other !== value) : [...now, value])),
      getSelectionOrder: (value) => (list.includes(value) ? list.indexOf(value) : undefined),
    },
    'single-optional': {
      value: list,
      onChange: (_all, chosen) => setList((now) => (now[0] === chosen ? [] : [chosen])),
    },
    single: { value: list[0], onChange: (value) => setList([value]) },
  };
  return selections[mode];
}
