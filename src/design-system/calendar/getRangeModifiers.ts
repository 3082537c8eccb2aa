/** Days are written "YYYY-MM-DD". */
export interface DayRange {
  from?: string;
  to?: string;
}

/** The end of a range that the next click sets. */
export type ChosenEnd = 'from' | 'to';

interface Marks {
  selectedStart: string;
  selectedEnd: string;
  selectedMid: Required<DayRange>;
  selectingStart: string;
  selectingEnd: string;
}
type MarksOfMany = { [Name in keyof Marks]?: Marks[Name][] };

function marksOf({ from, to }: DayRange, choosing?: ChosenEnd): Partial<Marks> {
  if (!from || !to || from === to) return {};
  return {
    selectedMid: { from, to },
    ...(choosing === 'from' ? { selectingStart: from } : { selectedStart: from }),
    ...(choosing === 'to' ? { selectingEnd: to } : { selectedEnd: to }),
  };
}

/** The days that start, fill and end ranges. A range of one day marks nothing. */
export function getRangeModifiers(range: DayRange, choosing?: ChosenEnd): Partial<Marks>;
export function getRangeModifiers(ranges: DayRange[], choosing?: ChosenEnd): MarksOfMany;
export function getRangeModifiers(value: DayRange | DayRange[], choosing?: ChosenEnd) {
  if (!Array.isArray(value)) return marksOf(value, choosing);
  const marks: Record<string, unknown[]> = { selectedStart: [], selectedEnd: [], selectedMid: [] };
  for (const [name, mark] of value.flatMap((range) => Object.entries(marksOf(range, choosing)))) {
    (marks[name] ??= []).push(mark);
  }
  return marks;
}
