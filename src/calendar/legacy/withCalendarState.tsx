import type { ComponentType } from 'react';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { hookStoreState } from '#src/calendar/state/hookStoreState.ts';
import { CalendarStateContext } from '#src/calendar/state/useCalendar.ts';
import { centralStoreState } from './centralStoreState.ts';
import { useFeatureFlagSnapshotSync } from './featureFlagSnapshotStore.ts';

/**
 * A part of the calendar over the home that the flag picks for its state: small hook stores, or the central store. The
 * view is the same for both, and so is all that it shows.
 */
export function withCalendarState<Props extends object>(View: ComponentType<Props>) {
  function CalendarLayer(props: Props) {
    useFeatureFlagSnapshotSync();
    const isCurrent = useFlag('DOLWEN_CALENDAR_ZUSTAND_PRIMARY');
    return (
      <CalendarStateContext value={isCurrent ? hookStoreState : centralStoreState}>
        <View {...props} />
      </CalendarStateContext>
    );
  }
  CalendarLayer.displayName = View.displayName ?? View.name;
  return CalendarLayer;
}
