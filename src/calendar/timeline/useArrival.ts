import { useState } from 'react';

/** The side that a day slides in from: later days come from the end. */
export function useArrival(date: string): 'from-start' | 'from-end' | undefined {
  const [last, setLast] = useState({ date, arrival: undefined as 'from-start' | 'from-end' | undefined });
  if (last.date === date) return last.arrival;
  const arrival = date > last.date ? 'from-end' : 'from-start';
  setLast({ date, arrival });
  return arrival;
}
