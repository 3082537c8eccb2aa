import { createContext, use } from 'react';
import { useStore } from 'zustand';
import { useShallow } from 'zustand/shallow';
import { CALENDAR_VIEW } from '#src/calendar/wire.ts';
import type { CalendarParamsState, CalendarState, Source } from './CalendarState.ts';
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

const toParams = (params: CalendarParamsState) => ({
  view: params.calendarView ?? CALENDAR_VIEW.DAY,
  date: params.calendarDate,
  locationId: params.calendarLocationId ?? '',
  calendarFilterSelectedResources: params.calendarBookableAssets,
});

/** What the calendar shows and the task that it waits for, for components that need more than one value. */
export function useCalendarParams() {
  const params = useCalendar('params', useShallow(toParams));
  return { ...params, action: useCalendar('selection', ({ calendarAction }) => calendarAction) };
}
