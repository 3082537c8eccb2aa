import { useState } from 'react';

/** From which side a day comes in: later days from the end. */
export function useArrival(date: string): 'from-start' | 'from-end' | undefined {
  const [last, setLast] = useState({ date, arrival: undefined as 'from-start' | 'from-end' | undefined });
  if (last.date === date) return last.arrival;
  const arrival = date > last.date ? 'from-end' : 'from-start';
  setLast({ date, arrival });
  return arrival;
}
