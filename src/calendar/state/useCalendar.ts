import { createContext, use } from 'react';
import { useStore } from 'zustand';
import type { CalendarState, Source } from './CalendarState.ts';
import { hookStoreState } from './hookStoreState.ts';

export const CalendarStateContext = createContext<CalendarState>(hookStoreState);

export const useCalendarState = () => use(CalendarStateContext);

type Sources = Pick<CalendarState, 'params' | 'selection' | 'sizes' | 'drag'>;
type StateOf<Name extends keyof Sources> = ReturnType<Sources[Name]['getState']>;

/** One value of the calendar's state: `useCalendar('params', ({ calendarDate }) => calendarDate)`. */
export const useCalendar = <Name extends keyof Sources, Value>(
  name: Name,
  select: (state: StateOf<Name>) => Value,
): Value => useStore(useCalendarState()[name] as unknown as Source<StateOf<Name>>, select);
