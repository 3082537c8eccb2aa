import { type ChosenEnd, type DayRange, getRangeModifiers } from './getRangeModifiers.ts';

export type SelectedDays = string | DayRange | readonly (string | DayRange)[] | null;

export interface DaySelection {
  /** A single day, or an end of a range. */
  isChosen: boolean;
  /** The end of a range that is being moved. */
  isMoving: boolean;
  inRange?: 'start' | 'middle' | 'end';
}

/** Tells how the selection affects each day. */
export function daySelection(selectedDays: SelectedDays | undefined, choosing?: ChosenEnd) {
  const ranges = [selectedDays ?? []]
    .flat()
    .map((entry) => (typeof entry === 'string' ? { from: entry } : entry));
  const ends = new Set(ranges.flatMap(({ from, to }: DayRange) => [from, to]));
  const { selectedMid = [], selectingStart = [], selectingEnd = [] } = getRangeModifiers(ranges, choosing);

  return (day: string): DaySelection => {
    const range = selectedMid.find(({ from, to }) => from <= day && day <= to);
    return {
      isChosen: ends.has(day),
      isMoving: selectingStart.includes(day) || selectingEnd.includes(day),
      inRange: range && (day === range.from ? 'start' : day === range.to ? 'end' : 'middle'),
    };
  };
}
